import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { caseOwnerPhone } from '@service/trade/cases/demo';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import WeaponCaseOwnerContainer from './WeaponCaseOwnerContainer';

const service = testService();

test('the refresh button also loads the figures above its list, if these have failed', async () => {
  const owner = service.world.userByPhone(caseOwnerPhone);
  signIn(owner.id);
  const [account] = owner.accounts;
  service.before('OpenBox/BoxOwnerDetail', () => reply(null, 500));
  const userInfo = { SteamId: account!.steamId, SellerHead: '', SellerUserName: 'Owner' };
  renderScreen(<WeaponCaseOwnerContainer />, { params: { userInfo } });
  await screen.findByText(t('box_tops'));
  await waitFor(() => expect(screen.queryAllByText('--')).toHaveLength(3));
  service.before('OpenBox/BoxOwnerDetail', undefined);
  fireEvent.press(screen.getByLabelText(t('refresh')));
  await waitFor(() => expect(screen.queryAllByText('--')).toHaveLength(0));
});
