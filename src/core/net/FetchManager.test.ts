import { Platform } from 'react-native';
import { callApi, Failure } from './callApi';
import { connection } from './connection';
import { change, read } from '@/core/contract';
import { FetchManager, setErrorRouting, withQuery } from './FetchManager';
import { navigationRef } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { UserInfo } from '@/core/api/user';

const answer = (data: unknown, code: number | string = 0, message: string | null = '') =>
  new Response(
    JSON.stringify({
      StatusCode: 0,
      StatusMsg: '',
      StatusData: { ResultCode: code, ResultMsg: message, ResultData: data },
    }),
  );

const fetched = jest.fn<Promise<Response>, [string, RequestInit]>();
const shown = jest.spyOn(ToastUtil, 'showText');
const question = read<{ id: number }, string>('GET Test/Ask');
const deed = read<{ id: number }, string>('POST Test/Do');
const changing = change<{ id: number }, string>('GET Test/Ask');

beforeEach(() => {
  fetched.mockReset();
  shown.mockClear();
  connection.found(false);
  stored.set('LanguageAutoKey', false);
  globalThis.fetch = fetched as never;
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});

test('a GET carries lists by index and every value encoded once', () => {
  expect(withQuery('/a', { ids: [3, 5], q: 'x+y#1&2=印', none: undefined })).toBe(
    '/a?ids[0]=3&ids[1]=5&q=x%2By%231%262%3D%E5%8D%B0',
  );
  expect(withQuery('/a?b=1', { c: true })).toBe('/a?b=1&c=true');
  expect(withQuery('/a', {})).toBe('/a');
});

test.each([
  [['/Home'], '/Mine', ',/Mine'],
  [['/Home', '/Setting'], '/Setting', '/Home,/Setting'],
])('from %j, a request names the page in front and the one below', async (names, name, referer) => {
  const routes = names.map((name) => ({ name, key: name }));
  const navigation = [
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes } as never),
    jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ name, key: name } as never),
  ];
  fetched.mockImplementation(async () => answer(''));
  await callApi(question, { id: 1 });
  navigation.forEach((each) => each.mockRestore());
  expect(new Headers(fetched.mock.lastCall![1].headers).get('Referer')).toBe(referer);
});

test.each<[string, () => Promise<Response>, string]>([
  ['another status than 200', async () => new Response('oops', { status: 500 }), '网络请求有误，请稍后重试'],
  ['an empty body', async () => new Response(''), '网络请求有误，请稍后重试'],
  ['a body that is no JSON', async () => new Response('<html>'), '网络请求解析有错误'],
  [
    'a response that breaks off, as Android hands it over',
    async () => new Response('{"StatusCode":0,"Stat'),
    '网络连接不可用，请检查网络',
  ],
  ['a lost network', () => Promise.reject(new TypeError('Failed to fetch')), '网络连接不可用，请检查网络'],
])('%s ends the request once, with the message shown', async (_name, ends, message) => {
  fetched.mockImplementation(ends);
  const failed = await callApi(deed, { id: 1 }).catch((error: Failure) => error);
  expect(failed).toMatchObject({ code: -1, shown: true });
  expect(shown.mock.calls).toEqual([[message]]);
});

test('on Android, a connection that breaks before the first byte of the body is lost, too', async () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  fetched.mockResolvedValue(new Response(''));
  await callApi(question, { id: 1 }).catch(() => undefined);
  system.restore();
  expect(connection.isLost).toBe(true);
});

test('on Android, a GET that changes something is marked, so that the system doesn’t repeat it, and a query by POST, so that it may', async () => {
  const system = jest.replaceProperty(Platform, 'OS', 'android');
  fetched.mockResolvedValue(new Response('{}'));
  for (const call of [question, changing, deed])
    await callApi(call, { id: 1 }, { isQuery: true }).catch(() => undefined);
  system.restore();
  const marks = fetched.mock.calls.slice(-3).map(([, init]) => new Headers(init?.headers).get('Cache-Control'));
  expect(marks).toEqual([null, 'no-store', 'no-cache']);
});

test('a page that is left while its response arrives shows nothing, also where `text()` resolves after an abort', async () => {
  let arrive = (_part: string) => undefined as void;
  const text = jest.fn(() => new Promise<string>((resolve) => (arrive = resolve)));
  fetched.mockResolvedValue({ status: 200, text } as never);
  const left = new AbortController();
  const asked = callApi(question, { id: 1 }, { signal: left.signal }).catch((error: Failure) => error);
  while (!text.mock.calls.length) await Promise.resolve();
  left.abort();
  arrive('{"StatusCode":0,"Stat');
  expect(await asked).toMatchObject({ cancelled: true });
  expect(shown).not.toHaveBeenCalled();
});

