import { frontPage } from '@/core/navigation/page';

/** Parameters of "/Scanner". `onEnd` gets the scanned text, or `undefined` if the user has closed the scanner. */
export interface ScannerParams {
  onEnd: (text: string | undefined) => void;
}

/** Opens the scanner and returns the text of the code. */
export const loadScanViewWithResult = (): Promise<string | undefined> =>
  new Promise((onEnd) => frontPage().push('/Scanner', { onEnd }));
