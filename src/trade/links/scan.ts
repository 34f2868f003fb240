import { Failure } from '@/core/net/callApi';
import { SCAN_GOODS_URL, SCAN_LOGIN_URL } from '@/core/settings';
import { Router } from '@/core/navigation/router';
import { atWork } from './atWork';
import { loadScanViewWithResult } from './scanner';
import { findShared, openShared, openSharedCode } from './sharedThings';

/** What "/ScannerBuyError" says. 0: nothing was read, or nothing opens what it names; 1: a share link without a code. */
export interface ScannerErrorParams {
  errorType: 0 | 1;
}

type ShowError = (errorType: 0 | 1, failure?: Failure) => void;

const showScanError: ShowError = (errorType) => Router.push('/ScannerBuyError', { errorType });

async function openCode(code: string, showError: ShowError): Promise<void> {
  try {
    const found = await findShared(code);
    if (found && !(await openSharedCode(code, found))) showError(0);
  } catch (error) {
    if (!(error instanceof Failure) || error.cancelled) throw error;
    showError(0, error);
  }
}

/** Opens what a scanned text stands for: a web page that waits for its login, or something that was shared. */
export async function scanResult(text: string, showError = showScanError): Promise<void> {
  if (text.startsWith(SCAN_LOGIN_URL))
    return Router.push('/ScannerLogin', { scanData: text.slice(SCAN_LOGIN_URL.length) });
  const parts = text.split(SCAN_GOODS_URL);
  // Messengers add something of their own to a link.
  const [code = ''] = parts.at(-1)!.split(/[?#]/);
  if (parts.length > 2 || !code) return showError(1);
  const [assetId = '', gameId = ''] = code.split('-');
  const isAsset = parts.length === 2 && gameId;
  return atWork(() =>
    isAsset
      ? openShared({ kind: 'asset', assetId, gameId, from: { listed: '扫一扫', unlisted: '扫一扫1' } })
      : openCode(code, showError),
  );
}

/** Shows the scanner, and opens what it reads. */
export async function scan(): Promise<void> {
  const text = await loadScanViewWithResult();
  return text ? scanResult(text) : showScanError(0);
}
