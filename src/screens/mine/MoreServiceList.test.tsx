import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { GetDafaultGames } from '@/core/account/loaders';
import { DOTA2, selectGame } from '@/core/account/selectedGame';
import { getGames } from '@/core/api/games';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { firstGame } from '@/core/account/games';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import MoreServiceList from './MoreServiceList';

const service = testService();

test('whoever turns to CS2 gets to the trade-ups, also when the server names games by numbers', async () => {
  service.before(getGames.path, () => reply([730, 570].map((SteamGameID) => ({ ...firstGame, SteamGameID }))));
  signIn(service.world.userByPhone(demoPhone).id);
  await GetDafaultGames();
  selectGame(DOTA2);
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  renderScreen(<MoreServiceList />);
  fireEvent.press(screen.getByText(t('trade_up_simulation')));
  expect(navigate).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(screen.getByText(t('change_game'))));
  fireEvent.press(screen.getByText(t('trade_up_simulation')));
  expect(navigate).toHaveBeenCalledWith('/PlayReplace');
});
