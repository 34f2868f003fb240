import { File, Paths } from 'expo-file-system';
import { Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import { Linking, Platform } from 'react-native';

/** Whether the app may save pictures to the phone's album. Asks for the permission if the user hasn't decided yet. */
export async function askForAlbum(): Promise<boolean> {
  // iOS has a permission for adding pictures without reading the others.
  const [writeOnly, kinds] =
    Platform.OS === 'ios' ? [true, undefined] : [false, ['photo', 'video'] as ('photo' | 'video')[]];
  const isGranted = async (ask: typeof getPermissionsAsync) =>
    (await ask(writeOnly, kinds).catch(() => undefined))?.granted ?? false;
  return (await isGranted(getPermissionsAsync)) || isGranted(requestPermissionsAsync);
}

/** Creates a file and adds it to the album. The album makes its own copy, so the file is deleted afterwards. */
async function save(type: string, fill: (file: File) => unknown): Promise<void> {
  const file = new File(Paths.cache, `${Date.now()}${Math.floor(Math.random() * 1_000_000)}.${type}`);
  try {
    await fill(file);
    await Asset.create(file.uri);
  } finally {
    if (file.exists) file.delete();
  }
}

/** Saves a picture, given as base64, to the album. */
export const saveToAlbum = (data: string): Promise<void> =>
  save('jpg', (file) => file.write(data, { encoding: 'base64' }));

/** Downloads a picture and saves it to the album. */
export const saveFromAddress = (address: string): Promise<void> =>
  save('png', (file) => File.downloadFileAsync(address, file));

/** Opens this app's page in the phone's settings. */
export const openSettings = (): Promise<void> => Linking.openSettings().catch(() => undefined);
