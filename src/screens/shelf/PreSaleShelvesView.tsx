import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { usePurchaseFund } from '@/core/account/fund';
import { useGame } from '@/core/account/selectedGame';
import { queryStock, type StockItem } from '@/core/api/stock';
import type { Id } from '@/core/helpers/sameId';
import { accSub, isPositive, money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needPreSaleLimit } from '@/trade/actions/checks';
import { dropGone, findFitting } from '@/trade/actions/gone';
import { getPreSaleConfig } from '@/trade/shelf/api';
import { BetterRequestAlert } from '@/trade/shelf/BetterRequestAlert';
import { settleDays } from '@/trade/shelf/edits';
import { countItems, isForSale, TradeStyle, type ShelfItem } from '@/trade/shelf/item';
import { preSaleRules } from '@/trade/shelf/merging';
import { bondOf, bondsDue, findMissing, sumDeposits } from '@/trade/shelf/pricing';
import { needCertified } from '@/trade/shelf/publish';
import { ShelfFrame, ShelfList, type ShelfListHandle } from '@/trade/shelf/ShelfList';
import { preSaleTerms, rentalTerms, ShelvingBottomBar } from '@/trade/shelf/ShelvingBottomBar';
import { findBetterRequest, supplyInstead } from '@/trade/shelf/supply';
import { useSaleAgreement } from '@/trade/shelf/useSaleAgreement';
import { useShelfEditor } from '@/trade/shelf/useShelfEditor';
import { useShelfRows } from '@/trade/shelf/useShelfRows';
import { useShelfSource, type ShelfSourceResult } from '@/trade/shelf/useShelfSource';
import { PreferenceButton } from './PreferenceButton';
import { publishPreGoods, publishRentGoods } from './preSale';
import { settleRents } from './rents';
import { useShelfPricing } from './useShelfPricing';

/** The inventory's filter states. */
const COOLING = 2;
const LISTED = 3;

type Start = NonNullable<ShelfSourceResult['start']>;

/** All rows are for sale, or all for rent. New rows allow subletting by default. */
function withOneStyle({ rows, ...others }: Start, editPrice: boolean): Start {
  const lets = editPrice && rows[0] !== undefined && rows[0].TreadeStyleId !== TradeStyle.sale;
  const TreadeStyleId = lets ? TradeStyle.rent : TradeStyle.sale;
  return {
    ...others,
    rows: rows.map((row) => ({ ...row, TreadeStyleId, ...(!editPrice && { SupportSublet: true }) })),
  };
}

/**
 * The items that can still be listed or, with `editPrice`, whose listings can still be edited. Items that somebody is
 * buying are excluded.
 */
const findLeft = (ids: readonly Id[], SteamGameId: string, editPrice: boolean) =>
  findFitting(
    ids,
    ({ StockId }: StockItem) => StockId,
    async (PageIndex, PageSize) => {
      const order = { ShowType: '0', SortType: -1, SortKey: -1, PageIndex, PageSize } as const;
      const AssetStatus = editPrice ? LISTED : COOLING;
      const query = { SteamGameId, SteamId: '-1', SteamGroups: [], AssetStatus, ...order };
      return (await callApi(queryStock, query, { quiet: true }))?.PageResult;
    },
    ({ CanPublish }) => editPrice || CanPublish,
  );

/** Lists items that are still in their trade cool-down, for sale or for rent. The seller pays a bond for each sale. */
export default function PreSaleShelvesView() {
  const params = useParams('/PreSaleShelvesView');
  const editPrice = params.editPrice === true;
  const t = useTexts();
  useHeader({ title: editPrice ? t('os_change_price') : undefined });
  const source = useShelfSource(params, preSaleRules);
  const config = useApiQuery(getPreSaleConfig, undefined);
  if (config.failure) return <FailedView failure={config.failure} />;
  return (
    <ShelfFrame source={config.data ? source : { ...source, start: undefined }}>
      {(start) => (
        <PreSaleShelf
          start={withOneStyle(start, editPrice)}
          editPrice={editPrice}
          ratio={config.data?.PreSellConfig?.PreSaleDepositRatio ?? 0}
          leastPrice={config.data?.PreSellConfig?.SellPriceMin ?? 0}
        />
      )}
    </ShelfFrame>
  );
}

interface PreSaleShelfProps {
  start: Start;
  editPrice: boolean;
  /** The bond as a percentage of the price. */
  ratio: number | string;
  leastPrice: number | string;
}

