import { View } from 'react-native';
import { FadingWords } from '@/components/FadingWords';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Price } from '@/components/Price';
import { Bone, Skeleton } from '@/components/Skeleton';
import { Touchable } from '@/components/Touchable';
import { Words } from '@/components/Words';
import { useColours } from '@/core/colours';
import { corner, figures, space, useScreen } from '@/core/design';
import type { GoodsProperty } from '@/core/api/market';

/** Between the cards, and at the screen's edges. */
export const gap = 15;

export const useCardWidth = (): number => (useScreen().width - 3 * gap) / 2;

interface ItemTypeCardProps {
  name: string;
  picture: string;
  tags: readonly GoodsProperty[];
  price: number;
  /** Behind the price: a day's rent. */
  unit?: string;
  /** How many there are. */
  note?: string;
  /** Stands on a line of its own: two amounts side by side would cut each other off. */
  deposit?: string;
  /** What the item is worth, where it is for rent. */
  worth?: string;
  onPress: () => void;
}

/** An item type in the two columns of home and market. */
export function ItemTypeCard({ name, picture, tags, price, unit, note, deposit, worth, onPress }: ItemTypeCardProps) {
  const colours = useColours();
  const width = useCardWidth();
  const beside = deposit ?? note;
  return (
    <Touchable
      label={`${name}, ¥${price}${unit ?? ''}${beside ? `, ${beside}` : ''}`}
      onPress={onPress}
      hitSlop={0}
      pressedOpacity={0.75}
      style={{ width, margin: gap / 2, borderRadius: corner.m, overflow: 'hidden', backgroundColor: colours.ItemBackGroundColor }}
    >
      <GoodsPicOnGradientLayer width={width} goodsPic={picture} propertyList={tags} showPrice={!!worth} price={worth} rootStyle={{ borderRadius: 0 }} />
      <View style={{ paddingHorizontal: 10, paddingTop: space.s, paddingBottom: 10, gap: space.xs }}>
        <FadingWords size={13}>{name}</FadingWords>
        <View style={{ flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: space.xs }}>
          <Price amount={price} unit={unit} size={18} style={{ flexShrink: 0 }} />
          <Words size="tiny" tone="light" numberOfLines={1} style={[figures, { flexShrink: 1 }]}>
            {note}
          </Words>
        </View>
        {!!deposit && (
          <Words size="tiny" tone="light" numberOfLines={1} style={figures}>
            {deposit}
          </Words>
        )}
      </View>
    </Touchable>
  );
}

/** The shapes of cards that are on their way. */
export function ItemTypeShapes({ count = 6 }: { count?: number }) {
  const colours = useColours();
  const width = useCardWidth();
  return (
    <Skeleton style={{ flexDirection: 'row', flexWrap: 'wrap' }}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={{ width, margin: gap / 2, borderRadius: corner.m, overflow: 'hidden', backgroundColor: colours.ItemBackGroundColor }}>
          <Bone height={(width * 112) / 165} style={{ borderRadius: 0 }} />
          <View style={{ padding: 10, gap: 10 }}>
            <Bone width="82%" />
            <Bone width="46%" height={16} />
          </View>
        </View>
      ))}
    </Skeleton>
  );
}
