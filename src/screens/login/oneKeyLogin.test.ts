import type { OneKeyLoginModule } from '@/platform/onekeylogin/types';
import { emit } from '@/core/events';
import { getAlipayUserInfoAuth, onAppleButtonPress, throttledAsyncLogin } from '@/core/login/signIns';
import { Router } from '@/core/navigation/router';
import { OneKeyLoginHelper } from './OneKeyLoginHelper';

jest.mock('@/core/login/signIns', () => ({
  throttledAsyncLogin: jest.fn(),
  getAlipayUserInfoAuth: jest.fn(),
  onAppleButtonPress: jest.fn(),
}));

const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const open = () => new Promise<unknown>(() => undefined);

const carrierWith = (changes: Partial<OneKeyLoginModule> = {}) => ({
  initWithAppId: jest.fn(),
  isMobileEnableNet: jest.fn(async () => true),
  preGetPhoneNum: jest.fn(async (): Promise<unknown> => ({ number: '138****8000' })),
  quickAuthLoginWithProtocolUrl: jest.fn(open),
  closeCurrent: jest.fn(),
  clearScripCache: jest.fn(),
  ...changes,
});

const started: OneKeyLoginHelper[] = [];
async function start(carrier: OneKeyLoginModule | undefined, isAutonomously = false): Promise<void> {
  const helper = new OneKeyLoginHelper(carrier);
  started.push(helper);
  void helper.oneKeyLogin(isAutonomously);
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(() => jest.clearAllMocks());
afterEach(() => started.splice(0).forEach((helper) => helper.destroy()));

test.each<[string, Partial<OneKeyLoginModule> | undefined]>([
  ['no module', undefined],
  ['no mobile data', { isMobileEnableNet: async () => false }],
  ['no number on Android', { preGetPhoneNum: async () => '{"innerCode":1023}' }],
  ['no number on iOS', { preGetPhoneNum: async () => ({ number: '' }) }],
  ['a failure', { preGetPhoneNum: () => Promise.reject(new Error()) }],
])('people log in with a code where there is %s', async (_name, changes) => {
  const carrier = changes && carrierWith(changes);
  await start(carrier);
  expect(navigate.mock.calls).toEqual([['/PhoneCodeLogin', { isAutonomously: false }]]);
  if (carrier) expect(carrier.quickAuthLoginWithProtocolUrl).not.toHaveBeenCalled();
});

test.each([
  ['Android', '{"token":"t"}'],
  ['iOS', { token: 't' }],
])('the carrier’s token logs in (%s)', async (_name, answer) => {
  await start(
    carrierWith({
      preGetPhoneNum: async () => '{"innerCode":1022}',
      quickAuthLoginWithProtocolUrl: async () => answer,
    }),
    true,
  );
  expect(throttledAsyncLogin).toHaveBeenCalledWith('t', true);
});

test.each([{ domain: '预取号失败' }, { domain: 'timeout' }, undefined])(
  'a page that never shows leaves the code to log in with (%j)',
  async (reason) => {
    await start(carrierWith({ quickAuthLoginWithProtocolUrl: () => Promise.reject(reason) }));
    expect(navigate.mock.calls).toEqual([['/PhoneCodeLogin', { isAutonomously: false }]]);
  },
);

test('who closes the page stays where they were', async () => {
  let fail = (_reason: unknown) => {};
  const page = new Promise<never>((_resolve, reject) => (fail = reject));
  await start(carrierWith({ quickAuthLoginWithProtocolUrl: () => page }));
  for (const domain of ['loginAuthShow', 'x userCancelCodeLogin'])
    emit('oneKeyLogin', { domain, isAutonomously: false });
  fail({ domain: 'cancelled' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(navigate).not.toHaveBeenCalled();
});

test('the page stays open until Apple has signed the user in', async () => {
  const carrier = carrierWith();
  await start(carrier);
  emit('oneKeyLogin', { domain: 'userClickAppleLogin', isAutonomously: true });
  expect(carrier.closeCurrent).not.toHaveBeenCalled();
  const [isAutonomously, closeOpener] = jest.mocked(onAppleButtonPress).mock.lastCall!;
  closeOpener!();
  expect([isAutonomously, jest.mocked(carrier.closeCurrent).mock.calls.length]).toEqual([true, 1]);
});

test('an attempt that has ended hears the page no longer, and one that is replaced shows none', async () => {
  const carrier = carrierWith();
  await start(carrier);
  emit('oneKeyLogin', { domain: 'userClickZFBLogin', isAutonomously: false });
  await start(carrier);
  emit('oneKeyLogin', { domain: 'userClickZFBLogin', isAutonomously: true });
  expect(jest.mocked(getAlipayUserInfoAuth).mock.calls).toEqual([[false], [true]]);

  jest.mocked(carrier.quickAuthLoginWithProtocolUrl).mockClear();
  const first = new OneKeyLoginHelper(carrier);
  const attempt = first.oneKeyLogin(true);
  first.close();
  await attempt;
  expect(carrier.quickAuthLoginWithProtocolUrl).not.toHaveBeenCalled();
});
