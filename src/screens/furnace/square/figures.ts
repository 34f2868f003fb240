import { accSub, compareMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { shortPercentage } from '@/trade/formulas/records';
import { FurnaceState, type FurnaceListItem } from '@/trade/furnace/records';

const withResult: string[] = [FurnaceState.onDisplay, FurnaceState.inReview, FurnaceState.completed];

/** What stands over a furnace's picture: what it has come to, else what it may come to. */
export function figuresOf(item: FurnaceListItem) {
  if (withResult.includes(item.FurnaceState)) {
    const difference = Number(accSub(item.RealPrice ?? 0, item.AllMatRefPrice));
    const isLoss = difference < 0;
    return {
      kind: 'result',
      materials: `${RMB}${item.AllMatRefPrice}`,
      isLoss,
      difference: `${isLoss ? '-' : '+'}${RMB}${Math.abs(difference)}`,
      rate: shortPercentage(item.RealOutRate),
    } as const;
  }
  const [loss, gain] = [Number(item.MinIncome) || 0, Number(item.MaxIncome) || 0];
  return {
    kind: 'estimate',
    loss: `-${RMB}${item.MinIncome}`,
    gain: `+${RMB}${item.MaxIncome}`,
    rate: shortPercentage(item.SynthesisRate),
    /** How much of the bar is gain; nothing without either. */
    gainShare: compareMoney(loss + gain, 0) > 0 ? gain / (loss + gain) : undefined,
  } as const;
}
