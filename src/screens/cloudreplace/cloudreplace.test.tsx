import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import {
  AS_FURNACE,
  cloudReplacesOf,
  startCloudReplace,
  endCloudReplace,
} from '@service/trade/cloudReplaces/cloudReplaces';
import { supplyAsTrader } from '@service/trade/cloudReplaces/traders';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { Router, type ParamsOf } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { AllReplaceListView } from './AllReplaceListView';
import { CloudReplacePage } from './CloudReplacePage';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const me = world.userByPhone(demoPhone);
const ADD = 'YunReplace/InsertYunReplaceList';
const END = 'YunReplace/UserEndYunReplace';
const REMOVE = 'YunReplace/CancelYunReplace';
const LIST = 'YunReplace/MyYunReplaceListNew';
const SEEN = 'YunReplace/UserResultChecked';
const CASE = 'SteamGoods/QuerySteamGoodsRelationshipPost';
const ROOM = 'YunReplace/CreatePreYunReplaceStatistics';

const formula = (name: string) => [...formulasOf(world).values()].find((one) => one.owner === me && one.name === name)!;
const asked = (path: string) => service.seen.filter((request) => request.path === path).map(({ sent }) => sent);
const wait = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (name: string | RegExp, role: 'button' | 'checkbox' | 'menuitem' = 'button') => {
  fireEvent.press(screen.getAllByRole(role, { name }).at(-1)!);
  await wait();
};

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const accounts = me.accounts.map(({ steamId, name }) => ({ SteamId: steamId, NickName: name }));
  signIn(me.id, { LanguageAutoKey: false, STEAMINFOLIST: accounts, STEAMINFOFORMULA: accounts[1] });
  service.seen.length = 0;
  for (const { id, furnace } of cloudReplacesOf(world).values())
    if (furnace.owner === me) cloudReplacesOf(world).delete(id);
});
afterEach(() => {
  for (const path of [ADD, END, REMOVE, LIST, SEEN, CASE, ROOM]) service.before(path, undefined);
  queryClient.clear();
  jest.useRealTimers();
});

describe('the cloud list', () => {
  const open = async () => {
    renderScreen(<CloudReplacePage isInFront />);
    await wait();
  };

  test('an empty one begins with the choice of formulas, which a refusal leaves as it is', async () => {
    service.before(ADD, () => reply(null, 500, '云列表已满'));
    await open();
    await press(t('sy_confirm'));
    expect(asked(ADD)).toEqual([]);
    await press(/^第一炉/, 'checkbox');
    await press(/^常用配方/, 'checkbox');
    await press(t('sy_confirm'));
    expect(screen.getByRole('checkbox', { name: /^第一炉/ })).toBeChecked();

    service.before(ADD, undefined);
    await press(t('sy_confirm'));
    await wait();
    expect(asked(ADD).at(-1)).toEqual({ FormulaIds: [formula('第一炉').id, formula('常用配方').id] });
    expect(screen.queryByRole('checkbox')).toBeNull();
    expect(screen.getAllByText(t('cloud_replace_material_num', { num: 0 }))).toHaveLength(2);
  });

  test('a formula that has gone into the list in another tab takes no place among the chosen ones', async () => {
    service.before(ROOM, () => reply({ LeftAddFormulaCount: 1 }));
    await open();
    await press(/^第一炉/, 'checkbox');
    startCloudReplace(world, me, formula('第一炉'));
    await press(t('sy_confirm'));
    await wait();
    await press(/^常用配方/, 'checkbox');
    expect(screen.getByRole('checkbox', { name: /^常用配方/ })).toBeChecked();
  });

  test('a late response leaves the choice alone that has been opened meanwhile', async () => {
    service.before(ADD, () => pause(5000).then(() => undefined));
    await open();
    await press(/^第一炉/, 'checkbox');
    await press(t('sy_confirm'));
    await press(t('cancel'));
    await press(t('add_formula'));
    await press(/^常用配方/, 'checkbox');
    await wait(6000);
    expect(screen.queryByRole('checkbox', { name: /^第一炉/ })).toBeNull();
    expect(screen.getByRole('checkbox', { name: /^常用配方/ })).toBeChecked();
  });

  test('a list whose room isn’t named takes no formula, and says so', async () => {
    service.before(ROOM, () => reply({}));
    await open();
    await press(/^第一炉/, 'checkbox');
    expect(screen.getByText(t('cloud_replace_too_many'))).toBeTruthy();
  });

  test('one with materials ends, and they go to the account that supplied last', async () => {
    const cloud = startCloudReplace(world, me, formula('第一炉'));
    supplyAsTrader(cloud, world);
    await open();
    await press(t('ask_zhongzhi'));
    await press(t('sure'));
    await wait();
    expect(asked(END)).toEqual([{ YunReplaceId: cloud.id, ReturnMatSteamId: me.accounts[1]!.steamId }]);
    expect(screen.getByText(t('cloud_replace_ended'))).toBeTruthy();
    expect(screen.queryByRole('button', { name: t('cloud_replace_supply') })).toBeNull();
  });

  test('the question whether to end one goes once its time is over', async () => {
    const cloud = startCloudReplace(world, me, formula('第一炉'));
    supplyAsTrader(cloud, world);
    await open();
    await press(t('ask_zhongzhi'));
    expect(screen.getByText(t('cloud_replace_content_over_tip'))).toBeTruthy();
    endCloudReplace(world, cloud);
    reload();
    await wait(1000);
    expect(screen.queryByText(t('cloud_replace_content_over_tip'))).toBeNull();
  });

  test('an answer that isn’t true confirms neither an end nor a removal', async () => {
    const [full, empty] = ['第一炉', '常用配方'].map((name) => startCloudReplace(world, me, formula(name)));
    supplyAsTrader(full!, world);
    for (const path of [END, REMOVE]) service.before(path, () => reply(0));
    const isUnsure = () => screen.queryByText(t('may_have_gone_through')) !== null;
    await open();
    await press(t('ask_zhongzhi'));
    await press(t('sure'));
    expect(isUnsure()).toBe(true);
    await wait(10_000);
    expect(isUnsure()).toBe(false);
    fireEvent(screen.getAllByRole('button', { name: t('sy_delete') })[0]!, 'focus');
    await press(t('sy_delete'));
    expect(asked(REMOVE)).toEqual([{ YunReplaceId: empty!.id }]);
    expect(isUnsure()).toBe(true);
  });

  test('one that runs as a furnace opens it, and can’t be removed', async () => {
    const cloud = startCloudReplace(world, me, formula(AS_FURNACE));
    const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
    await open();
    await press(t('cloud_replace_supply'));
    expect(push).toHaveBeenCalledWith('/FurnaceInfnDetailView', { FurnaceID: cloud.id });
    // The keyboard's focus moves the row aside.
    fireEvent(screen.getByRole('button', { name: t('sy_delete') }), 'focus');
    await press(t('sy_delete'));
    expect(screen.getByText('改配方为合炉云汰换，不支持删除')).toBeTruthy();
    expect(asked(REMOVE)).toEqual([]);
    push.mockRestore();
  });

  test('one without materials is removed', async () => {
    const cloud = startCloudReplace(world, me, formula('第一炉'));
    await open();
    fireEvent(screen.getByRole('button', { name: t('sy_delete') }), 'focus');
    await press(t('sy_delete'));
    expect(asked(REMOVE)).toEqual([{ YunReplaceId: cloud.id }]);
    expect(cloudReplacesOf(world).has(cloud.id)).toBe(false);
  });
});

