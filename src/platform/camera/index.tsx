import { Camera, CameraView, scanFromURLAsync } from 'expo-camera';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { StyleSheet } from 'react-native';

/** Whether the camera may be used, without asking. */
export const mayUseCamera = async (): Promise<boolean> =>
  (await Camera.getCameraPermissionsAsync().catch(() => undefined))?.granted ?? false;

/** Asks for the camera, where the user hasn't decided yet. */
export const askForCamera = async (): Promise<boolean> =>
  (await Camera.requestCameraPermissionsAsync().catch(() => undefined))?.granted ?? false;

export interface CodeCameraProps {
  isLit: boolean;
  /** Hears the text of each QR code that the camera sees, many times a second. */
  onCode: (text: string) => void;
}

/** What the camera sees, over the whole of its place. */
export const CodeCamera = ({ isLit, onCode }: CodeCameraProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    enableTorch={isLit}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
);

/** Lets the user pick a picture, and reads its QR code: empty when it holds none, nothing when no picture was picked. */
export async function readPickedCode(): Promise<string | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: 'images' });
  if (!assets?.[0]) return undefined;
  const found = await scanFromURLAsync(assets[0].uri, ['qr']).catch(() => []);
  return found[0]?.data ?? '';
}
