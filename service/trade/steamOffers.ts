import type { ItemType, SteamAccount, World } from '../world';

/** A trade offer on Steam, as the owner of one account sees it. */
export interface SteamOffer {
  id: string;
  partner: SteamAccount | undefined;
  isOurs: boolean;
  /** Waits for a confirmation; otherwise it waits to be accepted. */
  isToConfirm: boolean;
  gives: readonly ItemType[];
  receives: readonly ItemType[];
  since: number;
  agree: () => void;
  decline: () => void;
}

/** The offers besides those of orders. Each area adds a function for its own. */
export const offerSources: ((world: World, account: SteamAccount) => SteamOffer[])[] = [];
