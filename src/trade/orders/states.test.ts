import type { RentOrderState } from '@/core/api/rentOrders';
import {
  boxOrderState,
  getPayType,
  orderState,
  rentAccountState,
  rentOrderState,
  rentOrderStateAll,
  reRentOrderState,
} from './states';
import type { LookUp } from '@/core/i18n/texts';

const t = ((key: string) => key) as LookUp;
const RENTER = 1;
const OWNER = 2;
const NOW = 1_700_000_000;

test.each<[Parameters<typeof orderState> extends [...infer Sent, unknown?] ? Sent : never, string]>([
  [[1, 1, 0], 'os_wait_receive'],
  [[1, 6, 0, false], 'os_wait_pay_payment'],
  [[1, 6, 1, false], 'os_wait_delivery'],
  [[1, 1, 2], ''],
  [[20, 6, 1, false], 'os_wait_pay_payment'],
  [[20, 6, 2], 'os_wait_delivery'],
  [[6, 12, 0], 'os_change_account_success'],
  [[6, 1, 0], 'os_order_success'],
  [['6', 1, 0], ''],
  [[30, 1, 1], 'order_settling'],
])('an order of %j is “%s”', ([state, tradeType, role, isPaid], said) =>
  expect(orderState(state, tradeType!, role!, isPaid as boolean | undefined, t)).toBe(said),
);

test.each<[number, RentOrderState, string]>([
  [RENTER, { Status: 3, ExtensionTab: 0 }, 'os_in_rent'],
  [RENTER, { Status: 3, ExtensionTab: 2 }, 'order_free_playing'],
  [RENTER, { Status: 7 }, 'os_returned'],
  [RENTER, { Status: 11 }, 'order_default'],
  [OWNER, { Status: 12, ExtensionTab: 1 }, 'os_changed_account'],
  [RENTER, { Status: 12, ExtensionTab: 1 }, 'order_reRenting'],
  // A sublet order decides, unless the order was set back.
  [RENTER, { Status: 3, ExtensionTab: 2, SubletOrder: { Status: 2, DeliveryTime: NOW + 9 } }, 'order_free_playing'],
  [
    RENTER,
    { Status: 3, ExtensionTab: 2, SubletOrder: { Status: 2, DeliveryTime: NOW - 9 } },
    'order_reRenting/os_wait_delivery',
  ],
  [RENTER, { Status: 3, SubletOrder: {} }, 'os_in_rent'],
  [OWNER, { Status: 4, ResetStatus: 0 }, 'os_in_back'],
  [OWNER, { ResetStatus: 3, ExtensionTab: 1, SubletOrder: { Status: 2 } }, 'os_in_rent'],
  [OWNER, { Status: 3, ProgressStatus: 11, SubletOrder: { Status: 7 } }, 'order_settling'],
  [OWNER, { Status: 7, ExtensionTab: 0, SubletOrder: { Status: 9 } }, 'os_returned'],
])('for role %i the rent %j is “%s”', (role, order, said) => expect(rentOrderStateAll(role, order, t, NOW)).toBe(said));

test('other orders, and bare states', () => {
  expect([rentAccountState(2, false, 0, t), rentAccountState(2, true, 2, t), rentAccountState(2, true, 4, t)]).toEqual([
    'os_in_rent',
    'account_withdrawn',
    '',
  ]);
  expect([boxOrderState(-1, t), boxOrderState('-1', t), boxOrderState(undefined, t)]).toEqual([
    'os_order_cancel',
    'os_order_cancel',
    '',
  ]);
  expect([rentOrderState(OWNER, 10, '0', t), reRentOrderState(RENTER, 2, '0', t), getPayType(-1, t)]).toEqual([
    'os_buyout_success',
    '/os_wait_delivery',
    'pay_way_yue',
  ]);
});
