import { createServer as createSilentServer, type AddressInfo, type Socket } from 'node:net';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { hub } from '@service/core/hub';
import { createServer } from '@service/server';
import { userRecord } from '@service/areas/mine/user';
import type { UserInfo } from '@/core/api/user';
import { testService } from '@service/testService';
import { demoPhone, World } from '@service/world';
import { connection } from '@/core/net/connection';
import { pause } from '@/core/helpers/pause';
import * as renewal from '@/core/net/reload';
import { listen } from '@/core/events';
import { stored } from '@/core/store';
import { keepConnected } from './keepConnected';
import { usePushHub } from './usePushHub';
import { VorletSocketManager } from './VorletSocketManager';

let mockAddress = '';
jest.mock('@/core/settings', () =>
  Object.defineProperty({ ...jest.requireActual('@/core/settings') }, 'pushUrl', { get: () => mockAddress }),
);

const world = new World();
const user = world.userByPhone(demoPhone);
let server: Awaited<ReturnType<typeof createServer>>;

async function open(port = 0): Promise<number> {
  server = await createServer({ world });
  await server.listen({ port, host: '127.0.0.1' });
  return (server.server.address() as AddressInfo).port;
}

const isIn = () => hub.users().has(user.id);

const memberOf = (TeamId: string): UserInfo => {
  const record = userRecord(world, user);
  return { ...record, SpbInfo: { ...record.SpbInfo!, TeamId } };
};

beforeAll(async () => void (mockAddress = `http://127.0.0.1:${await open()}`));
afterAll(() => server.close());
beforeEach(() =>
  stored.change({
    TokenKey: 'token',
    USERINFO: userRecord(world, user),
    SELECTGAME: { SteamGameID: '730' } as never,
    UserFirstOpenAppTimeKey: new Date().toLocaleDateString('sv'),
  }),
);

test.each([
  ['comes promptly spares the screens a reload', 900, 0],
  ['comes late has them load again: they may have missed something', 1100, 1],
])('a first connection that %s', async (_what, takes, times) => {
  stored.set('USERINFO', memberOf('T1'));
  const renewed = jest.spyOn(renewal, 'reload').mockClear();
  const joined = jest.fn();
  hub.calls.set('JoinDialogGroup', joined);
  const began = Date.now();
  const clock = jest.spyOn(Date, 'now').mockReturnValue(began);
  const end = keepConnected();
  clock.mockReturnValue(began + takes);
  await waitFor(() => expect(joined).toHaveBeenCalled());
  clock.mockRestore();
  expect(renewed).toHaveBeenCalledTimes(times);
  end();
});

test('a connection that gets no answer is made anew', async () => {
  const sockets: Socket[] = [];
  const silent = createSilentServer((socket) => void sockets.push(socket));
  await new Promise<void>((resolve) => silent.listen(0, '127.0.0.1', resolve));
  const address = mockAddress;
  mockAddress = `http://127.0.0.1:${(silent.address() as AddressInfo).port}`;
  const intervals = jest.spyOn(globalThis, 'setInterval');
  const end = keepConnected();
  await waitFor(() => expect(sockets).toHaveLength(1));

  mockAddress = address;
  const [look] = intervals.mock.calls.find(([, after]) => after === 60_000)!;
  (look as () => void)();
  await waitFor(() => expect(isIn()).toBe(true));
  end();
  sockets.forEach((socket) => socket.destroy());
  silent.close();
});

test('whoever comes back on another day is counted again, and once', async () => {
  const service = testService(world);
  const visits = () => service.count('User/SaveVorletVisitData');
  let turn = (_state: AppStateStatus) => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    turn = listener;
    return { remove: () => undefined } as never;
  });
  const end = keepConnected();
  const comeBack = () => ['background' as const, 'active' as const].forEach(turn);
  comeBack();
  expect(visits()).toBe(0);
  stored.set('UserFirstOpenAppTimeKey', '2025-06-01 09:30:00');
  comeBack();
  await waitFor(() => expect(stored.get('UserFirstOpenAppTimeKey')).not.toMatch(/^2025-06-01/));
  comeBack();
  expect(visits()).toBe(1);
  end();
});

test('a line that breaks comes back by itself, and its team hears of it', async () => {
  stored.set('USERINFO', memberOf('T1'));
  const seen: unknown[] = [];
  const unlisten = listen('GroupMessageNoti', (payload) => seen.push(payload));
  const reconnected = jest.spyOn(renewal, 'reload');
  // The app joins once its connection stands, which is later than the hub knows of it.
  const joined = jest.fn();
  hub.calls.set('JoinDialogGroup', joined);
  const end = keepConnected();
  await waitFor(() => expect(joined).toHaveBeenCalledTimes(1));
  reconnected.mockClear();

  const port = Number(new URL(mockAddress).port);
  await server.close();
  await waitFor(() => expect(isIn()).toBe(false));
  connection.found(true);
  await open(port);
  // The first successful request reports that the connection is back.
  connection.found(false);
  await waitFor(() => expect(reconnected).toHaveBeenCalledTimes(1));
  await waitFor(() => expect(joined).toHaveBeenCalledTimes(2));
  hub.pushToGroup('T1', { type: 12, content: { SPBNumber: 3 } });
  await waitFor(() => expect(seen).toEqual([{ SPBNumber: 3 }]));

  // The user's record names another team.
  const groups: unknown[] = [];
  for (const call of ['JoinDialogGroup', 'RemoveDialogGroup'])
    hub.calls.set(call, (_connection, [team]) => groups.push([call, team]));
  stored.set('USERINFO', memberOf('T2'));
  await waitFor(() =>
    expect(groups).toEqual([
      ['RemoveDialogGroup', 'T1'],
      ['JoinDialogGroup', 'T2'],
    ]),
  );

  end();
  unlisten();
  await waitFor(() => expect(isIn()).toBe(false));
});

test('news that waits to be told outlasts a new key for the hub', async () => {
  const seen: unknown[] = [];
  const unlisten = listen('RefreshCustomServiceBadge', (payload) => seen.push(payload));
  const record = userRecord(world, user);
  const { unmount } = renderHook(usePushHub);
  await waitFor(() => expect(isIn()).toBe(true));
  hub.push(user.id, { type: 11, content: { count: 1 } });
  await pause(100);
  act(() => stored.set('USERINFO', { ...record, UserToken: 'another' }));
  await waitFor(() => expect(isIn()).toBe(false));
  await waitFor(() => expect(seen).toEqual([{ count: 1 }]));
  unmount();
  unlisten();
});

test('what is stopped before it stands never connects', async () => {
  const connected = jest.fn();
  const manager = new VorletSocketManager({ connected, freeMsg: jest.fn() });
  const started = manager.start();
  manager.stop();
  await started;
  expect(isIn()).toBe(false);
  expect(connected).not.toHaveBeenCalled();
});
