import { act, fireEvent, screen } from '@testing-library/react-native';
import type { SteamAccount, SteamAccountGroup } from '@/core/api/steam';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { AccountButton } from './AccountButton';

const account = (SteamId: string): SteamAccount => ({ SteamId, NickName: `Steam ${SteamId}` });
const groupOf = (GroupId: string, ...ids: string[]) =>
  ({
    GroupId,
    GroupName: `G${GroupId}`,
    Count: ids.length,
    SteamGroupForSteams: ids.map(account),
  }) as SteamAccountGroup;

test('an account that is unbound while its group is open isn’t among those whose inventory shows', async () => {
  stored.change({
    LanguageAutoKey: false,
    STEAMINFO: account('1'),
    STEAMINFOGROUP: [groupOf('0', '1'), groupOf('7', '2', '3', '4')],
  });
  renderScreen(<AccountButton />);
  fireEvent.press(screen.getByLabelText(/Steam 1/));
  fireEvent.press(await screen.findByText(/G7/));
  for (const name of ['Steam 4', 'Steam 3', 'Steam 2']) fireEvent.press(await screen.findByText(name));
  act(() => stored.set('STEAMINFOGROUP', [groupOf('0', '1'), groupOf('7', '2', '4')]));
  expect(screen.queryByText('Steam 3')).toBeNull();
  fireEvent.press(screen.getByText('确定'));
  expect(stored.get('STEAMGROUP')).toEqual(['4', '2']);
});
