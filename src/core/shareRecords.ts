import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import { Platform } from 'react-native';
import { callApi } from '@/core/net/callApi';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { stored } from '@/core/store';
import { saveShareOpening } from '@/core/api/sharedThings';

/** Reports which phone has opened a code. A browser has no id of its own to report. */
async function saveShareData(PnCode: string): Promise<void> {
  if (Platform.OS === 'web') return;
  await callApi(
    saveShareOpening,
    { PnCode, App: Platform.OS, ClientId: await generateUserEqumentOriginId() },
    { quiet: true },
  );
}

/**
 * Stores the share code that led to a listing or another thing, since a purchase or sign-up is credited to it.
 * `GoodsNum` is the thing's number, empty if it has none. The newest code comes last.
 */
export function keepPnCode(GoodsNum = '-1', PnCode = ''): void {
  if (!PnCode) return;
  const others = (stored.get('ShareOpenRecords') ?? []).filter((record) => !sameId(record.GoodsNum, GoodsNum));
  stored.set('ShareOpenRecords', [...others, { GoodsNum, PnCode }]);
}

/** The same for the code of a link, or a copied one. The server wants to know of these, and not of scanned ones. */
export function savePnCodeParams(GoodsNum?: string, PnCode?: string): void {
  if (PnCode) saveShareData(PnCode).catch(() => undefined);
  keepPnCode(GoodsNum, PnCode);
}

/** The share code that led to a listing, if one did. */
export const getPncodeParams = (goodsNum: Id): string | undefined =>
  stored.get('ShareOpenRecords')?.find((record) => sameId(record.GoodsNum, goodsNum))?.PnCode;

/** Removes the codes of bought listings. */
export function getRemoveOtherPn(goodsNums: readonly Id[]): void {
  stored.set(
    'ShareOpenRecords',
    (stored.get('ShareOpenRecords') ?? []).filter((record) => !hasId(goodsNums, record.GoodsNum)),
  );
}
