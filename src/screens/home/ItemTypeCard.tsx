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
  /** The text after the price, such as "/天" for a rent per day. */
  unit?: string;
  /** The number of listings. */
  note?: string;
  deposit?: string;
  /** The reference price, for items for rent. */
  worth?: string;
  onPress: () => void;
}

/** The card of an item type, on home and in the market. */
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

/** Placeholders for cards that are loading. */
export const ItemTypeShapes = ({ rows = 3 }: { rows?: number }) => (
  <View style={{ padding: gridGap / 2 }}>
    <GoodsGridSkeleton rows={rows} />
  </View>
);
