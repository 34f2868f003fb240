import { act, renderHook, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { loginByPhone } from '@/core/api/login';
import { getLoginOrigin } from '@/core/login/device';
import { callApi } from '@/core/net/callApi';
import { completeLogin } from '@/core/login/completion';
import { loseLogin } from '@/core/login/logout';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { useAppDuties } from './useAppDuties';

const service = testService();
jest.spyOn(Router, 'interceptNext').mockImplementation(() => undefined);

const logIn = async () =>
  completeLogin(
    await callApi(loginByPhone, { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) }),
    false,
  );
const registered = () => service.seen.filter(({ path }) => /^User\/Save\w+EquipmentId$/.test(path));

test('each login registers the phone for push notices, also that of the same user after an expired one', async () => {
  stored.set('DeviceIDKey', 'D1');
  renderHook(useAppDuties);
  await act(logIn);
  await waitFor(() => expect(registered().at(-1)).toMatchObject({ token: stored.get('TokenKey') }));
  const before = registered().length;
  act(loseLogin);
  await act(logIn);
  await waitFor(() => expect(registered()).toHaveLength(before + 1));
  expect(registered().at(-1)).toMatchObject({ token: stored.get('TokenKey'), sent: { equipmentId: 'D1' } });
});
