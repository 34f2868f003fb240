import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsName, gridGap } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer, type GoodsPicProps } from '@/components/goods/GoodsPicOnGradientLayer';
import { SmallGoodsPicOnGradientLayer, type SmallGoodsPicProps } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { tileHeight } from '@/components/goods/Tile';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { SelectedMark } from './marks';

/** The height of the stacked edges below the picture of a merged row. */
const MERGE_EDGES = 6;

/** The width and margin of a cell. With more columns, the gaps are smaller. */
export function useStockCell(columns: number): { width: number; margin: number } {
  const { width } = useScreen();
  const free = columns > 2 ? 4 * gridGap : 3 * gridGap;
  return { width: Math.floor((width - free) / columns), margin: free / (columns + 1) / 2 };
}

/** The height of a cell's picture if there are three or more columns. */
export const smallTileHeight = (width: number): number => (width * 70) / 105;

interface Pictured {
  View?: { Front?: string | null } | null;
  GoodsImg?: string | null;
  Icon?: string | null;
}

/** The picture of the item itself, if there is one; otherwise that of its type. */
export const pictureOf = ({ View: views, GoodsImg, Icon }: Pictured) =>
  views?.Front ? { goodsPic: views.Front, is2DView: true } : { goodsPic: GoodsImg || Icon };

interface Selectable {
  name?: string;
  isSelected: boolean;
  onSelect: () => void;
  /** A stepper over the picture of a selected row, for the number of its items. */
  stepper?: ReactNode;
}

interface ItemCellProps extends Selectable {
  picture: Omit<GoodsPicProps, 'width'>;
  /** A mark in the corner of the picture; hidden while the item is selected. */
  mark?: ReactNode;
  /** The picture has a label in that corner, so the mark is below it. */
  isCornerTaken?: boolean;
  /** Called by a tap on the text. Without it, the text also selects the item. */
  onOpen?: () => void;
  /** The accessibility label of the text. */
  label?: string;
  /** The content below the name, such as the price. */
  children: ReactNode;
  foot?: ReactNode;
}

/** The cell of an own item, in two columns. A tap on the picture selects it. */
export function ItemCell(props: ItemCellProps) {
  const { name, picture, mark, isSelected, stepper, onSelect, onOpen, children, foot } = props;
  const colours = useColours();
  const { width, margin } = useStockCell(2);
  const height = tileHeight(width);
  const corner = isSelected ? <SelectedMark /> : mark;
  const text = (
    <>
      <GoodsName>{name}</GoodsName>
      {children}
    </>
  );
  return (
    <View style={[styles.card, { width, margin, backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable
        role="checkbox"
        label={name}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={onSelect}
      >
        <GoodsPicOnGradientLayer
          simplify
          rootStyle={styles.picture}
          {...picture}
          width={width}
          height={picture.isMerge ? height - MERGE_EDGES : height}
        />
        {!!corner && <Box style={[styles.mark, props.isCornerTaken && { top: 18 }]}>{corner}</Box>}
        {!onOpen && <Box style={styles.text}>{text}</Box>}
      </Touchable>
      {isSelected && !!stepper && <View style={[styles.stepper, { width, height }]}>{stepper}</View>}
      {onOpen && (
        <Touchable label={props.label} hitSlop={0} onPress={onOpen} style={styles.text}>
          {text}
        </Touchable>
      )}
      {foot}
    </View>
  );
}

interface ItemTileProps extends Selectable {
  columns: number;
  picture: Omit<SmallGoodsPicProps, 'isViewType' | 'fullWidth'>;
  /** Small icons at the bottom of the picture, and the number of items in a merged row. */
  signs?: ReactNode;
  count?: ReactNode;
  /** An overlay over the picture. */
  cover?: ReactNode;
  onOpen: () => void;
}

/** The cell of an own item, in three to five columns. A tap selects it, a long press opens it. */
export function ItemTile(props: ItemTileProps) {
  const { name, columns, picture, signs, count, cover, isSelected, stepper, onSelect, onOpen } = props;
  const { width, margin } = useStockCell(columns);
  const height = smallTileHeight(width);
  const isStepping = isSelected && !!stepper;
  return (
    <View style={{ width, margin }}>
      <Touchable
        role="checkbox"
        label={name}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={onSelect}
        onLongPress={onOpen}
      >
        <SmallGoodsPicOnGradientLayer {...picture} isViewType={4} fullWidth={width} />
        <Box style={[styles.signs, picture.isMerge && { bottom: 8 }]}>
          {signs}
          {!!count && <Box style={styles.count}>{count}</Box>}
        </Box>
        {cover}
        {isSelected && !isStepping && (
          <Box style={styles.tileMark}>
            <SelectedMark />
          </Box>
        )}
      </Touchable>
      {isStepping && <View style={[styles.stepper, { width, height }]}>{stepper}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: corner.m, overflow: 'hidden' },
  picture: { borderRadius: 0 },
  mark: { position: 'absolute', top: 4, right: 4 },
  tileMark: { position: 'absolute', top: 17, right: 3 },
  text: { paddingHorizontal: 10, paddingTop: space.s, paddingBottom: 10, gap: space.xs },
  signs: { position: 'absolute', left: 3, right: 3, bottom: 3, gap: 2, flexDirection: 'row', alignItems: 'flex-end' },
  count: { marginLeft: 'auto' },
  stepper: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
