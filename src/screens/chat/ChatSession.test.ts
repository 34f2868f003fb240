import type { AddressInfo } from 'node:net';
import { waitFor } from '@testing-library/react-native';
import { createServer } from '@service/server';
import { reply, testService } from '@service/testService';
import { chatsOf, endDialog, speakAsAgent } from '@service/areas/chat/chat';
import { userRecord } from '@service/areas/mine/user';
import { demoPhone } from '@service/world';
import { pause } from '@/core/helpers/pause';
import { loseLogin } from '@/core/login/logout';
import { Router } from '@/core/navigation/router';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import * as files from '@/platform/files';
import { ChatSession } from './ChatSession';
import { signIn } from '@/testing/signIn';

let mockAddress = '';
jest.mock('@/core/settings', () =>
  Object.defineProperty({ ...jest.requireActual('@/core/settings') }, 'ChatHubUrl', { get: () => mockAddress }),
);

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
let server: Awaited<ReturnType<typeof createServer>>;
let close = () => {};
const leave = jest.fn();
const page = { close: leave, isInFront: () => true, tell: jest.fn(async () => true) };

async function listen(port = 0): Promise<void> {
  server = await createServer({ world });
  await server.listen({ port, host: '127.0.0.1' });
  mockAddress = `http://127.0.0.1:${(server.server.address() as AddressInfo).port}/services/chat`;
}

async function open(): Promise<ChatSession> {
  const chat = new ChatSession(page);
  close = chat.open();
  await waitFor(() => expect(chat.state).toMatchObject({ phase: 'connected', isLoaded: true }));
  return chat;
}

const textsOf = (chat: ChatSession) =>
  chat.state.entries.map((entry) => ('message' in entry ? entry.message.Content : entry.type));
const theirs = () => chatsOf(world).get(user)!;

beforeAll(() => listen());
afterAll(() => server.close());
beforeEach(() => signIn(user.id, { USERINFO: userRecord(world, user), RefreshTokenKey: 'r' }));
afterEach(() => {
  close();
  leave.mockClear();
  // Whoever was about to answer says nothing to the next test.
  for (const chat of chatsOf(world).values()) chat.dialogId = '';
  chatsOf(world).clear();
  stored.remove('RobotChatParamsKey', 'RobotChatInfoKey', 'RobotUserSendMessageKey');
});

test('a text that is sent while the connection is lost goes out once, and the newest messages take the place of the others', async () => {
  const chat = await open();
  const count = chat.state.entries.length;
  await chat.loadOlder();
  await waitFor(() => expect(chat.state.entries.length).toBeGreaterThan(count));
  expect(chat.state.showTopRightBtn).toBe(false);

  const port = Number(new URL(mockAddress).port);
  await server.close();
  await waitFor(() => expect(chat.state.phase).not.toBe('connected'));
  const sent = chat.sendText(' Is anybody\nthere? ');
  speakAsAgent(theirs(), 'Said meanwhile');
  expect(theirs().unread).toBe(1);
  await listen(port);
  await sent;
  await waitFor(() => expect(textsOf(chat).slice(-2)).toEqual(['Said meanwhile', 'Is anybody there?']));
  expect(theirs().unread).toBe(0);
  expect(chat.state).toMatchObject({ phase: 'connected', showTopRightBtn: true });
  expect(chat.state.entries.length).toBeLessThanOrEqual(count + 1);
});

test('a history whose pages begin and end with events without a number goes on all the same', async () => {
  await open();
  close();
  const { messages } = theirs();
  const event = { ...messages[0]!, AppType: 3, DialogType: 1, Content: '', SerialNumber: undefined };
  messages.push(event);
  messages.splice(-14, 0, event);
  const chat = await open();
  const count = chat.state.entries.length;
  await chat.loadOlder();
  await waitFor(() => expect(chat.state.entries.length).toBeGreaterThan(count));

  // Where nothing was said yet, there is nothing more to wait for.
  close();
  messages.splice(0, messages.length, { ...event, DialogId: theirs().dialogId });
  expect((await open()).state.entries).toEqual([]);
});