function PreSaleShelf({ start, editPrice, ratio, leastPrice }: PreSaleShelfProps) {
  const t = useTexts();
  const page = usePage();
  const game = useGame();
  const { limits, preference } = start;
  const longRentDay = limits.LongRentDay;

  const shelf = useShelfRows(start, { rules: preSaleRules, isEdit: editPrice, preference });
  const { isMerged, setRows } = shelf;
  const isSale = shelf.rows[0] ? isForSale(shelf.rows[0]) : true;
  const shown = isSale ? shelf.rows : shelf.rows.filter(({ SupportRent }) => SupportRent);
  const rows = settleDays(shown, limits);
  const { editor, dialogs } = useShelfEditor(shelf, { limits, preference });
  const list = useRef<ShelfListHandle>(null);
  const [isTyped, setTyped] = useState(false);

  const fund = usePurchaseFund();
  const due = bondsDue(rows, editPrice ? start.rows : []);
  const lacking = isSale && fund.data ? accSub(due, fund.data.Remaining) : '0';
  /**
   * The fund's balance when the platform refused it. For a changed price, the platform may demand the whole bond
   * instead of the difference.
   */
  const [refused, setRefused] = useState<number>();
  const isShort = refused !== undefined && refused === fund.data?.Remaining;

  // Also prices the rows that can't be rented, which are hidden while the others are for rent.
  const pricing = useShelfPricing(shelf, { preference, preSale: { ratio } }, () => setTyped(false));

  const publishing = { rows, editPrice, longRentDay, page, keep: shelf.keep, isPreSale: true };
  /** Scrolls to the first row with a missing term, and returns false if there is one. */
  const isComplete = (): boolean => {
    const missing = findMissing(rows, { longRentDay, leastPrice });
    if (!missing) return true;
    list.current?.show(missing.row);
    ToastUtil.showText(t(missing.reason, missing.values));
    return false;
  };
  const supply = useAction((row: ShelfItem) => supplyInstead(page, row, editPrice));
  const sell = async () => {
    if (isPositive(lacking)) return ToastUtil.showText(t('no_purchase_balance_tip'));
    await needPreSaleLimit();
    const [row] = rows;
    const better = row?.SellPrice && rows.length === 1 && !isMerged && isTyped && (await findBetterRequest(row));
    const lists =
      !better ||
      (await page.ask((answer) => (
        <BetterRequestAlert
          info={better}
          row={row}
          isPreSale
          isEdit={editPrice}
          onList={() => answer(true)}
          onSupply={() => {
            answer(false);
            void supply.run(row);
          }}
          onClose={() => answer(false)}
        />
      )));
    // If the user has left the screen, nothing is listed.
    if (!lists || !page.isInFront() || !isComplete()) return;
    try {
      const ids = rows.flatMap(({ Items }) => Items.map(({ StockId }) => StockId));
      const form = { ids, findLeft: () => findLeft(ids, game, editPrice), keep: shelf.keep };
      await dropGone(publishPreGoods(publishing), form);
    } catch (error) {
      if (error instanceof Failure && error.is(2006)) {
        setRefused(fund.data?.Remaining);
        void fund.refresh();
      }
      throw error;
    }
  };
  const letOut = async () => {
    needCertified();
    if (!isComplete()) return;
    if (editPrice && !(await settleRents(page, shelf, (row) => list.current?.show(row)))) return;
    if (page.isInFront()) await publishRentGoods(publishing);
  };

  const { isAgreed, toggleAgreed } = useSaleAgreement('0CD');
  const publish = useAction(async () => {
    if (!isAgreed) return ToastUtil.showText(t('kc_agree_ys_agreement'));
    return isSale ? sell() : letOut();
  });
  const explainBond = () => void page.tell({ message: t('cash_pledge_agreement_tip'), textAlign: 'left' });
  const changeStyle = (_row: ShelfItem, TreadeStyleId: TradeStyle) =>
    setRows((now) => now.map((row) => ({ ...row, TreadeStyleId })));
  const remove = (row: ShelfItem) => {
    shelf.remove(row);
    // Rows that can't be rented are hidden among rents. If only those are left, the screen switches to sales, so that
    // they are visible again.
    if (!isSale && shown.length === 1) changeStyle(row, TradeStyle.sale);
  };

  return (
    <View style={{ flex: 1 }}>
      <PreferenceButton />
      <ShelfList
        ref={list}
        rows={shown}
        shelf={{ isMerged, remove }}
        editor={{
          ...editor,
          onTypePrice: () => setTyped(true),
          bond: { ratio, of: (price) => bondOf(price, ratio), onTip: explainBond },
        }}
        isEdit={editPrice}
        onStyle={changeStyle}
      />
      <ShelvingBottomBar
        agreements={[preSaleTerms, rentalTerms]}
        isChecked={isAgreed}
        onToggleAgree={toggleAgreed}
        total={isSale ? { label: t('kc_earnest_money_colon'), amount: sumDeposits(rows) } : undefined}
        itemCount={countItems(rows)}
        isShowMeger={shelf.canMerge}
        isDataMeger={isMerged}
        onPressMerge={shelf.toggleMerge}
        onPressOneClick={pricing.open}
        isEdit={editPrice}
        onPressAvailable={() => void publish.run()}
        isBusy={publish.isBusy || supply.isBusy}
      >
        {isSale && <FundBand remaining={fund.data?.Remaining} lacking={lacking} isShort={isShort} />}
      </ShelvingBottomBar>

      {dialogs}
      {pricing.dialog}
    </View>
  );
}

interface FundBandProps {
  remaining: number | undefined;
  lacking: string;
  isShort: boolean;
}

/** The balance of the purchase fund, which pays the bonds. */
function FundBand({ remaining, lacking, isShort }: FundBandProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const userCustomMoney = isPositive(lacking) ? lacking : undefined;
  return (
    <View
      style={{
        marginHorizontal: -space.l,
        paddingHorizontal: space.l,
        paddingVertical: space.s,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        backgroundColor: colours.RemarkBgColor,
      }}
    >
      <View style={{ flex: 1, gap: 2 }}>
        <AppText size={13} style={tabularNums}>
          {`${t('mine_qgzh')}${t('colon')}${money(remaining)}`}
        </AppText>
        <AppText size="small" tone="light">
          {t('purchase_account_tip')}
        </AppText>
      </View>
      {(isShort || userCustomMoney) && (
        <Button
          title={t('ask_go_recharge')}
          height={32}
          onPress={() => page.push('/Recharge', { type: 1, userCustomMoney })}
        />
      )}
    </View>
  );
}
