import { View, type ViewStyle } from 'react-native';
import { GoodsGridSkeleton, GoodsRowsSkeleton, gridGap } from '@/components/goods/GoodsCard';
import type { ListedFormula } from '@/core/api/formulas';
import { NEW_FORMULA_ROOM } from '@/trade/formulas/NewFormulaButton';
import { CARD_HEIGHT } from './FormulaItemView';

/** Styles that the grids of published and collected formulas share. */

export const idOfFormula = <Formula extends ListedFormula>({ FormulaID }: Formula) => FormulaID;

export const grid: ViewStyle = {
  paddingHorizontal: gridGap / 2,
  paddingTop: gridGap / 2,
  paddingBottom: NEW_FORMULA_ROOM,
};

export const FormulaGridSkeleton = () => (
  <View style={{ padding: gridGap / 2 }}>
    <GoodsGridSkeleton foot={14} />
  </View>
);

export const FormulaRowsSkeleton = () => (
  <GoodsRowsSkeleton rows={6} pictureWidth={120} pictureHeight={90} rowHeight={CARD_HEIGHT} />
);
