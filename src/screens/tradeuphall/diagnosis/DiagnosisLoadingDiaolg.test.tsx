import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { renderScreen } from '@/testing/renderScreen';
import { DiagnosisLoadingDiaolg } from './DiagnosisLoadingDiaolg';

const service = testService();
const path = 'ReplaceDiagnosis/GetProcessByRedis';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('an update lasts as long as the server says so', async () => {
  service.before(path, () => reply({ FetchStatus: 0 }));
  const sureBack = jest.fn();
  renderScreen(<DiagnosisLoadingDiaolg sureBack={sureBack} />);
  const isDone = async () => {
    await act(() => jest.advanceTimersByTimeAsync(6500));
    fireEvent.press(screen.getByRole('button'));
    return sureBack.mock.lastCall as unknown[];
  };
  expect(await isDone()).toEqual([false]);
  service.before(path, () => reply({ FetchStatus: 1 }));
  expect(await isDone()).toEqual([true]);
});
