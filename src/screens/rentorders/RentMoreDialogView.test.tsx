import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { renewLease } from '@service/trade/leases/delivery';
import { rentOrdersOf } from '@service/trade/leases/leases';
import { demoPhone } from '@service/world';
import { serverTime } from '@service/world/time';
import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { accMul } from '@/core/helpers/money';
import { t } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import type { Payable } from '@/trade/payment/payable';
import { payRenewal } from './payments';
import RentMoreDialogView from './RentMoreDialogView';
import { signIn } from '@/testing/signIn';

const { world } = testService();
const me = world.userByPhone(demoPhone);

test('once the lease was renewed elsewhere, the dialog asks what further days cost by now', async () => {
  signIn(me.id, { LanguageAutoKey: false });
  const lease = [...rentOrdersOf(world).values()].find(
    ({ renter, state, step, days, maxDays }) =>
      renter === me && state === LeaseState.running && step === LeaseStep.plain && days < maxDays,
  )!;
  const left = lease.maxDays - lease.days;
  const price = lease.price / 100;
  const onRenew = jest.fn();
  const params = { orderId: lease.num, day: left, selectDays: 1, price, endDay: '2026-03-30 18:00:00', onRenew };
  renderScreen(<RentMoreDialogView />, { params });
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  renewLease(world, lease, { amount: 0, days: left, multiple: 1 });
  act(() => reload());
  await screen.findByText(t('or_3_price_pre_day'));
  fireEvent.press(screen.getByText(t('renewal_of_lease_and_pay')));
  await act(async () => void fireEvent.press(screen.getAllByRole('button', { name: t('renewal_of_lease') }).at(-1)!));
  expect(onRenew).toHaveBeenCalledWith(accMul(3, price), '1', expect.any(String));
});

test('a renewal that was paid on another phone meanwhile isn’t paid once more', async () => {
  signIn(me.id, { LanguageAutoKey: false });
  const lease = [...rentOrdersOf(world).values()].find(
    ({ renter, state, step, days, maxDays }) =>
      renter === me && state === LeaseState.running && step === LeaseStep.plain && days + 1 < maxDays,
  )!;
  const price = lease.price / 100;
  const onRenew = (...renewal: [number, string, string]) => void payRenewal(frontPage(), lease.num, ...renewal);
  const params = { orderId: lease.num, day: 2, selectDays: 1, price, endDay: '', onRenew };
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  renderScreen(<RentMoreDialogView />, { params });
  await screen.findByText(serverTime(lease.endsAt));
  fireEvent.press(screen.getByText(t('renewal_of_lease_and_pay')));
  const { askDue } = navigate.mock.lastCall![1] as Payable;
  expect(await askDue!()).toBe(price);
  renewLease(world, lease, { amount: 0, days: 1, multiple: 1 });
  expect(await askDue!()).toBe(0);
});
