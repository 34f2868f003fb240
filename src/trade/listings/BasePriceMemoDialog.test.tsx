import { createRef } from 'react';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { firstGame } from '@/core/account/games';
import { CS2, DOTA2 } from '@/core/account/selectedGame';
import { listen } from '@/core/events';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { saveMemo } from '@/core/api/memos';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from './BasePriceMemoDialog';

const service = testService();
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const field = () => screen.getByPlaceholderText('请输入备注');
const type = (text: string) => fireEvent.changeText(field(), text);

const saved = () => service.seen.findLast(({ path }) => path === saveMemo.path)!.sent;

const row = { AssetId: '1' };
test.each([
  ['another item', { AssetId: '2' }],
  ['the same item', row],
])('a note that is saved late leaves the next one open: %s', async (_which, next) => {
  stored.set('LanguageAutoKey', false);
  let answer = () => undefined as void;
  const late = new Promise<void>((resolve) => (answer = resolve));
  service.before('*', () => late.then(() => reply(true)));
  const dialog = createRef<BasePriceMemoHandle>();
  renderScreen(<BasePriceMemoDialog ref={dialog} />);
  act(() => dialog.current!.showModel(row));
  type('from Ann');
  press('确定');
  press('取消');
  act(() => dialog.current!.showModel(next));
  type('from Ben');
  await act(async () => answer());
  await act(async () => undefined);
  expect(field().props.value).toBe('from Ben');
});

test.each([null, false, true])('a note is saved when the server says so: %s', async (answer) => {
  stored.set('LanguageAutoKey', false);
  service.before('*', () => reply(answer));
  const told = jest.fn();
  const unlisten = listen('UpdateBasePriceOrMemo', told);
  const dialog = createRef<BasePriceMemoHandle>();
  renderScreen(<BasePriceMemoDialog ref={dialog} />);
  act(() => dialog.current!.showModel({ AssetId: '1' }));
  type('from Ann');
  press('确定');
  await waitFor(() => expect(service.waiting).toBe(0));
  await act(async () => undefined);
  expect([told.mock.calls.length, !!screen.queryByDisplayValue('from Ann')]).toEqual(answer ? [1, false] : [0, true]);
  unlisten();
});

test('a note is about the game that its item was opened in, also when a notice selects another', async () => {
  stored.set('LanguageAutoKey', false);
  service.before('*', () => reply(true));
  const dialog = createRef<BasePriceMemoHandle>();
  renderScreen(<BasePriceMemoDialog ref={dialog} />);
  act(() => dialog.current!.showModel({ AssetId: '1' }));
  type('from Ann');
  act(() => stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 }));
  press('确定');
  await waitFor(() => expect(screen.queryByDisplayValue('from Ann')).not.toBeOnTheScreen());
  stored.remove('SELECTGAME');
  expect(saved()).toMatchObject({ streamGameID: CS2 });
});

test('a cost price that the row doesn’t show isn’t 0', () => {
  const dialog = createRef<BasePriceMemoHandle>();
  renderScreen(<BasePriceMemoDialog ref={dialog} />);
  act(() => dialog.current!.showModel({ AssetId: '1', IsZelBuy: true }));
  expect(screen.getByText('--')).toBeOnTheScreen();
});

test('a cost price is saved beside the note of now, which another phone may have written', async () => {
  service.before('*', undefined);
  const user = service.world.userByPhone(demoPhone);
  const [asset] = [...user.accounts[0]!.inventory].filter(({ type: { game } }) => game === '730');
  asset!.memo = 'FromAnn';
  signIn(user.id, { LanguageAutoKey: false });
  const dialog = createRef<BasePriceMemoHandle>();
  renderScreen(<BasePriceMemoDialog ref={dialog} />);
  act(() => dialog.current!.showModel({ AssetId: asset!.id }));
  await screen.findByDisplayValue('FromAnn');
  fireEvent.changeText(screen.getByLabelText('成本价'), '12.5');
  press('确定');
  await waitFor(() => expect(asset!.basePrice).toBe('12.5'));
  expect(asset!.memo).toBe('FromAnn');
});

test.each([
  ['6.50', 'false'],
  ['', 'true'],
])('a cost price is saved only where it was edited: to "%s"', async (edited, IsOnlyUpdateMemo) => {
  stored.set('LanguageAutoKey', false);
  service.before('*', () => reply(true));
  const dialog = createRef<BasePriceMemoHandle>();
  renderScreen(<BasePriceMemoDialog ref={dialog} />);
  act(() => dialog.current!.showModel({ AssetId: '1', BasePrice: 5 }));
  type('from Ann');
  if (edited) fireEvent.changeText(screen.getByDisplayValue('5'), edited);
  press('确定');
  await waitFor(() => expect(service.waiting).toBe(0));
  expect(saved()).toMatchObject({ basePrice: edited || '5', IsOnlyUpdateMemo });
});
