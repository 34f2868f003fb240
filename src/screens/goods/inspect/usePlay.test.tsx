import { useEffect, useState, type ReactNode } from 'react';
import { act, renderHook } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Coverable } from '@/testing/Coverable';
import { TestScreen } from '@/testing/renderScreen';
import { playAddress } from './playAddress';
import { usePlay } from './usePlay';
import { signIn } from '@/testing/signIn';

const EXIT = 'CloudView/ExitGameViews';

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

let cover = (_isCovered: boolean): Promise<void> => Promise.resolve();

function Screen({ children }: { children: ReactNode }) {
  const [isCovered, setCovered] = useState(false);
  useEffect(() => {
    cover = (next) => act(async () => setCovered(next));
  }, []);
  return (
    <Coverable isCovered={isCovered}>
      <TestScreen>{children}</TestScreen>
    </Coverable>
  );
}

function begin(hasAddress = true) {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id);
  const { result, unmount } = renderHook(() => usePlay(hasAddress), { wrapper: Screen });
  return {
    service,
    result,
    unmount,
    post: (message: unknown) => act(async () => result.current.onMessage(JSON.stringify(message))),
    pass: (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000)),
    exits: () => service.seen.flatMap(({ path, sent }) => (path === EXIT ? [sent] : [])),
  };
}

it('counts two minutes from the start, and reports the end, also when the screen is closed', async () => {
  const { result, post, pass, exits, unmount } = begin();
  await pass(10);
  await post({ recordId: 'r1' });
  await post({ status: 1 });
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

it('waits for the game as long as its page does, and has no end to report when it never started', async () => {
  const { result, pass, post, exits, unmount } = begin();
  act(() => result.current.onMessage('not json'));
  await post(null);
  await post({ status: 7 });
  await pass(300);
  expect(result.current.status).toBe('waiting');
  unmount();
  await pass(1);
  expect(exits()).toEqual([]);
});

it('an address that doesn’t come is given up after a while', async () => {
  const { result, pass } = begin(false);
  await pass(29);
  expect(result.current.status).toBe('waiting');
  await pass(2);
  expect(result.current.status).toBe('lost');
});

it('starts, lasts and ends also while another screen covers it', async () => {
  const { result, post, pass, exits } = begin();
  await cover(true);
  await post({ status: 1, recordId: 'r1' });
  await pass(40);
  await cover(false);
  expect(result.current).toMatchObject({ status: 'playing', secondsLeft: 80 });
  await cover(true);
  await pass(90);
  expect(exits()).toEqual([{ RecordID: 'r1' }]);
  await cover(false);
  expect(result.current.status).toBe('over');
});

it('the address encodes every value behind the "#"', () =>
  expect(playAddress('https://s.test/', { name: 'AK-47 | A&B #1', assetId: '7', token: 'a+b=' })).toBe(
    'https://s.test/#/cloudgaming?from=2&goodsName=AK-47%20%7C%20A%26B%20%231&AssetId=7&isMobile=true&token=a%2Bb%3D',
  ));
