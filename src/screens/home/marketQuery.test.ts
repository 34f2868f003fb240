import { firstGame } from '@/core/account/games';
import { noSelection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { aboutSticker } from './aboutSticker';
import { paramsOf, selectionOf } from './marketParams';
import { pressSort, queryOf, type MarketOptions, type MarketSort } from './marketQuery';

const options: MarketOptions = { type: 'buy', game: firstGame, word: '', sort: undefined, conditions: {} };
const highest: MarketSort = { by: 'price', order: 2 };

test.each<[string, Partial<MarketOptions>, object]>([
  [
    'the sale market',
    {},
    { GameId: '730', GoodsName: '', Sort: 0, SortType: 2, MarketSearchType: 0, Keychains: [], IsRentTransfer: false },
  ],
  [
    'the rent market, which knows games by another number',
    { type: 'rent', sort: { by: 'deposit', order: 1 } },
    { GameId: firstGame.ID, GoodsName: '', Sort: 7, SortType: 1, MarketSearchType: 0, Keychains: [] },
  ],
  [
    'the cool-down zone, which sorts by a price of its own',
    { is0Cd: true, sort: highest },
    {
      GameId: '730',
      GoodsName: '',
      Sort: 13,
      SortType: 2,
      MarketSearchType: 0,
      Keychains: [],
      IsRentTransfer: false,
      IsPreSale: true,
      Reload: true,
    },
  ],
  [
    'leases, by a word',
    { isRentTransfer: true, word: 'ak', sort: highest },
    { GameId: '730', GoodsName: 'ak', Sort: 4, SortType: 2, MarketSearchType: 0, Keychains: [], IsRentTransfer: true },
  ],
])('the query for %s', (_, changes, query) => {
  expect(queryOf({ ...options, ...changes })).toEqual(query);
});

test('three presses on a sort lead back to none, and another sort starts from the beginning', () => {
  const once = pressSort(undefined, 'price');
  const twice = pressSort(once, 'price');
  expect([once, twice, pressSort(twice, 'price'), pressSort(twice, 'deposit')]).toEqual([
    highest,
    { by: 'price', order: 1 },
    undefined,
    { by: 'deposit', order: 2 },
  ]);
});

test('what was chosen on the home page is what the market’s filter begins with', () => {
  const sticker = { Id: 'S1', Name: 'Horse', Icon: '', SteamPrice: 2, GroupName: 'Zodiac', Slot: 0 };
  const chosen: GoodsFilterSelection = {
    ...noSelection,
    selectItemData: 'Exterior',
    goodsType: [{ TypeId: 'knife', SubTypeId: [] }],
    property: [{ Key: 'Exterior', Values: ['WearCategory0'] }],
    startPrice: 0,
    endPrice: 100,
    stickerList: [sticker],
    tempArrColorKey: ['red'],
    skinId: ['12'],
    guaranteeStatus: '2',
    myFillterId: '7',
  };
  const params = paramsOf(chosen);
  expect(params.filterConditions).toMatchObject({
    StartPice: 0,
    EndPice: 100,
    Stickers: [{ StickerId: 'S1', Slot: -1 }],
    IsAnXinBuy: false,
    IsSaveReturn: true,
  });
  expect({ ...noSelection, ...selectionOf(params) }).toEqual(chosen);
});

test('the market of a sticker or keychain holds it as a complete choice, so that a later choice keeps it', () => {
  const sku = { TypeKey: 'CSGO_Tool_Sticker', GoodsName: 'Horse', GoodsImg: 'horse.webp', ReferencePrice: 2 };
  const sticker = selectionOf(
    aboutSticker({ sku, info: { Id: 'S1', Name: '', GroupName: '', Icon: '', SteamPrice: 0 } }),
  );
  const keychain = selectionOf(
    aboutSticker({
      sku: { ...sku, TypeKey: 'CSGO_Tool_Keychain' },
      info: { KeychainId: 'K1', WrappedSticker: 3, HighlightReel: 'reel' },
    }),
  );
  expect(paramsOf({ ...noSelection, ...sticker }).filterConditions).toEqual({
    Stickers: [{ StickerId: 'S1', Slot: -1 }],
  });
  expect(paramsOf({ ...noSelection, ...keychain }).filterConditions).toEqual({
    Keychains: [
      {
        KeychainId: 'K1',
        WrappedSticker: 3,
        HighlightReel: 'reel',
        Slot: '-1',
        Pattern: '-1',
        MinPattern: '-1',
        MaxPattern: '-1',
      },
    ],
  });
});
