import { Router } from '@/core/navigation/router';

/** Parameters of "/Scanner". `onEnd` gets the scanned text, or `undefined` if the user has closed the scanner. */
export interface ScannerParams {
  onEnd: (text: string | undefined) => void;
}

/** Opens the scanner and returns the text of the code. */
export const loadScanViewWithResult = (): Promise<string | undefined> =>
  new Promise((onEnd) => Router.push('/Scanner', { onEnd }));
