import type { ReactElement } from 'react';
import { AppText } from '@/components/text/AppText';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService, type Seen } from '@service/testService';
import type { CaptchaResult } from '@/components/forms/Captcha';
import { listen } from '@/core/events';
import { lastTapHere } from '@/core/helpers/tap';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import PhoneCodeLogin from './PhoneCodeLogin';
import PrivacyPolicyLoginView from './PrivacyPolicyLoginView';
import ThirdLoginBindPhone from './ThirdLoginBindPhone';

const mockCaptcha = ({ visible, success }: { visible: boolean; success: (result: CaptchaResult) => void }) =>
  visible ? <AppText onPress={() => success({ ticket: 'solved', randstr: '@test' })}>captcha</AppText> : null;
jest.mock('@/components/forms/Captcha', () => ({ VerifyCodeView: (props: never) => mockCaptcha(props) }));

const service = testService();
const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const resumed = jest.spyOn(Router, 'interceptNext').mockImplementation(() => undefined);

const open = (name: string, page: ReactElement, params: object = {}) => renderScreen(page, { name, params });
const type = (hint: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(hint), text);
const tap = (text: string) => fireEvent.press(screen.getByText(text));
const sentTo = (path: string) =>
  service.seen.filter((seen: Seen) => seen.path === path).map(({ sent }) => sent as Record<string, unknown>);
const refusal =
  (ResultCode: number, ResultMsg: string, ResultData: unknown = null) =>
  () =>
    reply(ResultData, ResultCode, ResultMsg);

beforeEach(() => {
  stored.set('LanguageAutoKey', false);
  service.seen.length = 0;
  for (const path of ['Login/GetGraphicVerifyCodeConfig', 'Login/SendVerifyCode', 'Login/GetTokenByPhoneNo'])
    service.before(path, undefined);
  push.mockClear();
  resumed.mockClear();
});

test('a code is asked for once, however often the button is tapped, and the button counts until the next', async () => {
  open('/PhoneCodeLogin', <PhoneCodeLogin />);
  tap('获取验证码');
  expect(screen.getByText('请输入正确的手机号')).toBeTruthy();
  expect(service.seen).toEqual([]);

  type('请输入手机号', '139 0000 00011');
  tap('获取验证码');
  tap('获取验证码');
  await screen.findByText('60秒后重发');
  expect(sentTo('Login/SendVerifyCode')).toEqual([
    { Purpose: '登录_Steam项目_APP_手机号登录', SendWay: '1', Address: '13900000001' },
  ]);
});

test('a captcha goes along with the code that it was asked for, and its type with all later ones', async () => {
  service.before(
    'Login/GetGraphicVerifyCodeConfig',
    refusal(0, '', { IsNeedGraphicVerifyCode: true, Type: '7', TCaptchaConfigAppId: 'app' }),
  );
  service.before('Login/SendVerifyCode', refusal(60005, '请稍后再试', { ResidueTime: 1 }));
  open('/PhoneCodeLogin', <PhoneCodeLogin />);
  type('请输入手机号', '13900000002');
  tap('获取验证码');
  fireEvent.press(await screen.findByText('captcha'));
  await screen.findByText('请稍后再试');
  await screen.findByText('1秒后重发');

  service.before('Login/GetGraphicVerifyCodeConfig', refusal(0, '', { IsNeedGraphicVerifyCode: false }));
  fireEvent.press(await screen.findByText('获取验证码'));
  await waitFor(() => expect(sentTo('Login/SendVerifyCode')).toHaveLength(2));
  const [first, second] = sentTo('Login/SendVerifyCode');
  expect(first).toMatchObject({ TCodeType: '7', TCodeTicket: 'solved', TCodeRandstr: '@test' });
  expect(second).toMatchObject({ TCodeType: '7' });
  expect(second).not.toHaveProperty('TCodeTicket');
});

