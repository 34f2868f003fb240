import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { getIncomeCurve } from '../api';
import { Diagnosis } from './Diagnosis';
import { IncomeCurveView } from './IncomeCurveView';
import { signIn } from '@/testing/signIn';

const service = testService();
const { id } = service.world.userByPhone(demoPhone);

test.each([
  [true, 1],
  [false, 0],
  [null, 0],
])('an update that the server answers with %j is followed %i times', async (answer, times) => {
  signIn(id, { LanguageAutoKey: false });
  service.before('ReplaceDiagnosis/UpdateReplaceData', () => reply(answer));
  renderScreen(<Diagnosis />);
  fireEvent.press(await screen.findByRole('button', { name: '更新数据' }));
  fireEvent.press(screen.getByRole('button', { name: '继续' }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(screen.queryAllByText('正在获取汰换数据')).toHaveLength(times);
});

test('a day whose income of 0 the server leaves out has none, not that of the day before', async () => {
  signIn(id);
  service.before(getIncomeCurve.path, () =>
    reply([{ Time: '2025-03-01 00:00:00', Price: 12 }, { Time: '2025-03-02 00:00:00' }]),
  );
  renderScreen(<IncomeCurveView />);
  await screen.findByLabelText(/ ¥ 0$/);
});
