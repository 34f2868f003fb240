import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { pages } from '@service/core/pages';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { initFaceVerify } from '@/core/api/face';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { certify } from './api';
import RealNameAuth from './RealNameAuth';
import { signIn } from '@/testing/signIn';

/** The outside pages: whoever is sent there does what they are asked for. */
const mockPass = jest.fn();
jest.mock('@/core/navigation/outsidePages', () => ({
  isOutsidePage: () => true,
  askOutsidePage: async (address: string) => mockPass(new URL(address)),
}));

const service = testService();
const { world } = service;

const form = { RealName: '林夏', CardNo: '11010519491231002X' };
async function fillIn() {
  renderScreen(<RealNameAuth />);
  fireEvent.press(await screen.findByRole('checkbox'));
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  // Keyboards and the clipboard bring spaces, which nobody sees at the end of a name.
  fireEvent.changeText(screen.getByLabelText(t('real_name')), `${form.RealName} `);
  fireEvent.changeText(screen.getByLabelText(t('id_number')), form.CardNo.replace('19491231', ' 19491231 '));
}
async function send() {
  await waitFor(() => expect(screen.getByRole('button', { name: t('set_auth_btn') })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name: t('set_auth_btn') }));
  fireEvent.press(screen.getByRole('button', { name: t('set_auth_sure_btn') }));
}

test('a face check comes first if the server wants one, then the payment app, then the result', async () => {
  const user = world.userByPhone(demoPhone);
  user.certified = false;
  signIn(user.id, { LanguageAutoKey: false });
  mockPass.mockImplementation(({ pathname, searchParams }: URL) => {
    const query = { ...Object.fromEntries(searchParams), passed: '1' };
    pages.find(({ path }) => path === `${pathname}/end`)!.draw(query, { world } as never);
    return { done: true, code: '1000' };
  });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  await fillIn();
  const sentTo = ({ path }: { path: string }) => service.seen.findLast((each) => each.path === path)?.sent;

  await send();
  await screen.findByText(t('face_passed'));
  expect(sentTo(initFaceVerify)).toEqual({ ...form, Source: 4, MetaInfo: expect.anything() });
  expect(push).not.toHaveBeenCalled();

  await send();
  await waitFor(() => expect(push).toHaveBeenCalled());
  expect(sentTo(certify)).toEqual({ ...form, Source: '3', CardType: '1' });
  expect(push).toHaveBeenCalledWith('/RealNameAuthResult', {
    info: expect.objectContaining({ IsCertificate: 1, State: '审核成功', RealName: form.RealName }),
  });
});

test.each([
  ['the face check', reply(null, 6001, '请先刷脸')],
  ['the payment app', reply('https://alipay.example')],
])('%s doesn’t open for whoever has left the page before the server wanted it', async (_what, answered) => {
  const user = world.userByPhone(demoPhone);
  user.certified = false;
  signIn(user.id, { LanguageAutoKey: false });
  mockPass.mockClear();
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  let answer = () => {};
  service.before(certify.path, () => new Promise((resolve) => (answer = () => resolve(answered))));
  await fillIn();
  await send();
  await waitFor(() => expect(service.seen.at(-1)).toMatchObject({ path: certify.path }));
  front.mockReturnValue('/Setting');
  answer();
  await act(() => pause(500));
  service.before(certify.path, undefined);
  front.mockRestore();
  expect(mockPass).not.toHaveBeenCalled();
});

test('the chosen document stays in another language: once confirmed, nobody can correct it', async () => {
  signIn(world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  renderScreen(<RealNameAuth />);
  fireEvent.press(await screen.findByRole('checkbox'));
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  fireEvent.press(await screen.findByText('身份证'));
  fireEvent.scroll(screen.getByText('台湾居民来往大陆通行证'), { nativeEvent: { contentOffset: { y: 40 } } });
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  await screen.findByText('港澳居民来往内地通行证');
  act(() => stored.set('LanguageAutoKey', true));
  await screen.findByText('Hong Kong or Macao permit');
});
