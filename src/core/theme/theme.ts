import { Platform } from 'react-native';
import { changeNavigationBarColor, getSystemAppearance, setAppearance } from '@/platform/appearance';
import { stored } from '@/core/store';

const barColour = (appearance: string) => (appearance === 'dark' ? '#1E2023' : '#FFFFFF');

/** Applies the stored theme; without one the app follows the system. */
export function applyTheme(): void {
  const choice = stored.get('UserSelectThemeKey') || undefined;
  setAppearance(choice);
  const appearance = choice ?? getSystemAppearance();
  if (Platform.OS === 'android') changeNavigationBarColor(barColour(appearance));
  stored.set('SystemThemeKey', appearance === 'dark' ? 'dark' : 'light');
}

/** The user's choice; `undefined` follows the system. */
export function chooseTheme(choice: 'light' | 'dark' | undefined): void {
  if (choice) stored.set('UserSelectThemeKey', choice);
  else stored.remove('UserSelectThemeKey');
  applyTheme();
}
