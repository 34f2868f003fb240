import { getSystemAppearance, setAppearance } from '@/platform/appearance';
import { stored } from '@/core/store';

/** Applies the stored theme; without one the app follows the system. */
export function applyTheme(): void {
  const choice = stored.get('UserSelectThemeKey') || undefined;
  setAppearance(choice);
  const appearance = choice ?? getSystemAppearance();
  stored.set('SystemThemeKey', appearance === 'dark' ? 'dark' : 'light');
}

// Also when it was chosen in another browser tab.
stored.listen((key) => {
  if (key === 'UserSelectThemeKey') applyTheme();
});

/** The user's choice; `undefined` follows the system. */
export function chooseTheme(choice: 'light' | 'dark' | undefined): void {
  if (choice) stored.set('UserSelectThemeKey', choice);
  else stored.remove('UserSelectThemeKey');
}
