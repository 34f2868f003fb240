import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import type { UserInfo } from '@/core/api/user';
import { listen } from '@/core/events';
import { hasEntered } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { ListingRecord } from '@/trade/listings/listing';
import type { Payable } from '@/trade/payment/payable';
import { renderScreen } from '@/testing/renderScreen';
import ConfirmBuyOrder from '../ConfirmBuyOrder';
import FriendsAdd from '../FriendsAdd';
import FriendsManage from '../FriendsManage';
import SendVerifyCodeView from '../SendVerifyCodeView';
import { deleteRecipients, editRecipient, type GiftRecipient } from './api';
import type { FriendsManageParams, SendVerifyCodeParams, TradeLinkInputParams } from './params';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

const service = testService();
const user = service.world.userByPhone(demoPhone);
const opened: Record<string, unknown> = {};
jest.spyOn(Router, 'push').mockImplementation((...[name, params]) => void (opened[name] = params));
const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');

const open = (Screen: ComponentType, params: object) => renderScreen(<Screen />, { params });
const sentTo = (path: string) => service.seen.filter((each) => each.path === path).map(({ sent }) => sent);
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  service.seen = [];
  close.mockClear();
  signIn(user.id, { LanguageAutoKey: false });
});

test('somebody whose trade link has stopped working isn’t chosen any more, and can only be deleted', async () => {
  const onChosen = jest.fn();
  const friends = [
    { Id: '1', NickName: 'Ann', Level: 5, TradeLinkIsEnable: true },
    { Id: '2', NickName: 'Ben', Level: 5, TradeLinkIsEnable: false },
  ] as GiftRecipient[];
  service.before('SteamUser/QueryFriends', () => reply(friends));
  open(FriendsManage, {
    selected: { ...friends[1]!, TradeLinkIsEnable: true },
    onChosen,
  } satisfies FriendsManageParams);
  const ben = await screen.findByRole('radio', { name: 'Ben, 不可用' });
  expect(screen.getByRole('button', { name: '确定' })).toBeDisabled();
  expect(ben).toBeDisabled();
  press('返回');
  expect(onChosen).toHaveBeenLastCalledWith(undefined);

  const ann = screen.getByRole('radio', { name: 'Ann' });
  fireEvent.press(ann);
  press('确定');
  expect(onChosen).toHaveBeenLastCalledWith(friends[0]);
  fireEvent.press(ann);
  expect(screen.getByRole('button', { name: '确定' })).toBeDisabled();
});

test('only the recipients that were ticked are deleted, and one who is edited stays the same one', async () => {
  const friends = ['1', '2', '3'].map((Id) => ({ Id, NickName: `friend ${Id}`, TradeLinkIsEnable: true }));
  service.before('SteamUser/QueryFriends', () => reply(friends));
  service.before('SteamUser/DeleteFriend', () => reply(true));
  open(FriendsManage, { onChosen: jest.fn() });
  fireEvent.press(await screen.findByText('管理'));
  for (const name of ['friend 1', 'friend 3']) fireEvent.press(screen.getByRole('checkbox', { name }));
  press('删除');
  press('确定删除');
  await waitFor(() => expect(sentTo('SteamUser/DeleteFriend')).toEqual([{ Id: ['1', '3'] }]));
  screen.unmount();

  const { steamId, tradeLink } = service.world.traders[0]!.accounts[0]!;
  service.before('SteamUser/EditFriend', () => reply({}));
  open(FriendsAdd, { editData: { Id: '2', Remark: '', SteamId: steamId, TradeLink: tradeLink } });
  fireEvent.changeText(screen.getByLabelText('备注'), 'Ann');
  press('保存');
  await waitFor(() =>
    expect(sentTo('SteamUser/EditFriend')).toEqual([
      { ID: '2', Remark: 'Ann', TradeLink: tradeLink, VerfyCode: '', IsSkipVerfy: true },
    ]),
  );
});

test('recipients whose deletion got no response aren’t sent again with the next ones', async () => {
  const friends = ['1', '2', '3'].map((Id) => ({ Id, NickName: `friend ${Id}`, TradeLinkIsEnable: true }));
  service.before('SteamUser/QueryFriends', () => reply(friends));
  service.before('SteamUser/DeleteFriend', () => {
    friends.splice(0, 1);
    throw new TypeError('lost');
  });
  open(FriendsManage, { onChosen: jest.fn() });
  fireEvent.press(await screen.findByText('管理'));
  const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
  tick('friend 1');
  press('删除');
  press('确定删除');
  await waitFor(() => expect(screen.queryByText('friend 1')).toBeNull());
  await waitFor(() => expect(screen.getByRole('button', { name: '删除' })).not.toBeBusy());
  expect(screen.getByRole('button', { name: '删除' })).toBeDisabled();
  service.before('SteamUser/DeleteFriend', () => reply(true));
  tick('friend 2');
  press('删除');
  press('确定删除');
  await waitFor(() => expect(sentTo('SteamUser/DeleteFriend')).toEqual([{ Id: ['1'] }, { Id: ['2'] }]));
});

