import { Appearance, Platform } from 'react-native';
import { NavigationBar } from 'expo-navigation-bar';

/** What the phone itself is set to; a choice made in the app plays no part. */
export const getSystemAppearance = (): 'light' | 'dark' => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light');

/** Draws the system's own parts (dialogs, keyboards) in this appearance; `undefined` follows the system. */
export function setAppearance(choice: 'light' | 'dark' | undefined): void {
  Appearance.setColorScheme(choice ?? 'unspecified');
}

/** Colours Android's navigation bar: dark buttons on a light bar, or light ones on a dark bar. */
export function changeNavigationBarColor(colour: string): void {
  if (Platform.OS === 'android') NavigationBar.setStyle(colour === '#1E2023' ? 'dark' : 'light');
}
