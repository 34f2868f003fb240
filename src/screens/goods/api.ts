import type { Id } from '@/core/helpers/sameId';
import { change, read } from '@/core/contract';
import type { InspectionPictures } from '@/core/api/market';

/**
 * Requests pictures of an item, which are taken in the game. `InspectTypes` begins with 1; then 2 both sides, 3 both sides again,
 * 4 its stickers, 5 held in hand.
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

/** The pictures taken so far; empty at first. */
export const getInspected = read<readonly Inspection[], Inspected[] | null>('POST AssetView/QueryInspectStatus');

/** A large picture to save and share, with a code that leads to the item: `codeType` "0" a QR code, "1" a barcode. `flag` names the item. */
export const getLargePicture = read<
  { gameId: string; assetId: string; type: number; flag: Id; codeType: '0' | '1' },
  { Base64?: string | null }
>('GET AssetView/QueryAssetInspectView');

/** Ends an inspection in the game, which the cloud game's page has given a number. */
export const endPlay = change<{ RecordID: string }, unknown>('GET CloudView/ExitGameViews', { affects: [] });
