import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import * as face from '@/core/account/faceVerification';
import { getCertificate } from '@/core/api/verification';
import { Router, ThisRoute } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import ApplyIntegrityPassage from './ApplyIntegrityPassage';
import { signIn } from '@/testing/signIn';

jest.mock('@/components/forms/position', () => ({
  locate: async () => ({ longitude: 1, latitude: 2 }),
}));

const service = testService();
const user = service.world.userByPhone(demoPhone);

test('the application can be filled in while the face check on arrival has no answer', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('IntegrityPay/CheckFaceCert', () => new Promise(() => undefined));
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1 } });
  await waitFor(() => expect(service.count('IntegrityPay/CheckFaceCert')).toBe(1));
  const statement = screen.getByPlaceholderText(/承诺/);
  fireEvent.changeText(statement, '我承诺');
  expect(statement.props.value).toBe('我承诺');
});

test('the terms open above the application, and not in the article that has led to it', () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  signIn(user.id, { LanguageAutoKey: false });
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1 } });
  fireEvent.press(screen.getByText('《隐私政策》'));
  expect(push).toHaveBeenCalledWith('/HelpByTypeDetails', expect.objectContaining({ contentNo: 102 }));
  push.mockRestore();
});

test('an application that is sent again stays the same one, though the answer doesn’t name it', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('SteamUser/QuerySteamAccountList', () => reply([{ SteamId: '1', SteamCookies: 'held' }]));
  service.before('IntegrityPay/CheckFaceCert', () => reply(true));
  service.before('IntegrityPay/IntegrityEnableApply', () => reply({ Flag: 1, IntegrityInfo: null }));
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1, applyInfo: { ID: 'A1' } } });
  fireEvent.changeText(await screen.findByPlaceholderText(/承诺/), '本人承诺以上信息真实有效，并愿意承担相应责任');
  fireEvent.press(screen.getByRole('checkbox'));
  const sent = () => service.seen.filter(({ path }) => path === 'IntegrityPay/IntegrityEnableApply');
  for (const count of [1, 2]) {
    await waitFor(() => expect(screen.getByRole('button', { name: '提交' })).toBeEnabled());
    fireEvent.press(screen.getByRole('button', { name: '提交' }));
    await waitFor(() => expect(sent()).toHaveLength(count));
  }
  expect(sent().map((each) => (each.sent as { Id: string }).Id)).toEqual(['A1', 'A1']);
});

test('whoever leaves while the application is checked hasn’t applied', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  service.before('SteamUser/QuerySteamAccountList', () => reply([{ SteamId: '1', SteamCookies: 'held' }]));
  service.before('IntegrityPay/CheckFaceCert', () => reply(true));
  const count = service.count('IntegrityPay/IntegrityEnableApply');
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1 } });
  fireEvent.changeText(await screen.findByPlaceholderText(/承诺/), '本人承诺以上信息真实有效，并愿意承担相应责任');
  fireEvent.press(screen.getByRole('checkbox'));
  const button = () => screen.getByRole('button', { name: '提交' });
  await waitFor(() => expect(button()).toBeEnabled());
  service.before('IntegrityPay/CheckFaceCert', () => {
    front.mockReturnValue('/Home');
    return reply(true);
  });
  fireEvent.press(button());
  await waitFor(() => expect(Router.getCurrentKey()).toBe('/Home'));
  await waitFor(() => expect(button()).toBeEnabled());
  expect(service.count('IntegrityPay/IntegrityEnableApply')).toBe(count);
  front.mockRestore();
});

test('the form of another level, which opens over the last one, is another application', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('SteamUser/QuerySteamAccountList', () => reply([{ SteamId: '1', SteamCookies: 'held' }]));
  service.before('IntegrityPay/CheckFaceCert', () => reply(true));
  service.before('IntegrityPay/IntegrityEnableApply', () => reply({ Flag: 1, IntegrityInfo: null }));
  const count = service.count('IntegrityPay/IntegrityEnableApply');
  const route = { key: '/Test', name: '/Test' };
  const form = (params: object) => (
    <ThisRoute value={{ ...route, params }}>
      <ApplyIntegrityPassage />
    </ThisRoute>
  );
  const { rerender } = renderScreen(form({ level: 1, applyInfo: { ID: 'A1' } }));
  await screen.findByPlaceholderText(/承诺/);
  rerender(form({ level: 0 }));
  fireEvent.changeText(await screen.findByPlaceholderText(/承诺/), '本人承诺以上信息真实有效，并愿意承担相应责任');
  fireEvent.press(screen.getByRole('checkbox'));
  await waitFor(() => expect(screen.getByRole('button', { name: '提交' })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: '提交' }));
  await waitFor(() => expect(service.count('IntegrityPay/IntegrityEnableApply')).toBe(count + 1));
  expect(service.seen.findLast(({ path }) => path === 'IntegrityPay/IntegrityEnableApply')!.sent).not.toHaveProperty(
    'Id',
  );
});

test('whoever submits while their certificate hasn’t loaded loads it again, and can submit then', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('SteamUser/QuerySteamAccountList', () => reply([{ SteamId: '1', SteamCookies: 'held' }]));
  service.before('IntegrityPay/CheckFaceCert', () => reply(true));
  service.before(getCertificate.path, () => reply(null, 500, 'busy'));
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1 } });
  fireEvent.changeText(await screen.findByPlaceholderText(/承诺/), '本人承诺以上信息真实有效，并愿意承担相应责任');
  fireEvent.press(screen.getByRole('checkbox'));
  await screen.findByText(/重试/);
  service.before(getCertificate.path, undefined);
  fireEvent.press(screen.getByRole('button', { name: '提交' }));
  await waitFor(() => expect(screen.queryByText(/重试/)).toBeNull());
});

test('each attempt at the face check is a check of its own, since one that has failed can’t be used again', async () => {
  signIn(user.id, { LanguageAutoKey: false });
  service.before('SteamUser/QuerySteamAccountList', () => reply([{ SteamId: '1', SteamCookies: 'held' }]));
  service.before('IntegrityPay/CheckFaceCert', () => reply(false));
  const passed = jest.spyOn(face, 'passFaceCheck').mockResolvedValue(false);
  renderScreen(<ApplyIntegrityPassage />, { params: { level: 1 } });
  const verify = async () => fireEvent.press(await screen.findByRole('button', { name: '去验证' }));
  await verify();
  expect(await screen.findByText('扫脸认证失败，请重试或联系客服')).toBeOnTheScreen();
  fireEvent.changeText(screen.getByPlaceholderText(/承诺/), '本人承诺以上信息真实有效，并愿意承担相应责任');
  fireEvent.press(screen.getByRole('checkbox'));
  await waitFor(() => expect(screen.getByRole('button', { name: '提交' })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: '提交' }));
  await verify();
  await waitFor(() => expect(passed).toHaveBeenCalledTimes(2));
  const [first, second] = passed.mock.calls.map(([check]) => check.Params);
  expect(second).not.toBe(first);
});
