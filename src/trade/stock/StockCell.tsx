import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsName, GoodsGridSkeleton, gridGap } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialPropertyOf } from '@/components/goods/labels';
import { Mark } from '@/components/goods/Mark';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { tileHeight } from '@/components/goods/Tile';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Price } from '@/components/text/Price';
import type { StockItem } from '@/core/api/stock';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { CountStepper } from './CountStepper';
import { HiddenLayer, MergeCount, SelectedMark, TradeSigns } from './marks';
import { MemoLabel } from './MemoLabel';
import { isMerged, isNeverTradable, isRenamed, selectableItems } from './rules';

export interface StockCellProps {
  item: StockItem;
  /** The list shows identical items as one row. */
  merging: boolean;
  selection: SelectionStore;
  onSelect: (item: StockItem) => void;
  /** So many of a merged row's items. */
  onCount: (item: StockItem, count: number) => void;
  onOpen: (item: StockItem) => void;
  onSubsidy: () => void;
}

/** The height that the remarks add to the cells. */
const MEMO_HEIGHT = 30;

/** The height of what shows below the picture of a merged row. */
const MERGE_EDGES = 6;

/** The picture of an inventory row: that of the item itself, where there is one. */
export const pictureOfStock = ({ View: views, Icon }: Pick<StockItem, 'View' | 'Icon'>) =>
  views?.Front ? { goodsPic: views.Front, is2DView: true } : { goodsPic: Icon };

/** Width and margin of a cell. More columns stand closer together. */
export function useStockCell(columns: number): { width: number; margin: number } {
  const { width } = useScreen();
  const free = columns > 2 ? 4 * gridGap : 3 * gridGap;
  return { width: Math.floor((width - free) / columns), margin: free / (columns + 1) / 2 };
}

function useCell({ item, merging, selection }: Pick<StockCellProps, 'item' | 'merging' | 'selection'>) {
  const selected = useSelectedItems(selection, item.AssetId);
  const isMerge = merging && isMerged(item);
  return {
    isSelected: !!selected,
    count: selected?.length ?? 0,
    max: selectableItems(item, merging).length,
    isMerge,
    /** Of a selected row only those count that can be listed. */
    shownCount: (selected ? item.Items.filter(({ CanPublish }) => CanPublish) : item.Items).length,
  };
}

interface StockListCellProps extends StockCellProps {
  /** Edits remark and cost price. Without it, the cells have no place for them. */
  onMemo?: (item: StockItem) => void;
}

