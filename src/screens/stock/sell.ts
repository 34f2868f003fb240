import { sameId } from '@/core/helpers/sameId';
import { getGame } from '@/core/account/selectedGame';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import type { StockItem } from '@/core/api/stock';
import { getAssetPreviews } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { needPreSaleLimit, stop } from '@/trade/actions/checks';
import type { Selection } from '@/trade/selection/selection';
import { isCooling, itemIn, steamFacts } from '@/trade/stock/rules';
import type { ShelvingParams } from '@/trade/stock/shelving';

/** Opens the listing forms for selected items of the inventory. Every way checks the Steam accounts first. */

/** The selected rows, each with only its selected items. */
const entriesOf = (rows: readonly StockItem[], selection: Selection): StockItem[] =>
  rows.flatMap((row) => {
    const chosen = selection.get(row.AssetId);
    const Items = row.Items.filter(({ AssetId }) => chosen?.includes(AssetId));
    return Items.length ? [{ ...row, Items }] : [];
  });

const itemsOf = (entries: readonly StockItem[]) => entries.flatMap(({ Items }) => Items);

/** Checks the Steam accounts of the items, and opens the prompt if one has a problem. */
const checkAccounts = (items: readonly StockItem[]) =>
  getCheckMoreSteamInfo('102', [1, 2, 3, 4], [...new Set(items.map(({ SteamId }) => SteamId))]);

async function sellPrivately(page: OpenPage, entries: StockItem[]): Promise<void> {
  if (itemsOf(entries).some((item) => isCooling(item))) stop('private_putaway_tip');
  await checkAccounts(itemsOf(entries));
  const data = entries.map((row) => ({ ...itemIn(row, row.Items[0]!), Items: row.Items }));
  page.push('/PrivateShelfView', { data, editPrice: false } satisfies ShelvingParams);
}

async function list(page: OpenPage, entries: StockItem[]): Promise<void> {
  await checkAccounts(itemsOf(entries));
  const data = entries.flatMap((row) => {
    const Items = row.Items.filter(({ CanPublish }) => CanPublish);
    return Items.length ? [{ ...(Items.length === 1 ? itemIn(row, Items[0]!) : row), Items }] : [];
  });
  const items = itemsOf(data);
  const cooling = items.filter((item) => isCooling(item)).length;
  if (!items.length) stop('kc_not_trade_tip');
  if (!cooling)
    return page.push('/RentAndSaleListView', { data, editPrice: false, from: '库存' } satisfies ShelvingParams);
  if (cooling < items.length) stop('kc_not_together_trade_tip');
  await needPreSaleLimit();
  page.push('/PreSaleShelvesView', { data, editPrice: false } satisfies ShelvingParams);
}

const PACKAGE_LIMIT = 100;

/** One row for each item. A merged row lacks the details that only Steam knows of each item, so they are loaded. */
async function packageLines(entries: StockItem[]): Promise<StockItem[]> {
  const lines = entries.flatMap((row) =>
    row.Items.filter(({ CanPublish }) => CanPublish).map((item) => [row, item] as const),
  );
  if (!lines.length) stop('kc_not_trade_tip');
  if (lines.length > PACKAGE_LIMIT) stop('package_limit');
  const AssetIds = lines.map(([, { AssetId }]) => AssetId);
  const facts = await callApi(getAssetPreviews, { SteamGameId: getGame(), AssetIds });
  return lines.map(([row, item]) => {
    const known = facts?.find(({ AssetId }) => sameId(AssetId, item.AssetId));
    const whole = { ...item, ...steamFacts(known), AssetId: item.AssetId };
    return { ...itemIn(row, whole), Items: [whole] };
  });
}

const isCovert = ({ Property }: StockItem) =>
  !!Property?.some(({ Category, Value }) => Category === 'Rarity' && (Value === '隐秘' || Value === 'Covert'));

async function sellAsPackage(page: OpenPage, entries: StockItem[]): Promise<void> {
  const data = await packageLines(entries);
  if (data.some(isCovert)) stop('package_no_covert');
  if (new Set(data.map(({ SteamId }) => SteamId)).size > 1) stop('package_one_account');
  if (data.some((item) => isCooling(item))) stop('package_no_cooling');
  await checkAccounts(data);
  page.push('/PackSaleShelvesView', { data, editPrice: false } satisfies ShelvingParams);
}

const ways = { '3': sellPrivately, '4': list, '5': sellAsPackage };
export type WayToSell = keyof typeof ways;

/** Opens the listing form that belongs to the bar's button. */
export async function sell(
  page: OpenPage,
  way: WayToSell,
  rows: readonly StockItem[],
  selection: Selection,
): Promise<void> {
  await ToastUtil.showLoading(ways[way](page, entriesOf(rows, selection)));
}
