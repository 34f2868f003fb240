import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { caseOrdersOf, receiverOf, retrieve } from '@service/trade/cases/orders';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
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
  fireEvent.press(screen.getByText(t('retrieve_method_trade_link')));
  const field = screen.getByPlaceholderText(t('sy_pleaseinputtradeurl'));
  fireEvent.changeText(field, 'https://steam.test/');
  fireEvent(field, 'blur');
  await screen.findByText(t('load_failed'));
  expect(screen.getByRole('button', { name: t('retrieve_count', { count: 1 }) })).toBeDisabled();
});

test('an item that has gone to Steam by itself doesn’t hold up the others, and their trade link stays', async () => {
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  signIn(user.id);
  service.before('OpenBox/MyResultList', undefined);
  service.before('OpenBox/TradeLinkAnalysis', undefined);
  const [gone, ...others] = [...caseOrdersOf(world).values()]
    .flatMap(({ buyer, items }) => (buyer === user ? items : []))
    .filter(({ state }) => state === ItemState.pending)
    .slice(0, 3);
  renderScreen(<RetrieveStyleView />, { params: { items: [gone!, ...others].map(({ id: ID }) => ({ ID })) } });
  fireEvent.press(screen.getByText(t('retrieve_method_account')));
  fireEvent.press(screen.getByText(t('retrieve_method_trade_link')));
  const field = screen.getByPlaceholderText(t('sy_pleaseinputtradeurl'));
  fireEvent.changeText(field, world.traders[0]!.accounts[0]!.tradeLink);
  fireEvent(field, 'blur');
  const button = (count: number) =>
    screen.findByRole('button', { name: t('retrieve_count', { count }), disabled: false });
  const all = await button(3);
  retrieve(world, [gone!], receiverOf(user.accounts[0]!));
  fireEvent.press(all);
  fireEvent.press(await button(2));
  await waitFor(() => expect(others.map(({ state }) => state)).toEqual([ItemState.toSend, ItemState.toSend]));
  expect(service.count(retrieveItems.path)).toBe(2);
});