test('a dialog that the service has ended begins anew with the next message', async () => {
  const chat = await open();
  const first = theirs().dialogId;
  endDialog(theirs());
  await waitFor(() => expect(chat.state).toMatchObject({ phase: 'over' }));
  // The first attempt fails.
  service.before('UserMessage/UserFirstVisit', () => {
    service.before('UserMessage/UserFirstVisit', undefined);
    return reply(null, 500, 'no');
  });
  await chat.sendText('One more thing');
  expect(theirs().dialogId).not.toBe(first);
  await waitFor(() => expect(textsOf(chat)).toContain('One more thing'));
  expect(chat.state.phase).toBe('connected');
});

test.each<[string, () => void]>([
  ['the service ends the dialog', () => endDialog(theirs())],
  ['the service forgets the dialog', () => void (theirs().dialogId = 'new')],
])('a text stays with its writer when %s before it arrives', async (_name, end) => {
  const chat = await open();
  end();
  await expect(chat.sendText('One more thing')).rejects.toMatchObject({ shown: true });
  await chat.sendText('One more thing');
  await waitFor(() => expect(textsOf(chat).filter((text) => text === 'One more thing')).toHaveLength(1));
});

test('after a dialog with an agent, the chat opens with the robot', async () => {
  await open();
  close();
  theirs().server = 'agent';
  const chat = await open();
  await waitFor(() => expect(chat.state.isService).toBe(true));
  endDialog(theirs());
  await waitFor(() => expect(chat.state.phase).toBe('over'));
  expect(new ChatSession(page).state.isService).toBe(false);
});

test('while nothing connects, a text is given back after some attempts', async () => {
  const chat = await open();
  endDialog(theirs());
  await waitFor(() => expect(chat.state.phase).toBe('over'));
  service.before('UserMessage/UserFirstVisit', () => reply(null, 500, 'no'));
  const wait = setTimeout;
  const faster = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation(((run: () => void, time = 0) => wait(run, time / 100)) as typeof setTimeout);
  await expect(chat.sendText('Hello?')).rejects.toMatchObject({ shown: true });
  faster.mockRestore();
  service.before('UserMessage/UserFirstVisit', undefined);
  await chat.sendText('Hello again');
});

test('whoever asks the robot for a person chooses what it is about, and waits', async () => {
  const chat = await open();
  const last = () => chat.state.entries.at(-1)!;
  await chat.sendText('转人工');
  await waitFor(() => expect(last().type).toBe('chooseTurnArtifical'));
  await chat.transferTo('1');
  await waitFor(() => expect(last().type).toBe('waitQueue'));
  // A notice says so first.
  expect(chat.state.entries.at(-2)).toMatchObject({ message: { AppType: 3, DialogType: 5 } });
});

test('without business types the user joins the queue at once; a refusal is said, and the chat ends whatever the rating answers', async () => {
  service.before('CustomerBusinessTypeConfig/GetBusinessTypeConfigList', () => reply([]));
  service.before('Appraise/AppraiseResult', () => reply(null, 500, 'no'));
  const chat = await open();
  await chat.transfer();
  expect(service.seen.findLast(({ path }) => path.endsWith('TransferPeople'))?.sent).not.toHaveProperty('business');
  await waitFor(() => expect(chat.state.entries.at(-1)?.type).toBe('waitQueue'));
  await chat.transferTo('1').catch(() => undefined);
  expect(page.tell).toHaveBeenCalledTimes(1);
  expect(chat.state.showTopRightBtn).toBe(true);

  // It means nothing here: the request has succeeded.
  service.before('Appraise/DialogEndByUser', () => reply(false));
  await chat.end();
  expect(service.count('Appraise/DialogEndByUser')).toBe(1);
  await waitFor(() => expect(leave).toHaveBeenCalledTimes(1));
  expect(service.count('UserMessage/UserFirstVisit')).toBeGreaterThan(0);
});

