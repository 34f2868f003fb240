import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { findAnotherFurnace } from './api';
import { LuckyReplaceProductView } from './LuckyReplaceProductView';

const service = testService();
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const { id } = service.world.userByPhone(demoPhone);
  stored.change({ TokenKey: makeToken('access', id), LanguageAutoKey: false });
});
afterEach(() => jest.useRealTimers());

test('of two products that were to go into a furnace, only the one tapped last is offered', async () => {
  const answers: (() => void)[] = [];
  service.before(findAnotherFurnace.path, () => new Promise<void>((resolve) => answers.push(resolve)));
  renderScreen(<LuckyReplaceProductView />);
  await wait(1000);
  for (const button of screen.getAllByRole('button', { name: t('join_lucky_replace_btn') }).slice(0, 2)) {
    fireEvent.press(button);
    await wait(1000);
  }
  answers[0]!();
  await wait(1000);
  expect(screen.queryByText(t('sys_tip'))).toBeNull();
  answers[1]!();
  await wait(1000);
  expect(screen.getByText(t('sys_tip'))).toBeOnTheScreen();
});
