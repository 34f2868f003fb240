import { View } from 'react-native';
import { CoolDown } from '@/components/goods/GoodsPicOnGradientLayer';
import { specialPropertyOf } from '@/components/goods/labels';
import { Avatar } from '@/components/images/Avatar';
import { Price } from '@/components/text/Price';
import type { SupplyItem } from '@/core/api/stock';
import { firstFilled } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { useStored } from '@/core/store';
import { useSelectedItems, type SelectionStore } from '@/trade/selection/useSelection';
import { ItemCell, pictureOf } from '@/trade/stock/ItemCell';
import { MemoLabel } from '@/trade/stock/MemoLabel';

interface SupplyStockCellProps {
  item: SupplyItem;
  /** The price that the buyer pays. */
  price: number | string;
  selection: SelectionStore;
  onPress: (item: SupplyItem) => void;
  onMemo?: (item: SupplyItem) => void;
}

/** An item of the user that fits a purchase request. A tap selects it. */
export function SupplyStockCell({ item, price, selection, onPress, onMemo }: SupplyStockCellProps) {
  const t = useTexts();
  const hasAccounts = (useStored('STEAMINFOLIST')?.length ?? 0) > 1;
  return (
    <ItemCell
      name={item.GoodsName}
      picture={{
        ...pictureOf(item),
        propertyList: firstFilled(item.Propertys, item.Property),
        paintLabel: specialPropertyOf(item, t),
        wearAmount: item.PaintWear,
        stickers: [...(item.Keychains ?? []), ...(item.Stickers ?? [])],
        gems: item.Gems,
        typeKey: item.TypeKey,
        badge: !!item.CDTime && <CoolDown text={item.CDTime} />,
        transactionProtection: !!item.CDTime,
      }}
      mark={hasAccounts && <Avatar address={item.SteamHead} size={20} />}
      isSelected={!!useSelectedItems(selection, item.StockId)}
      onSelect={() => onPress(item)}
      foot={
        onMemo && (
          <View style={{ paddingHorizontal: 10, paddingBottom: 10 }}>
            <MemoLabel item={item} onPress={() => onMemo(item)} />
          </View>
        )
      }
    >
      <Price amount={item.UnitPrice || price} size={17} />
    </ItemCell>
  );
}
