import '@service/areas';
import { PayType } from '@/core/api/payments';
import { RentalState } from '@/core/api/accountRentals';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';
import { hour, minute } from '@service/world/time';
import {
  accountRentalsOf,
  accountsOf,
  complain,
  decideComplaint,
  isFree,
  placeRental,
  draftRental,
  startRental,
  type GameAccount,
} from './accountRentals';
import { paymentIn, receive } from '../payments';
import { yuan } from '@service/records/records';
import { Flow, walletOf } from '../wallets';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const world = new World();
const user = world.userByPhone(demoPhone);
const balance = () => walletOf(world, user).balance;

async function send(call: 'CreateRentOrder' | 'CreateReletOrder', account: GameAccount, more: object) {
  const sent = {
    Goods: { GoodsId: account.id },
    KlvRentType: 1,
    RentHour: 5,
    PayType: PayType.balance,
    ...more,
  };
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const { ResultCode, ResultData } = (await dispatch('main', 'POST', `Kolvandi/${call}`, sent, visit))!.StatusData;
  return { code: ResultCode, data: ResultData as { ActionParam: string; ZelOrderId: string } };
}

/** An account that gives an hour for five, and wants a deposit. */
const findAccount = () =>
  [...accountsOf(world).values()].find(
    (account) => account.deposit && account.offers.includes('5,2') && isFree(world, account),
  )!;
const priceOf = ({ hourPrice, deposit }: GameAccount) => yuan(hourPrice * 5 + deposit);

test('a rental runs with its free hours, is renewed without another deposit, and gives the deposit back', async () => {
  const account = findAccount();
  const before = balance();
  expect((await send('CreateRentOrder', account, { OrderRentPrice: yuan(account.hourPrice * 5) })).code).toBe(300201);
  const { data } = await send('CreateRentOrder', account, { OrderRentPrice: priceOf(account) });
  const rental = accountRentalsOf(world).get(data.ZelOrderId)!;
  expect(rental.endsAt! - Date.now()).toBe(7 * hour);
  expect(isFree(world, account)).toBe(false);

  const renewal = { OrderId: rental.num, OrderRentPrice: yuan(account.hourPrice * 5) };
  expect((await send('CreateReletOrder', account, renewal)).code).toBe(0);
  expect(before - balance()).toBe(10 * account.hourPrice + account.deposit);
  jest.advanceTimersByTime(14 * hour - minute);
  expect(rental.state).toBe(RentalState.running);
  jest.advanceTimersByTime(minute);
  expect(rental.state).toBe(RentalState.completed);
  expect(before - balance()).toBe(10 * account.hourPrice);
});

test('money that comes when somebody else has the account goes back', async () => {
  const account = findAccount();
  const before = balance();
  const { data } = await send('CreateRentOrder', account, {
    OrderRentPrice: priceOf(account),
    PayType: PayType.alipay,
  });
  expect(isFree(world, account)).toBe(true);
  const other = draftRental(account, world.traders[0]!, { hours: 5, rent: 0, deposit: 0, vouchers: [] });
  placeRental(world, other);
  startRental(world, other);
  receive(world, paymentIn(data.ActionParam));
  expect(balance() - before).toBe(account.hourPrice * 5 + account.deposit);
  // An order that nobody pays is gone by then.
  jest.advanceTimersByTime(10 * minute);
  const { state, paid, refund, why } = accountRentalsOf(world).get(data.ZelOrderId)!;
  const price = account.hourPrice * 5 + account.deposit;
  expect([state, paid, refund]).toEqual([RentalState.withdrawn, price, price]);
  expect(why![0]).toMatch('已被租走');
});

test.each([
  [undefined, RentalState.withdrawn, 1],
  ['The account works', RentalState.completed, 0],
])('a complaint holds the end of a rental until it is decided (%s)', async (refusal, state, share) => {
  const account = findAccount();
  const { data } = await send('CreateRentOrder', account, { OrderRentPrice: priceOf(account) });
  const rental = accountRentalsOf(world).get(data.ZelOrderId)!;
  complain(world, rental, 'Wrong password', true);
  jest.advanceTimersByTime(8 * hour);
  expect(rental.state).toBe(RentalState.running);
  decideComplaint(world, rental, refusal);
  jest.advanceTimersByTime(1);
  expect(rental.state).toBe(state);
  const back = account.deposit + share * 5 * account.hourPrice;
  expect(walletOf(world, user).movements).toContainEqual(expect.objectContaining({ amount: back, flow: Flow.refund }));
});