test('a recipient who turns out to have a new trade link can’t be chosen any more', async () => {
  const friend = { Id: '2', NickName: 'Ben', TradeLink: 'https://ben.test', TradeLinkIsEnable: true } as GiftRecipient;
  service.before('SteamUser/QueryFriends', () => reply([friend]));
  service.before('SteamUser/RefreshFriend', () => reply([Object.assign(friend, { TradeLinkIsEnable: false })]));
  const Both = () => (
    <>
      <FriendsManage />
      <FriendsAdd />
    </>
  );
  open(Both, { selected: friend, onChosen: jest.fn(), editData: { ...friend } });
  expect(await screen.findByRole('radio')).toBeEnabled();
  press('刷新');
  await waitFor(() => expect(screen.getByRole('radio')).toBeDisabled());
});

test('a recipient is saved with the user of his own link, never with that of the link before', async () => {
  const [first, second] = service.world.traders.map(({ accounts }) => accounts[0]!);
  let late = () => undefined as void;
  const waits = new Promise<void>((resolve) => (late = resolve));
  service.before('SteamUser/AddFriendVerify', ({ sent }) =>
    (sent as { tradeLink: string }).tradeLink === second!.tradeLink ? waits.then(() => undefined) : undefined,
  );
  open(FriendsAdd, {});
  const enter = (link: string) => {
    press(/^交易链接/);
    act(() => (opened['/TradeLinkInput'] as TradeLinkInputParams).onConfirm(link));
  };
  enter(first!.tradeLink);
  // A notice that leads away asks first.
  expect(hasEntered({ key: '/Test' })).toBe(true);
  await screen.findByText(first!.name);
  enter(second!.tradeLink);
  expect(screen.queryByText(first!.name)).toBeNull();
  expect(screen.getByRole('button', { name: '添加' })).toBeDisabled();
  await act(async () => late());
  await screen.findByText(second!.name);

  // Without a recent verification, saving needs a code.
  press('添加');
  await waitFor(() => expect(opened['/SendVerifyCodeView']).toMatchObject({ link: second!.tradeLink, Id: undefined }));
  expect(close).not.toHaveBeenCalled();
  service.before('User/ThirdIsSkipPhoneGivenVerifiy', () => reply(true));
  service.before('SteamUser/AddFriend', () => reply({}));
  press('添加');
  await waitFor(() => expect(close.mock.calls).toEqual([['/Test']]));
});

/** Fills in the form for a new recipient, and sends it. */
async function addFriend() {
  open(FriendsAdd, {});
  press(/^交易链接/);
  const { tradeLink } = service.world.traders[0]!.accounts[0]!;
  act(() => (opened['/TradeLinkInput'] as TradeLinkInputParams).onConfirm(tradeLink));
  await waitFor(() => expect(screen.getByRole('button', { name: '添加' })).toBeEnabled());
  delete opened['/SendVerifyCodeView'];
  press('添加');
}

test('whoever has no phone for the code is led to the page that binds one, and the form stays', async () => {
  service.before('User/ThirdIsSkipPhoneGivenVerifiy', () => reply(false));
  stored.set('USERINFO', { UserId: user.id, BindMobile: '' } as UserInfo);
  const linked = jest.spyOn(ToastUtil, 'showLink').mockImplementation((_text, go) => go());
  await addFriend();
  await waitFor(() => expect(opened).toHaveProperty('/BindPhone'));
  expect(opened).not.toHaveProperty('/SendVerifyCodeView');
  expect(close).not.toHaveBeenCalled();
  linked.mockRestore();
  stored.remove('USERINFO');
});

test('a recipient is edited by his name on Steam, and stays as he is when Steam has no news of him', async () => {
  const says = jest.spyOn(ToastUtil, 'showText');
  service.before('SteamUser/RefreshFriend', () => reply(null));
  const TradeLink = 'https://steamcommunity.com/1';
  open(FriendsAdd, { editData: { Id: '1', NickName: 'Ann', Remark: 'Mate', TradeLink } });
  press('刷新');
  await waitFor(() => expect(service.count('SteamUser/RefreshFriend')).toBe(1));
  await act(async () => undefined);
  expect(screen.getByText('Ann')).toBeVisible();
  expect(says).not.toHaveBeenCalled();
});

