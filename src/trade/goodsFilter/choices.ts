import { isEmptyZero } from '@/core/helpers/checks';
import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import type { GoodsPropertyGroup, GoodsTypeGroup } from '@/core/api/filters';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';

/** The maximum of choices in a section; for properties, in each group. */
export const MAX_CHOICES = 5;

/** Toggles an id; `undefined` when there would be too many. */
export function toggle<Each extends Id>(chosen: readonly Id[], id: Id, order: readonly Each[]): Each[] | undefined {
  if (!hasId(chosen, id) && chosen.length >= MAX_CHOICES) return undefined;
  return order.filter((each) => sameId(each, id) !== hasId(chosen, each));
}

/** A whole type counts as one choice. */
const count = (conditions: readonly GoodsTypeCondition[]) =>
  conditions.reduce((total, { SubTypeId }) => total + Math.max(SubTypeId.length, 1), 0);

/**
 * Toggles a sub-type or a hero; without one, the whole type. The whole type and its sub-types exclude each other.
 * `isOnly`: the list filters by one type at a time. Returns `undefined` when there would be too many.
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

/** Toggles a value of a property; "" is "no limit". */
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
            // One may stand under several headings.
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

/** The bounds that a filter hands to its list: two as numbers, a single one as it was typed. */
export const pricesOf = ({ startPrice, endPrice }: Prices): Prices =>
  startPrice === '' || endPrice === ''
    ? { startPrice, endPrice }
    : { startPrice: Number(startPrice), endPrice: Number(endPrice) };

// the names of what is chosen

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

/** "0.1~", "~500", "501~5000"; nothing when both are open. */
export const rangeLabel = (from: number | string, to: number | string, between = '~'): string =>
  isEmptyZero(from) && isEmptyZero(to) ? '' : `${isEmptyZero(from) ? '' : from}${between}${isEmptyZero(to) ? '' : to}`;
