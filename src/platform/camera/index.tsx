import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { File } from 'expo-file-system';
import { StyleSheet } from 'react-native';
import { discardFile } from '@/platform/files';
import { pickFiles, type PickedFile } from '@/platform/picker';

/** Whether the camera permission is granted, without asking for it. */
export const mayUseCamera = async (): Promise<boolean> =>
  (await Camera.getCameraPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** Asks for the camera permission if the user hasn't decided yet. */
export const askForCamera = async (): Promise<boolean> =>
  (await Camera.requestCameraPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** `blocked`: the permission can only be changed in the phone's settings. */
export type Permission = 'granted' | 'refused' | 'blocked';

export async function requestCamera(): Promise<Permission> {
  const answer = await Camera.requestCameraPermissionsAsync().catch(() => undefined);
  return answer?.granted ? 'granted' : answer?.canAskAgain === false ? 'blocked' : 'refused';
}

export interface CodeCameraProps {
  isLit: boolean;
  /** Called with the text of each QR code in view, many times a second. */
  onCode: (text: string) => void;
}

/** Shows the camera's picture, and fills its parent. */
export const CodeCamera = ({ isLit, onCode }: CodeCameraProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    enableTorch={isLit}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
);

async function readCode({ uri, width }: PickedFile): Promise<string> {
  const [{ ImageManipulator, SaveFormat }, { findCode }] = await Promise.all([
    import('expo-image-manipulator'),
    import('./findCode'),
  ]);
  // Most codes are found in the small picture, which takes a third of the time.
  for (const side of [600, 1200]) {
    const small = await ImageManipulator.manipulate(uri)
      .resize({ width: Math.min(side, width) })
      .renderAsync();
    const file = new File((await small.saveAsync({ format: SaveFormat.PNG })).uri);
    const text = findCode(await file.bytes());
    file.delete();
    if (text || width <= side) return text;
  }
  return '';
}

/**
 * Lets the user pick a picture, and reads its QR code. Returns an empty text if there is no code, `undefined` if no
 * picture was picked.
 */
export async function readPickedCode(): Promise<string | undefined> {
  const [picture] = await pickFiles({ quality: 1 });
  if (!picture) return undefined;
  return scanFromURLAsync(picture.uri, ['qr'])
    .then(
      ([found]) => found?.data ?? '',
      // Expo's reader needs Google's services, which most Android phones in China lack.
      () => readCode(picture).catch(() => ''),
    )
    .finally(() => discardFile(picture.uri));
}
