import { View } from 'react-native';
import { GoodsCard, GoodsGridSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import type { Amount } from '@/core/helpers/money';
import type { GoodsProperty } from '@/core/api/market';

interface ItemTypeCardProps {
  name: string;
  picture: string;
  tags: readonly GoodsProperty[] | null;
  price: Amount;
  /** Follows the price: "/天" for a day's rent. */
  unit?: string;
  /** How many there are. */
  note?: string;
  deposit?: string;
  /** What the item is worth, where it is for rent. */
  worth?: string;
  onPress: () => void;
}

/** An item type in the grids of home and market. */
export function ItemTypeCard({ name, picture, tags, price, unit, note, deposit, worth, onPress }: ItemTypeCardProps) {
  const width = useCardWidth();
  const beside = deposit ?? note;
  return (
    <GoodsCard
      width={width}
      label={[name, `¥${price ?? '--'}${unit ?? ''}`, beside].filter(Boolean).join(', ')}
      picture={
        <GoodsPicOnGradientLayer
          width={width}
          goodsPic={picture}
          propertyList={tags}
          showPrice={!!worth}
          price={worth}
          rootStyle={{ borderRadius: 0 }}
        />
      }
      name={name}
      price={<Price amount={price} unit={unit} size={18} style={{ flexShrink: 0 }} />}
      note={note}
      foot={deposit}
      onPress={onPress}
      style={{ margin: gridGap / 2 }}
    />
  );
}

/** Stands in place of the cards while they load. */
export const ItemTypeShapes = ({ rows = 3 }: { rows?: number }) => (
  <View style={{ padding: gridGap / 2 }}>
    <GoodsGridSkeleton rows={rows} />
  </View>
);
