import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { preConfirmBox } from '../api';
import PublishWeaponCasePurchase from './PublishWeaponCasePurchase';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);

beforeEach(() => {
  const account = { SteamId: me.accounts[0]!.steamId, NickName: '' };
  stored.change({
    TokenKey: makeToken('access', me.id),
    LanguageAutoKey: false,
    ASKBUYSTEAMINFO: account,
    STEAMINFOLIST: [account],
  });
});

const { hashName } = world.types.find(({ kind }) => kind === 'case')!;
const caseInfo = { HashName: hashName, GoodsName: 'Case', MinPrice: 7 };
const rarity = (name: string) => ({ name, color: '#4B69FF', data: [] });

test('a request without a response isn’t published a second time: the form closes', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation();
  service.before('Purchase/BoxPurchasePublish', () => {
    throw new TypeError('Network request failed');
  });
  renderScreen(<PublishWeaponCasePurchase />, {
    params: { caseInfo, listData: [rarity('军规级')], quality: 0, qualityName: '军规级' },
  });
  await screen.findAllByText(/^￥\d.*-￥/);
  fireEvent.press(screen.getByText(t('ask_publish')));
  // The dialog's button has the same name.
  await waitFor(() => expect(screen.getAllByText(t('case_publish'))).toHaveLength(2));
  fireEvent.press(screen.getAllByText(t('case_publish')).at(-1)!);
  await waitFor(() => expect(close).toHaveBeenCalledTimes(1));
});

test('while the items of a rarity are looked up, no other one can be chosen: the question names theirs', async () => {
  let answer = () => undefined as void;
  service.before(preConfirmBox.path, () => new Promise<void>((resolve) => (answer = resolve)));
  renderScreen(<PublishWeaponCasePurchase />, {
    params: { caseInfo, listData: [rarity('军规级'), rarity('受限')], quality: 0, qualityName: '军规级' },
  });
  await screen.findAllByText(/^￥\d.*-￥/);
  fireEvent.press(screen.getByText(t('ask_publish')));
  await waitFor(() => expect(service.count(preConfirmBox.path)).toBe(1));
  fireEvent.press(screen.getByRole('tab', { name: '受限' }));
  answer();
  expect(await screen.findByText(new RegExp(t('case_rarity')))).toHaveTextContent(/军规级/);
});
