import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { userRecord } from '@service/areas/mine/user';
import { reply, testService } from '@service/testService';
import { endRequest, requestsBy } from '@service/trade/purchaseRequests';
import { demoPhone } from '@service/world';
import { getPurchaseFund } from '@/core/api/payments';
import { stopPurchase } from '@/core/api/purchases';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { changeCounts, stopRequests } from '../api';
import { AskBuyingView } from '../AskBuyingView';
import EditPurchaseCountModal from './EditPurchaseCountModal';
import PurchaseBottomSelectView from './PurchaseBottomSelectView';
import SuspendingBottomSelectView from './SuspendingBottomSelectView';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const press = async (name: string) => fireEvent.press((await screen.findAllByRole('button', { name })).at(-1)!);
const sentTo = ({ path }: { path: string }) =>
  service.seen.filter((each) => each.path === path).map(({ sent }) => sent);

beforeEach(() => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: userRecord(world, user) });
  service.seen.length = 0;
});

const open = () =>
  renderScreen(
    <>
      <AskBuyingView isShown onPublish={() => undefined} />
      <PurchaseBottomSelectView isFocused />
      <SuspendingBottomSelectView isFocused />
    </>,
  );

test('the bar does what it says to all selected requests: it pauses them, and opens them again', async () => {
  const buying = requestsBy(user, world).filter(({ paused }) => !paused);
  expect(buying.length).toBeGreaterThan(1);
  open();
  await screen.findAllByRole('button', { name: '暂停' });
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press(await screen.findByText('全选'));
  await press('暂停');
  await press('确定');
  await waitFor(() => expect(buying.every(({ paused }) => paused)).toBe(true));

  fireEvent.press(screen.getByRole('tab', { name: '暂停中' }));
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press((await screen.findAllByRole('checkbox'))[0]!);
  fireEvent.press(await screen.findByText('全选'));
  await press('开启');
  await press('确定');
  await waitFor(() => expect(buying.some(({ paused }) => paused)).toBe(false));
});

test('a request is stopped by its row, and selected ones together', async () => {
  const wanted = () => requestsBy(user, world).map(({ id }) => id);
  const before = wanted();
  open();
  await press('终止');
  await press('确定');
  await waitFor(() => expect(wanted()).toHaveLength(before.length - 1));
  expect(sentTo(stopPurchase)).toEqual([{ Id: before.find((id) => !wanted().includes(id)) }]);

  const left = wanted();
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press((await screen.findAllByRole('checkbox'))[0]!);
  await press('终止');
  await press('确定');
  await waitFor(() => expect(wanted()).toHaveLength(left.length - 1));
  expect(sentTo(stopRequests)).toEqual([left.filter((id) => !wanted().includes(id))]);
});

test('the count of several requests goes out as it was typed', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation();
  const [request] = requestsBy(user, world);
  renderScreen(<EditPurchaseCountModal />, { params: { purchaseIds: [request!.id] } });
  fireEvent.changeText(await screen.findByPlaceholderText('请输入求购数量'), '12.7');
  await press('确认');
  await waitFor(() => expect(close).toHaveBeenCalled());
  expect(sentTo(changeCounts)).toEqual([{ PurchaseIds: [request!.id], Count: '12' }]);
  expect(request!.left).toBe(12);
});

test('when the fund changes, only requests that need the same stay selected, also if its response comes last', async () => {
  const { path } = getPurchaseFund;
  const requests = requestsBy(user, world);
  for (const request of requests) request.paused = { isShort: false, since: Date.now() };
  service.before(path, () => reply({ Remaining: 0 }));
  open();
  fireEvent.press(screen.getByRole('tab', { name: '暂停中' }));
  fireEvent.press(screen.getByText('管理'));
  fireEvent.press((await screen.findAllByRole('checkbox'))[0]!);
  fireEvent.press(await screen.findByText('全选'));
  const all = screen.getAllByRole('checkbox', { checked: true }).length;

  const Remaining = Math.min(...requests.map(({ price }) => price)) / 100;
  service.before(path, () => new Promise((resolve) => setTimeout(resolve, 300, reply({ Remaining }))));
  act(() => reload());
  await screen.findByText(`${all - 1}/${all - 1}`);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(all - 1);
});

test('a request that has ended meanwhile doesn’t keep the others from their new count', async () => {
  const close = jest.spyOn(Router, 'close').mockClear().mockImplementation();
  const [ended, ...others] = requestsBy(user, world);
  others[0]!.paused = { isShort: false, since: Date.now() };
  renderScreen(<EditPurchaseCountModal />, { params: { purchaseIds: [ended!, ...others].map(({ id }) => id) } });
  fireEvent.changeText(await screen.findByPlaceholderText('请输入求购数量'), '17');
  endRequest(ended!, world);
  await press('确认');
  await screen.findByText(/^其中1项/);
  await press('确认');
  await waitFor(() => expect(close).toHaveBeenCalled());
  expect(new Set(others.map(({ left }) => left))).toEqual(new Set([17]));
});
