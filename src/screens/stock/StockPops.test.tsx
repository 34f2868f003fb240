import { act, fireEvent, screen } from '@testing-library/react-native';
import { firstGame } from '@/core/account/games';
import { DOTA2, useGame } from '@/core/account/selectedGame';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { noSort } from './filters';
import { StockSortPop } from './StockPops';

const Sorts = () => <StockSortPop game={useGame()} sort={noSort} onChange={() => undefined} />;

test('the sorts of one game don’t stay open when a push notice selects another', async () => {
  stored.set('SELECTGAME', firstGame);
  renderScreen(<Sorts />);
  fireEvent.press(screen.getByRole('button', { name: new RegExp(t('kc_default_sort')) }));
  await screen.findByText(t('kc_falling_wear_order'));
  act(() => stored.set('SELECTGAME', { ...firstGame, SteamGameID: DOTA2 }));
  expect(screen.queryByText(t('kc_falling_wear_order'))).toBeNull();
});
