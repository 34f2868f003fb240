import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import PublishWeaponCasePurchase from './PublishWeaponCasePurchase';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);

test('a request without a response isn’t published a second time: the form closes', async () => {
  const account = { SteamId: me.accounts[0]!.steamId, NickName: '' };
  stored.change({
    TokenKey: makeToken('access', me.id),
    LanguageAutoKey: false,
    ASKBUYSTEAMINFO: account,
    STEAMINFOLIST: [account],
  });
  const close = jest.spyOn(Router, 'close').mockImplementation();
  service.before('Purchase/BoxPurchasePublish', () => {
    throw new TypeError('Network request failed');
  });
  const { hashName } = world.types.find(({ kind }) => kind === 'case')!;
  renderScreen(<PublishWeaponCasePurchase />, {
    params: {
      caseInfo: { HashName: hashName, GoodsName: 'Case', MinPrice: 7 },
      listData: [{ name: '军规级', color: '#4B69FF', data: [] }],
      quality: 0,
      qualityName: '军规级',
    },
  });
  await screen.findAllByText(/^￥\d.*-￥/);
  fireEvent.press(screen.getByText(t('ask_publish')));
  // The dialog's button has the same name.
  await waitFor(() => expect(screen.getAllByText(t('case_publish'))).toHaveLength(2));
  fireEvent.press(screen.getAllByText(t('case_publish')).at(-1)!);
  await waitFor(() => expect(close).toHaveBeenCalledTimes(1));
});
