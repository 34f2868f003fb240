import type { MarketListQuery, SKUInfo } from '@/core/api/market';
import type { Page } from '@/core/contract';
import { dispatch } from '@service/core/dispatch';
import { games } from '@service/records/games';
import './market';
import { World } from '@service/world';

const world = new World();
const plain: MarketListQuery = {
  GameId: '730',
  GoodsName: '',
  Sort: 0,
  SortType: 2,
  PageIndex: 1,
  PageSize: 20,
  MarketSearchType: 0,
  Keychains: [],
};

async function find(query: Partial<MarketListQuery>, path = 'SteamGoods/GoodsListQuery'): Promise<Page<SKUInfo>> {
  const visit = { world, user: undefined, language: '1', headers: {}, origin: '' };
  const answer = await dispatch('main', 'POST', path, { ...plain, ...query }, visit);
  return answer!.StatusData.ResultData as Page<SKUInfo>;
}

const has = (row: SKUInfo, category: string, value: string) =>
  row.Property!.some(({ Category, Value }) => Category === category && Value === value);
const stuck = [...world.listings.values()].find(({ trade, asset }) => trade === 'sale' && asset.stickers.length > 0)!
  .asset.stickers[0]!.type;

const conditions: [string, Partial<MarketListQuery>, (row: SKUInfo) => boolean][] = [
  ['a whole type', { GoodsType: [{ TypeId: 'CSGO_Type_Knife', SubTypeId: [] }] }, (row) => row.TypeName === 'Knife'],
  [
    'sub-types',
    { GoodsType: [{ TypeId: 'CSGO_Type_Rifle', SubTypeId: ['ak-47', 'awp'] }] },
    (row) => /AK-47|AWP/.test(row.GoodsName),
  ],
  [
    'one value of each property',
    {
      Property: [
        { Key: 'Exterior', Values: ['WearCategory0', 'WearCategory1'] },
        { Key: 'Quality', Values: ['strange'] },
      ],
    },
    (row) =>
      has(row, 'Quality', 'StatTrak™') && (has(row, 'Exterior', 'Factory New') || has(row, 'Exterior', 'Minimal Wear')),
  ],
  [
    'the trade-up’s own rarity',
    { Property: [{ Key: 'Rarity', Values: ['Rarity_Gold'] }] },
    (row) => row.GoodsName.includes('★'),
  ],
  ['a price range', { StartPice: '100', EndPice: 200 }, (row) => row.BottomPrice >= 100 && row.BottomPrice <= 200],
  ['an open price range', { StartPice: '5000', EndPice: '' }, (row) => row.BottomPrice >= 5000],
  ['Chinese behind letters', { GoodsName: 'AK霓虹' }, (row) => row.GoodsName.includes('AK-47 | Neon')],
  ['English words', { GoodsName: 'ak47 neon' }, (row) => row.GoodsName.includes('AK-47 | Neon')],
  ['the beginning of a word', { GoodsName: 'ak', Sort: 4 }, (row) => row.GoodsName.includes('AK-47')],
  ['Chinese words', { GoodsName: '霓虹雨巷' }, (row) => row.GoodsName.includes('Neon Rain Alley')],
  [
    'a sticker on the gun',
    { Stickers: [{ StickerId: stuck.id, Slot: -1 }], MarketSearchType: 1 },
    (row) =>
      [...world.offered(world.itemType(row.Id)!, 'sale')].some(({ asset }) =>
        asset.stickers.some(({ type }) => type === stuck),
      ),
  ],
  ['the cool-down zone', { IsPreSale: true }, (row) => row.PreSaleCount > 0],
  ['the rent-transfer zone', { IsRentTransfer: true }, (row) => world.listing(row.RentGoodsNum!)?.trade === 'transfer'],
  ['the other game', { GameId: '570' }, (row) => row.SteamGameId === '570'],
];

test.each(conditions)('the market keeps to %s', async (_, query, holds) => {
  const { PageResult, TotalRecord } = await find({ ...query, PageSize: 5000 });
  expect(PageResult.length).toBe(TotalRecord);
  expect(TotalRecord).toBeGreaterThan(0);
  expect(PageResult.filter((row) => !holds(row))).toEqual([]);
});

test.each([
  ['price', { Sort: 4 }, 'SteamGoods/GoodsListQuery', (row: SKUInfo) => row.BottomPrice],
  [
    'pre-sale price',
    { Sort: 13, IsPreSale: true },
    'SteamGoods/GoodsListQuery',
    (row: SKUInfo) => row.PreSaleBottomPrice,
  ],
  [
    'deposit',
    { Sort: 7, GameId: games[0]!.ID },
    'SteamGoods/RentGoodsListQuery',
    (row: SKUInfo) => row.RentGoodsBottomDeposits,
  ],
])('pages follow each other by %s, upwards and downwards', async (_, query, path, value) => {
  for (const SortType of [1, 2]) {
    const rows: SKUInfo[] = [];
    let total = 1;
    for (let PageIndex = 1; rows.length < total; PageIndex++) {
      const page = await find({ ...query, SortType, PageIndex, PageSize: 100 }, path);
      total = page.TotalRecord;
      rows.push(...page.PageResult);
    }
    expect(new Set(rows.map(({ Id }) => Id)).size).toBe(total);
    const values = rows.map(value);
    expect(values).toEqual([...values].sort((one, other) => (SortType === 1 ? one - other : other - one)));
  }
});

test('what is bought, repriced and taken back moves count and lowest price', async () => {
  const type = world.types.find((type) => world.offers(type, 'sale').count > 5)!;
  const row = async () => {
    const { PageResult } = await find({ GoodsName: type.name[1], PageSize: 100 });
    const { SellingTotal, BottomPrice } = PageResult.find(({ Id }) => Id === type.id)!;
    return [SellingTotal, BottomPrice];
  };
  const [first, second] = [...world.offered(type, 'sale')].sort((one, other) => one.price - other.price);
  const count = world.offers(type, 'sale').count;

  world.withdraw(first!, 'ordered');
  expect(await row()).toEqual([count - 1, second!.price / 100]);
  world.restore(first!);
  expect(await row()).toEqual([count, first!.price / 100]);

  const cheaper = world.change(second!, { price: 2 });
  expect(await row()).toEqual([count, 0.02]);
  expect(cheaper.num).not.toBe(second!.num);
  expect(world.successor(second!)).toBe(cheaper);

  world.give(cheaper.asset, world.userByPhone('13900139000').accounts[0]!);
  expect(await row()).toEqual([count - 1, first!.price / 100]);
});