test('nobody logs in without having accepted the agreements; then the login goes on by itself', async () => {
  open('/PhoneCodeLogin', <PhoneCodeLogin />);
  type('请输入手机号', '13900000003');
  type('请输入验证码', '888888');
  tap('登录');
  expect(push).toHaveBeenCalledWith('/PrivacyPolicyLoginView', expect.anything());
  expect(service.seen).toEqual([]);

  const { onAgreeEvent } = push.mock.calls[0]![1] as unknown as { onAgreeEvent: () => void };
  act(onAgreeEvent);
  await waitFor(() => expect(resumed).toHaveBeenCalledTimes(1));
  expect(stored.get('USERINFO')?.BindMobile).toBe('13900000003');
  expect(
    screen.getByRole('checkbox').props['aria-checked'] ?? screen.getByRole('checkbox').props.accessibilityState.checked,
  ).toBe(true);
});

test('whoever goes on tapping the login doesn’t accept agreements that have just come up there', () => {
  const at = { nativeEvent: { pageX: 160, pageY: 414 } };
  const onAgreeEvent = jest.fn();
  lastTapHere(at as never);
  renderScreen(<PrivacyPolicyLoginView />, { params: { onAgreeEvent, onNoAgreeEvent: jest.fn() } });
  fireEvent.press(screen.getByText('同意并继续'), at);
  expect(onAgreeEvent).not.toHaveBeenCalled();
});

test('a refused login keeps what was typed; a locked account has its own notice', async () => {
  const locked = jest.fn();
  const unlisten = listen('LoginLockNoti', locked);
  service.before('Login/GetTokenByPhoneNo', refusal(60002, '验证码错误'));
  open('/PhoneCodeLogin', <PhoneCodeLogin />);
  fireEvent.press(screen.getByRole('checkbox'));
  type('请输入手机号', '13900000004');
  type('请输入验证码', '123456');
  const button = screen.getByRole('button', { name: '登录' });
  fireEvent.press(button);
  fireEvent.press(button);
  await screen.findByText('验证码错误');
  expect(sentTo('Login/GetTokenByPhoneNo')).toHaveLength(1);
  expect(screen.getByDisplayValue('123456')).toBeTruthy();

  service.before('Login/GetTokenByPhoneNo', refusal(60009, '账号已锁定'));
  fireEvent.press(await screen.findByText('登录'));
  await waitFor(() => expect(locked).toHaveBeenCalledWith('账号已锁定'));
  unlisten();
});

test.each([
  ['Login/GetTokenByPhoneNo', '登录', <PhoneCodeLogin key="login" />],
  ['Login/ThirdPartyLogin', '绑定并登录', <ThirdLoginBindPhone key="binding" />],
])('a code that was accepted by %s isn’t used again when the user’s record was lost', async (path, button, page) => {
  open('/Login', page, { registerType: 2, authCode: 'code' });
  if (button === '登录') fireEvent.press(screen.getByRole('checkbox'));
  type('请输入手机号', '13900000005');
  type('请输入验证码', '888888');
  service.loseAnswer('Customer/GetUserInfo');
  fireEvent.press(screen.getByRole('button', { name: button }));
  await screen.findByText('网络连接不可用，请检查网络');
  fireEvent.press(await screen.findByText(button));
  await waitFor(() => expect(resumed).toHaveBeenCalledTimes(1));
  expect(sentTo(path)).toHaveLength(1);
});

test.each([
  ['Alipay', '2', true],
  ['Apple', 3, false],
  ['Steam', 6, true],
])('an account from %s may go without a phone number: %s %s', async (_name, registerType, mayGo) => {
  open('/ThirdLoginBindPhone', <ThirdLoginBindPhone />, {
    registerType,
    authCode: 'code',
    steamCookie: registerType === 6 ? 'steamLoginSecure=76561199000000009; ' : '',
  });
  expect(!!screen.queryByText('跳过，直接登录')).toBe(mayGo);
  if (!mayGo) return;
  tap('跳过，直接登录');
  await waitFor(() => expect(resumed).toHaveBeenCalledTimes(1));
  const [sent] = sentTo('Login/ThirdPartyLogin');
  expect(sent).toMatchObject({
    IsBind: 2,
    PhoneNo: '',
    VerfyCode: '',
    RegisterType: Number(registerType),
    AuthorizeCode: 'code',
  });
  expect('SteamCookie' in sent!).toBe(registerType === 6);
  // The cookies never leave the phone unencrypted.
  expect(JSON.stringify(sent)).not.toContain('steamLoginSecure');
});
