import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useHeader } from '@/components/layout/useHeader';
import { CS2, useGame } from '@/core/account/selectedGame';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from '@/trade/listings/BasePriceMemoDialog';
import { BetterRequestAlert } from '@/trade/shelf/BetterRequestAlert';
import { settleDays, withTerms } from '@/trade/shelf/edits';
import {
  countItems,
  isAnomalous,
  isForRent,
  isForSale,
  isMergedRow,
  styleOf,
  TradeStyle,
  type ShelfItem,
  usualDays,
} from '@/trade/shelf/item';
import { saleAndRentRules } from '@/trade/shelf/merging';
import { findMissing, getShelfTotalPrice } from '@/trade/shelf/pricing';
import { publishOrEditGoods } from '@/trade/shelf/publish';
import { ShelfFrame, ShelfList, type ShelfListHandle } from '@/trade/shelf/ShelfList';
import { rentalTerms, saleTerms, ShelvingBottomBar } from '@/trade/shelf/ShelvingBottomBar';
import { findBetterRequest, supplyInstead } from '@/trade/shelf/supply';
import { SureOrnamentShelfView } from '@/trade/shelf/SureOrnamentShelfView';
import { useSaleAgreement } from '@/trade/shelf/useSaleAgreement';
import { useShelfEditor } from '@/trade/shelf/useShelfEditor';
import { useShelfRows } from '@/trade/shelf/useShelfRows';
import { useShelfSource, type ShelfSourceResult } from '@/trade/shelf/useShelfSource';
import { warnsOfStickers, YinhuaTipView } from '@/trade/shelf/YinhuaTipView';
import { PreferenceButton } from './PreferenceButton';
import { settleRents } from './rents';
import { useShelfPricing } from './useShelfPricing';

/** Lists items for sale, for rent or both, and edits the terms of such listings. */
export default function RentAndSaleListView() {
  const params = useParams('/RentAndSaleListView');
  const t = useTexts();
  useHeader({ title: params.editPrice ? t('os_change_price') : undefined });
  const source = useShelfSource(params, saleAndRentRules);
  return (
    <ShelfFrame source={source}>{(start) => <Shelf start={start} editPrice={params.editPrice === true} />}</ShelfFrame>
  );
}

function Shelf({ start, editPrice }: { start: NonNullable<ShelfSourceResult['start']>; editPrice: boolean }) {
  const t = useTexts();
  const page = usePage();
  const game = useGame();
  const { limits } = start;
  const [preference, setPreference] = useState(start.preference);
  const shelf = useShelfRows(start, { rules: saleAndRentRules, isEdit: editPrice, preference });
  const { isMerged, setRows, edit } = shelf;
  const rows = settleDays(shelf.rows, limits);
  const { editor, dialogs } = useShelfEditor(shelf, { limits, preference });
  const list = useRef<ShelfListHandle>(null);
  const memo = useRef<BasePriceMemoHandle>(null);
  // Better purchase requests are only searched for prices that the user has typed.
  const [isTyped, setTyped] = useState(false);
  const [wasPriced, setPriced] = useState(false);

  useEvent('PreferenceSetting', (news) => {
    const next = { ...preference, ...news };
    setPreference(next);
    if (editPrice) return;
    // Only defaults that have changed are applied, so that the other choices on this screen stay.
    const [style, days] = [styleOf(next.DefaultTradeType), usualDays(next)];
    const change = {
      ...(style !== styleOf(preference.DefaultTradeType) && { TreadeStyleId: style }),
      ...(days !== usualDays(preference) && { RentMaxDay: days }),
    };
    setRows((now) => now.map((row) => (row.SupportRent ? withTerms(row, change) : row)));
  });

  const pricing = useShelfPricing(shelf, { preference }, () => setPriced(true));
  const { isAgreed, toggleAgreed } = useSaleAgreement();
  const supply = useAction((row: ShelfItem) => supplyInstead(page, row, editPrice));
  /** Confirms unusual prices, or offers a purchase request that pays more. */
  const settlePrices = async (): Promise<boolean> => {
    const [row] = rows;
    if (rows.some((each) => isAnomalous(each, limits)) || rows.some(isForRent) || wasPriced || !isTyped)
      return page.ask((answer) => (
        <SureOrnamentShelfView
          data={rows}
          isEdit={editPrice}
          band={limits}
          longRentDay={limits.LongRentDay}
          closeClick={() => answer(false)}
          sureClick={() => answer(true)}
        />
      ));
    if (!row || rows.length > 1 || isMergedRow(row)) return true;
    const better = await findBetterRequest(row);
    if (!better) return true;
    return page.ask((answer) => (
      <BetterRequestAlert
        info={better}
        row={row}
        isEdit={editPrice}
        onList={() => answer(true)}
        onSupply={() => {
          answer(false);
          void supply.run(row);
        }}
        onClose={() => answer(false)}
      />
    ));
  };
  const publish = useAction(async () => {
    if (!isAgreed) return ToastUtil.showText(t('kc_agree_sale_service_agreement'));
    const missing = findMissing(rows, { longRentDay: limits.LongRentDay });
    if (missing) {
      list.current?.show(missing.row);
      return ToastUtil.showText(t(missing.reason, missing.values));
    }
    if (!(await settleRents(page, shelf, (row) => list.current?.show(row)))) return undefined;
    if (!(await settlePrices())) return undefined;
    const isWarned =
      !warnsOfStickers(rows.flatMap(({ Items }) => Items)) ||
      (await page.ask((answer) => <YinhuaTipView closeClick={() => answer(false)} sureClick={() => answer(true)} />));
    // If the user has left the screen, nothing is listed.
    if (!isWarned || !page.isInFront()) return undefined;
    return publishOrEditGoods({ rows, editPrice, longRentDay: limits.LongRentDay, page, keep: shelf.keep });
  });
  const changeStyle = (row: ShelfItem, TreadeStyleId: TradeStyle) => edit(row, () => ({ TreadeStyleId }));

  return (
    <View style={{ flex: 1 }}>
      <PreferenceButton />
      <ShelfList
        ref={list}
        rows={shelf.rows}
        shelf={shelf}
        editor={{ ...editor, onTypePrice: () => setTyped(true) }}
        isEdit={editPrice}
        onStyle={changeStyle}
        onMemo={({ AssetId, Memo }) => memo.current?.showDetailModel(AssetId, Memo)}
      />
      <ShelvingBottomBar
        agreements={game === CS2 ? [saleTerms, rentalTerms] : [saleTerms]}
        isChecked={isAgreed}
        onToggleAgree={toggleAgreed}
        total={
          rows.some(isForSale)
            ? { label: `${t('ob_total_price')}${t('colon')}`, amount: getShelfTotalPrice(rows) }
            : undefined
        }
        itemCount={countItems(rows)}
        isShowMeger={shelf.canMerge}
        isDataMeger={isMerged}
        onPressMerge={shelf.toggleMerge}
        onPressOneClick={pricing.open}
        isEdit={editPrice}
        onPressAvailable={() => void publish.run()}
        isBusy={publish.isBusy || supply.isBusy}
      />

      {dialogs}
      {pricing.dialog}
      <BasePriceMemoDialog ref={memo} />
    </View>
  );
}