describe('the lists of cloud replaces', () => {
  const record = (YunReplaceId: string, ReplactState: number, Checked = false) => {
    const good = { HashName: 'a', SPName: 'AK-47', GoodsImg: '', ReferencePrice: 12 };
    return { YunReplaceId, ReplactState, Checked, SimulateGood: good, RealGood: { ...good, ReferencePrice: 34 } };
  };

  test('a result is covered until its user has looked', async () => {
    let isSeen = false;
    service.before(LIST, () =>
      reply({ TotalRecord: 3, PageResult: [record('1', 0), record('2', 1), record('3', 2, isSeen)] }),
    );
    service.before(SEEN, ({ sent }) => {
      isSeen = (sent as { yunReplaceId: string }).yunReplaceId === '3';
      return reply(true);
    });
    service.before(CASE, () => reply(null));
    renderScreen(<AllReplaceListView showType={1} />);
    await wait();
    expect(screen.getAllByRole('button', { name: t('view_replace_reslut') })).toHaveLength(2);
    expect(screen.queryByText(/34/)).toBeNull();
    await press(t('view_replace_reslut'));
    await press(t('reveal_directly'));
    await press(t('close'));
    await wait();
    expect(screen.getAllByRole('button', { name: t('view_replace_reslut') })).toHaveLength(1);
    expect(screen.getAllByText(/34/)).toHaveLength(1);
  });

  test('follows its own search, its filter and the order', async () => {
    renderScreen(<AllReplaceListView showType={0} />);
    await wait();
    const open = jest.spyOn(Router, 'push').mockImplementation();
    await press(t('please_input_replace_num'));
    act(() => (open.mock.calls[0]![1] as ParamsOf<'/PublicSearch'>).onSearch('YHT'));
    await wait();
    await press(t('ob_all'));
    await press(t('cloud_replace_wait_replace'), 'menuitem');
    for (let tap = 0; tap < 3; tap++) await press(/价格/);
    expect(
      (asked(LIST) as Record<string, string>[]).map(({ YunNum, ReplaceState, SortPrice }) => [
        YunNum,
        ReplaceState,
        SortPrice,
      ]),
    ).toEqual([
      ['', '-1', '0'],
      ['YHT', '-1', '0'],
      ['YHT', '0', '0'],
      ['YHT', '0', '2'],
      ['YHT', '0', '1'],
      ['YHT', '0', '0'],
    ]);
  });
});
