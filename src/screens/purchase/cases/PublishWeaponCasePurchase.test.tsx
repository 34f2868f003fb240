import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { DOTA2 } from '@/core/account/selectedGame';
import type { GameInfo } from '@/core/api/games';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { latestReload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { getBoxPurchasePage, preConfirmBox, publishBox } from '../api';
import PublishWeaponCasePurchase from './PublishWeaponCasePurchase';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);

beforeEach(() => {
  service.seen.length = 0;
  const account = { SteamId: me.accounts[0]!.steamId, NickName: '' };
  signIn(me.id, { LanguageAutoKey: false, ASKBUYSTEAMINFO: account, STEAMINFOLIST: [account] });
});

const { hashName } = world.types.find(({ kind }) => kind === 'case')!;
const caseInfo = { HashName: hashName, GoodsName: 'Case', MinPrice: 7 };
const rarity = (name: string) => ({ name, color: '#4B69FF', data: [] });

test('the choice stays when the request gets lost, until it has been published', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation();
  service.before(publishBox.path, () => {
    throw new TypeError('Network request failed');
  });
  renderScreen(<PublishWeaponCasePurchase />, {
    params: { caseInfo, listData: [rarity('军规级')], quality: 0, qualityName: '军规级' },
  });
  await screen.findAllByText(/^￥\d.*-￥/);
  const publish = async () => {
    const tries = service.count(publishBox.path);
    fireEvent.press(await screen.findByRole('button', { name: t('ask_publish'), disabled: false, busy: false }));
    // The dialog's button has the same name.
    await waitFor(() => expect(screen.getAllByText(t('case_publish'))).toHaveLength(2));
    fireEvent.press(screen.getAllByText(t('case_publish')).at(-1)!);
    await waitFor(() => expect(service.count(publishBox.path)).toBe(tries + 1));
    await act(latestReload);
  };
  await publish();
  expect(close).not.toHaveBeenCalled();
  service.before(publishBox.path, undefined);
  service.loseAnswer(publishBox.path);
  await publish();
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

test('for a trade-up the server chooses, and is asked again for another rarity only', async () => {
  // Cases are of CS2, whichever game is selected.
  stored.set('SELECTGAME', { SteamGameID: DOTA2 } as GameInfo);
  const page = (Rarity: number, Exterior: number) => ({
    ...{ BoxHashName: hashName, Rarity, Quality: 1, Exterior },
    PriceList: ['崭新出厂', '略有磨损', '久经沙场'].map((WearName) => ({ WearName, MinPrice: 1, MaxPrice: 2 })),
  });
  service.seen.length = 0;
  service.before(getBoxPurchasePage.path, () => reply(page(4, 1)));
  renderScreen(<PublishWeaponCasePurchase />, {
    params: { caseInfo, listData: [rarity('军规级'), rarity('受限')], formulaId: 7 },
  });
  const isChosen = (name: string) => expect(screen.getByRole('radio', { name })).toBeChecked();
  await waitFor(() => isChosen('略有磨损'));
  isChosen('StatTraK™');
  fireEvent.press(screen.getByRole('radio', { name: '久经沙场' }));
  service.before(getBoxPurchasePage.path, () => reply(page(3, 2)));
  fireEvent.press(screen.getByRole('tab', { name: '军规级' }));
  await waitFor(() => expect(service.count(getBoxPurchasePage.path)).toBe(2));
  const asked = { GameId: '730', BoxHashName: hashName };
  expect(service.seen.filter(({ path }) => path === getBoxPurchasePage.path).map(({ sent }) => sent)).toEqual([
    { ...asked, FormulaId: 7 },
    { ...asked, Rarity: 3, Quality: 1, Exterior: 2 },
  ]);
  isChosen('久经沙场');
  service.before(getBoxPurchasePage.path, undefined);
});

test('for a trade-up, an exterior that is tapped while the server chooses stays', async () => {
  const PriceList = ['崭新出厂', '略有磨损', '久经沙场'].map((WearName) => ({ WearName, MinPrice: 1, MaxPrice: 2 }));
  let answer = () => undefined as void;
  service.before(getBoxPurchasePage.path, async () => {
    await new Promise<void>((resolve) => (answer = resolve));
    return reply({ BoxHashName: hashName, Rarity: 4, Quality: 1, Exterior: 1, PriceList });
  });
  renderScreen(<PublishWeaponCasePurchase />, {
    params: { caseInfo, listData: [rarity('军规级'), rarity('受限')], formulaId: 7 },
  });
  fireEvent.press(await screen.findByRole('radio', { name: '久经沙场' }));
  answer();
  await waitFor(() => expect(screen.getByRole('radio', { name: 'StatTraK™' })).toBeChecked());
  expect(screen.getByRole('radio', { name: '久经沙场' })).toBeChecked();
  service.before(getBoxPurchasePage.path, undefined);
});

test('a wear range goes with its exterior, also where the server chooses another one', async () => {
  const page = (Exterior: number) => ({
    ...{ BoxHashName: hashName, Rarity: 3, Quality: 0, Exterior },
    PriceList: ['崭新出厂', '略有磨损'].map((WearName) => ({ WearName, MinPrice: 1, MaxPrice: 2 })),
  });
  const push = jest.spyOn(Router, 'push').mockImplementation();
  service.before(getBoxPurchasePage.path, () => reply(page(1)));
  renderScreen(<PublishWeaponCasePurchase />, {
    params: { caseInfo, listData: [rarity('军规级'), rarity('受限')], formulaId: 7 },
  });
  await waitFor(() => expect(screen.getByRole('radio', { name: '略有磨损' })).toBeChecked());
  fireEvent.press(screen.getByText(t('screen')));
  const { onSureClick } = push.mock.lastCall![1] as { onSureClick: (from: string, to: string) => void };
  await act(async () => onSureClick('0.08', '0.12'));
  screen.getByText('0.08-0.12');
  service.before(getBoxPurchasePage.path, () => reply(page(0)));
  fireEvent.press(screen.getByRole('radio', { name: 'StatTraK™' }));
  await waitFor(() => expect(screen.getByRole('radio', { name: '崭新出厂' })).toBeChecked());
  expect(screen.queryByText('0.08-0.12')).toBeNull();
  service.before(getBoxPurchasePage.path, undefined);
  push.mockRestore();
});

test('an item without a price leaves the others to be asked for', async () => {
  jest.spyOn(Router, 'close').mockImplementation();
  service.before('PurchaseFundManage/GetTotalMoney', () => reply({ Remaining: 100 }));
  service.before(preConfirmBox.path, () =>
    reply({
      BoxPurchaseGoodsList: [
        { PurchaseId: 1, PurchaseUnitPrice: 8, Name: 'AK-47' },
        { PurchaseId: 2, Name: 'AWP' },
      ],
    }),
  );
  service.before(publishBox.path, () => reply(true));
  renderScreen(<PublishWeaponCasePurchase />, { params: { caseInfo, listData: [rarity('军规级')] } });
  await screen.findAllByText(/^￥\d.*-￥/);
  fireEvent.press(screen.getByText(t('ask_publish')));
  await screen.findByText('AWP');
  fireEvent.press(screen.getAllByText(t('case_publish')).at(-1)!);
  await waitFor(() => expect(service.seen.at(-1)?.path).toBe(publishBox.path));
  expect(service.seen.at(-1)?.sent).toMatchObject({
    PurchaseGoodsList: [
      { PresettingGoodsId: 1, UnitPrice: 8 },
      { PresettingGoodsId: 2, UnitPrice: 0 },
    ],
  });
});

test('an exterior that none of the items have says so', async () => {
  const PriceList = [{ WearName: '崭新出厂' }];
  service.before(getBoxPurchasePage.path, () => reply({ BoxHashName: hashName, Rarity: 3, PriceList }));
  renderScreen(<PublishWeaponCasePurchase />, { params: { caseInfo, listData: [rarity('军规级')] } });
  await waitFor(() => expect(screen.getByRole('radio', { name: '崭新出厂' })).toHaveTextContent(/暂无/));
  service.before(getBoxPurchasePage.path, undefined);
});
