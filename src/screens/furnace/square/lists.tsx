import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { usePage } from '@/core/navigation/page';
import { useTexts } from '@/core/i18n/texts';
import { timed } from '@/core/net/pagedList';
import { NEW_FORMULA_ROOM, NewFormulaButton } from '@/trade/formulas/NewFormulaButton';
import type { FurnaceListItem } from '@/trade/furnace/records';

export const idOfFurnace = ({ FurnaceID }: FurnaceListItem) => FurnaceID;

export const furnaceRows = { idOf: idOfFurnace, enrich: timed<FurnaceListItem> };

export const listStyle = { paddingTop: 4, paddingBottom: NEW_FORMULA_ROOM };

export const FurnaceRowsSkeleton = () => (
  <GoodsRowsSkeleton rows={6} pictureWidth={139} pictureHeight={87} rowHeight={115} />
);

const page = usePage();
/** Explains the mark of furnaces without an open fee. */
export function useFreeFeeTip() {
  const t = useTexts();
  const [isShown, setShown] = useState(false);
  return {
    showFreeFee: () => setShown(true),
    freeFeeTip: (
      <CommonAlert
        visible={isShown}
        message={t('is_free_open_fee_tip')}
        sure={t('trade_up_got_it')}
        closeClick={() => setShown(false)}
      />
    ),
  };
}

/** A furnace is opened from one of the user's formulas. */
export function NewFurnaceButton() {
  const t = useTexts();
  return (
    <NewFormulaButton
      title={t('create_furnace_title')}
      onPress={() => page.navigate('/TradeUPContainer', { selectIndex: 1 })}
    />
  );
}
