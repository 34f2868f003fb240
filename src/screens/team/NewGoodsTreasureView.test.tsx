import { act, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { activate } from '@service/trade/teams';
import { demoPhone } from '@service/world';
import { getUserInfo } from '@/core/account/loaders';
import { t } from '@/core/i18n/texts';
import { reloadFront } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import NewGoodsTreasureView from './NewGoodsTreasureView';
import { signIn } from '@/testing/signIn';

jest.useFakeTimers();
const service = testService();

beforeEach(() => signIn(service.world.userByPhone(demoPhone).id));

test('what the programme has brought meanwhile shows once the user is back on home', async () => {
  const news = (income: number) => {
    service.before('SubsidyCollection/GetUserIncome', () => reply(income));
    service.before('SubsidyCollection/SubSidyRoundPlayList', () =>
      reply([{ UserHade: '', UserName: `Reader ${income}`, SubSidyType: 'Sale', UserIncome: 1 }]),
    );
  };
  news(12.34);
  renderScreen(<NewGoodsTreasureView />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText('12.34');
  news(56.78);
  reloadFront();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.getByText('56.78');
  screen.getByText('Reader 56.78');
});

test('an income of 0 reads “--”', async () => {
  service.before('SubsidyCollection/GetUserIncome', () => reply(0));
  renderScreen(<NewGoodsTreasureView />);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText('--');
});

test('only who hasn’t joined is asked to, also when that was done on another phone', async () => {
  const isAsked = () => !!screen.queryByText(t('spb_activate_headline'));
  const user = service.world.userByPhone('13911112222');
  signIn(user.id);
  await getUserInfo();
  const page = renderScreen(<NewGoodsTreasureView />);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(isAsked()).toBe(true);
  page.unmount();
  activate(service.world, user);
  renderScreen(<NewGoodsTreasureView />);
  expect(isAsked()).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(isAsked()).toBe(false);
});
