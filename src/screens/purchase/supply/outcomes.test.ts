import type { SupplyResult } from '@/trade/supply/api';
import { outcomeForMany, outcomeForOne } from './outcomes';

const one = { SuccessCount: 1, OrderIds: ['A'] };
test.each<[string, typeof outcomeForOne, Partial<SupplyResult>, boolean, string, unknown]>([
  ['nothing was supplied', outcomeForOne, { FailCount: 2 }, false, 'supply_failed', undefined],
  ['orders without a count', outcomeForOne, { OrderIds: ['A'] }, false, 'os_send_offer', { send: ['A'] }],
  ['the seller sends', outcomeForOne, one, false, 'os_send_offer', { send: ['A'] }],
  ['the numbers come first', outcomeForOne, one, true, 'sy_supplysuccess', { send: ['A'] }],
  ['the buyer sends', outcomeForOne, { ...one, SendOfferRole: 1 }, false, 'sy_wait_buyer_confirm', { see: 'A' }],
  [
    'all are cooling down',
    outcomeForOne,
    { SuccessCount: 1, PreSaleOrderIds: ['B'] },
    true,
    'sy_supplysuccess',
    'leave',
  ],
  ['several buyers, nothing', outcomeForMany, {}, false, 'supply_failed', undefined],
  ['some of them send', outcomeForMany, { ...one, NeedSendOfferOrder: ['C'] }, false, 'os_send_offer', { send: ['C'] }],
  ['all of them send', outcomeForMany, one, false, 'sy_supplysuccess', 'leave'],
])('%s', (_name, outcomeOf, result, hadBond, title, next) =>
  expect(outcomeOf({ result: result as SupplyResult, hadBond, minutes: 30 })).toMatchObject({
    title,
    ...(next !== undefined && { next }),
  }),
);

test.each([1, 2])(
  'whoever has supplied only some of the items reads that, whichever side sends the offer: %i',
  (role) => {
    const result = { ...one, FailCount: 2, SendOfferRole: role } as SupplyResult;
    expect(outcomeForOne({ result, hadBond: false, minutes: 30 }).message).toMatch(
      /成功1件，失败2件|Supplied: 1. Failed: 2/,
    );
  },
);
