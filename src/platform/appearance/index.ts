import { Appearance, Platform } from 'react-native';
import { NavigationBar } from 'expo-navigation-bar';

/** The phone's setting, independent of the choice in the app. */
export const getSystemAppearance = (): 'light' | 'dark' => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');

/** Sets the appearance of system UI such as dialogs and keyboards. `undefined` follows the system. */
export function setAppearance(choice: 'light' | 'dark' | undefined): void {
  Appearance.setColorScheme(choice ?? 'unspecified');
}

/**
 * Gives Android's navigation bar the colour of the app's background, with contrasting buttons. In the library, "dark"
 * means dark buttons.
 */
export function changeNavigationBarColor(colour: string): void {
  if (Platform.OS === 'android') NavigationBar.setStyle(colour === '#1E2023' ? 'light' : 'dark');
}
