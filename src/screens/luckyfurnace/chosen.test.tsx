import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { AppText } from '@/components/text/AppText';
import { getSteamProfile } from '@/core/api/tradeOffers';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { findAnotherFurnace, type LuckyFurnaceRecord } from './api';
import { LuckyReplaceProductView } from './LuckyReplaceProductView';
import { useLuckyActions } from './useLuckyActions';
import { signIn } from '@/testing/signIn';

const service = testService();
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { LanguageAutoKey: false });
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

function Receivers() {
  const { actions, dialogs } = useLuckyActions();
  const look = (TAVRolinId: string) => actions.checkReceiver({ TAVRolinId } as LuckyFurnaceRecord);
  return (
    <>
      <AppText onPress={() => look('1')}>first</AppText>
      <AppText onPress={() => look('2')}>second</AppText>
      {dialogs}
    </>
  );
}

test('whoever has waited long for one receiver, and asks for another, is shown that one', async () => {
  const answers: (() => void)[] = [];
  service.before(getSteamProfile.path, async ({ sent }) => {
    await new Promise<void>((resolve) => answers.push(resolve));
    return reply({ SteamName: `receiver ${(sent as { steamId: string }).steamId}`, SteamHead: '', Level: 1 });
  });
  renderScreen(<Receivers />);
  fireEvent.press(screen.getByText('first'));
  await wait(16_000);
  fireEvent.press(screen.getByText('second'));
  for (const answer of [0, 1]) {
    await wait(1000);
    answers[answer]!();
  }
  await wait(1000);
  expect(screen.getByText(/^receiver/)).toHaveTextContent('receiver 2');
});