/** An item of the inventory in two columns. The picture selects it; name and price open its page. */
export function StockListCell(props: StockListCellProps) {
  const { item, merging, onSelect, onCount, onOpen, onSubsidy, onMemo } = props;
  const colours = useColours();
  const t = useTexts();
  const { width, margin } = useStockCell(2);
  const { isSelected, count, max, isMerge, shownCount } = useCell(props);
  const never = isNeverTradable(item);
  return (
    <View style={[styles.card, { width, margin, backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable
        kind="plain"
        role="checkbox"
        label={item.GoodsName}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={() => onSelect(item)}
      >
        <GoodsPicOnGradientLayer
          {...pictureOfStock(item)}
          width={width}
          // The edges of the items below need some of it.
          height={tileHeight(width) - (isMerge ? MERGE_EDGES : 0)}
          isMerge={isMerge}
          propertyList={item.Property}
          simplify
          paintLabel={specialPropertyOf(item, t)}
          wearAmount={item.PaintWear}
          stickers={[...(item.Keychains ?? []), ...(item.Stickers ?? [])]}
          gems={item.Gems}
          typeKey={item.TypeKey}
          transactionProtection={item.Sealed}
          showSubSidyIcon={item.IsShowSubSidy}
          clickSubsidyIcon={onSubsidy}
          showTipIcon={isRenamed(item)}
          rootStyle={{ borderRadius: 0 }}
          child={
            <>
              <Box style={[styles.signs, { bottom: hasFoot(item) ? 25 : 3 }]}>
                <TradeSigns item={item} merging={merging} />
              </Box>
              <HiddenLayer item={item} merging={merging} />
            </>
          }
        />
        {isSelected && (
          <Box style={styles.selected}>
            <SelectedMark />
          </Box>
        )}
      </Touchable>
      {isSelected && isMerge && (
        <View style={[styles.stepper, { width, height: tileHeight(width) }]}>
          <CountStepper key={item.AssetId} count={count} max={max} onChange={(next) => onCount(item, next)} />
        </View>
      )}
      <Touchable
        label={`${item.GoodsName}, ${never ? t('mark_not_for_sale') : `¥${toMoney(item.ReferencePrice)}`}`}
        hitSlop={0}
        onPress={() => onOpen(item)}
        style={styles.words}
      >
        <GoodsName>{item.GoodsName}</GoodsName>
        <Box style={styles.price}>
          {never ? <Box /> : <Price amount={item.ReferencePrice} size={17} style={{ flexShrink: 1 }} />}
          {isMerge && <MergeCount count={shownCount} isOn={isSelected} />}
        </Box>
      </Touchable>
      {onMemo && (
        <Box style={styles.memo}>{!isMerge && !never && <MemoLabel item={item} onPress={() => onMemo(item)} />}</Box>
      )}
    </View>
  );
}

/** Wear or stickers take the foot of the picture. */
const hasFoot = ({ PaintWear, Stickers, Keychains }: StockItem) =>
  Number(PaintWear) > 0 || !!Stickers?.length || !!Keychains?.length;

/** An item of the inventory as a tile, three to five in a row. A tap selects it, a long press opens its page. */
export function StockGridCell(props: StockCellProps & { columns: number }) {
  const { item, merging, columns, onSelect, onCount, onOpen, onSubsidy } = props;
  const { width, margin } = useStockCell(columns);
  const { isSelected, count, max, isMerge, shownCount } = useCell(props);
  const isLarge = columns === 3;
  return (
    <View style={{ width, margin, minHeight: (width * 70) / 105 + (merging ? MERGE_EDGES : 0) }}>
      <Touchable
        kind="plain"
        role="checkbox"
        label={item.GoodsName}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={() => onSelect(item)}
        onLongPress={() => onOpen(item)}
      >
        <SmallGoodsPicOnGradientLayer
          {...pictureOfStock(item)}
          isViewType={4}
          fullWidth={width}
          isTrade={!isNeverTradable(item)}
          price={item.ReferencePrice}
          // In the smallest tiles there is no room for tags beside the price: the rarity colours the ground.
          propertyList={columns < 5 ? item.Property : item.Property.filter(({ Category }) => Category === 'Rarity')}
          isMerge={isMerge}
        />
        <Box style={[styles.tileSigns, isMerge && { bottom: 8 }]}>
          {isLarge && item.Sealed && <Mark kind="protected" />}
          {isLarge && item.IsShowSubSidy && <Mark kind="subsidy" onPress={onSubsidy} />}
          {isRenamed(item) && <Mark kind="renamed" />}
          <TradeSigns item={item} merging={merging} isSmall={width < 108} />
        </Box>
        <HiddenLayer item={item} merging={merging} />
        {isMerge && (
          <Box style={styles.tileCount}>
            <MergeCount count={shownCount} isOn={isSelected} />
          </Box>
        )}
        {isSelected && !(isMerge && isLarge) && (
          <Box style={styles.tileSelected}>
            <SelectedMark />
          </Box>
        )}
      </Touchable>
      {isSelected && isMerge && isLarge && (
        <View style={[styles.stepper, { width, height: (width * 70) / 105 }]}>
          <CountStepper key={item.AssetId} count={count} max={max} onChange={(next) => onCount(item, next)} />
        </View>
      )}
    </View>
  );
}

/** Stands for the first page of cells while it is on its way. */
export function StockSkeleton({ columns, hasMemos }: { columns: number; hasMemos: boolean }) {
  const { width, margin } = useStockCell(columns);
  if (columns === 2)
    return (
      <View style={{ padding: gridGap / 2 }}>
        <GoodsGridSkeleton rows={3} foot={hasMemos ? MEMO_HEIGHT - 4 : 0} />
      </View>
    );
  return (
    <Skeleton style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
      {Array.from({ length: 6 * columns }, (_, index) => (
        <Bone key={index} width={width} height={(width * 70) / 105} style={{ margin }} />
      ))}
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: corner.m, overflow: 'hidden' },
  signs: { position: 'absolute', right: 3, flexDirection: 'row', gap: 3 },
  selected: { position: 'absolute', top: 4, right: 4 },
  tileSelected: { position: 'absolute', top: 17, right: 3 },
  stepper: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  words: { paddingHorizontal: 10, paddingTop: space.s, paddingBottom: 10, gap: space.xs },
  price: { height: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.xs },
  memo: { height: MEMO_HEIGHT, marginTop: -4, paddingHorizontal: 10 },
  tileSigns: { position: 'absolute', left: 3, bottom: 3, flexDirection: 'row', gap: 2 },
  tileCount: { position: 'absolute', right: 3, bottom: 8 },
});
