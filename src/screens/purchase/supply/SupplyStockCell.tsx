import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { GoodsName, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Avatar } from '@/components/images/Avatar';
import { Price } from '@/components/text/Price';
import type { SupplyItem } from '@/core/api/stock';
import { useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { SelectedMark } from '@/trade/stock/marks';
import { MemoLabel } from '@/trade/stock/MemoLabel';
import { pictureOfStock } from '@/trade/stock/StockCell';

interface SupplyStockCellProps {
  item: SupplyItem;
  /** Its place in the list, of two columns. */
  index: number;
  /** What the buyer pays. */
  price: number | string;
  selection: SelectionStore;
  onPress: (item: SupplyItem) => void;
  onMemo?: (item: SupplyItem) => void;
}

/** An own item that fits a request. A tap selects it. */
export function SupplyStockCell({ item, index, price, selection, onPress, onMemo }: SupplyStockCellProps) {
  const colours = useColours();
  const width = useCardWidth();
  const isSelected = !!useSelectedItems(selection, item.StockId);
  const hasAccounts = (useStored('STEAMINFOLIST')?.length ?? 0) > 1;
  return (
    <View
      style={{
        width,
        marginLeft: index % 2 ? gridGap / 2 : gridGap,
        marginTop: gridGap,
        borderRadius: corner.m,
        overflow: 'hidden',
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <Touchable
        kind="plain"
        role="checkbox"
        label={item.GoodsName}
        accessibilityState={{ checked: isSelected }}
        hitSlop={0}
        pressedOpacity={0.85}
        onPress={() => onPress(item)}
      >
        <GoodsPicOnGradientLayer
          {...pictureOfStock(item)}
          width={width}
          propertyList={item.Propertys ?? item.Property}
          simplify
          paintLabel={item.PaintLabel}
          wearAmount={item.PaintWear}
          stickers={[...(item.Keychains ?? []), ...(item.Stickers ?? [])]}
          gems={item.Gems}
          typeKey={item.TypeKey}
          CDTime={item.CDTime}
          CDTimePosition="rightBottom"
          transactionProtection={!!item.CDTime}
          rootStyle={{ borderRadius: 0 }}
        />
        <View style={{ position: 'absolute', top: 6, right: 6 }}>
          {isSelected ? <SelectedMark /> : hasAccounts && <Avatar address={item.SteamHead} size={20} />}
        </View>
        <View style={{ paddingHorizontal: 10, paddingVertical: space.s, gap: space.xs }}>
          <GoodsName>{item.GoodsName}</GoodsName>
          <Price amount={item.UnitPrice ?? price} size={16} />
        </View>
      </Touchable>
      {onMemo && (
        <View style={{ paddingHorizontal: 10, paddingBottom: 10 }}>
          <MemoLabel item={item} onPress={() => onMemo(item)} />
        </View>
      )}
    </View>
  );
}
