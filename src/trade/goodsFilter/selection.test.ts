import { filterFields, noSelection, type GoodsFilterFields, type GoodsFilterSelection } from './selection';
import type { PickedSticker } from '@/trade/listings/stickers';

const all: (keyof GoodsFilterFields)[] = [
  'GoodsType',
  'Property',
  'StartPice',
  'EndPice',
  'StartPaintWear',
  'EndPaintWear',
  'Stickers',
  'Keychains',
  'Color',
  'SkinId',
  'Tradable',
  'IsAnXinBuy',
  'IsSaveReturn',
];

const sticker: PickedSticker = { Id: '7', Name: 'Crown', Icon: '', SteamPrice: 1, GroupName: 'Cologne', Slot: 0 };
const charm: PickedSticker = { ...sticker, Id: '9', GroupName: '', WrappedSticker: 3, HighlightReel: 'reel' };

test.each<[string, Partial<GoodsFilterSelection>, object]>([
  ['nothing', {}, {}],
  ['a lower price alone leaves the upper one open', { startPrice: '20' }, { StartPice: '20', EndPice: '' }],
  ['0 to 100', { startPrice: 0, endPrice: 100 }, { StartPice: 0, EndPice: 100 }],
  ['two empty prices', { startPrice: 0, endPrice: '' }, {}],
  ['an upper wear alone', { tempStartWear: 0, tempEndWear: '0.3' }, { EndPaintWear: '0.3' }],
  [
    'stickers without a group are left out',
    { stickerList: [sticker, charm, sticker] },
    {
      Stickers: [
        { StickerId: '7', Slot: -1 },
        { StickerId: '7', Slot: -1 },
      ],
    },
  ],
  ['stickers that no longer count', { stickerType: 0, stickerList: [sticker] }, {}],
  [
    'a keychain, with texts for numbers',
    { pendantStickerList: [charm] },
    {
      Keychains: [
        {
          KeychainId: '9',
          WrappedSticker: 3,
          HighlightReel: 'reel',
          Slot: '-1',
          Pattern: '-1',
          MinPattern: '-1',
          MaxPattern: '-1',
        },
      ],
    },
  ],
  ['the second guarantee excludes the first', { guaranteeStatus: '2' }, { IsAnXinBuy: false, IsSaveReturn: true }],
  ['a trade state', { tradable: 4 }, { Tradable: 4 }],
])('the query says: %s', (_name, chosen, expected) =>
  expect(filterFields({ ...noSelection, ...chosen }, all)).toEqual(expected),
);

test('a list sends its own fields only', () => {
  expect(filterFields({ ...noSelection, tradable: 2, skinId: ['44'] }, ['SkinId'])).toEqual({ SkinId: ['44'] });
});
