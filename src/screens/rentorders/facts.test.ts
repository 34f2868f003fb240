import { dueOf, draftRentOrder } from '@service/trade/leases/leases';
import { rentRecord } from '@service/trade/leases/records';
import { demoPhone, World } from '@service/world';
import { LeaseRole, LeaseState } from '@/core/api/rentOrders';
import { toMoney } from '@/core/helpers/money';
import type { t } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import { stored } from '@/core/store';
import { leaseFacts } from './facts';
import { rentDue } from './payments';

const world = new World();
const user = world.userByPhone(demoPhone);
const listing = [...world.listings.values()].find(
  ({ trade, state, seller }) => trade === 'rent' && state === 'live' && seller !== user,
)!;

test.each([
  [false, '101'],
  [true, '101'],
  [false, '301'],
  [true, '301'],
] as const)('an unpaid lease names what its payment takes (rent-free: %s, secured by %s)', (isFree, security) => {
  const order = draftRentOrder({ listing, renter: user, days: 8, receiver: undefined, security, isFree });
  const record = rentRecord(order, { world, user, language: 'zh' } as never);
  const hasDeposit = security === '101';
  const due = toMoney((dueOf(order) - (hasDeposit ? 0 : order.deposit)) / 100);
  expect(rentDue(record, hasDeposit)).toBe(due);
  expect(leaseFacts(record, LeaseRole.renter, true).money.at(-1)?.value).toBe(`${RMB}${due}`);
});

test.each([
  ['101', LeaseState.unpaid, 'payable_amount'],
  ['101', LeaseState.running, 'actual_payment'],
  ['301', LeaseState.running, 'payable_amount'],
  ['301', LeaseState.returned, 'actual_payment'],
] as const)('secured by %s and in state %i, the renter sees the %s', (security, state, name) => {
  const order = draftRentOrder({ listing, renter: user, days: 8, receiver: undefined, security });
  const record = rentRecord({ ...order, state }, { world, user, language: 'zh' } as never);
  const key = ((text: string) => text) as typeof t;
  expect(leaseFacts(record, LeaseRole.renter, true, key).money.at(-1)?.name).toBe(`${name}colon`);
});

test.each([false, true])('a renewal is paid at once, also of a lease on credit (rent-free: %s)', (isFree) => {
  const order = draftRentOrder({ listing, renter: user, days: 8, receiver: undefined, security: '301', isFree });
  const running = { ...order, state: LeaseState.running };
  const renewed = { ...running, days: 11, renewals: [{ amount: 3 * order.price, days: 3, multiple: 1 as const }] };
  const [before, after] = [running, renewed].map(
    (each) => leaseFacts(rentRecord(each, { world, user, language: 'zh' } as never), LeaseRole.renter, true).money,
  );
  expect(after!.at(-1)).toEqual(before!.at(-1));
});

test('in English, a deposit that is waived stands apart from its name', () => {
  const order = draftRentOrder({ listing, renter: user, days: 8, receiver: undefined, security: '301' });
  const record = rentRecord(order, { world, user, language: 'en' } as never);
  stored.set('LanguageAutoKey', true);
  const [deposit] = leaseFacts(record, LeaseRole.renter, true).money;
  stored.set('LanguageAutoKey', false);
  expect(deposit!.value).toBe(`Alipay: no deposit (-${RMB}${toMoney(order.deposit / 100)})`);
});
