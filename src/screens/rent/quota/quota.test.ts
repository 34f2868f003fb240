import { leftOf } from './quota';

test.each([
  [{ Quota: 12345.5, UsedQuota: 0.1 }, '¥12,345.40', 1],
  [{ Quota: 1000000, UsedQuota: 750000 }, '¥250,000.00', 0.25],
  [{ Quota: 1000, UsedQuota: 2500 }, '-¥1,500.00', 0],
  [{ Quota: 0, UsedQuota: 0 }, '¥0.00', 0],
])('%o leaves %s', (quota, text, share) => {
  expect(leftOf(quota).text).toBe(text);
  expect(leftOf(quota).share).toBeCloseTo(share, 3);
});
