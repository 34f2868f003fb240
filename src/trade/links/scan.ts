import { Failure } from '@/core/net/callApi';
import { SCAN_GOODS_URL, SCAN_LOGIN_URL } from '@/core/settings';
import { keepPnCode } from '@/core/shareRecords';
import { frontPage } from '@/core/navigation/page';
import { withLoading } from './withLoading';
import { loadScanViewWithResult } from './scanner';
import { findShared, openShared, openSharedCode } from './sharedThings';

/** Parameters of "/ScannerBuyError". 0: nothing was found, or the app can't open it; 1: a share link without a code. */
export interface ScannerErrorParams {
  errorType: 0 | 1;
}

interface Scan {
  /** Whether the user is still on the screen where they have scanned the code. */
  isWanted?: () => boolean;
  showError?: (errorType: 0 | 1, failure?: Failure) => void;
}

const showScanError = (errorType: 0 | 1) => frontPage().push('/ScannerBuyError', { errorType });

async function openCode(code: string, { isWanted, showError }: Required<Scan>): Promise<void> {
  try {
    const found = await findShared(code);
    if (found && !(await openSharedCode(code, found, { save: keepPnCode, isWanted })) && isWanted()) showError(0);
  } catch (error) {
    if (!(error instanceof Failure) || error.cancelled) throw error;
    if (isWanted()) showError(0, error);
  }
}

/**
 * Opens a scanned text: the login of a web page, or a shared thing. Returns false if the servers couldn't be reached.
 */
export async function scanResult(
  text: string,
  { isWanted = frontPage().isInFront, showError = showScanError }: Scan = {},
): Promise<boolean> {
  if (text.startsWith(SCAN_LOGIN_URL)) {
    frontPage().push('/ScannerLogin', { scanData: text.slice(SCAN_LOGIN_URL.length) });
    return true;
  }
  const parts = text.split(SCAN_GOODS_URL);
  // Messengers append their own parameters.
  const [code = ''] = parts.at(-1)!.split(/[?#]/);
  if (parts.length > 2 || !code) {
    showError(1);
    return true;
  }
  const [assetId = '', gameId = ''] = code.split('-');
  const isAsset = parts.length === 2 && gameId;
  const from = { listed: '扫一扫', unlisted: '扫一扫1' };
  return withLoading(() =>
    isAsset
      ? openShared({ kind: 'asset', assetId, gameId, from }, { isWanted })
      : openCode(code, { isWanted, showError }),
  );
}

/**
 * Opens the scanner, and then the result. It does nothing if a notification or another user's login has closed the
 * scanner.
 */
export async function scan(): Promise<void> {
  const isWanted = frontPage().isInFront;
  const text = await loadScanViewWithResult();
  if (!isWanted()) return;
  if (text) await scanResult(text, { isWanted });
  else showScanError(0);
}
