import { openSettings } from '@/platform/album';
import { askForCamera } from '@/platform/camera';
import { scan } from './scan';

/** Asks for the camera and scans. Where it stays refused, only the phone's settings can change that. */
export const requestCameraScan = async (): Promise<void> => ((await askForCamera()) ? scan() : openSettings());
