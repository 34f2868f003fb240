import type { Id } from '@/core/helpers/sameId';
import { change, read } from '@/core/contract';
import type { InspectionPictures } from '@/core/api/market';

/**
 * Requests pictures of an item, which are taken in the game. `InspectTypes` starts with 1, followed by 2 for both sides, 3 for both sides again,
 * 4 for the stickers, or 5 for the item in hand.
 */
export interface Inspection {
  AssetId: string;
  InspectTypes: readonly number[];
  Retry: boolean;
}

export const inspect = read<Inspection, unknown>('POST AssetView/Inspect');

export interface Inspected {
  '2D'?: { View?: InspectionPictures | null } | null;
  Animation?: { View?: { Animation?: string } | null } | null;
}

/** The pictures that are finished; none at first. */
export const getInspected = read<readonly Inspection[], Inspected[] | null>('POST AssetView/QueryInspectStatus');

/** A large picture for sharing, with a code that opens the item: `codeType` "0" for a QR code, "1" for a barcode. `flag` is the item's id. */
export const getLargePicture = read<
  { gameId: string; assetId: string; type: number; flag: Id; codeType: '0' | '1' },
  { Base64?: string | null }
>('GET AssetView/QueryAssetInspectView');

/** Ends an inspection in the game. The page of the cloud game provides the `RecordID`. */
export const endPlay = change<{ RecordID: string }, unknown>('GET CloudView/ExitGameViews', { affects: [] });
