import { createRef } from 'react';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { luckyOf } from '@service/trade/luckyFurnaces/luckyFurnaces';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import { LuckyResultModal, type LuckyResultHandle } from './LuckyResultModal';
import { signIn } from '@/testing/signIn';

const service = testService();
const me = service.world.userByPhone(demoPhone);
const RESULTS = 'LuckyFurnace/UserClickWinningNewResults';
const CLAIM = 'LuckyFurnace/UserClickWinning';

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (name: string, time = 500) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await wait(time);
};

async function open() {
  const modal = createRef<LuckyResultHandle>();
  renderScreen(<LuckyResultModal ref={modal} />);
  const { id } = [...luckyOf(service.world).furnaces.values()].find(({ result }) => result?.winner === me)!;
  act(() => modal.current!.showModal(id));
  await wait(500);
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(me.id, { LanguageAutoKey: false });
});
afterEach(() => {
  for (const path of [RESULTS, CLAIM]) service.before(path, undefined);
  service.seen.length = 0;
  queryClient.clear();
  jest.useRealTimers();
});

test('an answer with too few entries can be asked for again, and claims nothing', async () => {
  service.before(RESULTS, () => reply({ UserClickWinningResults: [{ Rarity: 3, GoodsImg: '' }] }));
  await open();
  await press(t('lucky_look_now'), 5000);
  expect(service.count(CLAIM)).toBe(0);
  service.before(RESULTS, undefined);
  await press(t('try_again'), 6000);
  expect(service.count(CLAIM)).toBe(1);
  screen.getByText('恭喜您成为幸运用户！');
});

test('a refusal without a word can be asked for again', async () => {
  service.before(RESULTS, () => reply(null, 500, ''));
  await open();
  await press(t('lucky_look_now'));
  service.before(RESULTS, undefined);
  await press(t('try_again'), 6000);
  screen.getByText('恭喜您成为幸运用户！');
});

test('without a confirmed claim there is no result, and a way out', async () => {
  service.before(CLAIM, () => reply(null, 500, '服务器繁忙'));
  await open();
  await press(t('lucky_look_now'), 6000);
  expect(screen.queryByText('恭喜您成为幸运用户！')).toBeNull();
  await press(t('close'));
  expect(screen.queryByRole('button', { name: t('close') })).toBeNull();
});
