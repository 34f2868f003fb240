import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { pages } from '@service/core/pages';
import { decideAll } from '@service/outside/staff';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { initFaceVerify } from '@/core/api/face';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { reloadFront } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { certifyStudent, getStudentCertificate } from './api';
import StudentAuth from './StudentAuth';
import { signIn } from '@/testing/signIn';

const mockPass = jest.fn();
jest.mock('@/core/navigation/outsidePages', () => ({
  isOutsidePage: () => true,
  askOutsidePage: async (address: string) => mockPass(new URL(address)),
}));
jest.mock('@/components/forms/position', () => ({
  locate: async () => ({ longitude: 1, latitude: 2 }),
}));

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
beforeEach(() => void signIn(user.id, { LanguageAutoKey: false }));

test.each([
  [1, '学籍状态'],
  [0, '实名认证'],
])('whoever is certified with a %j sees %s', async (IsCertificate, shown) => {
  service.before('Customer/CheckUserCertificateAndBindPhone', () => reply({ IsCertificate }));
  service.before('StudentCertification/ApplyResult', () =>
    reply({ State: 1, EducationState: 1, Expected: '2027-07-01' }),
  );
  renderScreen(<StudentAuth />);
  expect((await screen.findAllByText(shown)).length).toBeGreaterThan(0);
  service.before('Customer/CheckUserCertificateAndBindPhone', undefined);
  service.before('StudentCertification/ApplyResult', undefined);
});

test('a typed code stays while the server, which refuses whoever has no certification, is asked again', async () => {
  const { path } = getStudentCertificate;
  service.before(path, () => reply(null, 300110));
  renderScreen(<StudentAuth />);
  fireEvent.changeText(await screen.findByPlaceholderText(t('inputstudentcode')), 'ABC');
  let answer = (_refusal: unknown) => undefined as void;
  service.before(path, () => new Promise((resolve) => (answer = resolve)));
  reloadFront();
  const query = () => queryClient.getQueryCache().find({ queryKey: [path], exact: false })!;
  await waitFor(() => expect(query().state.status).toBe('pending'));
  await act(() => pause(0));
  expect(screen.getByDisplayValue('ABC')).toBeTruthy();
  service.before(path, undefined);
  answer(reply(null, 300110));
});

test('whoever has applied reads so, also where the server refuses to say how it stands', async () => {
  const { path } = getStudentCertificate;
  service.before(path, () => reply(null, 300110));
  service.before(initFaceVerify.path, () => reply({ Params: '1', IsFace: false }));
  service.before(certifyStudent.path, () => reply(true));
  renderScreen(<StudentAuth />);
  fireEvent.changeText(await screen.findByPlaceholderText(t('inputstudentcode')), 'ABC');
  fireEvent.press(screen.getByRole('button', { name: t('student_verify') }));
  await screen.findByText(t('yanzhengzhong'));
  for (const each of [getStudentCertificate, initFaceVerify, certifyStudent]) service.before(each.path, undefined);
});

// Some servers leave out the 0.
test.each([0, undefined])(
  'a code that didn’t arrive stays, and one that did gives way to its state %j',
  async (now) => {
    let State: number | undefined = 2;
    service.seen = [];
    service.before(getStudentCertificate.path, () => reply({ State }));
    service.before(initFaceVerify.path, () => reply({ Params: '1', IsFace: false }));
    service.before(certifyStudent.path, () => {
      throw new TypeError('Network request failed');
    });
    renderScreen(<StudentAuth />);
    fireEvent.press(await screen.findByRole('button', { name: t('student_verify_again') }));
    fireEvent.changeText(screen.getByPlaceholderText(t('inputstudentcode')), 'ABC');
    const send = () => fireEvent.press(screen.getByRole('button', { name: t('student_verify') }));
    send();
    await waitFor(() => expect(service.count(certifyStudent.path)).toBe(1));
    await waitFor(() => expect(screen.getByRole('button', { name: t('student_verify') })).not.toBeBusy());
    expect(screen.getByDisplayValue('ABC')).toBeTruthy();

    State = now;
    send();
    await screen.findByText(t('yanzhengzhong'));
    expect(service.count(certifyStudent.path)).toBe(1);
    for (const { path } of [getStudentCertificate, initFaceVerify, certifyStudent]) service.before(path, undefined);
  },
);

test('a student applies with code, place and face, and applies again without another face check', async () => {
  mockPass.mockImplementation(({ searchParams }: URL) => {
    const query = { ...Object.fromEntries(searchParams), passed: '1' };
    pages.find(({ path }) => path === '/play/face/end')!.draw(query, { world } as never);
    return { code: '1000' };
  });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const apply = async (verifyCode: string) => {
    fireEvent.changeText(await screen.findByPlaceholderText(t('inputstudentcode')), verifyCode);
    fireEvent.press(screen.getByRole('button', { name: t('student_verify') }));
  };
  const { unmount } = renderScreen(<StudentAuth />);
  await apply('ABC');
  fireEvent.press(await screen.findByRole('button', { name: t('mine_go_to_verify') }));
  await screen.findByText(t('yanzhengzhong'));
  const sentTo = ({ path }: { path: string }) => service.seen.findLast((each) => each.path === path)!.sent;
  expect(sentTo(initFaceVerify)).toEqual({ Source: 1, MetaInfo: expect.anything() });
  expect(sentTo(certifyStudent)).toEqual({
    verifyCode: 'ABC',
    certifyId: expect.stringMatching(/./),
    latitude: '2',
    longitude: '1',
  });

  unmount();
  queryClient.clear();
  decideAll(world, 'no');
  renderScreen(<StudentAuth />);
  await screen.findByText('no');
  fireEvent.press(screen.getByRole('button', { name: t('student_verify_again') }));
  // The new state doesn't load.
  service.before(getStudentCertificate.path, () => new Promise(() => undefined));
  await apply('DEF');
  await waitFor(() => expect(service.count(certifyStudent.path)).toBe(2));
  await screen.findByText(t('yanzhengzhong'));
  expect(mockPass).toHaveBeenCalledTimes(1);
  service.before(getStudentCertificate.path, undefined);
});
