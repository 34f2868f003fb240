import { View, type ViewStyle } from 'react-native';
import { GoodsGridSkeleton, GoodsRowsSkeleton, gridGap } from '@/components/goods/GoodsCard';
import type { ListedFormula } from '@/core/api/formulas';
import { NEW_FORMULA_ROOM } from '@/trade/formulas/NewFormulaButton';
import { FormulaGridItem } from './FormulaGridItem';
import { CARD_HEIGHT } from './FormulaItemView';

/** The grids of formulas look the same in the square and among the collected ones. */

export const idOfFormula = ({ FormulaID }: ListedFormula) => FormulaID;

export const grid: ViewStyle = {
  paddingHorizontal: gridGap / 2,
  paddingTop: gridGap / 2,
  paddingBottom: NEW_FORMULA_ROOM,
};

/** Assign the result to a constant: a new function re-renders every row. */
export const formulaCell = (open: (item: ListedFormula) => void, isCollected = false) =>
  function Cell(item: ListedFormula) {
    return (
      <View style={{ padding: gridGap / 2 }}>
        <FormulaGridItem item={item} isCollected={isCollected} onTapGoodsItem={open} />
      </View>
    );
  };

export const FormulaGridSkeleton = () => (
  <View style={{ padding: gridGap / 2 }}>
    <GoodsGridSkeleton foot={14} />
  </View>
);

export const FormulaRowsSkeleton = () => (
  <GoodsRowsSkeleton rows={6} pictureWidth={120} pictureHeight={90} rowHeight={CARD_HEIGHT} />
);
