import { knownPrice, money, moneyAsGiven } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { chanceBehind } from '@/trade/furnace/IncomeStrip';
import { FurnaceState, type FurnaceListItem } from '@/trade/furnace/records';
import { gainOf } from '@/trade/furnace/rules';

const withResult: string[] = [FurnaceState.onDisplay, FurnaceState.inReview, FurnaceState.completed];

/** The value of the materials, and the gain or loss of the trade-up. `undefined` without a result. */
export function figuresOf({ FurnaceState: state, AllMatRefPrice, RealPrice, RealOutRate }: FurnaceListItem) {
  if (!withResult.includes(state)) return undefined;
  const gain = gainOf(RealPrice, AllMatRefPrice);
  const isLoss = Number(gain) < 0;
  const result = gain === undefined ? money(gain) : `${isLoss ? '-' : '+'}${RMB}${Math.abs(Number(gain))}`;
  return {
    materials: moneyAsGiven(knownPrice(AllMatRefPrice)),
    isLoss,
    result: `${result}${chanceBehind(RealOutRate)}`,
  };
}