test('a recipient who is saved after the question for the code was closed isn’t saved again: the form closes, too', async () => {
  service.before('SteamUser/AddFriend', () => reply({}));
  const closeForm = () => Router.close('form');
  open(SendVerifyCodeView, { closeForm, remark: 'Ann', link: 'https://steam.test/', phoneNum: demoPhone });
  fireEvent.changeText(screen.getByLabelText(/验证码/), '888888');
  await act(async () => press('确定'));
  expect(close.mock.calls).toEqual([['/Test'], ['form']]);
});

test('what is typed for the next recipient stays when the one before is saved late', async () => {
  service.before('User/ThirdIsSkipPhoneGivenVerifiy', () => reply(false));
  await addFriend();
  await waitFor(() => expect(opened['/SendVerifyCodeView']).toBeDefined());
  const { closeForm } = opened['/SendVerifyCodeView'] as SendVerifyCodeParams;
  const remark = screen.getByLabelText('备注');
  fireEvent.changeText(remark, 'Ben');
  act(closeForm);
  expect(close).not.toHaveBeenCalled();
  fireEvent.changeText(remark, '');
  act(closeForm);
  expect(close.mock.calls).toEqual([['/Test']]);
});

test('a gift shows whose account it goes to, also after the recipient got another link', async () => {
  const friends = [{ Id: 9, NickName: 'Ann', TradeLinkIsEnable: true }];
  service.before('SteamUser/QueryFriends', () => reply(friends));
  service.before('SteamUser/EditFriend', () => reply(true));
  open(ConfirmBuyOrder, { goodsInfo: { GoodsNum: '1' }, orderBusiness: 'gift' });
  press('选择好友');
  act(() => (opened['/FriendsManage'] as FriendsManageParams).onChosen(friends[0] as unknown as GiftRecipient));
  await screen.findByText('Ann');
  friends[0]!.NickName = 'Ben';
  await act(() => callApi(editRecipient, { ID: '9', Remark: '', TradeLink: 'https://ben.test/', VerfyCode: '' }));
  await screen.findByText('Ben');

  friends.pop();
  service.before('SteamUser/DeleteFriend', () => reply(true));
  await act(() => callApi(deleteRecipients, { Id: ['9'] }));
  expect(await screen.findByRole('button', { name: '选择好友' })).toBeVisible();
});

test('a gift goes to the cash desk once all is agreed, chosen and still there', async () => {
  const events: unknown[] = [];
  const stop = listen('RemoveSellGoods', (nums) => events.push(nums));
  const listing = [...service.world.listings.values()].find(
    ({ trade, state, seller }) => trade === 'sale' && state === 'live' && seller !== user,
  )!;
  const goodsInfo: ListingRecord = {
    GoodsNum: listing.num,
    GoodsName: 'AK-47',
    SellPrice: 12.5,
    Price: 99,
    Icon: 'ak',
  };
  open(ConfirmBuyOrder, { goodsInfo, orderBusiness: 'gift' });
  const pay = () => act(async () => press('立即支付'));

  await pay();
  fireEvent.press(screen.getByRole('checkbox'));
  await pay();
  expect(service.seen).toEqual([]);
  const friend = { Id: '9', NickName: 'Ann', TradeLinkIsEnable: true } as GiftRecipient;
  service.before('SteamUser/QueryFriends', () => reply([friend]));
  press('选择好友');
  act(() => (opened['/FriendsManage'] as FriendsManageParams).onChosen(friend));
  await pay();
  await waitFor(() => expect(mockPay).toHaveBeenCalledTimes(1));
  expect(mockPay.mock.calls[0]![0]).toMatchObject({
    type: 1,
    money: '12.50',
    goodsNums: [listing.num],
    receiverId: '9',
    goodsImg: 'ak',
  });

  service.world.withdraw(listing, 'sold');
  await pay();
  await waitFor(() => expect(events).toEqual([[listing.num]]));
  expect(mockPay).toHaveBeenCalledTimes(1);
  stop();
});

test('a remark is edited beside the trade link of now, which another phone may have changed', async () => {
  const friend = { Id: '2', NickName: 'Ben', Remark: '', TradeLink: 'https://old', TradeLinkIsEnable: true };
  service.before('SteamUser/QueryFriends', () => reply([friend]));
  open(FriendsManage, { onChosen: jest.fn() });
  const edit = await screen.findByRole('button', { name: /编辑.*Ben/ });
  friend.TradeLink = 'https://new';
  fireEvent.press(edit);
  await waitFor(() =>
    expect(opened['/FriendsAdd']).toEqual({ editData: expect.objectContaining({ TradeLink: 'https://new' }) }),
  );
});
