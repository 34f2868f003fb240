import { openSettings } from '@/platform/album';
import { askForCamera } from '@/platform/camera';
import { scan } from './scan';

/**
 * Asks for the camera permission, and scans. After a refusal it opens the phone's settings, where the permission can be
 * changed.
 */
export const requestCameraScan = async (): Promise<void> => ((await askForCamera()) ? scan() : openSettings());
