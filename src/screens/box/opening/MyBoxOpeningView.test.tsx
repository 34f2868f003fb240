import { act, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { CaseOrderState } from '../api';
import MyBoxOpeningView from './MyBoxOpeningView';

const service = testService();
const path = 'OpenBox/CreateOrderAfterAnimation';
const opened = (...names: string[]) => openedOf(2, names);
const openedOf = (TotalCount: number | undefined, names: string[]) =>
  reply({
    Status: 200,
    Animation: {
      BoxImg: '',
      BoxName: 'A case',
      TotalCount,
      ResultCount: names.length,
      ImgItems: [],
      Results: names.map((name) => ({ ID: name, Status: 100, SPName: name })),
    },
  });
/** In steps: effects only run between them. */
async function wait(seconds: number) {
  for (; seconds > 0; seconds--) await act(() => jest.advanceTimersByTimeAsync(1000));
}

beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] }));
afterEach(() => jest.useRealTimers());

test('a refused poll leaves a running opening alone, and the next one goes on', async () => {
  service.before(path, () => opened('First item'));
  renderScreen(<MyBoxOpeningView />, { params: { orderId: '1', status: CaseOrderState.opening } });
  await wait(8);
  service.before(path, () => reply(null, 500, 'Busy'));
  await wait(4);
  expect(screen.queryByText('Busy')).toBeNull();
  expect(screen.getAllByText('First item').length).toBeGreaterThan(0);
  service.before(path, () => opened('First item', 'Second item'));
  await wait(12);
  expect(screen.getAllByText('Second item').length).toBeGreaterThan(0);
  expect(screen.getByText(t('box_open_over'))).toBeOnTheScreen();
});

test('an opening that is refused at first begins by itself', async () => {
  service.before(path, () => reply(null, 500, 'Busy'));
  renderScreen(<MyBoxOpeningView />, { params: { orderId: '1', status: CaseOrderState.unpaid } });
  await wait(5);
  screen.getByText('Busy');
  service.before(path, () => opened('First item'));
  await wait(4);
  expect(screen.queryByText('Busy')).toBeNull();
  screen.getByText('A case');
});

test('without the number of all cases, nothing is said about the rest', async () => {
  service.before(path, () => openedOf(undefined, ['First item']));
  renderScreen(<MyBoxOpeningView />, { params: { orderId: '1', status: CaseOrderState.opening } });
  await wait(1);
  screen.getByText('A case');
  expect(screen.queryByText(/NaN|undefined|{{/)).toBeNull();
});

test('who is first in the queue has nobody before them, also where the server leaves out what is 0', async () => {
  service.before(path, () => reply({ Status: 0 }));
  renderScreen(<MyBoxOpeningView />, { params: { orderId: '1', status: CaseOrderState.unpaid } });
  await wait(1);
  screen.getByText(t('box_queue', { users: 0, cases: 0 }));
});

test('a state that the app doesn’t know leaves the case on the stage', async () => {
  service.before(path, () => opened('First item'));
  renderScreen(<MyBoxOpeningView />, { params: { orderId: '1', status: CaseOrderState.opening } });
  await wait(2);
  service.before(path, () => {
    const answer = opened('First item');
    (answer.StatusData.ResultData as { Status: number }).Status = 150;
    return answer;
  });
  await wait(8);
  expect(screen.getAllByText('First item').length).toBeGreaterThan(0);
});

test('an answer that comes late doesn’t have a case played twice', async () => {
  const queue = reply({ Status: 100, NeedWaitUserCount: 1, NeedWaitBoxCount: 1 });
  const first = new Promise((go) => setTimeout(go, 7800, queue));
  let calls = 0;
  service.before(path, () => (calls++ ? opened('First item') : (first as Promise<typeof queue>)));
  renderScreen(<MyBoxOpeningView />, { params: { orderId: '1', status: CaseOrderState.opening } });
  await wait(20);
  // On the stage, and among the results.
  expect(screen.getAllByText('First item')).toHaveLength(2);
  expect(screen.queryByText(t('box_open_over'))).toBeNull();
});
