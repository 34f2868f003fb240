import { act, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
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
