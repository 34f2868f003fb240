import { useState } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppText } from '@/components/text/AppText';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { furnacesOf, showResult, tradeUpFurnace } from '@service/trade/furnaces/furnaces';
import { CS2 } from '@/core/account/selectedGame';
import { useApiQuery } from '@/core/net/queries';
import { queryClient } from '@/core/net/queryClient';
import { Coverable } from '@/testing/Coverable';
import { renderScreen } from '@/testing/renderScreen';
import { getFurnace } from '@/trade/furnace/api';
import { grades } from '@/trade/furnace/grades';
import { FurnaceState } from '@/trade/furnace/records';
import { useFurnaceActions } from './useFurnaceActions';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const ready = [...furnacesOf(world).values()].find(
  ({ owner, state }) => owner === user && state === FurnaceState.tradingUp,
)!;

function Page() {
  const { data } = useApiQuery(getFurnace, { furnaceId: ready.id, GameId: CS2 });
  const actions = useFurnaceActions(data ?? undefined, ready.id);
  return (
    <>
      <AppText>{actions.furnace?.FurnaceState}</AppText>
      <AppText onPress={actions.tradeUp}>one click</AppText>
      <AppText onPress={actions.finish}>in the game</AppText>
      {actions.dialogs}
    </>
  );
}

function Screen() {
  const [isCovered, setCovered] = useState(false);
  return (
    <>
      <AppText onPress={() => setCovered(!isCovered)}>another screen</AppText>
      <Coverable isCovered={isCovered}>
        <Page />
      </Coverable>
    </>
  );
}

const pass = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1)!);
  await pass();
};

beforeEach(async () => {
  signIn(user.id, { RefreshTokenKey: 'r', LanguageAutoKey: false });
  jest.useFakeTimers();
  service.seen.length = 0;
  renderScreen(<Screen />);
  await pass();
});
afterEach(() => jest.useRealTimers());

test('a trade-up that nobody has made in the game isn’t found, and the search can be repeated', async () => {
  await press('in the game');
  await press('确定');
  expect(screen.getByText('未查到该熔炉的汰换记录，请确认已在游戏中完成汰换')).toBeTruthy();
  let answer = () => {};
  const response = new Promise((resolve) => (answer = () => resolve(reply(null))));
  service.before('ReplaceDiagnosis/UpdateReplaceData', () => response);
  await press('重新验证');
  expect(screen.getByRole('button', { name: '重新验证' })).toBeBusy();
  answer();
  await pass();
  const checks = service.count('Furnace/FurnaceDetail');
  await pass(25_000);
  expect(service.count('Furnace/FurnaceDetail') - checks).toBe(5);
  expect(screen.getByText('正在验证汰换结果')).toBeTruthy();
  await pass(5000);
  expect(screen.getByText('暂未查到汰换结果，请稍后重新验证')).toBeTruthy();
  service.before('ReplaceDiagnosis/UpdateReplaceData', undefined);
});

test('nobody has to wait for the end of a search', async () => {
  service.before('ReplaceDiagnosis/UpdateReplaceData', () => reply(true));
  await press('in the game');
  await press('确定');
  fireEvent.press(screen.getByLabelText('关闭'));
  await pass(31_000);
  expect(screen.queryByText(/验证/)).toBeNull();
  service.before('ReplaceDiagnosis/UpdateReplaceData', undefined);
});

test('a furnace without a record hasn’t been traded up', async () => {
  service.before('ReplaceDiagnosis/UpdateReplaceData', () => reply(true));
  await press('in the game');
  service.before('Furnace/FurnaceDetail', () => reply(null));
  await press('确定');
  await pass(6000);
  expect(screen.getByText('正在验证汰换结果')).toBeTruthy();
  for (const path of ['ReplaceDiagnosis/UpdateReplaceData', 'Furnace/FurnaceDetail']) service.before(path, undefined);
});

