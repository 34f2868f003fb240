import { createRef } from 'react';
import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { downloadBundle, restartApp } from '@/platform/updates';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useToasts } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { AppUpdateModal, type AppUpdateHandle } from './AppUpdateModal';

jest.mock('@/platform/updates', () => ({
  findBundle: async () => ({ isMandatory: false, description: '' }),
  downloadBundle: jest.fn(),
  restartApp: jest.fn(),
}));

const service = testService();

test.each([
  ['restarts the app for whoever has waited', '/Setting', 1],
  ['takes nothing from whoever has gone on', '/PublishAskBuyDetails', 0],
])('an update that has been downloaded %s', async (_, place, restarts) => {
  service.before('AppVersionConfig/GetIosVersionModel', () => reply(null));
  let finish = () => {};
  jest.mocked(downloadBundle).mockReturnValue(new Promise((resolve) => (finish = resolve)));
  jest.mocked(restartApp).mockClear();
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Setting');
  const update = createRef<AppUpdateHandle>();
  const { result: toasts } = renderHook(useToasts);
  renderScreen(<AppUpdateModal ref={update} from="Setting" />, { name: '/Setting' });
  await act(() => update.current!.checkUpdate(true));
  fireEvent.press(screen.getByText(t('up_updata_now')));
  // However long it takes, the app can be used.
  await screen.findByText(t('up_downloading'));
  expect(toasts.current).toEqual([expect.objectContaining({ kind: 'loading', mask: false })]);
  inFront.mockReturnValue(place);
  await act(async () => finish());
  expect(restartApp).toHaveBeenCalledTimes(restarts);
});
