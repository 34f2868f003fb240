import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { Diagnosis } from './Diagnosis';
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