test('a trade-up that isn’t found is compared with the furnace', async () => {
  service.before('ReplaceDiagnosis/UpdateReplaceData', () => reply(false));
  service.before('ReplaceDiagnosis/GetUserReplaceDiagnosis24', () =>
    reply({ PageResult: [{ Id: 5 }, { Id: 6, RealValue: 12.5 }] }),
  );
  service.before('Furnace/HLFinishCheck', () => reply({ ErrorMessage: '材料不符', ErrorType: 1, CheckList: null }));
  await press('in the game');
  await press('确定');
  await press('自行检查');
  fireEvent.press(screen.getByRole('radio', { name: '预估 ¥--, 实际价值 ¥12.50' }));
  await press('比对');
  expect(screen.getByText('材料不符')).toBeTruthy();
  expect(screen.getByText('未使用的熔炉材料')).toBeTruthy();
  const sent = (path: string) => service.seen.find((each) => each.path === path)?.sent;
  expect(sent('ReplaceDiagnosis/GetUserReplaceDiagnosis24')).toEqual({
    gameId: '730',
    PageIndex: '1',
    PageSize: '100',
  });
  expect(sent('Furnace/HLFinishCheck')).toEqual({ FurnaceId: ready.id, RealReplaceId: 6 });
  service.before('ReplaceDiagnosis/UpdateReplaceData', undefined);
});

test('the page shows the result only after the card that covers it has closed', async () => {
  service.before('SteamGoods/QuerySteamGoodsRelationshipPost', () => reply({}));
  const Property = [{ Category: 'Rarity', Value: '隐秘', Color: '#EB4B4B' }];
  service.before('Furnace/OneKeyReplace', () => {
    service.before('Furnace/FurnaceDetail', () =>
      reply({ FurnaceState: '公示中', HLResult: [{ HashName: 'P250', Property }] }),
    );
    return reply({ Flag: 900 });
  });
  await press('one click');
  await press('确定');
  await pass(10_000);
  expect(screen.getByLabelText('关闭')).toBeTruthy();
  expect(JSON.stringify(screen.toJSON())).toContain(grades[6]!.dark);
  expect(screen.queryByText('公示中')).toBeNull();
  fireEvent.press(screen.getByLabelText('关闭'));
  await pass();
  expect(screen.getByText('公示中')).toBeTruthy();
  for (const path of ['SteamGoods/QuerySteamGoodsRelationshipPost', 'Furnace/OneKeyReplace', 'Furnace/FurnaceDetail'])
    service.before(path, undefined);
  queryClient.clear();
});

test.each([
  ['before', false],
  ['after', true],
])(
  'a screen that was covered %s the response to its one-click trade-up shows the result',
  async (_when, isAnswered) => {
    let answer = () => {};
    const response = new Promise<void>((resolve) => (answer = resolve));
    service.before('Furnace/OneKeyReplace', async () => {
      await response;
      service.before('Furnace/FurnaceDetail', () => reply({ FurnaceState: '公示中' }));
      return reply({ Flag: 900 });
    });
    await press('one click');
    await press('确定');
    if (isAnswered) answer();
    await pass();
    const turn = () => act(async () => fireEvent.press(screen.getByText('another screen')));
    await turn();
    answer();
    await pass(8000);
    await turn();
    await pass();
    expect(screen.getByText('公示中')).toBeTruthy();
    expect(screen.queryByText(/请稍后/)).toBeNull();
    for (const path of ['Furnace/OneKeyReplace', 'Furnace/FurnaceDetail']) service.before(path, undefined);
    queryClient.clear();
  },
);

test('a one-click trade-up whose response was lost isn’t made a second time', async () => {
  service.before('Furnace/OneKeyReplace', () => {
    showResult(ready, tradeUpFurnace(ready, world), world);
    throw new TypeError('Network request failed');
  });
  await press('one click');
  await press('确定');
  await pass(3000);
  expect(screen.getByText(/长时间没有响应/)).toBeTruthy();
  expect(screen.getByText('公示中')).toBeTruthy();
  await press('知道了');
  // Its button would be gone by now; a tap that came too early loads the furnace first.
  await press('one click');
  await press('确定');
  await pass(3000);
  expect(service.count('Furnace/OneKeyReplace')).toBe(1);
});
