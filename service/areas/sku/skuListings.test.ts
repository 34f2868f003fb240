import type { AssetPreview, GoodsListing, SKUListQuery, SKURentQuery, TransferListQuery } from '@/core/api/market';
import type { Page } from '@/core/contract';
import { dispatch } from '@service/core/dispatch';
import './skuListings';
import { World, type ItemType, type Listing, type Trade } from '@service/world';

const world = new World();
const visit = { world, user: undefined, language: '1', headers: {}, origin: '' };
type Query = Partial<SKUListQuery & SKURentQuery & TransferListQuery>;

async function find(GoodsId: string, query: Query, path = 'SteamGoods/SellGoodsQuery'): Promise<Page<GoodsListing>> {
  const answer = await dispatch(
    'main',
    'POST',
    path,
    { GoodsId, TradeType: 1, Sort: 4, SortType: 1, PageIndex: 1, PageSize: 5000, ...query },
    visit,
  );
  return answer!.StatusData.ResultData as Page<GoodsListing>;
}

async function factsOf(rows: readonly GoodsListing[]): Promise<AssetPreview[]> {
  const answer = await dispatch(
    'main',
    'POST',
    'SteamGoods/QueryPreviewAssets',
    { SteamGameId: '730', AssetIds: rows.map(({ AssetId }) => AssetId) },
    visit,
  );
  return answer!.StatusData.ResultData as AssetPreview[];
}

/** The type with the most listings of a kind. */
const busiest = (trade: Trade, fits: (type: ItemType) => boolean = () => true) =>
  world.types
    .filter(fits)
    .reduce(
      (most, type) => (world.offers(type, trade).count > world.offers(most, trade).count ? type : most),
      world.types.find(fits)!,
    ).id;

const rifle = busiest('sale', ({ typeKey }) => typeKey === 'CSGO_Type_Rifle');
const stuck = [...world.offered(world.itemType(rifle)!, 'sale')].find(({ asset }) => asset.stickers.length)!.asset
  .stickers[0]!.type.id;

/** An item that has a sticker once, and another of its type that has it several times. */
const copies = ({ asset }: Listing, id: string) => asset.stickers.filter(({ type }) => type.id === id).length;
const twice = [...world.listings.values()].find((listing) => {
  const id = listing.asset.stickers[0]?.type.id ?? '';
  return (
    listing.trade === 'sale' &&
    copies(listing, id) > 1 &&
    [...world.offered(listing.asset.type, 'sale')].some((other) => copies(other, id) === 1)
  );
})!.asset;
const doubled = { StickerId: twice.stickers[0]!.type.id, Slot: -1, Wear: -1 };

const conditions: [string, string, Query, (row: GoodsListing & AssetPreview) => boolean][] = [
  [
    'wear',
    rifle,
    { StartPaintWear: '0.2', EndPaintWear: 0.25 },
    (row) => Number(row.PaintWear) >= 0.2 && Number(row.PaintWear) <= 0.25,
  ],
  ['an open range of wear', rifle, { EndPaintWear: '0.2' }, (row) => Number(row.PaintWear) <= 0.2],
  ['prices', rifle, { StartPice: 300, EndPice: '500' }, (row) => row.SellingPrice! >= 300 && row.SellingPrice! <= 500],
  [
    'a sticker',
    rifle,
    { Stickers: [{ StickerId: stuck, Slot: -1, Wear: -1 }] },
    (row) => row.Stickers!.some(({ Id }) => Id === stuck),
  ],
  [
    'the same sticker twice',
    twice.type.id,
    { Stickers: [doubled, doubled] },
    (row) => row.Stickers!.filter(({ Id }) => Id === doubled.StickerId).length >= 2,
  ],
  ['no charm', rifle, { HaveKeychains: false, Keychains: [] }, (row) => !row.Keychains!.length],
  ['no name tag', rifle, { Alias: false }, (row) => !row.FrauDwarnings],
  ['fast sellers', rifle, { IsFirst: true, IsAutoShipping: true }, (row) => row.IsFirst],
  ['protected sales', rifle, { IsAnXinBuy: true, IsSaveReturn: false }, (row) => row.IsAnXInBuy],
  ['protected sales among pre-sales', busiest('presale'), { TradeType: 3, IsAnXinBuy: true }, (row) => row.IsAnXInBuy],
  [
    'a style',
    busiest('sale', ({ special }) => special === 'phases'),
    { PaintIndexLabel: 'Phase2' },
    (row) => row.PaintLabel === 'Phase2',
  ],
  [
    'fades as fractions',
    busiest('sale', ({ special }) => special === 'fade'),
    { StartFade: 0.85, EndFade: 0.97 },
    (row) => row.Fade >= 0.85 && row.Fade <= 0.97,
  ],
  [
    'a keychain’s templates',
    busiest('sale', ({ charm }) => !!charm),
    { StartPattern: 20_000, EndPattern: '70000' },
    (row) => row.Keychains![0]!.Pattern! >= 20_000 && row.Keychains![0]!.Pattern! <= 70_000,
  ],
  [
    'days of cool-down',
    busiest('presale'),
    { TradeType: 2, EndCDTime: '4' },
    (row) => row.TradeType === 6 && row.CDTimeSec <= 4 * 86_400,
  ],
];

