import type { ChosenFilterGroup, FilterOption, RentAccountFilterGroup } from './api';

/** What is chosen in the account filter. */
export interface AccountFilter {
  /** Yuan for an hour; empty for no bound. */
  lowest: string;
  highest: string;
  /** The two switches by their group's key. One that was never touched keeps the server's value. */
  switches: { bmoney?: boolean; qallow?: boolean };
  /** By the group's name. */
  chosen: Readonly<Record<string, readonly FilterOption[]>>;
}

export const noAccountFilter: AccountFilter = { lowest: '', highest: '', switches: {}, chosen: {} };

/** The prices that one tap sets. */
export const priceRanges = ['0-2', '2-3', '3-5', '5-10'] as const;

/** The server's groups without those that the app has no use for. */
export const usableGroups = (groups: readonly RentAccountFilterGroup[]): RentAccountFilterGroup[] =>
  groups.filter(({ Value }) => Value !== 'server_id' && Value !== 'zone_id');

const ownControls = ['price_min', 'price_max', 'bmoney', 'qallow'];
/** The groups that are shown as the server describes them. */
export const listedGroups = (groups: readonly RentAccountFilterGroup[]): RentAccountFilterGroup[] =>
  groups.filter(({ Value, list }) => !ownControls.includes(Value) && list?.length);

/** A tap on an option. */
export function toggleOption(
  filter: AccountFilter,
  { name, multi_choose }: RentAccountFilterGroup,
  option: FilterOption,
): AccountFilter {
  const now = filter.chosen[name] ?? [];
  const others = now.filter(({ value }) => value !== option.value);
  const next = others.length < now.length ? others : [...others, option];
  return {
    ...filter,
    chosen: { ...filter.chosen, [name]: multi_choose ? next : next.filter((each) => each === option) },
  };
}

/** A tap on one of the price ranges: the chosen one is given up. */
export function toggleRange(filter: AccountFilter, range: string): AccountFilter {
  const [lowest = '', highest = ''] = isRange(filter, range) ? [] : range.split('-');
  return { ...filter, lowest, highest };
}
export const isRange = ({ lowest, highest }: AccountFilter, range: string): boolean => `${lowest}-${highest}` === range;

/** The groups of a query. */
export function filterGroups(
  groups: readonly RentAccountFilterGroup[],
  { lowest, highest, switches, chosen }: AccountFilter,
): ChosenFilterGroup[] {
  const { bmoney, qallow } = switches;
  const values: Record<string, string | number | undefined> = {
    price_min: lowest,
    price_max: highest,
    // The server takes 2 for "with or without".
    bmoney: bmoney === undefined ? undefined : bmoney ? 1 : 2,
    qallow: qallow === undefined ? undefined : qallow ? 1 : '',
  };
  return groups.map(({ name, multi_choose, Value, list }) => {
    const value = values[Value];
    const [first, ...others] = list ?? [];
    // Its first option says what is set, also where the server names none.
    const own = value === undefined ? (list ?? []) : [{ name, ...first, value }, ...others];
    return { name, multi_choose, value: Value, list: ownControls.includes(Value) ? own : (chosen[name] ?? []) };
  });
}
