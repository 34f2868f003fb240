import { pay, receive } from '@service/trade/payments';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { startAgain } from '@/testing/startAgain';
import { isBeingPaid } from '@/trade/payment/openPayments';
import * as app from '@/trade/payment/paymentApp';
import { payOnCredit } from './credit';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const wait = (time: number) => jest.advanceTimersByTimeAsync(time);
const lease = { orderIds: ['L1'] };
let arrive = () => undefined as void;
/** Comes back from the payment app. */
let comeBack = (_status: string) => undefined as void;

beforeEach(() => {
  jest.useFakeTimers();
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  service.before('Rent/PayOrders', ({ sent }) => {
    const visit = { world: service.world, user, language: '2', origin: 'http://service.local', headers: {} };
    return reply(pay(sent as never, { amount: 1000, isCredit: true, paid: () => undefined }, visit));
  });
  service.before('Rent/QueryContractSignStatus', () =>
    reply({ WaitSignRentBrokerageContract: true, SignRentBrokerageContractExceptionTime: 600 }),
  );
  jest.spyOn(app, 'aliPay').mockImplementation((order) => {
    arrive = () => receive(service.world, new URL(order).searchParams.get('payment')!);
    return new Promise((resolve) => {
      comeBack = (resultStatus) => resolve({ resultStatus, memo: '' });
    });
  });
});
afterEach(() => jest.useRealTimers());

test('what the payment app has said nothing of is followed, and nobody pays for it meanwhile', async () => {
  const end = payOnCredit('L1');
  await wait(100);
  comeBack('');
  await wait(1000);
  expect(await end).toEqual({ isPaid: false });
  expect(isBeingPaid(lease)).toBe(true);
  arrive();
  await wait(3000);
  expect(isBeingPaid(lease)).toBe(false);
});

test('an order that was made with a number for its id is the one whose page has it as a text', async () => {
  void payOnCredit(1 as never);
  await wait(100);
  comeBack('');
  await wait(1000);
  expect(isBeingPaid({ orderIds: ['1'] })).toBe(true);
});

test.each([
  ['has to be signed in time', true, { signWithin: 600 }],
  ['needs no signature', false, {}],
])('once the renter’s credit is confirmed, the contract %s', async (_what, WaitSignRentBrokerageContract, signing) => {
  service.before('Rent/QueryContractSignStatus', () =>
    reply({ WaitSignRentBrokerageContract, SignRentBrokerageContractExceptionTime: 600 }),
  );
  const end = payOnCredit('L1');
  await wait(100);
  arrive();
  comeBack(app.PAID);
  await wait(1000);
  expect(await end).toEqual({ isPaid: true, ...signing });
});

test.each([undefined, '301'] as const)('a deposit type goes back as the order had it: %j', async (type) => {
  service.seen.length = 0;
  void payOnCredit('L1', type);
  await wait(100);
  comeBack(app.CANCELLED);
  expect(service.seen[0]).toMatchObject({ path: 'Rent/PayOrders', sent: { DepositsType: type ?? 301 } });
});

test('who has cancelled can pay in another way at once', async () => {
  const end = payOnCredit('L1');
  await wait(100);
  comeBack(app.CANCELLED);
  await wait(1000);
  expect(await end).toEqual({ isPaid: false });
  expect(isBeingPaid(lease)).toBe(false);
});

test.each([{ OrderId: '1', ActionParam: '' }, null])(
  'a response that doesn’t lead to the payment app is a failure, and the lease can be paid at once: %j',
  async (response) => {
    service.before('Rent/PayOrders', () => reply(response));
    service.before('Pay/QueryPayState', () => reply({ State: '等待支付' }));
    const failed = jest.fn();
    payOnCredit('L1').catch(failed);
    await wait(1000);
    service.before('Pay/QueryPayState', undefined);
    expect(failed).toHaveBeenCalled();
    expect(isBeingPaid(lease)).toBe(false);
  },
);

test('an app that the system has ended meanwhile goes on where it was', async () => {
  void payOnCredit('L1');
  await wait(100);
  startAgain();
  await wait(3000);
  expect(isBeingPaid(lease)).toBe(true);
  arrive();
  await wait(3000);
  expect(isBeingPaid(lease)).toBe(false);
});

test('who has left the page by then is told, and led to the lease that waits for their signature', async () => {
  const told = jest.spyOn(ToastUtil, 'showLink');
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('lease');
  void payOnCredit('L1');
  await wait(100);
  comeBack(app.PAID);
  await wait(500);
  inFront.mockReturnValue('list');
  arrive();
  await wait(3000);
  expect(told).toHaveBeenCalledTimes(1);
  told.mockRestore();
  inFront.mockRestore();
});

test('who has confirmed again hears nothing of the first confirmation, which comes too late', async () => {
  const told = jest.spyOn(ToastUtil, 'showLink');
  void payOnCredit('L1');
  await wait(100);
  comeBack('');
  const arriveLate = arrive;
  await wait(40_000);
  const end = payOnCredit('L1');
  await wait(100);
  arrive();
  comeBack(app.PAID);
  await wait(1000);
  expect(await end).toMatchObject({ isPaid: true });
  arriveLate();
  await wait(60_000);
  expect(told).not.toHaveBeenCalled();
});
