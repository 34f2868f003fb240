import { accSub } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { shortPercentage } from '@/trade/formulas/records';
import { FurnaceState, type FurnaceListItem } from '@/trade/furnace/records';

const withResult: string[] = [FurnaceState.onDisplay, FurnaceState.inReview, FurnaceState.completed];

/** What a furnace's trade-up has come to, once there is a result. */
export function figuresOf(item: FurnaceListItem) {
  if (!withResult.includes(item.FurnaceState)) return undefined;
  const difference = Number(accSub(item.RealPrice, item.AllMatRefPrice));
  const isLoss = difference < 0;
  return {
    materials: `${RMB}${item.AllMatRefPrice ?? 0}`,
    isLoss,
    difference: `${isLoss ? '-' : '+'}${RMB}${Math.abs(difference)}`,
    rate: shortPercentage(item.RealOutRate),
  };
}