test('a lost network is said once to lists, and always to somebody who does something', async () => {
  fetched.mockRejectedValue(new TypeError('Failed to fetch'));
  // A quiet request fails first, and shows nothing.
  await callApi(question, { id: 0 }, { quiet: true }).catch(() => undefined);
  await Promise.allSettled([1, 2, 3].map((id) => callApi(question, { id }, { isQuery: true })));
  expect(shown).toHaveBeenCalledTimes(1);
  await callApi(deed, { id: 1 }).catch(() => undefined);
  expect(shown).toHaveBeenCalledTimes(2);
});

test('a request that the server says was given up shows nothing, unless it may have changed something', async () => {
  fetched.mockImplementation(async () => new Response('', { status: 499 }));
  await callApi(question, { id: 1 }).catch(() => undefined);
  expect(shown).not.toHaveBeenCalled();
  await callApi(changing, { id: 1 }).catch(() => undefined);
  expect(shown.mock.calls).toEqual([[t('may_have_gone_through')]]);
});

test('an action that only asks ends after two minutes of silence; what may change something is waited for', async () => {
  jest.useFakeTimers();
  fetched.mockImplementation(
    (_address, { signal }) => new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new Error()))),
  );
  const [asked, done] = [jest.fn(), jest.fn()];
  callApi(question, { id: 1 }).catch(asked);
  callApi(question, { id: 1 }, { quiet: true }).catch(asked);
  callApi(changing, { id: 1 }).catch(done);
  await jest.advanceTimersByTimeAsync(121_000);
  expect(asked).toHaveBeenCalledTimes(2);
  expect(shown).toHaveBeenLastCalledWith(t('net_late'));
  expect(done).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(480_000);
  expect(done).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('a quiet request shows nothing, and no request removes the loading indicator of something else', async () => {
  const removed = jest.spyOn(ToastUtil, 'hideLoading');
  fetched.mockImplementation(async () => new Response('', { status: 500 }));
  await callApi(question, { id: 1 }, { quiet: true }).catch(() => undefined);
  expect(shown).not.toHaveBeenCalled();
  await callApi(question, { id: 1 }).catch(() => undefined);
  expect(removed).not.toHaveBeenCalled();
});

test('a refusal carries its code, message and data to whoever asked', async () => {
  fetched.mockResolvedValue(answer({ left: 3 }, '60005', '稍后再试'));
  const failed = await callApi(question, { id: 1 }).catch((error: Failure) => error);
  expect(failed).toMatchObject({ code: 60005, message: '稍后再试', shown: false });
  expect((failed as Failure).is(60005)).toBe(true);
  expect((failed as Failure).envelope.StatusData.ResultData).toEqual({ left: 3 });
  fetched.mockResolvedValue(answer(null, 1, null));
  await expect(callApi(question, { id: 1 })).rejects.toMatchObject({ message: '' });
});

test.each([null, ''])('a response with the result code %j confirms nothing', async (code) => {
  fetched.mockResolvedValue(answer(null, code as string, '稍后再试'));
  await expect(callApi(changing, { id: 1 })).rejects.toMatchObject({ message: '稍后再试' });
});

test('what the routing mends is sent again, once', async () => {
  const routed = jest.fn(async (outgoing: { isRenewed?: boolean }) =>
    outgoing.isRenewed ? ('own' as const) : ('renewed' as const),
  );
  setErrorRouting(routed);
  fetched.mockImplementation(async () => answer(null, 4001));
  await expect(callApi(deed, { id: 1 })).rejects.toMatchObject({ code: 4001 });
  expect(fetched).toHaveBeenCalledTimes(2);
  setErrorRouting(async () => 'own');
});

test('an answer that comes after its user has left is nobody’s', async () => {
  stored.set('USERINFO', { UserId: 'a' } as UserInfo);
  let arrive = (_response: Response) => undefined as void;
  fetched.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  const asked = callApi(question, { id: 1 }).catch((error: Failure) => error);
  stored.set('USERINFO', { UserId: 'b' } as UserInfo);
  arrive(answer('money of a'));
  expect(await asked).toMatchObject({ cancelled: true, shown: true });
});

test('a callback that throws doesn’t turn a success into a failure', async () => {
  fetched.mockResolvedValue(answer('well'));
  const failed = jest.fn();
  await new Promise<void>((resolve) =>
    FetchManager.get(
      '/x',
      null,
      () => {
        setTimeout(resolve, 20);
        throw new Error('drawing');
      },
      failed,
    ),
  );
  expect(failed).not.toHaveBeenCalled();
  expect(shown).not.toHaveBeenCalled();
});
