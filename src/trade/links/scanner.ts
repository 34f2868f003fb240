import { Router } from '@/core/navigation/router';

/** What "/Scanner" is opened with. `onEnd` hears the text that was read, or nothing when the user has left before. */
export interface ScannerParams {
  onEnd: (text: string | undefined) => void;
}

/** Shows the camera until it reads a code. */
export const loadScanViewWithResult = (): Promise<string | undefined> =>
  new Promise((onEnd) => Router.push('/Scanner', { onEnd }));
