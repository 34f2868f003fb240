import { openSettings } from '@/platform/album';
import { askForCamera } from '@/platform/camera';
import { scan } from './scan';

/** Asks for the camera permission, and scans. A refusal can only be changed in the phone's settings, which open then. */
export const requestCameraScan = async (): Promise<void> => ((await askForCamera()) ? scan() : openSettings());
