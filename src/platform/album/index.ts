import { File, Paths } from 'expo-file-system';
import { Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import { Linking, Platform } from 'react-native';
import { discardFile } from '@/platform/files';

/** Whether the app may save pictures to the phone's album. Asks for the permission if the user hasn't decided yet. */
export async function askForAlbum(): Promise<boolean> {
  // iOS has a permission for adding pictures without reading the others.
  const [writeOnly, kinds] =
    Platform.OS === 'ios' ? [true, undefined] : [false, ['photo', 'video'] as ('photo' | 'video')[]];
  const isGranted = async (ask: typeof getPermissionsAsync) =>
    (await ask(writeOnly, kinds).catch(() => undefined))?.granted ?? false;
  return (await isGranted(getPermissionsAsync)) || isGranted(requestPermissionsAsync);
}

/** Saves a picture, given as base64, to the album. */
export async function saveToAlbum(data: string): Promise<void> {
  const file = new File(Paths.cache, `${Date.now()}${Math.floor(Math.random() * 1_000_000)}.jpg`);
  file.create();
  file.write(data, { encoding: 'base64' });
  await Asset.create(file.uri);
  discardFile(file.uri);
}

/** Downloads a picture and saves it to the album. */
export async function saveFromAddress(address: string): Promise<void> {
  const file = await File.downloadFileAsync(
    address,
    new File(Paths.cache, `${Date.now()}${Math.floor(Math.random() * 1_000_000)}.png`),
  );
  await Asset.create(file.uri);
  discardFile(file.uri);
}

/** This app's page in the phone's settings. */
export const openSettings = (): Promise<void> => Linking.openSettings().catch(() => undefined);
