import { fireEvent, screen } from '@testing-library/react-native';
import { firstGame } from '@/core/account/games';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { HomeChangeGame } from './HomeChangeGame';

const dota = { ...firstGame, ID: '2', ShortName: 'Dota 2', SteamGameID: '570' };

it.each([
  ['global', 'Dota 2'],
  ['userShop', 'CS2'],
] as const)('with business "%s" a tap on Dota 2 leaves %s selected', (business, selected) => {
  stored.change({ GameDatas: [firstGame, dota], SELECTGAME: firstGame });
  const tapGame = jest.fn();
  renderScreen(<HomeChangeGame visible business={business} tapGame={tapGame} />);
  fireEvent.press(screen.getByText('Dota 2'));
  expect(tapGame).toHaveBeenCalledWith(dota);
  expect(stored.get('SELECTGAME')?.ShortName).toBe(selected);
});
