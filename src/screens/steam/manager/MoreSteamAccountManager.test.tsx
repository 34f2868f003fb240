import { RefreshControl } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getSteamGroups } from '@/core/api/steam';
import { reloadFront } from '@/core/net/reload';
import * as page from '@/platform/page';
import { pause } from '@/core/helpers/pause';
import { renderScreen } from '@/testing/renderScreen';
import { addSteamIdToGroup, batchTransaction, getGroupList, moveGroup } from '../api';
import MoreSteamAccountManager from './MoreSteamAccountManager';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const sentTo = (path: string) => service.seen.filter((each) => each.path === path).map(({ sent }) => sent);

test('whoever comes back to their accounts sees how they stand on Steam by now', async () => {
  const [account] = user.accounts;
  signIn(user.id, { LanguageAutoKey: false });
  renderScreen(<MoreSteamAccountManager />);
  await screen.findByText(account!.name);
  expect(screen.queryByText('登录状态已失效')).toBeNull();
  account!.expired = true;
  await act(() => pause(1100));
  await act(reloadFront);
  await screen.findByText('登录状态已失效');
});

test.each([{ GroupId: 0 }, {}])('the accounts show at once where the ids of groups are numbers: %j', async (group) => {
  signIn(user.id, { LanguageAutoKey: false });
  const account = { SteamId: '1', NickName: 'rowan', ...group };
  service.before(getSteamGroups.path, () => reply([{ ...group, SteamGroupForSteams: [account] }]));
  service.before(getGroupList.path, () => reply([group, { GroupId: 2, GroupName: '仓库' }]));
  service.before(addSteamIdToGroup.path, () => reply(true));
  renderScreen(<MoreSteamAccountManager />);
  expect(await screen.findByText('rowan')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press(screen.getByText('切换分组'));
  fireEvent.press(await screen.findByRole('radio', { name: '仓库' }));
  fireEvent.press(screen.getByText('确定'));
  const sent = { ExGroupId: 0, GroupId: 2, SteamIds: ['1'] };
  await waitFor(() => expect(sentTo(addSteamIdToGroup.path)).toEqual([sent]));
  fireEvent.press(screen.getByLabelText(/^默认分组/));
  await waitFor(() => expect(screen.queryByText('rowan')).toBeNull());
  for (const { path } of [getSteamGroups, getGroupList, addSteamIdToGroup]) service.before(path, undefined);
  service.seen.length = 0;
});

test('while the hidden accounts load, those that still show can’t be hidden by “show”', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  jest.spyOn(page, 'hasMouse').mockReturnValue(true);
  renderScreen(<MoreSteamAccountManager />);
  await screen.findAllByLabelText('更多操作');
  service.before(getSteamGroups.path, () => new Promise(() => undefined));
  fireEvent.press(screen.getByText('全部账号'));
  fireEvent.press(await screen.findByText('隐藏账号'));
  fireEvent.press(screen.getByLabelText(/^默认分组/));
  await screen.findByText(user.accounts[0]!.name);
  expect(screen.queryByText('取消隐藏')).toBeNull();
  service.before(getSteamGroups.path, undefined);
});

test('an account that was hidden isn’t shown again by a second “hide” when the list can’t load', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  jest.spyOn(page, 'hasMouse').mockReturnValue(true);
  renderScreen(<MoreSteamAccountManager />);
  const [more] = await screen.findAllByLabelText('更多操作');
  service.before(getSteamGroups.path, () => reply(null, 7, '服务器繁忙'));
  fireEvent.press(more!);
  fireEvent.press((await screen.findAllByText('隐藏'))[0]!);
  const again = await screen.findByRole('button', { name: /重试/ });
  expect(screen.queryByLabelText('更多操作')).toBeNull();
  service.before(getSteamGroups.path, undefined);
  fireEvent.press(again);
  await waitFor(() => expect(again).not.toBeOnTheScreen());
  user.accounts.forEach((account) => (account.hidden = false));
  service.seen.length = 0;
});

