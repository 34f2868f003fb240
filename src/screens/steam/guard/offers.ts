import type { TextKey } from '@/core/i18n/texts';
import type { OfferItem, SteamPlayerInfo, SteamTradeOffer, TradeOfferSet } from '../api';

/** Add this to `accountid_other` to get the 64-bit Steam id. */
const FIRST_ID = 76561197960265728n;
export const steamIdOf = (accountId: number): string => String(BigInt(accountId) + FIRST_ID);

/** A trade offer with all the data of its card. */
export interface TradeOfferRow {
  offer: SteamTradeOffer;
  /** The two parties with their items. The first one has made the offer. */
  sides: readonly [Side, Side];
  direction: TextKey;
  partner: SteamPlayerInfo;
}
export interface Side {
  player: SteamPlayerInfo;
  items: readonly OfferItem[];
}

function directionOf({ is_our_offer, items_to_give, items_to_receive }: SteamTradeOffer): TextKey {
  const [gives, receives] = [items_to_give, items_to_receive].map((items) => !!items?.length);
  if (gives && receives) return is_our_offer ? 'change_other' : 'change_you';
  if (gives) return is_our_offer ? 'give_you' : 'request_you';
  return is_our_offer ? 'request_other' : 'give_you1';
}

/**
 * Joins the offers with their parties and pictures. Returns `undefined` if a party is missing, since such a response
 * can't be shown.
 */
export function offerRows(
  { trade_offers, players, descriptions, SteamGoodsIcon = '' }: TradeOfferSet,
  steamID: string,
): TradeOfferRow[] | undefined {
  const byId = new Map(players?.map((player) => [player.steamid, player]));
  const pictures = new Map(descriptions?.map(({ classid, icon_url }) => [classid, `${SteamGoodsIcon}${icon_url}`]));
  const withPictures = (items: OfferItem[] | null | undefined) =>
    (items ?? []).map((item) => ({ ...item, icon_url: pictures.get(item.classid) ?? item.icon_url }));
  const own = byId.get(steamID);
  const rows = trade_offers?.map((offer) => {
    const partner = byId.get(steamIdOf(offer.accountid_other));
    if (!own || !partner) return undefined;
    const given = { player: own, items: withPictures(offer.items_to_give) };
    const received = { player: partner, items: withPictures(offer.items_to_receive) };
    return {
      offer,
      partner,
      direction: directionOf(offer),
      sides: offer.is_our_offer ? ([given, received] as const) : ([received, given] as const),
    };
  });
  return rows?.every((row) => !!row) ? rows : undefined;
}
