import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { TradeStateCheckModal } from './TradeStateCheckModal';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const start = 'Customer/CheckUserSteamTransStatusNew';
const progress = 'Customer/GetCheckSteamStateProportion';
/** Renders after each half second, as the app does. */
async function wait(seconds: number) {
  for (let time = 0; time < seconds; time += 0.5) await act(() => jest.advanceTimersByTimeAsync(500));
}

function open() {
  const calls = { goToAccountManage: jest.fn(), closeClick: jest.fn(), updateTradeState: jest.fn() };
  return { ...calls, ...renderScreen(<TradeStateCheckModal {...calls} />) };
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  service.seen = [];
  signIn(user.id, { LanguageAutoKey: false });
});
afterEach(() => {
  service.before('*', undefined);
  service.before(start, undefined);
  service.before(progress, undefined);
  jest.useRealTimers();
});

test('a check goes on after a lost question, and leads to the accounts in trouble', async () => {
  let asked = 0;
  service.before(progress, () => {
    if (++asked === 1) throw new TypeError('Network request failed');
  });
  const { goToAccountManage, updateTradeState } = open();
  await wait(3);
  expect(updateTradeState).not.toHaveBeenCalled();
  await wait(2);
  expect(updateTradeState).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByRole('button', { name: /账号异常/ }));
  expect(goToAccountManage).toHaveBeenCalledWith(
    expect.arrayContaining([expect.objectContaining({ SteamID: user.accounts[2]!.steamId })]),
  );
  await wait(5);
  expect(service.count(progress)).toBe(4);
});

test('a refusal, and a server that says nothing for a minute, end the wait', async () => {
  service.before('*', () => reply(null, 7, '服务器繁忙'));
  const { unmount } = open();
  await wait(1);
  expect(screen.getByText('检测太频繁，请稍后再试')).toBeOnTheScreen();
  unmount();

  service.before('*', undefined);
  service.before(progress, () => new Promise(() => undefined));
  open();
  await wait(59);
  expect(screen.queryByText('重试')).toBeNull();
  await wait(3);
  service.before(progress, undefined);
  fireEvent.press(screen.getByRole('button', { name: '重试' }));
  await wait(5);
  expect(screen.getByText('未绑定交易链接')).toBeOnTheScreen();
});

test.each([null, {}, { MarkId: '' }])(
  'a check that starts as %j has no progress to ask for, and can be tried again',
  async (started) => {
    service.before(start, () => reply(started));
    open();
    await wait(1);
    service.before(start, undefined);
    fireEvent.press(screen.getByRole('button', { name: '重试' }));
    await wait(5);
    expect(screen.getByText('未绑定交易链接')).toBeOnTheScreen();
  },
);

test('a closed sheet asks nothing more', async () => {
  const { unmount, updateTradeState } = open();
  await wait(1.5);
  unmount();
  const before = service.seen.length;
  await wait(10);
  expect(service.seen).toHaveLength(before);
  expect(updateTradeState).not.toHaveBeenCalled();
});
