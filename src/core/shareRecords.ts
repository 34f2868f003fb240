import { Platform } from 'react-native';
import { callApi } from '@/core/net/callApi';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { stored } from '@/core/store';
import { saveShareOpening } from '@/core/api/sharedThings';

/** Tells the servers which phone has opened a code. A browser has no number of its own to tell. */
async function saveShareData(PnCode: string): Promise<void> {
  if (Platform.OS === 'web') return;
  await callApi(
    saveShareOpening,
    { PnCode, App: Platform.OS, ClientId: await generateUserEqumentOriginId() },
    { quiet: true },
  );
}

/**
 * Remembers the share code that led to a thing: a purchase of it, or a sign-up, is credited to the code.
 * `GoodsNum` is the thing's own number, empty where there is none. The newest code stands last.
 */
export function savePnCodeParams(GoodsNum = '-1', PnCode = ''): void {
  if (!PnCode) return;
  saveShareData(PnCode).catch(() => undefined);
  const others = (stored.get('ShareOpenRecords') ?? []).filter((record) => String(record.GoodsNum) !== GoodsNum);
  stored.set('ShareOpenRecords', [...others, { GoodsNum, PnCode }]);
}

/** The share code that led to a listing, if one did. */
export const getPncodeParams = (goodsNum: string): string | undefined =>
  stored.get('ShareOpenRecords')?.find((record) => String(record.GoodsNum) === String(goodsNum))?.PnCode;

/** Forgets the codes of listings that were bought. */
export function getRemoveOtherPn(goodsNums: readonly string[]): void {
  stored.set(
    'ShareOpenRecords',
    (stored.get('ShareOpenRecords') ?? []).filter((record) => !goodsNums.map(String).includes(String(record.GoodsNum))),
  );
}
