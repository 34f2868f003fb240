import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { reply, testService } from '@service/testService';
import type { UserInfo } from '@/core/api/user';
import { getCertificate } from '@/core/api/verification';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { TestScreen } from '@/testing/renderScreen';
import { useCertificateCheck } from './useCertificateCheck';

const service = testService();

test('a lost response ends no check, so whoever is certified sees it, and isn’t asked for their name again', async () => {
  jest.useFakeTimers();
  stored.set('USERINFO', { UserId: '1', CardCert: false } as UserInfo);
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const onCertified = jest.fn();
  service.before(getCertificate.path, () => reply({ IsCertificate: 1 }));
  service.loseAnswer(getCertificate.path);
  const { result } = renderHook(() => useCertificateCheck(onCertified), { wrapper: TestScreen });
  act(() => result.current.check());
  await act(() => jest.advanceTimersByTimeAsync(2500));
  expect(onCertified).toHaveBeenCalled();
  expect(session.user?.CardCert).toBe(true);
  jest.useRealTimers();
});

test('whoever comes back from the payment app during a check reads nothing about steps that weren’t taken', async () => {
  jest.useFakeTimers();
  const listeners: ((state: 'active') => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener as never);
    return { remove: jest.fn() } as never;
  });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const said = jest.spyOn(ToastUtil, 'showText');
  service.before(getCertificate.path, () => reply({}));
  const { result } = renderHook(() => useCertificateCheck(jest.fn()), { wrapper: TestScreen });
  act(() => result.current.check());
  await act(() => jest.advanceTimersByTimeAsync(1500));
  act(() => listeners.forEach((listener) => listener('active')));
  expect(said).not.toHaveBeenCalled();
  jest.useRealTimers();
});

test('whoever goes elsewhere before the response is there sees the result once they are back', async () => {
  const listeners: ((state: 'active') => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener as never);
    return { remove: jest.fn() } as never;
  });
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const onCertified = jest.fn();
  service.before(getCertificate.path, () => {
    inFront.mockReturnValue('/AggrementWeb');
    return reply({ IsCertificate: 1 });
  });
  const { result } = renderHook(() => useCertificateCheck(onCertified), { wrapper: TestScreen });
  act(() => result.current.check());
  await waitFor(() => expect(result.current.isBusy).toBe(false));
  expect(onCertified).not.toHaveBeenCalled();
  service.before(getCertificate.path, () => reply({ IsCertificate: 1 }));
  inFront.mockReturnValue('/Test');
  act(() => listeners.forEach((listener) => listener('active')));
  await waitFor(() => expect(onCertified).toHaveBeenCalled());
});
