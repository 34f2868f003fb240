import { renewStoredAccounts } from '@/core/account/steamAccounts';
import { emit, type AppEvents } from '@/core/events';
import { readFields } from '@/core/numberFields';
import type { PushMessage } from '@/core/api/push';
import { reload } from '@/core/net/reload';

/**
 * The types of push messages after which the screens load again: purchases, leases, counter-offers, requests, sales and rents (1 to 6),
 * messages, the inventory, purchase requests, the user's team, bargains, the state of purchases and of the shop.
 */
const changes = [1, 2, 3, 4, 5, 6, 7, 9, 10, 13, 15, 16, 17];
/** These types reload the screens even without content. */
const bare = [9, 10, 13];
/** The types whose content is passed on as an event. */
const events: Record<number, keyof AppEvents> = {
  11: 'RefreshCustomServiceBadge',
  12: 'GroupMessageNoti',
  14: 'GroupMessageReadNoti',
  15: 'BargainMessageNoti',
  16: 'PurchaseStateMessageNoti',
};

const STEAM_ACCOUNTS = 8;

/**
 * The debounce time of each message type in milliseconds, since messages come in bursts. The latest content is used.
 */
const QUIET = 5000;
/** The delay before a new Steam account is loaded, in milliseconds, since the platform needs a moment. */
const STEAM_DELAY = 3000;

const parsed = (value: unknown): unknown => {
  if (typeof value !== 'string') return readFields(value);
  try {
    return readFields(JSON.parse(value) as unknown);
  } catch {
    return value;
  }
};

export interface Dispatcher {
  handle: (message: PushMessage) => void;
  /** Drops pending messages. Called at a sign-out. */
  stop: () => void;
}

/** Reloads the screens after push messages, and passes their content on as events. */
export function createDispatcher(): Dispatcher {
  const pending = new Map<number, ReturnType<typeof setTimeout>>();
  const after = (delay: number, type: number, action: () => void) => {
    clearTimeout(pending.get(type));
    pending.set(type, setTimeout(action, delay));
  };

  return {
    handle(message) {
      // The message's game doesn't matter, since a covered page may be about that game.
      const content = parsed(message.Content) as { ZelSystemType?: number; PushContent?: unknown } | null;
      if (!content || typeof content !== 'object') return;
      const type = content.ZelSystemType ?? 0;
      const payload = parsed(content.PushContent);

      if (type === STEAM_ACCOUNTS)
        return after(STEAM_DELAY, type, () => {
          renewStoredAccounts();
          reload();
        });
      return after(QUIET, type, () => {
        if (!payload && !bare.includes(type)) return;
        const event = events[type];
        if (event) (emit as (name: string, payload: unknown) => void)(event, payload);
        if (changes.includes(type)) reload();
      });
    },
    stop: () => pending.forEach((timer) => clearTimeout(timer)),
  };
}