test.each(conditions)('the listings of an item keep to %s', async (_, id, query, holds) => {
  const all = await find(id, { TradeType: query.TradeType });
  const { PageResult, TotalRecord } = await find(id, query);
  const facts = await factsOf(PageResult);
  expect(TotalRecord).toBeGreaterThan(0);
  expect(TotalRecord).toBeLessThan(all.TotalRecord);
  expect(PageResult.filter((row, at) => !holds({ ...row, ...facts[at]! }))).toEqual([]);
});

test('rents come by their deposit, and none that is with another renter for longer than asked', async () => {
  const path = 'Rent/QueryRentGoods';
  const id = busiest('rent');
  const [all, soon, now] = await Promise.all(
    [-1, 6, 0].map((MaxDeliveryDay) => find(id, { Sort: 6, SortType: 2, MaxDeliveryDay }, path)),
  );
  const waits = ({ DeliveryTime }: GoodsListing) => Math.ceil((DeliveryTime! - Date.now() / 1000) / 86_400);
  const deposits = all!.PageResult.map(({ Deposits }) => Deposits!);
  expect(deposits).toEqual([...deposits].sort((one, other) => other - one));
  expect(all!.TotalRecord).toBe(world.offers(world.itemType(id)!, 'rent').count);
  expect(soon!.TotalRecord).toBe(all!.PageResult.filter((row) => waits(row) <= 6).length);
  expect(now!.TotalRecord).toBe(all!.PageResult.filter((row) => waits(row) <= 0).length);
  expect(now!.TotalRecord).toBeLessThan(all!.TotalRecord);
});

test('what sets no condition leaves nothing out', async () => {
  const nothing: Query = {
    PaintSeed: '-1',
    IsFirst: false,
    IsAutoShipping: false,
    IsAnXinBuy: false,
    IsSaveReturn: false,
    StartPice: '',
  };
  expect((await find(rifle, nothing)).TotalRecord).toBe(world.offers(world.itemType(rifle)!, 'sale').count);
});

test.each([
  ['price', 4, (row: GoodsListing & AssetPreview) => row.SellingPrice!],
  ['wear', 5, (row: GoodsListing & AssetPreview) => Number(row.PaintWear)],
])('pages follow each other by %s, and repeat nothing', async (_, Sort, value) => {
  for (const SortType of [1, 2]) {
    const rows: (GoodsListing & AssetPreview)[] = [];
    let total = 1;
    for (let PageIndex = 1; rows.length < total; PageIndex++) {
      const page = await find(rifle, { Sort, SortType, PageIndex, PageSize: 100 });
      const facts = await factsOf(page.PageResult);
      total = page.TotalRecord;
      rows.push(...page.PageResult.map((row, at) => ({ ...row, ...facts[at]! })));
    }
    expect(new Set(rows.map(({ GoodsNum }) => GoodsNum)).size).toBe(total);
    const found = rows.map(value);
    expect(found).toEqual([...found].sort((one, other) => (SortType === 1 ? one - other : other - one)));
  }
});
