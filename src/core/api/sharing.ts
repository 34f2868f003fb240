import type { Id } from '@/core/helpers/sameId';
import { change, read, type Nothing } from '@/core/contract';

/**
 * The kind of a share code: 0 a listing or package, 1 an item type, 2 a seller's shop, 3 a team, 4 an inventory item,
 * 6 and 7 a trade-up formula, 8 a furnace.
 */
export type CodeType = 0 | 1 | 2 | 3 | 4 | 6 | 7 | 8;

/** Makes a fresh share code of 26 characters. `ShareType`: the channel, from 1 to 5, or 6 for a private listing. */
export const getPnCode = read<
  { CodeType: CodeType; CodeWord: Id; ShareType: number; gameId: string },
  { PnCode: string }
>('GET Setting/GetPnCodeInfo', { failsIf: 'empty' });

/** The subsidy of a share code for a listing, in yuan. Refused for listings that the subsidy's rules exclude; none may come as no data. */
export const checkSubsidy = read<
  { Items: { GoodsNum: Id; PnCode: string; GoodsPrice: number }[] },
  { Items?: { GoodsNum: string; Amount: number | string }[] | null } | null
>('POST Expert/QueryExpertGoodsSubsidy');

/** Joins the programme whose members get the subsidy. */
export const activateSpb = change<Nothing, unknown>('POST SPBUser/ActivateSpb');

export const saveShareRecord = change<{ PnCode: string }, unknown>('POST Setting/SaveShareRecords', { affects: [] });

/** The platform's description of itself. */
export const getSiteConfig = read<Nothing, { PlatformDescription: string }>('GET Setting/GetSiteConfig');

/** An item type's lowest listing; none when nothing is on sale. */
export const getLowestListing = read<
  { Id: string; gameId: string },
  { MinPrice: { SellingPrice: number; Asset: { PaintWear: string | number } | null } | null }
>('GET SteamGoods/QueryGoods');
