import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { accountRentalsOf, accountsOf, isFree } from '@service/trade/accountRentals/accountRentals';
import { rentalRecord } from '@service/trade/accountRentals/records';
import { demoPhone } from '@service/world';
import { serverTime } from '@service/world/time';
import { t } from '@/core/i18n/texts';
import { nextMoment } from '@/core/navigation/sending';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { queryClient } from '@/core/net/queryClient';
import { reloadFront } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { beginPayment } from '@/trade/payment/followPayments';
import type { Payable } from '@/trade/payment/payable';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import { getRental, RentalState } from '@/core/api/accountRentals';
import { getRentals } from './api';
import HomeRentMarket from './HomeRentMarket';
import OrderRentAccountDetail from './OrderRentAccountDetail';
import OrderRentAccountReRent from './OrderRentAccountReRent';
import OrederRentAccountListSearch from './OrederRentAccountListSearch';
import { AccountTags } from './parts';
import { noConditions } from './rentals';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(me.id, { LanguageAutoKey: false });
});
afterEach(() => {
  service.before('Kolvandi/Detail', undefined);
  queryClient.clear();
  jest.useRealTimers();
});

test('an offer that names the deposit, too, doesn’t stay on the row of another account', () => {
  const tags = (...texts: string[]) => <AccountTags tags={texts.map((text) => ({ text, colour: 'red' }))} />;
  const { rerender, toJSON } = render(tags('1小时起租', '免押金', '免押金'));
  rerender(tags('2小时起租', '押金200元'));
  expect(JSON.stringify(toJSON())).not.toContain('免押金');
});

test('a rental whose time is over asks until the server has ended it', async () => {
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
  rental.endsAt = Date.now() + 5000;
  const visit = { world, user: me, language: '2', origin: '', headers: {} };
  const late = rentalRecord(rental, visit);
  service.before('Kolvandi/Detail', () => reply(late));
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params: { orderId: rental.num } });
  await wait(1000);
  screen.getByText(t('ra_order_last_time'));
  await wait(6000);
  screen.getByText(t('ra_order_updating'));
  expect(screen.queryByText(t('renewal_of_lease'))).toBeNull();
  service.before('Kolvandi/Detail', () => reply({ ...late, Status: RentalState.completed }));
  await wait(4000);
  screen.getByText(t('ra_order_complaint_complete_tip'));
});

test('a voucher for any amount reads so where the server leaves out the 0', async () => {
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
  const record = rentalRecord(rental, { world, user: me, language: '2', origin: '', headers: {} });
  service.before('Kolvandi/Detail', () => reply({ ...record, CouponInfos: { FaceMoney: 5 } }));
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params: { orderId: rental.num } });
  await wait(1000);
  screen.getByText(t('ra_voucher', { from: 0, off: 5 }));
});

test('a rental that the server doesn’t end is asked for ever more rarely', async () => {
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
  const record = rentalRecord(rental, { world, user: me, language: '2', origin: '', headers: {} });
  service.before('Kolvandi/Detail', () => reply({ ...record, RentEndTime: null }));
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params: { orderId: rental.num } });
  await wait(1000);
  const before = service.count('Kolvandi/Detail');
  for (let seconds = 0; seconds < 300; seconds += 3) await wait(3000);
  expect(service.count('Kolvandi/Detail') - before).toBeLessThan(15);
});

test('an order that wasn’t paid in time doesn’t go on waiting for its payment', async () => {
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.unpaid)!;
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params: { orderId: rental.num } });
  await wait(1000);
  screen.getByText(t('ra_order_unpaid'));
  service.before('Kolvandi/Detail', () => reply(null, 3002, 'Gone'));
  await wait(5000);
  screen.getByText('Gone');
});

test('a filter that comes without any conditions can be asked for again', async () => {
  service.before('Kolvandi/GetKLVFilter', () => reply([]));
  renderScreen(<HomeRentMarket />);
  await wait(1000);
  fireEvent.press(screen.getByRole('button', { name: t('filter') }));
  await wait(1000);
  service.before('Kolvandi/GetKLVFilter', undefined);
  fireEvent.press(screen.getByRole('button', { name: t('try_again') }));
  await wait(1000);
  screen.getByText(t('ra_price_range'));
});

test('an order opens from its list, which knows it by another number', async () => {
  const { PageResult } = (await callApi(getRentals, { ...noConditions, PageIndex: 1, PageSize: 20 }))!;
  const [{ OrderId: orderId } = { OrderId: '' }] = PageResult;
  const { ZelOrderId } = await callApi(getRental, { orderId });
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params: { orderId } });
  await screen.findByText(ZelOrderId);
  expect(orderId).not.toBe(ZelOrderId);
});

test('whoever searches for the same again sees what has changed', async () => {
  renderScreen(<OrederRentAccountListSearch />);
  const field = screen.getByPlaceholderText(t('account_search'));
  const search = async () => {
    fireEvent(field, 'submitEditing');
    await wait(2000);
  };
  fireEvent.changeText(field, ' 刀 ');
  await search();
  const before = service.count('Kolvandi/OrdersList');
  await search();
  expect(service.count('Kolvandi/OrdersList')).toBe(before + 1);
});

