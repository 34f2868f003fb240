import { dearestOf, distanceOf, isThePricingAbnormal, totalReference } from './packRules';

test('each item counts in whole cents', () =>
  expect(totalReference([{ ReferencePrice: 10.006 }, { ReferencePrice: 0, RefPrice: '20.004' }])).toBe(30.01));

test.each([
  ['100', 80, 0.25],
  ['80', 100, -0.2],
  ['', 100, undefined],
  ['5', 0, undefined],
])('a price of %s for what is worth %s', (price, total, distance) => expect(distanceOf(price, total)).toBe(distance));

test('a price at the edge of the band is fine, and without a band none is', () => {
  const band = { MinimumDiscount: 0.7, MaximumMultiple: 1.5 };
  expect(['69.99', '70', '150', '150.01'].map((price) => isThePricingAbnormal(price, 100, band))).toEqual([
    true,
    false,
    false,
    true,
  ]);
  expect(isThePricingAbnormal('100', 100, {})).toBe(true);
});

test('the first of the dearest items names the package', () => {
  const items = [
    { Name: 'a', RefPrice: 1 },
    { Name: 'b', RefPrice: 9 },
    { Name: 'c', RefPrice: '9.00' },
  ];
  expect(dearestOf(items)?.Name).toBe('b');
  expect(dearestOf([{ Name: 'a' }])).toBeUndefined();
});
