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

/** Whether the viewer can show a furnace of theirs to everybody. */
export const canPublish = (furnace: Pick<FurnaceDetailInfo, 'PublishState' | 'HLFurnaceState' | 'IsSelf'>): boolean =>
  isPrivate(furnace) && furnace.HLFurnaceState === FurnaceState.pooling && furnace.IsSelf;

const withResult: string[] = [FurnaceStateText.onDisplay, FurnaceStateText.inReview, FurnaceStateText.completed];
export const hasResult = ({ FurnaceState: state }: Pick<FurnaceDetailInfo, 'FurnaceState'>): boolean =>
  withResult.includes(state);

/** What has come out, and what might. */
export const outcomesOf = (
  furnace: Pick<FurnaceDetailInfo, 'FurnaceState' | 'HLResult' | 'RealResultInfo'>,
): { real: FurnaceOutcome[]; simulated: FurnaceOutcome[] } =>
  hasResult(furnace)
    ? { real: furnace.HLResult ?? [], simulated: furnace.RealResultInfo ?? [] }
    : { real: [], simulated: furnace.HLResult ?? [] };

/** Whether a slot still takes a material. Servers may leave out this state, which is 0. */
export const isOpenSlot = ({ State }: Pick<FurnaceMaterial, 'State'>): boolean => !State;

/** How many more items of a type a furnace takes. */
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

/** The wear that a slot takes, from and to; nothing where it says nothing. */
export function wearRange({ FurnaceMatWear: wear }: Pick<FurnaceMaterial, 'FurnaceMatWear'>, allowReplace = false) {
  const [from, to] = allowReplace ? [wear?.ReplaceMinWear, wear?.ReplaceMaxWear] : [wear?.MinWear, wear?.MaxWear];
  return Number(to) ? { from: wearText(from) || '0', to: wearText(to) } : undefined;
}

export const hasStyle = ({ SpecialStyle }: { SpecialStyle?: number }): boolean => !!SpecialStyle;

/** For the badge of a picture, which knows the text of a rare pattern. */
export const chanceLabel = (outcome: Partial<FurnaceOutcome>) => (hasStyle(outcome) ? '稀有' : chanceOf(outcome));

/** What a trade-up has won, exactly; below 0 it has lost. Nothing is known without both prices, and one of 0 is none. */
export const gainOf = (result: Amount, materials: Amount): string | undefined =>
  isPositive(result) && isPositive(materials) ? accSub(result, materials) : undefined;

/** What the owner still has to pay because the result is worth more than the deposit; `undefined` when nothing is. */
export const topUpOf = ({ DepositeExtend }: Pick<FurnaceDetailInfo, 'DepositeExtend'>): number | string | undefined => {
  const due = DepositeExtend?.NeedSupplementaryMoney;
  return due && compareMoney(due, 0) > 0 ? due : undefined;
};
