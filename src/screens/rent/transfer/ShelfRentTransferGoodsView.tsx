import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useHeader } from '@/components/layout/useHeader';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { getQueryTradeConfig } from '@/core/api/verification';
import { emit } from '@/core/events';
import { FormScroll } from '@/components/forms/FormPage';
import { useTexts } from '@/core/i18n/texts';
import { useEntered } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { CommonF67027 } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import { GoodsDescriptionDialog } from '@/trade/shelf/GoodsDescriptionDialog';
import type { PriceBand } from '@/trade/shelf/item';
import { ShelvingBottomBar } from '@/trade/shelf/ShelvingBottomBar';
import { useSaleAgreement } from '@/trade/shelf/useSaleAgreement';
import { dropGone } from '@/trade/actions/gone';
import { endSelection } from '@/trade/selection/useSelection';
import { changeTransfers, getTransferableLeases, publishTransfers } from '../api';
import { isUnusual, isWithoutPrice, limitOf, rowsOf, type RentTransferRow, type TransferEntry } from './rules';
import { SureRentShelfView } from './SureRentShelfView';
import { TransferCell } from './TransferCell';

/** Parameters of "/ShelfRentTransferGoodsView". */
export interface ShelfTransferParams {
  data?: readonly TransferEntry[];
  /** The items are already offered, and their prices are edited. */
  isEdite?: boolean;
}

/** When one of the leases ends, the typed prices of the others stay. */
const whileTyping = { quiet: true, fresh: true, keep: true };

/** Offers rented-out items together with their leases, or edits the prices of such offers. */
export default function ShelfRentTransferGoodsView() {
  const { data: entries = [], isEdite = false } = useParams('/ShelfRentTransferGoodsView') ?? {};
  const t = useTexts();
  const SteamGameId = useGame();
  useHeader({ title: isEdite ? t('os_change_price') : t('transfer_title', { count: entries.length }) });
  const band = useApiQuery(getQueryTradeConfig, undefined, { quiet: true });
  const facts = useApiQuery(
    getAssetPreviews,
    { SteamGameId, AssetIds: entries.map(({ AssetId }) => AssetId) },
    { ...whileTyping, empty: [] },
  );
  const leases = useApiQuery(
    getTransferableLeases,
    { SteamGameId, Assets: entries.map(({ OrderId = '', GoodsNum = '' }) => ({ OrderNum: OrderId, GoodsNum })) },
    whileTyping,
  );
  const failure = band.failure ?? facts.failure ?? leases.failure;
  if (failure) return <FailedView failure={failure} />;
  if (!band.data || !facts.data || !leases.data) return <PageLoading />;
  return <TransferForm start={rowsOf(entries, leases.data, facts.data)} band={band.data} isEdite={isEdite} />;
}

