import { get } from '@/core/contract';

/** The user's own remark on one of his items, and what he has paid for it. The first name is spelled so. */
export const saveMemo = get<
  { streamGameID: string; assetId: string; memo: string; basePrice: string; IsOnlyUpdateMemo: boolean },
  boolean
>('SteamUserProfile/UpdateBasePriceOrMemo');
