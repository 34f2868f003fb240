import { wearRanges } from './groups';

const usual = [
  [0, 0.07],
  [0.07, 0.15],
  [0.15, 0.38],
  [0.38, 0.45],
  [0.45, 1],
].map(([StartValue, EndValue]) => ({ StartValue: StartValue!, EndValue: EndValue! }));
const textOf = (...sent: Parameters<typeof wearRanges>) =>
  wearRanges(...sent)
    .map(({ StartValue, EndValue }) => `${StartValue}-${EndValue}`)
    .join(' ');

test.each([
  [
    'cut to what the item can have',
    usual,
    { MinFloatValue: 0.06, MaxFloatValue: 0.565 },
    '0.06-0.07 0.07-0.15 0.15-0.38 0.38-0.45 0.45-0.565',
  ],
  ['of which one holds both limits', usual, { MinFloatValue: 0.02, MaxFloatValue: 0.05 }, '0.02-0.07'],
  ['without limits', usual.slice(0, 2), undefined, '0.00-0.07 0.07-0.15'],
  [
    'whose bounds of 0 are left out',
    [{ EndValue: 0.07 }, ...usual.slice(1)],
    { MaxFloatValue: 0.08 },
    '0.00-0.07 0.07-0.08',
  ],
  ['of which none came', undefined, { MinFloatValue: 0.1, MaxFloatValue: 0.8 }, '0.10-0.80'],
])('ranges of wear %s', (_name, ranges, limits, text) => expect(textOf(ranges, limits)).toBe(text));