test('a complaint that was decided meanwhile shows once the renter is back, without a push', async () => {
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
  const record = rentalRecord(rental, { world, user: me, language: '2', origin: '', headers: {} });
  service.before('Kolvandi/Detail', () => reply({ ...record, IsOrderComplaint: true, ComplaintStatus: 1 }));
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params: { orderId: rental.num } });
  await screen.findByText(t('ra_order_complainting'));
  service.before('Kolvandi/Detail', () => reply({ ...record, IsOrderComplaint: true, ComplaintStatus: 2 }));
  reloadFront();
  await screen.findByText(t('ra_order_complaint_complete'));
});

test('an account that somebody else has by now isn’t paid for', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const account = [...accountsOf(world).values()].find((each) => isFree(world, each))!;
  service.before('Kolvandi/GetKLVShevlingStateInfo', () => reply({ State: 2 }));
  renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params: { shopId: account.id } });
  await wait(1000);
  fireEvent.press(screen.getByRole('button', { name: t('ra_order_now') }));
  await wait(1000);
  screen.getByText(t('ra_account_taken'));
  expect(navigate).not.toHaveBeenCalled();
});

test('fewer hours than the account is rented for are raised, and seen before anything is paid', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const account = [...accountsOf(world).values()].find((each) => each.minHours > 1 && isFree(world, each))!;
  renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params: { shopId: account.id } });
  await wait(1000);
  const hours = screen.getByLabelText(t('rent_time_with_hour'));
  fireEvent.changeText(hours, '1');
  fireEvent.press(screen.getByRole('button', { name: t('ra_order_now') }));
  await wait(1000);
  expect(hours.props.value).toBe(String(account.minHours));
  expect(navigate).not.toHaveBeenCalled();
});

test('a guest who logs in to pay finds the hours that they have chosen', async () => {
  stored.remove('TokenKey');
  const account = [...accountsOf(world).values()].find((each) => isFree(world, each))!;
  const hours = String(account.minHours + 3);
  renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params: { shopId: account.id } });
  await wait(1000);
  fireEvent.changeText(screen.getByLabelText(t('rent_time_with_hour')), hours);
  signIn(me.id, { USERINFO: { UserId: me.id } as never });
  await wait(1000);
  expect(screen.getByLabelText(t('rent_time_with_hour'))).toHaveDisplayValue(hours);
});

test('the form of a rental stays for another try until it is paid, also while its prices load', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  service.before('Kolvandi/GetKLVOrderDetailInfo', () => new Promise(() => undefined));
  const account = [...accountsOf(world).values()].find((each) => isFree(world, each))!;
  renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params: { shopId: account.id } });
  await wait(1000);
  const entry = nextMoment();
  const end = (how: End) => act(() => tellOpener('/OrderRentAccountReRent', { end: how, response: {}, entry }));
  end('unpaid');
  expect(close).not.toHaveBeenCalled();
  end('paid');
  expect(close).toHaveBeenCalledWith('/OrderRentAccountReRent');
  service.before('Kolvandi/GetKLVOrderDetailInfo', undefined);
  close.mockRestore();
});

test('while the payment of a renewal isn’t settled, the order offers no other one', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
  rental.endsAt = Date.now() + 60_000;
  const params = { orderId: rental.num, shopId: rental.account.id };
  const form = renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params });
  await wait(1000);
  fireEvent.press(screen.getByRole('button', { name: t('ra_renew_now') }));
  await wait(1000);
  form.unmount();
  const place = { title: 'wallet_title', page: ['/MyWallet'] } as const;
  beginPayment(navigate.mock.calls[0]![1] as Payable, { place }, () => true);
  renderScreen(<OrderRentAccountDetail />, { name: '/OrderRentAccountDetail', params });
  await wait(1000);
  screen.getByRole('button', { name: t('pay_confirming') });
});

test('a rental that another phone has renewed meanwhile is renewed further only by whoever has read so', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  const rental = [...accountRentalsOf(world).values()].find(({ state }) => state === RentalState.running)!;
  rental.endsAt = Date.now() + 60_000;
  const params = { orderId: rental.num, shopId: rental.account.id, endTime: serverTime(rental.endsAt) };
  renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params });
  await wait(1000);
  rental.endsAt += 3_600_000;
  const renew = async () => {
    fireEvent.press(screen.getByRole('button', { name: t('ra_renew_now') }));
    await wait(2000);
  };
  await renew();
  screen.getByText(t('ra_renewed_already', { time: serverTime(rental.endsAt) }));
  expect(navigate).not.toHaveBeenCalled();
  await renew();
  expect(navigate).toHaveBeenCalledTimes(1);
});

test('an order names its deposit, also where there is none', async () => {
  service.before('Kolvandi/GetKLVShevlingStateInfo', undefined);
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  const account = [...accountsOf(world).values()].find((each) => !each.deposit && isFree(world, each))!;
  renderScreen(<OrderRentAccountReRent />, { name: '/OrderRentAccountReRent', params: { shopId: account.id } });
  await wait(1000);
  fireEvent.press(screen.getByRole('button', { name: t('ra_order_now') }));
  await wait(1000);
  expect(navigate.mock.lastCall![1]).toMatchObject({ goodsNums: [account.id], rental: { deposit: 0 } });
});
