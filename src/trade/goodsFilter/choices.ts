import { isEmptyZero } from '@/core/helpers/checks';
import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import type { GoodsPropertyGroup, GoodsTypeGroup } from '@/core/api/filters';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** The highest number of choices in a section; for properties, in each group. */
export const MAX_CHOICES = 5;

/** Toggles an id. Returns `undefined` if there would be too many. */
export function toggle<Each extends Id>(chosen: readonly Id[], id: Id, order: readonly Each[]): Each[] | undefined {
  if (!hasId(chosen, id) && chosen.length >= MAX_CHOICES) return undefined;
  return order.filter((each) => sameId(each, id) !== hasId(chosen, each));
}

/** The number of choices. A whole type counts as one. */
const count = (conditions: readonly GoodsTypeCondition[]) =>
  conditions.reduce((total, { SubTypeId }) => total + Math.max(SubTypeId.length, 1), 0);

/**
 * Toggles a sub-type or hero, or the whole type if `sub` is missing. A type and its sub-types exclude each other.
 * `isOnly`: the list filters by one type at a time. Returns `undefined` if there would be too many choices.
 */
export function tapType(
  groups: readonly GoodsTypeGroup[],
  chosen: readonly GoodsTypeCondition[],
  group: GoodsTypeGroup,
  sub?: Id,
  isOnly = false,
): GoodsTypeCondition[] | undefined {
  if (isOnly) return [{ TypeId: group.Id, SubTypeId: sub ? [sub] : [] }];
  const before = chosen.find(({ TypeId }) => sameId(TypeId, group.Id));
  const subs = sub
    ? group.Children.map(({ Id }) => Id).filter((id) => sameId(id, sub) !== hasId(before?.SubTypeId, id))
    : [];
  const stays = sub ? subs.length > 0 : !before || before.SubTypeId.length > 0;
  const next = groups.flatMap(({ Id }) =>
    sameId(Id, group.Id)
      ? stays
        ? [{ TypeId: Id, SubTypeId: subs }]
        : []
      : chosen.filter(({ TypeId }) => sameId(TypeId, Id)),
  );
  return count(next) > MAX_CHOICES && count(next) > count(chosen) ? undefined : next;
}

/** Toggles a value of a property. An empty value stands for "no limit". */
export function tapValue(
  groups: readonly GoodsPropertyGroup[],
  chosen: readonly PropertyCondition[],
  { Key, Infos, Sort, IsShow, IsQuery }: GoodsPropertyGroup,
  value: string,
  isOnly = false,
): PropertyCondition[] | undefined {
  const before = chosen.find((condition) => condition.Key === Key)?.Values ?? [];
  const Values =
    value === ''
      ? []
      : isOnly
        ? [value]
        : toggle(
            before,
            value,
            // The same value may be listed under several headings.
            [...new Set(Infos.map((info) => info.Value))],
          );
  if (!Values) return undefined;
  const condition: PropertyCondition = { Key, Sort, IsShow, IsQuery, Values };
  return groups.flatMap((group) =>
    group.Key === Key ? (Values.length ? [condition] : []) : chosen.filter((other) => other.Key === group.Key),
  );
}

interface Prices {
  startPrice: number | string;
  endPrice: number | string;
}

/** The price bounds as the list gets them: two bounds as numbers, a single one as typed. */
export const pricesOf = ({ startPrice, endPrice }: Prices): Prices =>
  startPrice === '' || endPrice === ''
    ? { startPrice, endPrice }
    : { startPrice: Number(startPrice), endPrice: Number(endPrice) };

// the names of the selected values

export const typeLabels = (groups: readonly GoodsTypeGroup[], chosen: readonly GoodsTypeCondition[]): string[] =>
  chosen.flatMap(({ TypeId, SubTypeId }) => {
    const group = groups.find(({ Id }) => sameId(Id, TypeId));
    return SubTypeId.length
      ? (group?.Children.filter(({ Id }) => hasId(SubTypeId, Id)).map(({ Name }) => Name) ?? [])
      : (group?.Name ?? []);
  });

export function valueLabels(
  groups: readonly GoodsPropertyGroup[],
  chosen: readonly PropertyCondition[],
  key: string,
): string[] {
  const values = chosen.find(({ Key }) => Key === key)?.Values ?? [];
  const all = groups.find(({ Key }) => Key === key)?.Infos ?? [];
  return [...new Set(all.filter(({ Value }) => values.includes(Value)).map(({ ValueName }) => ValueName))];
}

/** Formats a range as "0.1~", "~500" or "501~5000"; empty if both ends are open. */
export const rangeLabel = (from: number | string, to: number | string, between = '~'): string =>
  isEmptyZero(from) && isEmptyZero(to) ? '' : `${isEmptyZero(from) ? '' : from}${between}${isEmptyZero(to) ? '' : to}`;