test('after an expired login was left, the chat doesn’t open it again, but a text that can’t be sent does', async () => {
  setErrorRouting(routeError);
  const login = jest.spyOn(Router, 'login').mockImplementation();
  jest.spyOn(Router, 'hasJustLeftLogin').mockReturnValue(true);
  const chat = await open();
  loseLogin();
  const visits = service.count('UserMessage/UserFirstVisit');
  theirs().dialogId = 'new';
  chat.markRead();
  await waitFor(() => expect(service.count('UserMessage/UserFirstVisit')).toBeGreaterThan(visits));
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(login).not.toHaveBeenCalled();
  await expect(chat.sendText('Hello?')).rejects.toMatchObject({ shown: true });
  expect(login).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('who closes the chat leaves the queue, but nobody does so for the next user', async () => {
  const leaves = () => service.count('TransferCustomerService/RemovePaidui');
  const before = leaves();
  await open();
  close();
  await waitFor(() => expect(leaves()).toBe(before + 1));
  await open();
  const next = world.userByPhone('13800138003');
  signIn(next.id, { USERINFO: userRecord(world, next) });
  close();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(leaves()).toBe(before + 1);
});

test('barred users leave', async () => {
  service.before('UserMessage/UserFirstVisit', () =>
    reply({ DialogId: '1', CustomerId: '2', CustomerName: 'n', IsBlack: true }),
  );
  close = new ChatSession(page).open();
  await waitFor(() => expect(leave).toHaveBeenCalled());
  service.before('UserMessage/UserFirstVisit', undefined);
});

test('whoever has left the chat hears that a picture wasn’t sent', async () => {
  const chat = await open();
  const shown = jest.spyOn(ToastUtil, 'showText').mockClear();
  let arrive = (_answer: string) => {};
  jest.spyOn(files, 'sendFile').mockReturnValue(new Promise((go) => (arrive = go)));
  const sent = chat.selectMedia([{ uri: 'file:///a.jpg', width: 1, height: 1, bytes: 1 }]);
  close();
  expect(shown).not.toHaveBeenCalled();
  arrive(JSON.stringify(reply({ FileUrl: '//pictures.local/a.jpg' })));
  await expect(sent).rejects.toMatchObject({ shown: true });
  expect(shown.mock.calls).toEqual([[expect.stringContaining('wasn’t sent')]]);
});

test('a picture that waits for the connection can be given up, and nothing is said to be unsent', async () => {
  const chat = await open();
  const shown = jest.spyOn(ToastUtil, 'showText').mockClear();
  jest.spyOn(files, 'sendFile').mockResolvedValue(JSON.stringify(reply({ FileUrl: '//pictures.local/a.jpg' })));
  const port = Number(new URL(mockAddress).port);
  await server.close();
  await waitFor(() => expect(chat.state.phase).not.toBe('connected'));
  const stop = new AbortController();
  const sent = chat.selectMedia([{ uri: 'file:///a.jpg', width: 1, height: 1, bytes: 1 }], stop);
  await pause(300);
  stop.abort();
  const ended = await Promise.race([sent.catch(() => 'given up'), pause(500)]);
  await listen(port);
  await waitFor(() => expect(chat.state.phase).toBe('connected'));
  await sent.catch(() => undefined);
  expect([ended, shown.mock.calls]).toEqual(['given up', []]);
});

test('a picture that was given up as its upload ended isn’t sent', async () => {
  const chat = await open();
  let arrive = (_answer: string) => {};
  jest.spyOn(files, 'sendFile').mockReturnValue(new Promise((go) => (arrive = go)));
  const stop = new AbortController();
  const sent = chat.selectMedia([{ uri: 'file:///a.jpg', width: 1, height: 1, bytes: 1 }], stop);
  stop.abort();
  arrive(JSON.stringify(reply({ FileUrl: '//pictures.local/a.jpg' })));
  await expect(sent).rejects.toMatchObject({ shown: true });
});

test('the upload service decides how large a video may be', async () => {
  const shown = jest.spyOn(ToastUtil, 'showText');
  const upload = jest.spyOn(files, 'sendFile').mockResolvedValue(JSON.stringify(reply(null, 70002, '文件过大')));
  const chat = new ChatSession(page);
  const video = { uri: 'file:///a.mp4', width: 1, height: 1, duration: 1, bytes: 300 * 1024 * 1024 };
  await expect(chat.selectMedia([video])).rejects.toMatchObject({ shown: true });
  expect(upload).toHaveBeenCalled();
  expect(shown).toHaveBeenCalledWith('文件过大');
});
