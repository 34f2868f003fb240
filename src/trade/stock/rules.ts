import { sameId } from '@/core/helpers/sameId';
import type { AssetPreview } from '@/core/api/market';
import type { StockItem } from '@/core/api/stock';
import { filled } from '@/core/helpers/checks';
import { toMoney } from '@/core/helpers/money';
import { getTimeDifference, getTimeDifferenceHours, getTimeisOverCurrent, serverClock } from '@/core/helpers/timeTexts';
import type { LookUp, TextKey } from '@/core/i18n/texts';

/** What can be done with the rows of an inventory. A merged row stands for several identical items. */

type Terms = Pick<StockItem, 'TradableExpires'>;

/** Whether the item can never be traded on Steam. */
export const isNeverTradable = ({ TradableExpires }: Terms): boolean => /^9999./.test(TradableExpires);

/** Whether the item is in its trade cool-down, in which it can only go on pre-sale. */
export const isCooling = ({ TradableExpires }: Terms, now = Date.now()): boolean =>
  getTimeisOverCurrent(TradableExpires, now);

/** The rest of the cool-down in one unit, such as "2天". Empty if there is none, or if it never ends. */
export const coolDownOf = (item: Terms, t: LookUp): string =>
  isNeverTradable(item) ? '' : getTimeDifference(item.TradableExpires, t);

export const isMerged = ({ Items }: Pick<StockItem, 'Items'>): boolean => Items.length > 1;

/**
 * Completes a row from the server. A merged row without an id gets that of its first item, since lists need an id.
 * Items without tags may lack the `Property` list.
 */
export const readRow = <Row extends StockItem>(row: Row): Row => ({
  ...row,
  AssetId: row.AssetId || row.Items[0]?.AssetId || '',
  Property: row.Property ?? [],
});

/**
 * A single item of a row. Empty fields are taken from the row, except the owner's notes, which may belong to another
 * item of the row.
 */
export const itemIn = (row: StockItem, item: Partial<StockItem>): StockItem =>
  filled(item, { ...row, ...(!sameId(item.AssetId, row.AssetId) && { Memo: '', BasePrice: '' }) });

/** The item details from Steam, in the format of the inventory. Its warnings may be a single text. */
export const steamFacts = ({ FrauDwarnings, ...facts }: Partial<AssetPreview> = {}): Partial<StockItem> =>
  filled({ ...facts, FrauDwarnings: [FrauDwarnings ?? []].flat().filter(Boolean) });

/** Whether the item has a name tag. */
export const isRenamed = ({ FrauDwarnings }: StockItem): boolean =>
  !!FrauDwarnings?.some((warning) => /名称标签|Name tag/i.test(warning));

/**
 * 1 if all items can be listed, 2 if some of these are in their cool-down, 3 if only some can be listed, 5 if none can.
 */
export type MergeState = 1 | 2 | 3 | 5;

export function mergeStateOf({ Items }: Pick<StockItem, 'Items'>, now = Date.now()): MergeState {
  const free = Items.filter(({ CanPublish }) => CanPublish);
  if (free.some((item) => isCooling(item, now))) return 2;
  if (!free.length) return 5;
  return free.length === Items.length ? 1 : 3;
}

/** Whether a single item can be selected. */
const isSelectable = (item: StockItem, now = Date.now()): boolean =>
  item.CanPublish || (item.Status === 1 && !isCooling(item, now) && !isNeverTradable(item));

/**
 * Whether a selected row goes on pre-sale. `merging`: identical items are merged, and the row counts as cooling if any
 * of them is. If the user has chosen single items, the first of them decides.
 */
export function isRowCooling(row: StockItem, merging: boolean, [first]: readonly string[] = []): boolean {
  const item = merging && first ? row.Items.find(({ AssetId }) => sameId(AssetId, first)) : undefined;
  return merging && !item ? mergeStateOf(row) === 2 : isCooling(item ?? row);
}

/** The ids of a row's items that can be selected together, and with the `chosen` ones. */
export function selectableItems(row: StockItem, merging: boolean, chosen?: readonly string[]): string[] {
  if (!merging) return isSelectable(row) ? [row.AssetId] : [];
  const cools = isRowCooling(row, merging, chosen);
  return row.Items.filter((item) => item.CanPublish && isCooling(item) === cools).map(({ AssetId }) => AssetId);
}

const stateTips: Partial<Record<number, TextKey>> = {
  2: 'kc_selling_tip',
  3: 'kc_selling_tip',
  8: 'kc_selling_tip',
  4: 'kc_renting_tip',
  5: 'kc_renting_tip',
  6: 'kc_selling_renting_tip',
  7: 'kc_selling_renting_tip',
  9: 'ornament_has_been_sold',
  10: 'kc_package_selling_tip',
  11: 'kc_package_selling_tip',
};

/** Why a row can't be selected. */
export function refusalOf(row: StockItem, merging: boolean, t: LookUp, now = Date.now()): string {
  const tip = merging ? undefined : stateTips[row.Status];
  if (tip) return t(tip);
  const time = merging || isNeverTradable(row) ? '' : getTimeDifferenceHours(row.TradableExpires, t, serverClock(now));
  return time ? t('kc_remaining_time_trade_tip', { time }) : t('kc_not_trade_tip');
}

/** Whether the item's listing is hidden from buyers. Servers may leave out a `false`. */
export const isHidden = ({ Items: [first], Status }: StockItem): boolean =>
  !!first && !first.Visible && [2, 4, 6, 8].includes(Status);

/** The remark of an item, or otherwise its cost price. */
export function getTextMemo({ Memo, BasePrice }: Partial<Pick<StockItem, 'Memo' | 'BasePrice'>>, t: LookUp): string {
  if (Memo) return Memo;
  const price = String(BasePrice ?? '');
  return price ? t('sale_cost_price_with_price', { price: toMoney(price) }) : t('sale_cost_price');
}
