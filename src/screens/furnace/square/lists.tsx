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

/** Opens the user's formulas, since a furnace is created from one of them. */
export function NewFurnaceButton() {
  const page = usePage();
  const t = useTexts();
  return (
    <NewFormulaButton
      title={t('create_furnace_title')}
      onPress={() => page.navigate('/TradeUPContainer', { selectIndex: 1 })}
    />
  );
}
