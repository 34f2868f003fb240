import { Appearance, Platform } from 'react-native';
import { NavigationBar } from 'expo-navigation-bar';

/** The phone's own setting, whatever is chosen in the app. */
export const getSystemAppearance = (): 'light' | 'dark' => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');

/** Sets the appearance of system UI such as dialogs and keyboards. `undefined` follows the system. */
export function setAppearance(choice: 'light' | 'dark' | undefined): void {
  Appearance.setColorScheme(choice ?? 'unspecified');
}

/** Android's navigation bar has the colour of the app's background. Its buttons are the opposite: the library's "dark" means dark buttons. */
export function changeNavigationBarColor(colour: string): void {
  if (Platform.OS === 'android') NavigationBar.setStyle(colour === '#1E2023' ? 'light' : 'dark');
}
