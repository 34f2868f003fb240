import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { noConditions, type PropertyFilterConditions } from '@/trade/propertyFilter/conditions';
import type { PickedSticker } from '@/trade/listings/stickers';
import { batchQuery, summaryOf, takenOver } from './conditions';
import { fitCount, leaveTopPrice, typeCount } from './typed';

const crown: PickedSticker = { Id: '7', Name: 'Crown', Icon: '', SteamPrice: 1, GroupName: 'Cologne', Slot: 0 };

test('only what can be seen and changed on the page narrows the question', () => {
  const fromLeases: PropertyFilterConditions = {
    ...noConditions,
    startWear: '0.0712',
    rentStart: '5',
    depositEnd: '100',
    compensateWay: 2,
    inputCDTime: '3',
    startPrice: '50',
    endPrice: '900',
  };
  expect(
    batchQuery({ GoodsId: 'g', conditions: takenOver(fromLeases), endPrice: '80', includesPreSell: false }),
  ).toEqual({
    GoodsId: 'g',
    PaintSeed: '-1',
    StartPaintWear: '0.0712',
    StartPice: '50',
    EndPice: '80',
    TradeType: 1,
    IsExcludeOwn: true,
    Sort: 4,
    SortType: 1,
    PageIndex: 1,
    PageSize: 100,
    IsFirst: false,
    IsAutoShipping: false,
  });
});

test.each<[Partial<PropertyFilterConditions>, object]>([
  [{ selectedTier: 'Tier1' }, { PaintSeed: '-1', PaintSeedLabel: 'Tier1' }],
  [{ paintSeed: '661' }, { PaintSeed: '661' }],
])('%j asks for %j', (chosen, asked) =>
  expect(
    batchQuery({ GoodsId: 'g', conditions: { ...noConditions, ...chosen }, endPrice: '', includesPreSell: true }),
  ).toMatchObject(asked),
);

test.each<[Partial<PropertyFilterConditions>, string]>([
  [{}, ''],
  [{ style: 'Phase2', startWear: '0.0712', endWear: '0.15' }, '款式要求：P2、磨损区间：0.0712-0.15'],
  [{ endWear: '0.2', startFade: '90' }, '最高磨损：0.2、渐变率≥90%'],
  [{ startFade: '80', endFade: '97.5', selectedTier: 'Tier1' }, '渐变区间：80%-97.5%、图案模板：T1'],
  [
    { paintSeed: '0', stickers: [crown], pendantType: 1, alias: 2 },
    '图案模板：0、印花搜枪：自选印花、挂件搜枪：自选挂件、无名称标签',
  ],
  [
    { pendantType: 2, endPaint: '500', tradeProtect: 2, startPrice: '50' },
    '挂件搜枪：无挂件、图案模板≤500、交易保障：秒消费、售价≥¥50',
  ],
])('%j reads "%s"', (chosen, words) => {
  stored.set('LanguageAutoKey', false);
  expect(summaryOf({ ...noConditions, ...chosen }, 'CSGO_Type_Rifle', t).join('、')).toBe(words);
});

// typed text, previous text, number available, resulting text
test.each([
  ['250', '25', undefined, '100'],
  ['12', '1', 12, '12'],
  ['13', '1', 12, '1'],
  ['5', '0', 0, '0'],
  ['', '0', 0, ''],
  ['0', '', 12, ''],
  ['0a7', '0', 12, '7'],
])('typing "%s" over "%s" with %s available leaves "%s"', (typed, before, available, now) =>
  expect(typeCount(typed, before, available)).toBe(now),
);

test('an answer never leaves more copies than there are', () => {
  expect([fitCount('10', 4), fitCount('3', 4), fitCount('', 4), fitCount('', 0)]).toEqual(['4', '3', '', '0']);
});

test.each([
  ['', '', undefined],
  ['0', '0', undefined],
  ['0.01', '0.01', 'lowest_top_price'],
  ['0.02', '0.02', undefined],
  ['99999999', '9999999.00', 'ask_max_input_9999999'],
])('a top price of "%s" becomes "%s"', (typed, price, says) => expect(leaveTopPrice(typed)).toEqual({ price, says }));
