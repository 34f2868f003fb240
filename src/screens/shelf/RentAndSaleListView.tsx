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
import type { AssetPriceInfo } from '@/trade/shelf/api';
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
import { findHighRent, HighRentAlert } from './rents';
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

/** What stands between the list button and the listing. */
type Question = 'rents' | 'prices' | 'stickers' | AssetPriceInfo;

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
  const [question, setQuestion] = useState<Question>();
  // Purchase requests are looked at for prices that the user has thought of.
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
  const publish = useAction(() =>
    publishOrEditGoods({ rows, editPrice, longRentDay: limits.LongRentDay, page, keep: shelf.keep }),
  );
  const warnAndPublish = () => {
    setQuestion(undefined);
    if (warnsOfStickers(rows.flatMap(({ Items }) => Items))) setQuestion('stickers');
    else void publish.run();
  };
  const check = useAction(async (checksRents: boolean) => {
    setQuestion(undefined);
    const missing = findMissing(rows, { longRentDay: limits.LongRentDay });
    if (missing) {
      list.current?.show(missing.row);
      return ToastUtil.showText(t(missing.reason, missing.values));
    }
    const high = checksRents && (await findHighRent(shelf));
    if (high) {
      list.current?.show(high);
      return setQuestion('rents');
    }
    const [row] = rows;
    const isSaleOnly = !rows.some(isForRent);
    if (rows.some((each) => isAnomalous(each, limits)) || !isSaleOnly || wasPriced || !isTyped)
      return setQuestion('prices');
    const better = rows.length === 1 && !isMergedRow(row!) ? await findBetterRequest(row!) : undefined;
    return better ? setQuestion(better) : warnAndPublish();
  });
  const supply = useAction(async () => {
    setQuestion(undefined);
    if (rows[0]) await supplyInstead(page, rows[0], editPrice);
  });

  const { isAgreed, toggleAgreed } = useSaleAgreement();

  const begin = () => {
    if (!isAgreed) return ToastUtil.showText(t('kc_agree_sale_service_agreement'));
    void check.run(true);
  };
  const closeQuestion = () => setQuestion(undefined);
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
        onPressAvailable={begin}
        isBusy={check.isBusy || publish.isBusy || supply.isBusy}
      />

      {dialogs}
      {pricing.dialog}
      <BasePriceMemoDialog ref={memo} />
      <HighRentAlert visible={question === 'rents'} onClose={closeQuestion} onSure={() => void check.run(false)} />
      {question === 'prices' && (
        <SureOrnamentShelfView
          data={rows}
          isEdit={editPrice}
          band={limits}
          longRentDay={limits.LongRentDay}
          closeClick={closeQuestion}
          sureClick={warnAndPublish}
        />
      )}
      {question === 'stickers' && (
        <YinhuaTipView
          closeClick={closeQuestion}
          sureClick={() => {
            closeQuestion();
            void publish.run();
          }}
        />
      )}
      <BetterRequestAlert
        info={typeof question === 'object' ? question : undefined}
        row={rows[0]}
        isEdit={editPrice}
        onList={warnAndPublish}
        onSupply={() => void supply.run()}
        onClose={closeQuestion}
      />
    </View>
  );
}
