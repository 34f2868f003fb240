import { RefreshControl } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { enterTeam, teamOf } from '@service/trade/teams';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { addReaction, getTeamMessage, getTeamMessages, takeLuckBag } from './api';
import SPBTeamNews from './SPBTeamNews';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const team = teamOf(world, world.traders[0]!)!;
enterTeam(world, user, team.id);
beforeEach(() => signIn(user.id));
afterEach(() => jest.useRealTimers());

test('pulling the list also loads the parts of the page that have failed', async () => {
  service.before('SPBTeamMessage/TeamMessageBaseInfo', () => reply(null, 500, 'Busy'));
  renderScreen(<SPBTeamNews />);
  await screen.findByText(new RegExp(t('load_failed')));
  service.before('SPBTeamMessage/TeamMessageBaseInfo', undefined);
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect((await screen.findAllByText(team.name[1])).length).toBeGreaterThan(0);
});

test('a second reaction to a message doesn’t wait for the first', async () => {
  const [message] = (await callApi(getTeamMessages, { PageIndex: 1, PageSize: 1 }))!.PageResult!;
  const react = (RemarkInfo: string) =>
    callApi(addReaction, { TeamMessageID: message!.ID, RemarkInfo, InteractionsType: 2 });
  await react('🍀');
  await react('🚀');
  service.before(addReaction.path, () => new Promise<void>(() => undefined));
  renderScreen(<SPBTeamNews />);
  service.seen = [];
  for (const name of [/^🍀/, /^🚀/, /^🚀/]) {
    const [button] = await screen.findAllByRole('button', { name });
    await act(async () => fireEvent.press(button!));
  }
  expect(service.count(addReaction.path)).toBe(2);
});

test('the only reaction to a message goes when it is taken back', async () => {
  const [message] = (await callApi(getTeamMessages, { PageIndex: 1, PageSize: 1 }))!.PageResult!;
  service.before(getTeamMessages.path, () =>
    reply({
      PageResult: [{ ...message, InteractiveMessages: [{ MessageType: '表情', MarkInfo: '🍋' }] }],
      TotalRecord: 1,
    }),
  );
  service.before(addReaction.path, undefined);
  // Servers may leave out an empty list.
  service.before(getTeamMessage.path, () => reply({ ...message, InteractiveMessages: undefined }));
  renderScreen(<SPBTeamNews />);
  fireEvent.press(await screen.findByRole('button', { name: /^🍋/ }));
  await waitFor(() => expect(screen.queryAllByText('🍋').length).toBe(0));
  service.before(getTeamMessages.path, undefined);
  service.before(getTeamMessage.path, undefined);
});

test('a reaction that is taken back goes, also when the response is lost', async () => {
  const [message] = (await callApi(getTeamMessages, { PageIndex: 1, PageSize: 1 }))!.PageResult!;
  await callApi(addReaction, { TeamMessageID: message!.ID, RemarkInfo: '🍇', InteractionsType: 2 });
  renderScreen(<SPBTeamNews />);
  const reaction = await screen.findByRole('button', { name: /^🍇/ });
  service.loseAnswer(addReaction.path);
  fireEvent.press(reaction);
  await waitFor(() => expect(screen.queryAllByText('🍇')).toHaveLength(0));
});

test.each([
  [0, 'spb_prize_draw'],
  [undefined, 'spb_involved_now'],
] as const)(
  'a bag with a countdown of %p shows how its draw has ended, also otherwise than usual',
  async (left, button) => {
    const [message] = (await callApi(getTeamMessages, { PageIndex: 1, PageSize: 1 }))!.PageResult!;
    const withBag = (Status: string) => ({
      ...message,
      MessageType: '团队福利',
      LuckBugInfo: { ID: '7', BugName: 'Voucher', Status, LotteryExpireHour: left, IsWin: false },
    });
    service.before(getTeamMessages.path, () => reply({ PageResult: [withBag('1')], TotalRecord: 1 }));
    service.before(getTeamMessage.path, () => reply(withBag('3')));
    jest.useFakeTimers();
    renderScreen(<SPBTeamNews />);
    await act(() => jest.advanceTimersByTimeAsync(2000));
    screen.getByText(t(button));
    await act(() => jest.advanceTimersByTimeAsync(70_000));
    screen.getByText(t('spb_no_winning'));
  },
);

test('whoever has joined a lucky bag reads of no failure, also where its message can’t be asked for alone', async () => {
  const bag = { ID: '7', BugName: 'Voucher', Status: '1', LotteryExpireHour: 100, IsAttend: false };
  const row = { ID: '1', MessageType: '团队福利', LuckBugInfo: bag };
  service.before(getTeamMessages.path, () => reply({ PageResult: [row], TotalRecord: 1 }));
  service.before(getTeamMessage.path, () => reply(null, 500, 'Busy'));
  service.before(takeLuckBag.path, () => reply((bag.IsAttend = true)));
  const said = jest.spyOn(ToastUtil, 'showText');
  renderScreen(<SPBTeamNews />);
  fireEvent.press(await screen.findByRole('button', { name: t('spb_involved_now') }));
  await screen.findByText('Voucher × 1');
  await waitFor(() => expect(screen.queryAllByText(t('spb_involved_now'))).toHaveLength(0));
  expect(said).not.toHaveBeenCalled();
});
