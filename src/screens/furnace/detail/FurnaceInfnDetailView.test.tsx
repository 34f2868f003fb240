import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { furnacesOf, moveFurnace, type Furnace } from '@service/trade/furnaces/furnaces';
import { furnaceRecord } from '@service/trade/furnaces/records';
import { renderScreen } from '@/testing/renderScreen';
import { SlotState } from '@/trade/furnace/records';
import FurnaceInfnDetailView from './FurnaceInfnDetailView';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const visit = { world, user, language: '2', origin: '', headers: {} };
const own = (state: Furnace['state']) =>
  [...furnacesOf(world).values()].find((furnace) => furnace.owner === user && furnace.state === state)!;

beforeEach(() => {
  signIn(user.id, { RefreshTokenKey: 'r', LanguageAutoKey: false });
  jest.useFakeTimers();
});
afterEach(() => {
  service.before('Furnace/FurnaceDetail', undefined);
  service.before('Furnace/FurnaceChangeRecordList', undefined);
  jest.useRealTimers();
});
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const open = async (furnace: Furnace) => {
  renderScreen(<FurnaceInfnDetailView />, { params: { FurnaceID: furnace.id } });
  await pass(300);
};

test('an order whose seller is late can be cancelled once its time is over', async () => {
  const furnace = own('100');
  const record = furnaceRecord(furnace, visit);
  const [slot, ...others] = record.HLMaterials!;
  const buying = { ...slot!, State: SlotState.adding, OrderNum: 'B77', IsSelf: true, CancelOrderSeconds: 2.2 };
  service.before('Furnace/FurnaceDetail', () => reply({ ...record, HLMaterials: [buying, ...others] }));
  service.before('Order/CancelOrder', () => reply(true));
  await open(furnace);
  expect(screen.getByText(/^00:00:0\d 未发货可取消$/)).toBeTruthy();
  await pass(3000);
  fireEvent.press(screen.getByText('00:00:00 点此取消订单'));
  const loaded = service.count('Furnace/FurnaceDetail');
  fireEvent.press(screen.getAllByText('取消订单').at(-1)!);
  await pass(300);
  expect(service.seen.find(({ path }) => path === 'Order/CancelOrder')?.sent).toMatchObject({ OrderId: 'B77' });
  expect(service.count('Furnace/FurnaceDetail')).toBeGreaterThan(loaded);
});

test('the time on display runs on when the user confirms the result', async () => {
  const furnace = own('300');
  furnace.endsAt = Date.now() + 100_000;
  await open(furnace);
  await pass(45_000);
  fireEvent.press(screen.getByText('确认'));
  await pass(300);
  expect(screen.getByText('已确认')).toBeTruthy();
  expect(screen.getByText(/^00:00:5\d$/)).toBeTruthy();
});

test('when the time on display is over, the page shows what has become of it', async () => {
  const furnace = own('300');
  moveFurnace(furnace, furnace.state, world, 3000);
  await open(furnace);
  expect(screen.getByText('公示中')).toBeTruthy();
  await pass(4500);
  expect(screen.getByText('已完成')).toBeTruthy();
  expect(screen.queryByText('确认')).toBeNull();
});

test('without its change records a furnace shows all the same', async () => {
  service.before('Furnace/FurnaceChangeRecordList', () => reply(null, 500, '系统繁忙'));
  await open(own('200'));
  expect(screen.getByText('一键汰换')).toBeTruthy();
  expect(screen.queryByText('暂无添加记录')).toBeNull();
});

test('a furnace shows without the lists that the server leaves out', async () => {
  const furnace = own('100');
  const record = furnaceRecord(furnace, visit);
  service.before('Furnace/FurnaceDetail', () => reply({ ...record, HLMaterials: null, HLResult: null }));
  await open(furnace);
  expect(screen.getByText('拼炉中')).toBeTruthy();
  expect(screen.getByText('暂无产物信息')).toBeTruthy();
});

test('what a furnace leaves out because it is 0 shows as 0', async () => {
  const furnace = own('100');
  const record = furnaceRecord(furnace, visit);
  service.before('Furnace/FurnaceDetail', () =>
    reply({
      ...record,
      FurnaceOpenRate: null,
      AddCount: undefined,
      PublicCount: null,
      UserAddPrice: undefined,
      PublicTotalPrice: null,
    }),
  );
  await open(furnace);
  expect(screen.getAllByText('0%')).toHaveLength(2);
  expect(screen.getByText(/^0\/\d+$/)).toBeTruthy();
  expect(screen.queryByText(/null|undefined|--/)).toBeNull();
});
