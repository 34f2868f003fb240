import { noConditions, propertyFields, type PropertyFilterConditions } from './conditions';
import { emptySlots, type PickedSticker } from '@/trade/listings/stickers';

const sticker: PickedSticker = { Id: '7', Name: 'Crown', Icon: '', SteamPrice: 1, GroupName: 'Cologne', Slot: 2 };

test.each<[string, Partial<PropertyFilterConditions>, object]>([
  ['nothing', {}, {}],
  [
    '0 is a bound',
    { startPrice: '0', endPrice: '500', startWear: '0.00' },
    { StartPice: '0', EndPice: '500', StartPaintWear: '0.00' },
  ],
  ['fades as fractions', { startFade: '80.1', endFade: '99.9' }, { StartFade: 0.801, EndFade: 0.999 }],
  ['a style in the words of the server', { style: 'Ruby' }, { PaintIndexLabel: '红宝石' }],
  ['pattern 0', { paintSeed: '0' }, { PaintSeed: '0' }],
  [
    'a sticker in any place',
    { stickers: [sticker, ...emptySlots(4, 1)] },
    { Stickers: [{ StickerId: '7', Slot: -1, Wear: -1 }] },
  ],
  [
    'an unscraped sticker in its place',
    { stickers: [sticker], chooseSlot: true, stickerUnscrape: true },
    { Stickers: [{ StickerId: '7', Slot: 2, Wear: 0 }] },
  ],
  ['any keychain', { pendantType: 1 }, { HaveKeychains: true, Keychains: [] }],
  ['no keychain', { pendantType: 2 }, { HaveKeychains: false, Keychains: [] }],
  ['no name tag', { alias: 2 }, { Alias: false }],
  ['"no limit" is no condition', { alias: 0, tradeProtect: 0, compensateWay: 0 }, {}],
  ['compensation by deposit', { compensateWay: 2 }, { ClaimType: 1 }],
  ['for rent at once', { tradeTypeIndex: 1, maxDeliveryDay: -1 }, { MaxDeliveryDay: 0 }],
  ['a typed wait', { tradeTypeIndex: 2, maxDeliveryDay: -1, inputDeliveryDay: '0' }, { MaxDeliveryDay: 0 }],
  ['a preset wait', { tradeTypeIndex: 2, maxDeliveryDay: 7 }, { MaxDeliveryDay: 7 }],
  ['a typed cool-down', { inputCDTime: '6' }, { EndCDTime: '6' }],
])('the query says: %s', (_name, chosen, expected) =>
  expect(propertyFields({ ...noConditions, ...chosen })).toEqual(expected),
);
