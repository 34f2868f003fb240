import { accSub, compareMoney, isPositive, type Amount } from '@/core/helpers/money';
import { chanceOf, wearText } from '@/trade/formulas/records';
import {
  FurnaceState,
  FurnaceStateText,
  PublishState,
  type FurnaceDetailInfo,
  type FurnaceMaterial,
  type FurnaceOutcome,
} from './records';

type Published = { PublishState?: number | string | null };
export const isPublic = ({ PublishState: state }: Published): boolean => String(state) === PublishState.open;
export const isPrivate = ({ PublishState: state }: Published): boolean => String(state) === PublishState.private;

/** Whether the viewer can make their furnace public. */
export const canPublish = (furnace: Pick<FurnaceDetailInfo, 'PublishState' | 'HLFurnaceState' | 'IsSelf'>): boolean =>
  isPrivate(furnace) && furnace.HLFurnaceState === FurnaceState.pooling && furnace.IsSelf;

const withResult: string[] = [FurnaceStateText.onDisplay, FurnaceStateText.inReview, FurnaceStateText.completed];
export const hasResult = ({ FurnaceState: state }: Pick<FurnaceDetailInfo, 'FurnaceState'>): boolean =>
  withResult.includes(state);

/** The real outcomes, or the possible ones. */
export const outcomesOf = (
  furnace: Pick<FurnaceDetailInfo, 'FurnaceState' | 'HLResult' | 'RealResultInfo'>,
): { real: FurnaceOutcome[]; simulated: FurnaceOutcome[] } =>
  hasResult(furnace)
    ? { real: furnace.HLResult ?? [], simulated: furnace.RealResultInfo ?? [] }
    : { real: [], simulated: furnace.HLResult ?? [] };

/** Whether a slot still accepts a material. Servers may leave out this state, which is 0. */
export const isOpenSlot = ({ State }: Pick<FurnaceMaterial, 'State'>): boolean => !State;

/** How many more items of a type a furnace accepts. */
export interface MaterialLimit {
  key: string;
  HashName: string;
  Num: number;
}

export function getLimitAddStockData(materials: readonly FurnaceMaterial[] | null | undefined): MaterialLimit[] {
  const limits = new Map<string, MaterialLimit>();
  for (const { HashName } of (materials ?? []).filter(isOpenSlot)) {
    const known = limits.get(HashName);
    if (known) known.Num++;
    else limits.set(HashName, { key: `0-${HashName}`, HashName, Num: 1 });
  }
  return [...limits.values()];
}

/** The lowest and highest wear that a slot accepts; `undefined` if it has no limits. */
export function wearRange({ FurnaceMatWear: wear }: Pick<FurnaceMaterial, 'FurnaceMatWear'>, allowReplace = false) {
  const [from, to] = allowReplace ? [wear?.ReplaceMinWear, wear?.ReplaceMaxWear] : [wear?.MinWear, wear?.MaxWear];
  return Number(to) ? { from: wearText(from) || '0', to: wearText(to) } : undefined;
}

export const hasStyle = ({ SpecialStyle }: { SpecialStyle?: number }): boolean => !!SpecialStyle;

/** The chance for a picture's badge, which shows a rare pattern as a text. */
export const chanceLabel = (outcome: Partial<FurnaceOutcome>) => (hasStyle(outcome) ? '稀有' : chanceOf(outcome));

/** The exact gain of a trade-up, which is negative for a loss. `undefined` if one of the prices is missing or 0. */
export const gainOf = (result: Amount, materials: Amount): string | undefined =>
  isPositive(result) && isPositive(materials) ? accSub(result, materials) : undefined;

/**
 * The amount that the owner still has to pay because the result is worth more than the deposit; `undefined` if there is
 * none.
 */
export const topUpOf = ({ DepositeExtend }: Pick<FurnaceDetailInfo, 'DepositeExtend'>): number | string | undefined => {
  const due = DepositeExtend?.NeedSupplementaryMoney;
  return due && compareMoney(due, 0) > 0 ? due : undefined;
};
