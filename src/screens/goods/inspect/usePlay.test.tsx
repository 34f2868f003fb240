import { act, renderHook } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { TestScreen } from '@/testing/renderScreen';
import { playAddress } from './playAddress';
import { usePlay } from './usePlay';

const EXIT = 'CloudView/ExitGameViews';

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

function begin() {
  const service = testService();
  stored.change({ ISLOGIN: true, TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  const { result, unmount } = renderHook(() => usePlay(true), { wrapper: TestScreen });
  return {
    service,
    result,
    unmount,
    post: (message: unknown) => act(() => result.current.onMessage(JSON.stringify(message))),
    pass: (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000)),
    exits: () => service.seen.flatMap(({ path, sent }) => (path === EXIT ? [sent] : [])),
  };
}

it('counts two minutes from the start, and reports the end, also when the screen is closed', async () => {
  const { result, post, pass, exits, unmount } = begin();
  await pass(10);
  post({ recordId: 'r1' });
  post({ status: 1 });
  expect(result.current).toMatchObject({ status: 'playing', secondsLeft: 120 });
  await pass(119);
  expect(result.current.status).toBe('playing');
  expect(exits()).toEqual([]);
  await pass(2);
  expect(result.current.status).toBe('over');
  expect(exits()).toEqual([{ RecordID: 'r1' }]);
  unmount();
  await pass(1);
  expect(exits()).toHaveLength(2);
});

it('a play that never started is given up after a while, and has no end to report', async () => {
  const { result, pass, post, exits, unmount } = begin();
  act(() => result.current.onMessage('not json'));
  post(null);
  post({ status: 7 });
  await pass(29);
  expect(result.current.status).toBe('waiting');
  await pass(2);
  expect(result.current.status).toBe('lost');
  unmount();
  await pass(1);
  expect(exits()).toEqual([]);
});

it('the address encodes every value behind the "#"', () =>
  expect(playAddress('https://s.test/', { name: 'AK-47 | A&B #1', assetId: '7', token: 'a+b=' })).toBe(
    'https://s.test/#/cloudgaming?from=2&goodsName=AK-47%20%7C%20A%26B%20%231&AssetId=7&isMobile=true&token=a%2Bb%3D',
  ));
