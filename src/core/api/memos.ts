import { change } from '@/core/contract';

/** The user's own note on an item, and what they have paid for it. */
export const saveMemo = change<
  { streamGameID: string; assetId: string; memo: string; basePrice: string; IsOnlyUpdateMemo: boolean },
  boolean
>('GET SteamUserProfile/UpdateBasePriceOrMemo', { failsIf: 'empty' });