function TransferForm({
  start,
  band,
  isEdite,
}: {
  start: readonly RentTransferRow[];
  band: PriceBand;
  isEdite: boolean;
}) {
  const page = usePage();
  const t = useTexts();
  const SteamGameId = useGame();
  const [first] = useState(start);
  const [rows, setRows] = useState(first);
  // A row's fields unmount when it scrolls out of view, so this counts what was typed.
  useEntered(rows !== first);
  const { isAgreed, toggleAgreed } = useSaleAgreement();
  const [isTold, setTold] = useState(isEdite);
  const [described, setDescribed] = useState<number>();
  const list = useRef<ListHandle>(null);
  useHeader({ title: isEdite ? undefined : t('transfer_title', { count: rows.length }) });

  const ids = rows.map(({ AssetId }) => AssetId);
  /**
   * The entries that can still be sent: their lease runs, and they aren't offered yet, or still are when prices are
   * edited.
   */
  const findLeft = async () => {
    const canStay = ({ OrderId = '', GoodsNum = '' }: RentTransferRow) =>
      callApi(getTransferableLeases, { SteamGameId, Assets: [{ OrderNum: OrderId, GoodsNum }] }, { quiet: true }).then(
        // The server may also leave out a lease that has ended.
        (leases) => !!leases?.[0] && isEdite === !!leases[0].Goods?.GoodsNum,
        (error: unknown) => !(error instanceof Failure && error.isGone),
      );
    const stay = await Promise.all(rows.map(canStay));
    return ids.filter((_id, at) => stay[at]);
  };

  const edit = (index: number, change: Partial<RentTransferRow>) =>
    setRows((now) => now.map((row, at) => (at === index ? { ...row, ...change } : row)));

  const isOffered = async () => {
    const Assets = rows.map(({ OrderId = '', GoodsNum = '' }) => ({ OrderNum: OrderId, GoodsNum }));
    const leases = await callApi(getTransferableLeases, { SteamGameId, Assets }, { quiet: true });
    return rowsOf(rows, leases ?? [], []).every(({ Goods }) => Goods?.GoodsNum);
  };
  const complain = (index: number, text: string) => {
    list.current?.scrollToIndex({ index, animated: true });
    ToastUtil.showText(text);
  };
  const explainPending = () =>
    void page.tell({
      title: t('rent_pending_settlement'),
      message: t('rent_pending_settlement_tip'),
      textAlign: 'left',
    });
  const send = useAction(async () => {
    if (!isAgreed) return ToastUtil.showText(t('kc_agree_lease_transfer_agreement'));
    const empty = rows.findIndex(isWithoutPrice);
    if (empty >= 0) return complain(empty, t('kc_input_transfer_price'));
    const dear = rows.findIndex((row) => limitOf(row) !== undefined);
    if (dear >= 0) return complain(dear, t('transfer_price_less_deposit', { price: limitOf(rows[dear]!)! }));
    const isSure =
      !rows.some((row) => isUnusual(row, band)) ||
      (await page.ask((answer) => (
        <SureRentShelfView
          data={rows}
          isEdit={isEdite}
          band={band}
          closeClick={() => answer(false)}
          sureClick={() => answer(true)}
        />
      )));
    if (!isSure) return undefined;
    const terms = ({ price, description }: RentTransferRow) => ({
      Price: String(Number(price)),
      Description: description,
    });
    const leave = () => {
      endSelection(ids);
      page.close();
    };
    const offer = () =>
      isEdite
        ? callApi(changeTransfers, {
            Assets: rows.map((row) => ({ GoodsNum: row.Goods?.GoodsNum || row.GoodsNum || '', ...terms(row) })),
          })
        : callApi(
            publishTransfers,
            { Assets: rows.map((row) => ({ OrderNum: row.Order?.OrderNum || row.OrderId || '', ...terms(row) })) },
            { ifUnanswered: leave, hasArrived: isOffered },
          );
    const keep = (left: readonly string[]) => setRows(rows.filter(({ AssetId }) => left.includes(AssetId)));
    await dropGone(offer(), { ids, findLeft, keep });
    leave();
    ToastUtil.showText(t(isEdite ? 'transfer_changed' : 'transfer_listed'));
    return emit(isEdite ? 'ChangeRentTransPrice' : 'ShelfRentTransPrice');
  });

  return (
    <View style={{ flex: 1 }}>
      <List
        ref={list}
        data={rows}
        keyExtractor={({ AssetId }) => AssetId}
        renderScrollComponent={FormScroll}
        renderItem={({ item, index }) => (
          <TransferCell
            key={item.AssetId}
            row={item}
            onPrice={(price) => edit(index, { price })}
            onDescription={() => setDescribed(index)}
            onPending={explainPending}
          />
        )}
        contentContainerStyle={{ paddingBottom: space.m }}
        style={{ flex: 1 }}
      />
      <ShelvingBottomBar
        agreements={[{ title: 'lease_transfer_agreement', contentNo: 118 }]}
        isChecked={isAgreed}
        onToggleAgree={toggleAgreed}
        itemCount={rows.length}
        isEdit={isEdite}
        availableTitle={t('transfer_rent_shelf')}
        isBusy={send.isBusy}
        onPressAvailable={() => void send.run()}
      />
      {described !== undefined && (
        <GoodsDescriptionDialog
          text={rows[described]!.description}
          others={rows.filter((_row, index) => index !== described).map(({ description }) => description)}
          onClose={() => setDescribed(undefined)}
          onSure={(description, forAll) => {
            if (description && forAll) setRows((now) => now.map((row) => ({ ...row, description })));
            else edit(described, { description });
            setDescribed(undefined);
          }}
        />
      )}
      <CommonAlert
        visible={!isTold}
        title={t('rent_notice_title')}
        custom={
          <View style={{ paddingHorizontal: space.xl, paddingTop: space.m, gap: space.m }}>
            <AppText size={15} style={{ lineHeight: 22 }}>
              {t('transfer_notice_1')}
              <AppText size={15} colour={CommonF67027}>
                {t('transfer_notice_2')}
              </AppText>
              {t('transfer_notice_3')}
            </AppText>
            <AppText size={13} align="center" colour={CommonF67027} style={{ lineHeight: 19 }}>
              {t('transfer_notice_4')}
            </AppText>
          </View>
        }
        sure={t('got_it')}
        closeClick={() => setTold(true)}
      />
    </View>
  );
}
