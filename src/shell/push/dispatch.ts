import { getQuerySteamAccountList, getSteamGroupForSteamList } from '@/core/account/steamAccounts';
import { emit, type AppEvents } from '@/core/events';
import { getCurrentGame } from '@/core/account/selectedGame';
import type { PushMessage } from '@/core/api/push';

/** The event for each type of push message, and whether it is emitted without content, too. */
const events: Record<number, [event: keyof AppEvents, isBare?: boolean]> = {
  1: ['BuyOfferChangeNoti'],
  2: ['LeaseOfferChangeNoti'],
  3: ['CounterOfferChangeNoti'],
  4: ['PurchaseOfferChangeNoti'],
  5: ['SellOfferChangeNoti'],
  6: ['RentOfferChangeNoti'],
  7: ['PushMessageNoti'],
  9: ['RefreshSteamInventoryNoti', true],
  10: ['RefreshInWantBuyNoti', true],
  11: ['RefreshCustomServiceBadge'],
  12: ['GroupMessageNoti'],
  14: ['GroupMessageReadNoti'],
  15: ['BargainMessageNoti'],
  16: ['PurchaseStateMessageNoti'],
  17: ['SellShopOnlineStateChangeNoti'],
};

const STEAM_ACCOUNTS = 8;
const TEAM = 13;

/** Messages come in bursts: each type is debounced, and its latest content counts. */
const QUIET = 5000;
/** The least time between two events, whatever their types. */
const APART = 500;
/** The platform takes a moment to load a new account. */
const STEAM_DELAY = 3000;

const parsed = (value: unknown): unknown => {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
};

export interface Dispatcher {
  handle: (message: PushMessage) => void;
  /** For a sign-out: drops all pending events. */
  stop: () => void;
}

/** Turns push messages into app events. `changeTeam` is called with the id of a new team. */
export function createDispatcher(changeTeam: (teamId: string) => void): Dispatcher {
  const pending = new Map<number, ReturnType<typeof setTimeout>>();
  const others = new Set<ReturnType<typeof setTimeout>>();
  let free = 0;

  const later = (action: () => void, delay: number) => {
    const timer = setTimeout(() => {
      others.delete(timer);
      action();
    }, delay);
    others.add(timer);
  };

  /** Emits an event now, or as soon as the last one is old enough. */
  const deliver = (event: keyof AppEvents, payload: unknown) => {
    const now = Date.now();
    const at = Math.max(now, free);
    free = at + APART;
    const send = () => (emit as (name: string, payload: unknown) => void)(event, payload);
    if (at === now) send();
    else later(send, at - now);
  };

  return {
    handle(message) {
      const content = parsed(message.Content) as {
        GameId?: unknown;
        ZelSystemType?: number;
        PushContent?: unknown;
      } | null;
      if (!content || typeof content !== 'object' || String(content.GameId) !== String(getCurrentGame()?.SteamGameID))
        return;
      const type = Number(content.ZelSystemType);
      const payload = parsed(content.PushContent);

      if (type === STEAM_ACCOUNTS) {
        later(() => {
          getQuerySteamAccountList().catch(() => undefined);
          getSteamGroupForSteamList().catch(() => undefined);
        }, STEAM_DELAY);
      }
      if (type === TEAM) changeTeam(String((payload as { TeamId?: unknown } | null)?.TeamId ?? ''));

      const [event, isBare] = events[type] ?? [];
      if (!event) return;
      clearTimeout(pending.get(type));
      pending.set(
        type,
        setTimeout(() => {
          pending.delete(type);
          if (payload || isBare) deliver(event, type === 17 ? (payload as { IsOnLine?: boolean }).IsOnLine : payload);
        }, QUIET),
      );
    },
    stop() {
      for (const timer of [...pending.values(), ...others]) clearTimeout(timer);
    },
  };
}
