import { wearChoices, wearTitle } from './wears';

const ranges = [
  { StartValue: 0, EndValue: 0.07 },
  { StartValue: 0.07, EndValue: 0.15 },
  { StartValue: 0.45, EndValue: 1 },
];

test('the ranges end where the item’s wear does, and send its exact bounds', () => {
  const choices = wearChoices(ranges, { MinFloatValue: 0.065, MaxFloatValue: 0.565 });
  expect(choices).toEqual([
    { title: '0.07-0.07', startWear: '0.065', endWear: '0.07' },
    { title: '0.07-0.15', startWear: '0.07', endWear: '0.15' },
    { title: '0.45-0.565', startWear: '0.45', endWear: '0.565' },
  ]);
  expect(wearTitle('0.45', '0.565', choices)).toBe('0.45-0.565');
});

test('a range from 0 can be chosen though the server leaves out that bound', () => {
  const lean = [{ EndValue: 0.07 }, ...ranges.slice(1)];
  for (const limits of [undefined, { MaxFloatValue: 0.08 }])
    expect(wearChoices(lean, limits)[0]).toEqual({ title: '0.00-0.07', startWear: '0', endWear: '0.07' });
});

test.each([
  ['0.15', '', '≥0.15'],
  ['', '0.2', '≤0.2'],
  ['0.1', '0.2', '0.1-0.2'],
  ['', '', ''],
])('a range of %p to %p is called %p', (from, to, title) => expect(wearTitle(from, to, [])).toBe(title));
