import { StyleSheet, View } from 'react-native';
import { GoodsGridSkeleton, gridGap } from '@/components/goods/GoodsCard';
import { specialPropertyOf } from '@/components/goods/labels';
import { Mark } from '@/components/goods/Mark';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { Price } from '@/components/text/Price';
import type { StockItem } from '@/core/api/stock';
import { knownPrice, money, moneyText } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';
import { Box } from '@/platform/drawing';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { CountStepper } from './CountStepper';
import { ItemCell, ItemTile, pictureOf, smallTileHeight, useStockCell } from './ItemCell';
import { HiddenLayer, MergeCount, TradeSigns } from './marks';
import { MemoLabel } from './MemoLabel';
import { isMerged, isNeverTradable, isRenamed, selectableItems } from './rules';

interface StockCellProps {
  item: StockItem;
  /** Identical items are merged into one row. */
  merging: boolean;
  selection: SelectionStore;
  onSelect: (item: StockItem) => void;
  /** Selects this many items of a merged row. */
  onCount: (item: StockItem, count: number) => void;
  onOpen: (item: StockItem) => void;
  onSubsidy: () => void;
}

/** The additional height of a cell with a remark. */
const MEMO_HEIGHT = 30;

function useCell({ item, merging, selection }: Pick<StockCellProps, 'item' | 'merging' | 'selection'>) {
  const selected = useSelectedItems(selection, item.AssetId);
  const isMerge = merging && isMerged(item);
  // While the user types a new count, all items that can be listed are possible.
  const sellable =
    selected?.length === 0
      ? item.Items.filter(({ CanPublish }) => CanPublish)
      : selectableItems(item, merging, selected);
  return {
    isSelected: !!selected,
    count: selected?.length ?? 0,
    max: sellable.length,
    isMerge,
    price: knownPrice(item.ReferencePrice),
    /** For a selected row, only the items that can be listed together with the selection. */
    shownCount: (selected ? sellable : item.Items).length,
  };
}

interface StockListCellProps extends StockCellProps {
  /** Edits remark and cost price. Leave it out to hide both. */
  onMemo?: (item: StockItem) => void;
}

/** The cell of an inventory item, in two columns. A tap on the picture selects it; name and price open its page. */
export function StockListCell(props: StockListCellProps) {
  const { item, merging, onSelect, onCount, onOpen, onSubsidy, onMemo } = props;
  const t = useTexts();
  const { isSelected, count, max, isMerge, price, shownCount } = useCell(props);
  const never = isNeverTradable(item);
  return (
    <ItemCell
      name={item.GoodsName}
      picture={{
        ...pictureOf(item),
        isMerge,
        propertyList: item.Property,
        paintLabel: specialPropertyOf(item, t),
        wearAmount: item.PaintWear,
        stickers: [...(item.Keychains ?? []), ...(item.Stickers ?? [])],
        gems: item.Gems,
        typeKey: item.TypeKey,
        transactionProtection: item.Sealed,
        showSubSidyIcon: item.IsShowSubSidy,
        clickSubsidyIcon: onSubsidy,
        showTipIcon: isRenamed(item),
        badge: <TradeSigns item={item} merging={merging} />,
        child: <HiddenLayer item={item} merging={merging} />,
      }}
      isSelected={isSelected}
      stepper={
        isMerge && <CountStepper key={item.AssetId} count={count} max={max} onChange={(next) => onCount(item, next)} />
      }
      onSelect={() => onSelect(item)}
      onOpen={() => onOpen(item)}
      label={`${item.GoodsName}, ${never ? t('mark_not_for_sale') : money(price)}`}
      foot={
        onMemo && (
          <Box style={styles.memo}>{!isMerge && !never && <MemoLabel item={item} onPress={() => onMemo(item)} />}</Box>
        )
      }
    >
      <Box style={styles.price}>
        {never ? <Box /> : <Price amount={price} size={17} style={{ flexShrink: 1 }} />}
        {isMerge && <MergeCount count={shownCount} isOn={isSelected} />}
      </Box>
    </ItemCell>
  );
}

/** The cell of an inventory item, in three to five columns. A tap selects it, a long press opens its page. */
export function StockGridCell(props: StockCellProps & { columns: number }) {
  const { item, merging, columns, onSelect, onCount, onOpen, onSubsidy } = props;
  const { isSelected, count, max, isMerge, price, shownCount } = useCell(props);
  const { width } = useStockCell(columns);
  const isLarge = columns === 3;
  return (
    <ItemTile
      name={item.GoodsName}
      columns={columns}
      picture={{
        ...pictureOf(item),
        isMerge,
        isTrade: !isNeverTradable(item),
        price: moneyText(price),
        // The smallest cells have no room for tags next to the price, so only the rarity is shown, as the background
        // colour.
        propertyList: columns < 5 ? item.Property : item.Property?.filter(({ Category }) => Category === 'Rarity'),
      }}
      signs={
        <>
          {isLarge && item.Sealed && <Mark kind="protected" />}
          {isLarge && item.IsShowSubSidy && <Mark kind="subsidy" onPress={onSubsidy} />}
          {isRenamed(item) && <Mark kind="renamed" />}
          <TradeSigns item={item} merging={merging} isSmall={width < 108} />
        </>
      }
      count={isMerge && <MergeCount count={shownCount} isOn={isSelected} />}
      cover={<HiddenLayer item={item} merging={merging} />}
      isSelected={isSelected}
      stepper={
        isMerge &&
        isLarge && <CountStepper key={item.AssetId} count={count} max={max} onChange={(next) => onCount(item, next)} />
      }
      onSelect={() => onSelect(item)}
      onOpen={() => onOpen(item)}
    />
  );
}

/** The placeholder for the first page of cells. */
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
        <Bone key={index} width={width} height={smallTileHeight(width)} style={{ margin }} />
      ))}
    </Skeleton>
  );
}

const styles = StyleSheet.create({
  price: { height: 24, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.xs },
  memo: { height: MEMO_HEIGHT, marginTop: -4, paddingHorizontal: 10 },
});
