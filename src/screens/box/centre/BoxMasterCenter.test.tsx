import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import BoxMasterCenter from './BoxMasterCenter';
import { stepKey } from './deposit';
import { signIn } from '@/testing/signIn';

const service = testService();

beforeEach(() => {
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { LanguageAutoKey: false, USERINFO: { UserId: id } as never });
  stored.set(stepKey(id), 2);
  service.before('IntegrityPay/QueryIntegrityInfoNew', () =>
    reply({ LastApplyInfo: { Status: 100 }, LastSuccessInfo: { PayType: 1 } }),
  );
  service.before('OpenBox/GetBoxMasterInfo', () => reply({ Status: 0, PayStatus: 1 }));
});

test('an expired login leaves the application as it is', async () => {
  renderScreen(<BoxMasterCenter />);
  fireEvent.press(await screen.findByRole('checkbox'));
  act(() => stored.remove('TokenKey'));
  expect(screen.getByRole('checkbox')).toBeChecked();
});

test('an application that is answered by nothing doesn’t count as accepted', async () => {
  service.before('OpenBox/BoxMasterApply', () => reply(null));
  renderScreen(<BoxMasterCenter />);
  fireEvent.press(await screen.findByRole('checkbox'));
  fireEvent.press(screen.getByRole('button', { name: t('box_become_owner') }));
  await screen.findByText(t('may_have_gone_through'));
  expect(screen.getByRole('button', { name: t('box_become_owner') })).toBeOnTheScreen();
});

test.each([
  ['an owner still delivers, and finds the deposit', { Status: 100, PayStatus: 1 }, 'box_master_center_shipment_Mgmt'],
  ['whoever has only paid gets the deposit back', { Status: 0, PayStatus: 1 }, 'box_give_up_deposit'],
] as const)('while the trust programme is disabled, %s', async (_, master, title) => {
  service.before('IntegrityPay/QueryIntegrityInfoNew', () =>
    reply({ IsDisable: true, LastApplyInfo: { Status: 100 }, LastSuccessInfo: { PayType: 1 } }),
  );
  service.before('OpenBox/GetBoxMasterInfo', () => reply(master));
  renderScreen(<BoxMasterCenter />);
  expect(await screen.findByRole('button', { name: t('box_handle') })).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: t(title) })).toBeOnTheScreen();
});

test('whoever taps “next” twice doesn’t give up the deposit that they have paid', async () => {
  stored.set(stepKey(session.owner), 0);
  renderScreen(<BoxMasterCenter />);
  const at = { nativeEvent: { pageX: 195, pageY: 400 } };
  fireEvent.press(await screen.findByRole('button', { name: t('sy_nextstep') }), at);
  const giveUp = screen.getByRole('button', { name: t('box_give_up_deposit') });
  fireEvent.press(giveUp, at);
  expect(giveUp).toBeEnabled();
});
