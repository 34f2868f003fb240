import { screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { MakeSureDialog } from './MakeSureDialog';

test('a new Steam account shows its level 0, also where the server leaves it out', () => {
  const profile = { SteamName: 'New', SteamHead: '' } as never;
  renderScreen(<MakeSureDialog profile={profile} of={{ steamId: '1' }} sureClick={jest.fn()} />);
  expect(screen.getByLabelText(t('steam_level', { level: 0 }))).toHaveTextContent('0');
});
