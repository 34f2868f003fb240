export type Permission = 'granted' | 'refused' | 'blocked';

export interface CodeCameraProps {
  isLit: boolean;
  onCode: (text: string) => void;
}

/** In browsers, a page of the local service simulates the camera. */
export const mayUseCamera = async (): Promise<boolean> => true;
export const askForCamera = async (): Promise<boolean> => true;
export const requestCamera = async (): Promise<Permission> => 'granted';
export const CodeCamera = (_props: CodeCameraProps) => null;
export const readPickedCode = async (): Promise<string | undefined> => undefined;
