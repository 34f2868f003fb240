import { AppState } from 'react-native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { getCurDate } from '@/core/helpers/time';
import { today } from '@/core/helpers/timeTexts';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import IncomeStatistics from './IncomeStatistics';
import { signIn } from '@/testing/signIn';

jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });

const service = testService();
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const press = (text: string) => fireEvent.press(screen.getByText(text));
const notices = () => screen.queryAllByText(new RegExp(t('waits_long')));
const answer = (TransCount: number) => () =>
  Promise.resolve(reply({ SellingInCome: { TransAmount: 1, TransCount, Profit: 0 }, RentInCome: null }));
/** Ends the requests that have no response: they notice only then that they were aborted. */
let end: () => void = () => undefined;
const silence = () => new Promise<void>((resolve) => (end = resolve));

test('figures of another period that take long can be asked for again', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('Customer/GetUserInComeData', answer(41));
  renderScreen(<IncomeStatistics />);
  await pass(1);
  screen.getByText('41');
  service.before('Customer/GetUserInComeData', silence);
  press(t('mine_seven_days_income'));
  await pass(16);
  expect(notices()).toHaveLength(1);
  service.before('Customer/GetUserInComeData', answer(42));
  fireEvent.press(notices()[0]!);
  end();
  await pass(1);
  screen.getByText('42');
  expect(notices()).toHaveLength(0);
});

test('a page without any answer says so once', async () => {
  service.before('Customer/GetUserInComeData', silence);
  service.before('Customer/GetUserInComeCurveData', silence);
  renderScreen(<IncomeStatistics />);
  await pass(16);
  expect(notices()).toHaveLength(1);
});

test('today is the server’s, also on a phone that is a day behind', async () => {
  const now = Date.now();
  jest.setSystemTime(now - 86_400_000);
  stored.set('DiffTIME', 86_400);
  service.before('Customer/GetUserInComeData', answer(41));
  renderScreen(<IncomeStatistics />);
  await pass(1);
  const { sent } = service.seen.findLast(({ path }) => path === 'Customer/GetUserInComeData')!;
  expect(sent).toMatchObject({ StartTime: `${getCurDate(now)} 00:00:00` });
});

test.each([
  ['comes back to the app', []],
  ['turns to another period, and back,', ['mine_seven_days_income', 'mine_today_income']],
] as const)('whoever %s the next day sees the figures of that day', async (_, periods) => {
  const hear = jest.spyOn(AppState, 'addEventListener');
  renderScreen(<IncomeStatistics />);
  await pass(1);
  jest.setSystemTime(Date.now() + 86_400_000);
  periods.forEach((name) => press(t(name)));
  if (!periods.length)
    act(() => hear.mock.calls.forEach(([type, listener]) => type === 'change' && listener('active')));
  await pass(1);
  const { sent } = service.seen.findLast(({ path }) => path === 'Customer/GetUserInComeData')!;
  expect(sent).toMatchObject({ StartTime: `${today()} 00:00:00` });
});
