import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { getIncomeCurve } from '../api';
import { Diagnosis } from './Diagnosis';
import DiagnosisList from './DiagnosisList';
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

test.each([
  ['the diagnosis', <Diagnosis key="1" userId={Number(id) as never} />],
  ['the list', <DiagnosisList key="2" />],
])('%s of a user whose id comes as a number, and was stored as a text, is their own', async (_page, page) => {
  signIn(id, { LanguageAutoKey: false, USERINFO: { UserId: id } as never });
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(page, { params: { comeType: 2, userId: Number(id) } });
  fireEvent.press((await screen.findAllByRole('button', { name: /材料.*,.*价值/ }))[0]!);
  expect(push).toHaveBeenLastCalledWith('/SimulationResultsDetails', expect.objectContaining({ isMySelf: true }));
});
