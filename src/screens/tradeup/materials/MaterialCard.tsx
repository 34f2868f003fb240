import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { GoodsCard, GoodsGridSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import type { TradeUpMaterial } from '@/core/api/formulas';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { wearText } from '@/trade/formulas/records';
import { CART_HEIGHT } from '../cart/TradeUpFormulaFloatingView';

interface MaterialCardProps {
  item: Pick<TradeUpMaterial, 'GoodsName' | 'GoodsImg' | 'Property' | 'WearValue'>;
  price: number | string | undefined;
  /** The item is under Steam's trade protection. */
  isProtected?: boolean;
  /** The item can't be added to this formula. */
  isFaint?: boolean;
  /** Called with the picture's view, from which the fly-in starts. */
  onPress: (picture: View | null) => void;
  /** Each tap adds the item once more. */
  isInput?: boolean;
  children?: ReactNode;
}

/** An item that can be added as a material, in a grid of two columns. */
export function MaterialCard({ item, price, isProtected, isFaint, onPress, isInput, children }: MaterialCardProps) {
  const width = useCardWidth();
  const picture = useRef<View>(null);
  return (
    <View style={[styles.cell, isFaint && { opacity: 0.5 }]}>
      <GoodsCard
        isInput={isInput}
        width={width}
        name={item.GoodsName ?? ''}
        price={<Price amount={price} size={16} />}
        picture={
          <View ref={picture} collapsable={false}>
            <CommonSKUImg
              width={width}
              goodsPic={item.GoodsImg}
              propertyList={item.Property}
              wearAmount={wearText(item.WearValue)}
              protectedTag={isProtected}
            />
          </View>
        }
        onPress={() => onPress(picture.current)}
      />
      {children}
    </View>
  );
}

/** A line of instructions above the grid. */
export function GridTip({ text, note }: { text: string; note?: string }) {
  const colours = useColours();
  return (
    <View style={styles.tip}>
      <Info size={13} color={colours.LightGrayTitleColor} />
      <AppText size="small" tone="light" style={{ flex: 1 }}>
        {text}
      </AppText>
      {!!note && (
        <AppText size="small" tone="light">
          {note}
        </AppText>
      )}
    </View>
  );
}

/** The padding of the grid, which leaves room for the collapsed cart. */
export const useGridStyle = () => {
  const { insets } = useScreen();
  return { paddingHorizontal: gridGap / 2, paddingBottom: CART_HEIGHT + insets.bottom + space.s };
};

export const GridSkeleton = () => (
  <View style={{ paddingHorizontal: gridGap / 2 }}>
    <GoodsGridSkeleton />
  </View>
);

const styles = StyleSheet.create({
  cell: { marginHorizontal: gridGap / 2, marginBottom: gridGap },
  tip: { minHeight: 32, marginHorizontal: gridGap / 2, gap: 6, flexDirection: 'row', alignItems: 'center' },
});
