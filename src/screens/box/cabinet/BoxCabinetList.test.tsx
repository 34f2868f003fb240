import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { caseOrdersOf, receiverOf, retrieve } from '@service/trade/cases/orders';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { latestReload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { ItemState, retrieveItems } from '../api';
import { BoxCabinetList } from './BoxCabinetList';
import RetrieveStyleView from './RetrieveStyleView';
import { signIn } from '@/testing/signIn';

const service = testService();

test('“all” retrieves what can be retrieved, and not what is on its way by now', async () => {
  const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  signIn(service.world.userByPhone(demoPhone).id);
  const PageResult = [ItemState.pending, ItemState.toSend].map((Status) => ({ ID: `${Status}`, Status, SPName: 'AK' }));
  service.before('OpenBox/MyResultList', () => reply({ PageResult, TotalRecord: 2 }));
  renderScreen(<BoxCabinetList PageType={1} isInFront GoodsType={[]} Property={[]} />);
  await screen.findAllByText('AK');
  act(() => emit('BoxCabinetSelectNoti', '0'));
  act(() => emit('BoxCabinetSelectNoti', '2'));
  expect(opened).toHaveBeenCalledWith('/RetrieveStyleView', { items: [expect.objectContaining({ ID: '100' })] });
});

test.each([
  ['nothing', null],
  ['empty fields', { Img: '', NickName: '', JoinTime: '' }],
])('a trade link whose owner is %s says so, and nothing can be retrieved', async (_answer, owner) => {
  service.before('OpenBox/TradeLinkAnalysis', () => reply(owner));
  renderScreen(<RetrieveStyleView />, { params: { items: [{ ID: '1' }] } });
  fireEvent.press(screen.getByText(t('retrieve_method_account')));
  fireEvent.press(await screen.findByText(t('retrieve_method_trade_link')));
  const field = screen.getByPlaceholderText(t('sy_pleaseinputtradeurl'));
  fireEvent.changeText(field, 'https://steam.test/');
  fireEvent(field, 'blur');
  await screen.findByText(t('load_failed'));
  expect(screen.getByRole('button', { name: t('retrieve_count', { count: 1 }) })).toBeDisabled();
});

const button = (count: number) =>
  screen.findByRole('button', { name: t('retrieve_count', { count }), disabled: false });

/** Opens the dialog for so many items from the cabinet, and types somebody's trade link. */
async function typeLink(count: number) {
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  signIn(user.id);
  ['MyResultList', 'TradeLinkAnalysis'].forEach((call) => service.before(`OpenBox/${call}`, undefined));
  const items = [...caseOrdersOf(world).values()]
    .flatMap(({ buyer, items }) => (buyer === user ? items : []))
    .filter(({ state }) => state === ItemState.pending)
    .slice(0, count);
  renderScreen(<RetrieveStyleView />, { params: { items: items.map(({ id: ID }) => ({ ID })) } });
  fireEvent.press(screen.getByText(t('retrieve_method_account')));
  fireEvent.press(await screen.findByText(t('retrieve_method_trade_link')));
  const field = screen.getByPlaceholderText(t('sy_pleaseinputtradeurl'));
  fireEvent.changeText(field, world.traders[0]!.accounts[0]!.tradeLink);
  fireEvent(field, 'blur');
  await button(count);
  return { items, user, states: () => items.map(({ state }) => state) };
}

test('an item that has gone to Steam by itself doesn’t hold up the others, and their trade link stays', async () => {
  const { items, user, states } = await typeLink(3);
  retrieve(service.world, items.slice(0, 1), receiverOf(user.accounts[0]!));
  fireEvent.press(await button(3));
  fireEvent.press(await button(2));
  await waitFor(() => expect(states()).not.toContain(ItemState.pending));
});

test('a trade link stays when the request gets lost, until the items are on their way', async () => {
  const closed = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  const { states } = await typeLink(2);
  service.before(retrieveItems.path, () => {
    service.before(retrieveItems.path, undefined);
    throw new TypeError('Network request failed');
  });
  fireEvent.press(await button(2));
  await waitFor(() => expect(service.count(retrieveItems.path)).toBeGreaterThan(0));
  await act(latestReload);
  expect(closed).not.toHaveBeenCalled();
  service.loseAnswer(retrieveItems.path);
  fireEvent.press(await button(2));
  await waitFor(() => expect(closed).toHaveBeenCalled());
  expect(states()).not.toContain(ItemState.pending);
});

test('items that have gone to the own account don’t count as sent to the trade link', async () => {
  const closed = jest.spyOn(Router, 'close').mockReset();
  const said = jest.spyOn(ToastUtil, 'showText').mockClear();
  const { items, user } = await typeLink(1);
  const before = service.count(retrieveItems.path);
  service.before(retrieveItems.path, () => {
    service.before(retrieveItems.path, undefined);
    retrieve(service.world, items, receiverOf(user.accounts[0]!));
    throw new TypeError('Network request failed');
  });
  fireEvent.press(await button(1));
  await waitFor(() => expect(service.count(retrieveItems.path)).toBe(before + 1));
  await act(latestReload);
  await button(1);
  expect(closed).not.toHaveBeenCalled();
  expect(said).not.toHaveBeenCalledWith(t('spb_successful_operation'));
});

const accountOf = (SteamId: string) => ({ SteamId, NickName: SteamId });

test.each([
  ['the only account, though it is known late', [], ['1'], '1'],
  // The server refuses them: the others weren't chosen.
  ['no account that took the place of the chosen one', ['1', '2', '3'], ['2', '3'], '1'],
])('items go to %s', async (_where, first, then, Address) => {
  signIn(service.world.userByPhone(demoPhone).id);
  stored.remove('STEAMINFOLIST', 'RECEIVEGOODSSTEAMINFO');
  const know = ([usual, ...others]: string[]) =>
    usual &&
    stored.change({
      STEAMINFOLIST: [usual, ...others].map(accountOf),
      RECEIVEGOODSSTEAMINFO: accountOf(usual),
    });
  know(first);
  service.before(retrieveItems.path, () => reply(true));
  renderScreen(<RetrieveStyleView />, { params: { items: [{ ID: '1' }] } });
  act(() => void know(then));
  const before = service.count(retrieveItems.path);
  fireEvent.press(await button(1));
  await waitFor(() => expect(service.count(retrieveItems.path)).toBe(before + 1));
  expect(service.seen.findLast(({ path }) => path === retrieveItems.path)?.sent).toMatchObject({ Address });
  service.before(retrieveItems.path, undefined);
});
