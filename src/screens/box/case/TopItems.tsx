import { View } from 'react-native';
import { SmallGoodsName } from '@/components/goods/GoodsCard';
import { SidewaysScroll } from '@/components/layout/Framed';
import { FailedPart } from '@/components/states/placeholders';
import type { TopItem } from '../api';
import { BoxGoodsCard } from '../widgets/BoxGoodsCard';
import { EmptySection } from '../widgets/Empty';

const PICTURE = 72;

interface TopItemsProps {
  /** The items; `undefined` while they load. */
  items: readonly TopItem[] | undefined;
  hasFailed: boolean;
  width: number;
}

/** The best items that an account has drawn, in one row. */
export function TopItems({ items, hasFailed, width }: TopItemsProps) {
  if (hasFailed) return <FailedPart style={{ height: 110, alignItems: 'center' }} />;
  // The placeholders are as high as the cards.
  if (!items)
    return (
      <View style={{ paddingTop: PICTURE + 13 }}>
        <SmallGoodsName> </SmallGoodsName>
      </View>
    );
  if (!items.length) return <EmptySection />;
  return (
    <SidewaysScroll contentContainerStyle={{ gap: 10 }}>
      {items.map((item, place) => (
        <BoxGoodsCard key={`${item.HashName}${place}`} item={item} width={width} height={PICTURE} />
      ))}
    </SidewaysScroll>
  );
}
