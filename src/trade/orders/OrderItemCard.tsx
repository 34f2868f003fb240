import type { ReactNode } from 'react';
import { Touchable } from '@/components/buttons/Touchable';
import { useGame } from '@/core/account/selectedGame';
import { usePage } from '@/core/navigation/page';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import type { ListingRecord, Side } from '@/trade/listings/listing';

interface OrderItemCardProps {
  item: { GoodsId?: string; AssetId?: string; GoodsImg: string; GoodsName: string };
  game: string;
  type?: Side;
  /** Replaces the default action, which opens the item's page. */
  onPress?: () => void;
  children: ReactNode;
}

/** The item of an order. A tap opens the item's page, unless another game is selected. */
export function OrderItemCard({ item, game, type = 'buy', onPress, children }: OrderItemCardProps) {
  const page = usePage();
  const colours = useColours();
  const isSelected = useGame() === game;
  const open = () => page.push('/GoodsDetail', { goodsInfo: item as ListingRecord, type, from: '订单' });
  return (
    <Touchable
      label={item.GoodsName}
      disabled={!onPress && !isSelected}
      hitSlop={0}
      onPress={onPress ?? open}
      style={{
        marginHorizontal: space.m,
        marginTop: space.m,
        padding: space.m,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {children}
    </Touchable>
  );
}
