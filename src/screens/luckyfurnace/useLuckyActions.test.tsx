import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { getMyLuckyFurnaces } from './api';
import { MyJoinLuckyReplaceView } from './MyJoinLuckyReplaceView';
import { signIn } from '@/testing/signIn';

const service = testService();

beforeEach(() => {
  jest.useFakeTimers();
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { LanguageAutoKey: false });
});
afterEach(() => jest.useRealTimers());

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await pass();
};

test('the user takes an own material back, and reminds the late seller of a bought one or cancels its order', async () => {
  const slot = { Rarity: 1, AddState: 1, IsUserAdd: true, GoodsImg: '', AddUserHead: '', BoxName: '' };
  const LuckyFurnaceItems = [
    { ...slot, MatId: 5, AddSource: '1', BoxName: '茶山' },
    { ...slot, MatId: 6, AddSource: '2', BoxName: '古港', OrderId: 'B9', CancelOrderSeconds: 0 },
  ];
  const furnace = { Id: '1', LuckyNum: 'L1', Rarity: 1, LuckyState: '1', LuckyFurnaceItems };
  service.before(getMyLuckyFurnaces.path, () => reply({ TotalRecord: 1, PageResult: [furnace] }));
  const paths = ['LuckyFurnace/UserCancelAdd', 'Customer/SendMessage', 'Order/CancelOrder'];
  for (const path of paths) service.before(path, () => reply(true));
  renderScreen(<MyJoinLuckyReplaceView />);
  await pass();
  await press(t('lucky_take_back'));
  // The slots are small, and move up when others leave: only the questions name their material.
  screen.getByText('茶山');
  await press(t('sure'));
  for (const choice of ['提醒对方', '取消订单']) {
    fireEvent.press(screen.getByText(/点此取消订单/));
    await pass();
    screen.getByText('古港');
    await press(choice);
  }
  expect(service.seen.filter(({ path }) => paths.includes(path)).map(({ sent }) => sent)).toEqual([
    { MatId: 5 },
    { OrderId: 'B9', NotifyType: '1' },
    { OrderId: 'B9', gameId: '730' },
  ]);
});
