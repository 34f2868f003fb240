import { View } from 'react-native';
import { GoodsCard, GoodsGridSkeleton, gridGap, useCardWidth } from '@/components/goods/GoodsCard';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/text/Price';
import type { GoodsProperty } from '@/core/api/market';

interface ItemTypeCardProps {
  name: string;
  picture: string;
  tags: readonly GoodsProperty[];
  price: number;
  /** Behind the price: a day's rent. */
  unit?: string;
  /** How many there are. */
  note?: string;
  deposit?: string;
  /** What the item is worth, where it is for rent. */
  worth?: string;
  onPress: () => void;
}

/** An item type in the two columns of home and market. */
export function ItemTypeCard({ name, picture, tags, price, unit, note, deposit, worth, onPress }: ItemTypeCardProps) {
  const width = useCardWidth();
  const beside = deposit ?? note;
  return (
    <GoodsCard
      width={width}
      label={`${name}, ¥${price}${unit ?? ''}${beside ? `, ${beside}` : ''}`}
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

/** The shapes of cards that are on their way. */
export const ItemTypeShapes = ({ rows = 3 }: { rows?: number }) => (
  <View style={{ padding: gridGap / 2 }}>
    <GoodsGridSkeleton rows={rows} />
  </View>
);
