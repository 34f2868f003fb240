import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { listen } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { findAnotherFurnace, joinWithProduct, openWithProduct } from './api';
import { LuckyReplaceProductView } from './LuckyReplaceProductView';
import { signIn } from '@/testing/signIn';

const service = testService();
const wait = () => act(() => jest.advanceTimersByTimeAsync(1000));

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { LanguageAutoKey: false });
});
afterEach(() => jest.useRealTimers());

test.each([
  [true, joinWithProduct, true],
  [false, joinWithProduct, false],
  [0, joinWithProduct, false],
  [null, openWithProduct, false],
])('an answer of %p says whether the product is in a furnace', async (answer, { path }, isIn) => {
  const joined = jest.fn();
  const stop = listen('AddLuckSuccess', joined);
  const furnace = { LuckyId: '1', RealId: '2', RarityNew: 3 };
  const isNew = path === openWithProduct.path;
  service.before(findAnotherFurnace.path, () => reply({ IsShowCreate: isNew, LuckyFurnaceInfo: furnace }));
  service.before(path, () => reply(answer));
  renderScreen(<LuckyReplaceProductView />);
  await wait();
  fireEvent.press(screen.getAllByRole('button', { name: t('join_lucky_replace_btn') })[0]!);
  await wait();
  const name = t(isNew ? 'create_lucky_replace_btn' : 'join_lucky_replace_btn');
  fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!);
  await wait();
  expect(joined).toHaveBeenCalledTimes(Number(isIn));
  stop();
});

test('whoever has gone elsewhere by then isn’t taken to the furnace', async () => {
  const joined = jest.fn();
  const stop = listen('AddLuckSuccess', joined);
  const front = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const furnace = { LuckyId: '1', RealId: '2', RarityNew: 3 };
  service.before(findAnotherFurnace.path, () => reply({ IsShowCreate: false, LuckyFurnaceInfo: furnace }));
  service.before(joinWithProduct.path, () => {
    front.mockReturnValue('/Home');
    return reply(true);
  });
  renderScreen(<LuckyReplaceProductView />);
  await wait();
  const join = () => fireEvent.press(screen.getAllByRole('button', { name: t('join_lucky_replace_btn') }).at(-1)!);
  join();
  await wait();
  join();
  await wait();
  expect(Router.getCurrentKey()).toBe('/Home');
  expect(joined).not.toHaveBeenCalled();
  front.mockRestore();
  stop();
});
