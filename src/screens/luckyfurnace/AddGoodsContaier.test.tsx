import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { luckyOf } from '@service/trade/luckyFurnaces/luckyFurnaces';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import * as shortcuts from '@/trade/payment/shortcuts';
import AddGoodsContaier from './AddGoodsContaier';
import { signIn } from '@/testing/signIn';

const service = testService();
const me = service.world.userByPhone(demoPhone);
const CHECK = 'LuckyFurnace/PreCreateLuckyFurnace';
const SUPPLY = 'LuckyFurnace/LuckyPurchaseSupply';
const PROFILE = 'LuckyFurnace/GetLuckyUserSteamInfo';
const GOODS = 'SteamGoods/SellGoodsForLuckyFurnace';
const LIMIT = 'LuckyFurnace/GetLuckyAddMatLimitTipType';

const asked = (path: string) => service.seen.filter((request) => request.path === path).map(({ sent }) => sent);
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (name: string, time = 500) => {
  fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!);
  await wait(time);
};

/** Opens the screen for a furnace that the user has an item for, and selects the first one. */
async function open(tab?: string) {
  const furnace = [...luckyOf(service.world).furnaces.values()].find((one) => one.isKept && one.grade === 3)!;
  const params = { rarity: 3, luckyFurnaceId: furnace.id, steamId: furnace.receiver.steamId };
  renderScreen(<AddGoodsContaier />, { name: '/AddGoodsContaier', params });
  await wait(500);
  if (tab) fireEvent.press(screen.getByRole('tab', { name: tab }));
  await wait(500);
  fireEvent.press(screen.getAllByRole('checkbox')[0]!);
  await wait(100);
  return furnace;
}

let close: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const accounts = me.accounts.map(({ steamId, name }) => ({ SteamId: steamId, NickName: name }));
  signIn(me.id, { LanguageAutoKey: false, STEAMINFOLIST: accounts, STEAMINFO: accounts[0] });
  service.seen.length = 0;
  close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/AddGoodsContaier');
  // It means nothing here: the request has succeeded.
  service.before(SUPPLY, () => reply(false));
});
afterEach(() => {
  for (const path of [CHECK, SUPPLY, PROFILE, LIMIT, GOODS]) service.before(path, undefined);
  queryClient.clear();
  close.mockClear();
  jest.useRealTimers();
});

test('an item that joins is supplied once, and the screen closes after the look at the receiver', async () => {
  const { id } = await open();
  await press(t('add_replace_material'), 1000);
  expect(asked(SUPPLY)).toEqual([{ LuckyFurnaceId: id, StockId: expect.any(String) as string }]);
  expect(close).not.toHaveBeenCalled();
  await wait(5000);
  await press(t('ob_verify_the_quotation_information'));
  expect(close).toHaveBeenCalledWith('/AddGoodsContaier');
});

test('without a response, the furnaces that the user has joined tell whether the item is in one', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  await open();
  service.loseAnswer(SUPPLY);
  await press(t('add_replace_material'), 1000);
  expect(navigate.mock.calls).toEqual([['/LuckyReplaceContaier', { isJoined: true }]]);
});

test('an item is only selected by who goes on tapping it where the buttons come up', async () => {
  await open();
  await press(t('cancel_add_material'), 1000);
  const at = { nativeEvent: { pageX: 236, pageY: 604 } };
  fireEvent.press(screen.getAllByRole('checkbox')[0]!, at);
  for (const _tap of [2, 3]) {
    await wait(450);
    fireEvent.press(screen.getByRole('button', { name: t('add_replace_material') }), at);
  }
  await wait(1000);
  expect(asked(SUPPLY)).toEqual([]);
});

test('without the receiver’s profile the supply stands: the screen closes, and nothing reads like a failure', async () => {
  service.before(PROFILE, () => reply(null, 500, '繁忙'));
  await open();
  await press(t('add_replace_material'), 1000);
  expect(close).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('繁忙')).toBeNull();
});

test('when the furnace has filled up, the user decides about a new one, also without the server’s text', async () => {
  service.before(CHECK, () => reply(true));
  service.before('Tip/GetTips', () => reply(null, 3002));
  await open();
  await press(t('add_replace_material'), 1000);
  expect(asked(SUPPLY)).toEqual([]);
  await press(t('sure'), 1000);
  expect(asked(SUPPLY)).toMatchObject([{ LuckyFurnaceId: '' }]);
  expect(asked(PROFILE)).toEqual([]);
  service.before('Tip/GetTips', undefined);
});

test('expensive listings wait for three seconds, and the dearest aren’t bought', async () => {
  const pay = jest.spyOn(shortcuts, 'getGotoCashDesk').mockImplementation(async () => undefined);
  service.before(LIMIT, () => reply({ LuckyFurnaceTipType: 3 }));
  await open(t('trade_up_market'));
  await press(t('add_replace_material'));
  screen.getByText(t('is_only_goods_price_tip'));
  await press(t('sure'));

  service.before(LIMIT, () => reply({ LuckyFurnaceTipType: 1 }));
  await press(t('add_replace_material'), 200);
  await press(`${t('is_continue_add')}(3)`, 3000);
  expect(pay).not.toHaveBeenCalled();
  await press(t('is_continue_add'), 1000);
  expect(pay).toHaveBeenCalledTimes(1);
});

test('a listing shows what it costs, whatever its reference price', async () => {
  const listing = {
    AssetId: '1',
    GoodsNum: '2',
    GoodsName: 'AK-47',
    IsConform: false,
    RefPrice: 9.99,
    SellPrice: 12.34,
  };
  service.before(GOODS, () => reply({ TotalRecord: 1, PageResult: [listing] }));
  await open(t('trade_up_market'));
  expect(screen.getByText(/12\.34/)).toBeTruthy();
  expect(screen.queryByText(/9\.99/)).toBeNull();
});

test('a listing stays selected while the user looks at the inventory of another account', async () => {
  await open(t('trade_up_market'));
  fireEvent.press(screen.getByRole('tab', { name: t('inventory') }));
  await wait(500);
  await press(`${t('choose_account')}, ${me.accounts[0]!.name}`);
  fireEvent.press(screen.getByRole('menuitem', { name: t('steam_all_stock') }));
  await wait(500);
  fireEvent.press(screen.getByRole('tab', { name: t('trade_up_market') }));
  await wait(500);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
});

test('the item that the user was asked about is bought, whatever is tapped meanwhile', async () => {
  const pay = jest.spyOn(shortcuts, 'getGotoCashDesk').mockImplementation(async () => undefined);
  const listings = ['1', '2'].map((num) => ({
    AssetId: num,
    GoodsNum: num,
    GoodsName: num,
    IsConform: true,
    SellPrice: 9,
  }));
  service.before(GOODS, () => reply({ TotalRecord: 2, PageResult: listings }));
  service.before(LIMIT, () => reply({ LuckyFurnaceTipType: 1 }));
  service.before(CHECK, () => reply(false));
  await open(t('trade_up_market'));
  await press(t('add_replace_material'), 0);
  fireEvent.press(screen.getByRole('checkbox', { name: '2' }));
  await wait(4000);
  await press(t('is_continue_add'), 1000);
  expect(pay.mock.lastCall).toMatchObject([expect.anything(), { body: { Goods: [{ GoodsNum: '1' }] } }]);
});
