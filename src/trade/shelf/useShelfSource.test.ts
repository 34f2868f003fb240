import { reply, testService } from '@service/testService';
import { CS2, DOTA2 } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { getShelfPreference } from '@/core/api/shelving';
import { getGoodsConfig, getListingTerms, getOneClickPrices } from './api';
import { preSaleRules, saleAndRentRules, type MergeRules } from './merging';
import { loadShelf, type ShelvingParams } from './useShelfSource';

const service = testService();
const answers = new Map<string, unknown>([
  [getShelfPreference.path, null],
  [getAssetPreviews.path, [{ AssetId: 1, PaintLabel: 'P2' }]],
  [getListingTerms.path, [{ StockId: 's1', TradeTypes: [1], SellPrice: 9 }]],
  [getGoodsConfig.path, [{ GoodsId: 7, SupportRent: false }]],
  [getOneClickPrices.path, [{ AssertsID: ['1'], Price: 500 }]],
]);
const refuse = () => reply(null, 500, 'busy');
const keepWaiting = () => new Promise(() => undefined);
beforeEach(() => answers.forEach((answer, path) => service.before(path, () => reply(answer))));

const bare = { AssetId: '1', StockId: 's1', GoodsId: '7', SupportRent: true, ReferencePrice: 5 };
const plain = { ...bare, Stickers: [] };
const item: ShelvingParams = { data: [plain] };
const merged: ShelvingParams = { data: [{ ...plain, Items: [bare, { ...bare, AssetId: '2', StockId: 's2' }] }] };
const listing: ShelvingParams = { editData: [bare], editPrice: true };
const special = expect.objectContaining({ ReferencePrice: '500.00', SupportRent: true }) as unknown;
const ordinary = expect.objectContaining({ ReferencePrice: 5, SupportRent: true }) as unknown;

interface Circumstances {
  rules?: MergeRules;
  game?: string;
  /** How one of the calls ends. */
  but?: [{ path: string }, () => unknown];
}

test.each<[string, ShelvingParams, Circumstances, row: unknown]>([
  ['an item', item, {}, special],
  ['an item without Steam’s facts', item, { but: [getAssetPreviews, refuse] }, ordinary],
  ['an item whose facts never come', item, { but: [getAssetPreviews, keepWaiting] }, ordinary],
  ['merged items that may have stickers', merged, { but: [getAssetPreviews, refuse] }, 'busy'],
  ['merged items of Dota 2', merged, { game: DOTA2, but: [getAssetPreviews, refuse] }, ordinary],
  ['a rare pattern whose price can’t load', item, { but: [getOneClickPrices, refuse] }, 'busy'],
  ['an item in its cool-down', item, { rules: preSaleRules }, expect.objectContaining({ SupportRent: false })],
  ['one that may be for rent', item, { rules: preSaleRules, but: [getGoodsConfig, refuse] }, special],
  ['a listing', listing, {}, special],
  ['a listing that may have a rare pattern', listing, { but: [getAssetPreviews, refuse] }, 'busy'],
  ['a listing that is gone', listing, { but: [getListingTerms, () => reply([])] }, undefined],
])('%s', async (_what, params, { rules = saleAndRentRules, game = CS2, but }, row) => {
  if (but) service.before(but[0].path, but[1]);
  const loaded = loadShelf(params, rules, game).then(
    (start) => start?.rows[0],
    ({ message }: Error) => message,
  );
  expect(await loaded).toEqual(row);
});