test('a hidden account can be shown again, whether or not the groups name it as hidden', async () => {
  const [account] = user.accounts;
  const { steamId: SteamId, name: NickName } = account!;
  account!.hidden = true;
  signIn(user.id, { LanguageAutoKey: false });
  jest.spyOn(page, 'hasMouse').mockReturnValue(true);
  service.before(getSteamGroups.path, () =>
    reply([{ GroupId: '0', SteamGroupForSteams: account!.hidden ? [{ SteamId, NickName }] : [] }]),
  );
  renderScreen(<MoreSteamAccountManager />);
  await screen.findByText(NickName);
  fireEvent.press(screen.getByText('全部账号'));
  fireEvent.press(await screen.findByText('隐藏账号'));
  fireEvent.press(await screen.findByLabelText(/^默认分组/));
  fireEvent.press(await screen.findByLabelText('更多操作'));
  fireEvent.press(screen.getByText('取消隐藏'));
  await waitFor(() => expect(screen.queryByText(NickName)).toBeNull());
  expect(account!.hidden).toBe(false);
  service.before(getSteamGroups.path, undefined);
  service.seen.length = 0;
});

test('an account that another phone has hidden since isn’t shown again by “hide”', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  jest.spyOn(page, 'hasMouse').mockReturnValue(true);
  renderScreen(<MoreSteamAccountManager />);
  const [more] = await screen.findAllByLabelText('更多操作');
  const account = user.accounts.find(({ name }) => screen.queryByText(name))!;
  account.hidden = true;
  fireEvent.press(more!);
  fireEvent.press((await screen.findAllByText('隐藏'))[0]!);
  await waitFor(() => expect(screen.queryByText(account.name)).toBeNull());
  expect(account.hidden).toBe(true);
  account.hidden = false;
  service.seen.length = 0;
});

test('accounts can be moved again once the search has been deleted letter by letter', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  renderScreen(<MoreSteamAccountManager />);
  const field = await screen.findByLabelText('搜索昵称或Steam ID');
  fireEvent.changeText(field, user.accounts[0]!.name);
  fireEvent(field, 'submitEditing');
  await waitFor(() => expect(screen.queryByText('管理')).toBeNull());
  fireEvent.changeText(field, '');
  fireEvent.press((await screen.findAllByText('管理'))[0]!);
  expect(await screen.findAllByText('切换分组')).not.toHaveLength(0);
});

test('accounts are found by the word in the field: without one all are there, and a filter counts it in', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const { name } = user.accounts[0]!;
  renderScreen(<MoreSteamAccountManager />);
  await screen.findByText(name);
  const field = screen.getByLabelText('搜索昵称或Steam ID');
  fireEvent.changeText(field, 'nobody');
  fireEvent(field, 'submitEditing');
  await waitFor(() => expect(screen.queryByText(name)).toBeNull());
  fireEvent.changeText(field, '');
  await screen.findByText(name);
  fireEvent.changeText(field, 'somebody');
  fireEvent.press(screen.getByText('全部账号'));
  fireEvent.press(await screen.findByText('异常账号'));
  await waitFor(() =>
    expect(sentTo(getSteamGroups.path).at(-1)).toMatchObject({ searchType: '1', SteamSearch: 'somebody' }),
  );
  service.seen.length = 0;
});

test('whoever deletes two accounts on a slow line sees which one each question is about', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  jest.spyOn(page, 'hasMouse').mockReturnValue(true);
  const accounts = ['rowan', 'ash'].map((NickName) => ({ SteamId: NickName, NickName }));
  service.before(getSteamGroups.path, () => reply([{ GroupId: '0', SteamGroupForSteams: accounts }]));
  const answers: (() => void)[] = [];
  service.before(batchTransaction.path, async () => {
    await new Promise<void>((answer) => answers.push(answer));
    return reply([]);
  });
  renderScreen(<MoreSteamAccountManager />);
  for (const [before, more] of (await screen.findAllByLabelText('更多操作')).entries()) {
    fireEvent.press(more);
    fireEvent.press((await screen.findAllByText('删除'))[before]!);
    await waitFor(() => expect(answers).toHaveLength(before + 1));
  }
  for (const [place, name] of [
    [1, 'ash'],
    [0, 'rowan'],
  ] as const) {
    answers[place]!();
    expect(await screen.findByRole('header', { name })).toBeOnTheScreen();
  }
  for (const { path } of [getSteamGroups, batchTransaction]) service.before(path, undefined);
  service.seen.length = 0;
});

