import { useRef, useState } from 'react';
import { View } from 'react-native';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import type { Outcome } from '@/trade/actions/job';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from '@/trade/listings/BasePriceMemoDialog';
import { takeOver } from '@/trade/shelf/edits';
import { countItems } from '@/trade/shelf/item';
import { privateRules } from '@/trade/shelf/merging';
import { askPrices, useOneClickPricing } from '@/trade/shelf/OneClickPricingDialog';
import type { ShelfSource } from '@/trade/shelf/prepare';
import { findMissing } from '@/trade/shelf/pricing';
import { countsText, priceChanges, publishOrEditGoods, notifyLists, type Publishing } from '@/trade/shelf/publish';
import { ShelfFrame, ShelfList, type ShelfListHandle } from '@/trade/shelf/ShelfList';
import { saleTerms, ShelvingBottomBar } from '@/trade/shelf/ShelvingBottomBar';
import { SureOrnamentShelfView } from '@/trade/shelf/SureOrnamentShelfView';
import { useSaleAgreement } from '@/trade/shelf/useSaleAgreement';
import { useShelfEditor } from '@/trade/shelf/useShelfEditor';
import { useShelfRows } from '@/trade/shelf/useShelfRows';
import { useShelfSource, type ShelfSourceResult } from '@/trade/shelf/useShelfSource';
import { PrivateBootomView } from './PrivateBootomView';
import { forSaleOnly, onlyListing, withPrices } from './rules';

export interface PrivateShelfParams {
  /** Items of the inventory, or private listings whose price changes. */
  data: readonly ShelfSource[];
  editPrice?: boolean;
}

/** Lists items that buyers can only find by a share code, or changes the prices of such listings. */
export default function PrivateShelfView() {
  const { data, editPrice = false } = useParams('/PrivateShelfView');
  const t = useTexts();
  useHeader({ title: editPrice ? t('os_change_price') : undefined });
  const source = useShelfSource(editPrice ? { editData: data, editPrice } : { data }, privateRules);
  return <ShelfFrame source={source}>{(start) => <Shelf start={start} editPrice={editPrice} />}</ShelfFrame>;
}

function Shelf({ start, editPrice }: { start: NonNullable<ShelfSourceResult['start']>; editPrice: boolean }) {
  const t = useTexts();
  const page = usePage();
  const game = useGame();
  const { limits, preference } = start;
  const shelf = useShelfRows(
    { ...start, rows: forSaleOnly(start.rows) },
    { rules: privateRules, isEdit: editPrice, preference },
  );
  const { rows, isMerged, setRows } = shelf;
  const { editor, dialogs } = useShelfEditor(shelf, { limits, preference });
  const { isAgreed, toggleAgreed } = useSaleAgreement();
  const list = useRef<ShelfListHandle>(null);
  const memo = useRef<BasePriceMemoHandle>(null);
  const [isConfirming, setConfirming] = useState(false);

  const pricing = useOneClickPricing(async (OneClickConfig) => {
    const prices = await askPrices(
      rows.map(({ GoodsId, AssetId }) => ({ SteamGameID: game, GoodsID: GoodsId, AssertID: [AssetId] })),
      OneClickConfig,
    );
    return () => setRows((now) => takeOver(now, rows, withPrices(rows, prices)));
  });
  useHeader({
    right: <HeaderLink title={t('kc_one_click_pricing')} onPress={pricing.open} />,
  });

  /** Tells the result of a job for several items. */
  const tellEnd = (end: Outcome) =>
    page.tell({
      title: t('much_num_private_shelf_title', { num: end.done }),
      message: t('much_num_private_shelf_content'),
      textAlign: 'left',
      sunMessage: end.failed ? countsText(end, editPrice) : undefined,
    });
  const finish: Publishing['onFinish'] = (outcome, results, isFollowed) => {
    const isInFront = page.isInFront();
    notifyLists({ rows, editPrice }, outcome.failed && !results?.length ? undefined : priceChanges(rows, results));
    if (editPrice || !isInFront) {
      ToastUtil.showLongText(editPrice || outcome.failed ? countsText(outcome, editPrice) : t('kc_available_success'));
      return page.close();
    }
    const listing = isFollowed ? undefined : onlyListing(results);
    if (listing) page.replace('/PrivateShelfFinishView', { data: rows, ...listing });
    else void tellEnd(outcome).then(page.close);
  };
  const publish = useAction(() =>
    publishOrEditGoods({
      rows,
      editPrice,
      longRentDay: limits.LongRentDay,
      page,
      keep: shelf.keep,
      isSecret: true,
      onFinish: finish,
      onPartlyDone: (outcome) =>
        editPrice || !page.isInFront() ? ToastUtil.showLongText(countsText(outcome, editPrice)) : void tellEnd(outcome),
    }),
  );

  const begin = () => {
    if (!isAgreed) return ToastUtil.showText(t('kc_agree_sale_service_agreement'));
    const missing = findMissing(rows, { longRentDay: limits.LongRentDay });
    if (!missing) return setConfirming(true);
    list.current?.show(missing.row);
    ToastUtil.showText(t(missing.reason, missing.values));
  };

  return (
    <View style={{ flex: 1 }}>
      <ShelfList
        ref={list}
        rows={rows}
        shelf={{ isMerged }}
        editor={editor}
        isEdit={editPrice}
        onMemo={({ AssetId, Memo }) => memo.current?.showDetailModel(AssetId, Memo)}
        footer={<PrivateBootomView />}
      />
      <ShelvingBottomBar
        agreements={[saleTerms]}
        isChecked={isAgreed}
        onToggleAgree={toggleAgreed}
        itemCount={countItems(rows)}
        isShowMeger={shelf.canMerge}
        isDataMeger={isMerged}
        onPressMerge={shelf.toggleMerge}
        isEdit={editPrice}
        availableTitle={t('os_private_listing')}
        onPressAvailable={begin}
        isBusy={publish.isBusy}
      />

      {dialogs}
      {pricing.dialog}
      <BasePriceMemoDialog ref={memo} />
      {isConfirming && (
        <SureOrnamentShelfView
          data={rows}
          isEdit={editPrice}
          band={limits}
          closeClick={() => setConfirming(false)}
          sureClick={() => {
            setConfirming(false);
            void publish.run();
          }}
        />
      )}
    </View>
  );
}
