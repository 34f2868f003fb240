import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { exchangeVouchers, getStrongest, getTeamLimit } from './api';
import { TeamVoucherExchangeModal } from './TeamVoucherExchangeModal';
import { signIn } from '@/testing/signIn';

const service = testService();

test('vouchers go to whom the question has named, whatever the team has on sale by then', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  const serve = (names: string, RemainingLimit: number) => {
    const members = [...names].map((name) => ({
      UserId: name,
      UserName: name,
      UserRole: name === 'L' ? 1 : 2,
      Amount: 9,
    }));
    service.before(getStrongest.path, () => reply(members));
    service.before(getTeamLimit.path, () => reply({ Limit: 900, RemainingLimit }));
  };
  serve('LABC', 200);
  service.before(exchangeVouchers.path, () => reply(true));
  renderScreen(<TeamVoucherExchangeModal teamId="1" onClose={() => undefined} />);
  fireEvent.press(await screen.findByText('C'));
  fireEvent.press(screen.getByText(t('spb_exchange')));
  serve('LDAB', 300);
  await act(async () => void reload());
  await screen.findByText('D', { includeHiddenElements: true });
  fireEvent.press(screen.getByText(t('sure')));
  await waitFor(() => expect(service.count(exchangeVouchers.path)).toBe(1));
  expect(service.seen.at(-1)!.sent).toEqual({ RecipientUserId: 'C', ExchangeCount: 2 });
});

test('the chosen number stays without a response, as far as the limit still allows', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  const left = (RemainingLimit: number) =>
    service.before(getTeamLimit.path, () => reply({ Limit: 900, RemainingLimit }));
  left(500);
  renderScreen(<TeamVoucherExchangeModal teamId="1" onClose={() => undefined} />);
  const count = () => screen.getByLabelText(t('spb_input_quantity_cannot_empty')).props.value as string;
  await screen.findByText('L');
  fireEvent.changeText(screen.getByLabelText(t('spb_input_quantity_cannot_empty')), '2');
  for (const [RemainingLimit, expected] of [
    [500, '2'],
    [100, '1'],
  ] as const) {
    service.before(exchangeVouchers.path, () => {
      left(RemainingLimit);
      throw new TypeError('Network request failed');
    });
    const exchange = screen.getByRole('button', { name: t('spb_exchange') });
    await waitFor(() => expect(exchange).toBeEnabled());
    fireEvent.press(exchange);
    fireEvent.press(screen.getByText(t('sure')));
    expect(screen.queryByText(t('sure'))).toBeNull();
    await waitFor(() => expect(count()).toBe(expected));
  }
});
