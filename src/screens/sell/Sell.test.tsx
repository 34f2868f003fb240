import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { stored } from '@/core/store';
import { queryClient } from '@/core/net/queryClient';
import { TestScreen } from '@/testing/renderScreen';
import Sell, { type SellTabParams } from './Sell';

testService();
afterEach(() => queryClient.clear());

const open = (params: SellTabParams) => (
  <TestScreen name="/Sell" params={params}>
    <Sell />
  </TestScreen>
);
/** The page in front: its own tabs come after it. */
const front = () => screen.getAllByRole('tab', { selected: true })[0];

test('a push notice about another game opens its page, and a later change of the game the first page', async () => {
  stored.set('LanguageAutoKey', false);
  const cs2 = { SteamGameID: '730' } as never;
  const dota = { SteamGameID: '570' } as never;
  stored.set('SELECTGAME', cs2);
  const { rerender } = render(open({}));
  await act(async () => {
    stored.set('SELECTGAME', dota);
    rerender(open({ selectPos: 'offers' }));
  });
  expect(front()).toHaveTextContent('还价');
  await act(async () => stored.set('SELECTGAME', cs2));
  expect(front()).toHaveTextContent('在售');
});

test.each([
  ['730', 3, '还价'],
  ['570', 2, '还价'],
  ['570', 3, '在售'],
])('a link of the platform opens a page by its place: in game %s, place %i', async (SteamGameID, selectPos, title) => {
  stored.set('LanguageAutoKey', false);
  stored.set('SELECTGAME', { SteamGameID } as never);
  const { rerender } = render(open({}));
  await act(async () => rerender(open({ selectPos })));
  expect(front()).toHaveTextContent(title);
});

test('who opens the tab for a package sees the packages, once: their own choice stays, and another game begins anew', async () => {
  stored.set('LanguageAutoKey', false);
  stored.set('SELECTGAME', { SteamGameID: '730' } as never);
  const { rerender } = render(open({}));
  const list = () => screen.getAllByRole('tab', { selected: true })[1];
  expect(list()).toHaveTextContent('在售');
  const params: SellTabParams = { selectPos: 'sale', list: 'packages' };
  await act(async () => rerender(open(params)));
  expect(list()).toHaveTextContent('打包');
  fireEvent.press(screen.getByRole('tab', { name: '私密' }));
  await act(async () => rerender(open(params)));
  expect(list()).toHaveTextContent('私密');
  await act(async () => stored.set('SELECTGAME', { SteamGameID: '570' } as never));
  await act(async () => stored.set('SELECTGAME', { SteamGameID: '730' } as never));
  expect(list()).toHaveTextContent('在售');
});
