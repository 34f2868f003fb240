import type { BoxResultItem } from '../api';
import { BoxGoodsCard } from '../widgets/BoxGoodsCard';
import { DeliveryStage, ReceiverRow } from '../widgets/ItemStage';

interface DeliveryItemProps {
  item: BoxResultItem;
  width: number;
  /** Whether to show the receiver. */
  shownickAvatar?: boolean;
}

/** An item that the owner of a case has to deliver. */
export const DeliveryItem = ({ item, width, shownickAvatar = true }: DeliveryItemProps) => (
  <BoxGoodsCard item={item} width={width} bottomSon={shownickAvatar && <ReceiverRow item={item} />}>
    <DeliveryStage item={item} />
  </BoxGoodsCard>
);