test('a group that is dragged down doesn’t pull the page to refresh', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  renderScreen(<MoreSteamAccountManager />);
  const group = await screen.findByLabelText('仓库（0）');
  const canPull = () => screen.UNSAFE_getByType(RefreshControl).props.enabled;
  expect(canPull()).toBe(true);
  fireEvent(group, 'longPress');
  expect(canPull()).toBe(false);
  fireEvent(group, 'pressOut');
  await waitFor(() => expect(canPull()).toBe(true));
});

test('accounts move to another group and out of sight, and groups change places', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  jest.spyOn(page, 'hasMouse').mockReturnValue(true);
  renderScreen(<MoreSteamAccountManager />);
  const { steamId } = user.accounts.find(({ name }) => name === '河岸')!;

  fireEvent.press(await screen.findByLabelText('上移, 仓库（0）'));
  await waitFor(() => expect(sentTo('SteamGroup/MoveSteamIdGroupLocation')).toEqual([{ GroupId: '2', UpGroupId: 0 }]));

  fireEvent.press(screen.getAllByText('管理')[0]!);
  fireEvent.press(screen.getByText('切换分组'));
  fireEvent.press(await screen.findByRole('radio', { name: '仓库' }));
  fireEvent.press(screen.getByText('确定'));
  fireEvent.press(await screen.findByLabelText('仓库（1）'));
  expect(sentTo('SteamGroup/AddSteamIdToGroup')).toEqual([{ ExGroupId: '0', GroupId: '2', SteamIds: [steamId] }]);

  fireEvent.press(screen.getByLabelText('更多操作'));
  fireEvent.press(screen.getByText('隐藏'));
  expect(await screen.findByLabelText('仓库（0）')).toBeOnTheScreen();
  expect(sentTo('SteamUser/SetSteamIdIsHide')).toEqual([{ SteamId: steamId }]);
});

describe('the order of the groups', () => {
  let order: string[];
  const list = () => reply(order.map((GroupId) => ({ GroupId, GroupName: `g${GroupId}`, SteamGroupForSteams: [] })));
  const names = () => screen.getAllByLabelText(/^g\d/).map(({ props }) => props.accessibilityLabel as string);
  const moveUp = (name: string) => fireEvent.press(screen.getByLabelText(new RegExp(`^上移, ${name}`)));
  beforeEach(async () => {
    signIn(user.id, { LanguageAutoKey: false });
    jest.spyOn(page, 'hasMouse').mockReturnValue(true);
    order = ['0', '1', '2', '3'];
    service.before(getSteamGroups.path, list);
    service.before(moveGroup.path, () => reply(true));
    renderScreen(<MoreSteamAccountManager />);
    await screen.findByLabelText(/^上移, g2/);
  });
  afterEach(() => [getSteamGroups, moveGroup].forEach(({ path }) => service.before(path, undefined)));

  test('stays while one is moved on, and the list of before comes late', async () => {
    let sendList: (() => void) | undefined;
    service.before(getSteamGroups.path, ({ sent }) => {
      const old = list();
      return 'searchType' in (sent as object) ? new Promise((resolve) => (sendList = () => resolve(old))) : old;
    });
    order = ['0', '1', '3', '2'];
    moveUp('g3');
    await waitFor(() => expect(sendList).toBeDefined());
    service.before(moveGroup.path, () => pause(300).then(() => reply(true)));
    moveUp('g3');
    await act(async () => {
      sendList!();
      await pause(50);
    });
    expect(names()).toEqual(['g3（0）', 'g1（0）', 'g2（0）']);
  });

  test('is that of another phone, where one was moved here before', async () => {
    order = ['0', '3', '2', '1'];
    moveUp('g2');
    await waitFor(() => expect(names()).toEqual(['g3（0）', 'g2（0）', 'g1（0）']));
  });
});
