import { act, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
import { reloadFront } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import ApplyOpenMouth from './ApplyOpenMouth';

jest.useFakeTimers();
const service = testService();

test('while the server says nothing of the application, the user hears that it takes long', async () => {
  service.before('OpenPlatformApply/QueryApplyJoinStatus', () => new Promise(() => {}));
  renderScreen(<ApplyOpenMouth />);
  await act(() => jest.advanceTimersByTimeAsync(16_000));
  screen.getByText(new RegExp(t('waits_long')));
});

test('an application that was approved meanwhile shows so once the user is back', async () => {
  const answer = (AuditStatus: number) =>
    service.before('OpenPlatformApply/QueryApplyJoinStatus', () => reply({ AuditStatus }));
  answer(1);
  renderScreen(<ApplyOpenMouth />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText(t('open_api_waits'));
  answer(2);
  reloadFront();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.getByText(t('open_api_enter'));
});

test.each([
  ['leaves out zeros', { IsBuy: false }],
  ['names each field, though there is no application', { AuditStatus: '', Remark: null }],
])('who has never applied can apply, also where the server %s', async (_, record) => {
  service.before('OpenPlatformApply/QueryApplyJoinStatus', () => reply(record));
  renderScreen(<ApplyOpenMouth />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText(t('open_api_apply'));
});
