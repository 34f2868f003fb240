import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { StyleSheet } from 'react-native';

/** Whether the camera permission is granted, without asking for it. */
export const mayUseCamera = async (): Promise<boolean> =>
  (await Camera.getCameraPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** Asks for the camera permission if the user hasn't decided yet. */
export const askForCamera = async (): Promise<boolean> =>
  (await Camera.requestCameraPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** `blocked`: refused for good, only the phone's settings can change it. */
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

/** The camera's picture. Fills its parent. */
export const CodeCamera = ({ isLit, onCode }: CodeCameraProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    enableTorch={isLit}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
);

/** Lets the user pick a picture and reads its QR code: an empty text when it has none, `undefined` when no picture was picked. */
export async function readPickedCode(): Promise<string | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: 'images' });
  if (!assets?.[0]) return undefined;
  const found = await scanFromURLAsync(assets[0].uri, ['qr']).catch(() => []);
  return found[0]?.data ?? '';
}
