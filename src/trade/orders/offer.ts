import { sameId } from '@/core/helpers/sameId';
import {
  acceptOrderOffer,
  acceptRentOffer,
  getOrdersToSend,
  sendOrderOffer,
  sendRentOffer,
  type OfferAnswer,
} from '@/core/api/tradeOffers';
import { checkSteamCookie } from '@/core/api/steam';
import { callApi, Failure, isUnanswered, pauseRequests } from '@/core/net/callApi';
import { getCheckSteamCookie } from '@/core/account/steamAccounts';
import { makeShared, useShared } from '@/core/shared';
import { ToastUtil } from '@/core/ToastUtil';

/* The Steam offers of orders. An order has only one, so simultaneous calls to send or accept it share a request. */

/** Rents have their own endpoints. */
export type OfferKind = 'order' | 'rent';

export interface OfferEnd {
  /** The user has to confirm it on Steam, in the authenticator or by mail. */
  needsConfirmation: boolean;
}

const SENDING = '201';

/** Sending and accepting need a valid Steam login. Without one, this opens the prompt and throws. */
export const checkSteamLogin = (steamId?: string): Promise<true> => getCheckSteamCookie(SENDING, steamId);

/** The running requests by `keyOf`. */
const running = makeShared<ReadonlyMap<string, Promise<OfferEnd>>>(new Map());

type FirstAction = 'send' | 'accept';
const keyOf = (action: FirstAction, orderId: string) => `${action} ${orderId}`;

/** Whether any screen is sending the order's offer at the moment. After a payment, the cash desk does. */
export const useIsOfferUnderWay = (orderId: string): boolean =>
  useShared(running, (offers) => offers.has(keyOf('send', orderId)));

function once(action: FirstAction, orderId: string, asked: () => Promise<OfferAnswer | null>): Promise<OfferEnd> {
  const key = keyOf(action, orderId);
  const known = running.get().get(key);
  if (known) return known;
  const end = asked()
    .then((answer) => ({
      needsConfirmation: !!(
        answer?.NeedsMobileConfirmation ||
        answer?.NeedsEmailConfirmation ||
        answer?.NeedMobileConfirmation ||
        answer?.NeedEmailConfirmation
      ),
    }))
    .finally(() => running.set(new Map([...running.get()].filter(([each]) => each !== key))));
  running.set(new Map(running.get()).set(key, end));
  return end;
}

export const sendOffer = (orderId: string, kind: OfferKind = 'order', quiet = false): Promise<OfferEnd> =>
  once('send', orderId, () =>
    callApi(kind === 'rent' ? sendRentOffer : sendOrderOffer, { OrderId: orderId }, { quiet }),
  );

export const acceptOffer = (orderId: string, kind: OfferKind = 'order'): Promise<OfferEnd> =>
  once('accept', orderId, () => callApi(kind === 'rent' ? acceptRentOffer : acceptOrderOffer, { orderId }));

/** The code for accounts that can't send Steam offers at the moment. The message has the reason. */
const REFUSED_BY_STEAM = 1300101;

const ATTEMPTS = 3;

/** The orders that wait for the buyer's Steam offer; `undefined` if they can't be loaded. */
export async function loadOrdersToSend() {
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    if (attempt > 1) await pauseRequests(1000);
    try {
      // An empty response means that no order is waiting.
      return (await callApi(getOrdersToSend, undefined, { quiet: true })) ?? [];
    } catch (error) {
      // The request was cancelled because another user has logged in.
      if (error instanceof Failure && error.cancelled) throw error;
    }
  }
  return undefined;
}

/** Whether an order no longer waits for its offer. */
async function isSent(orderId: string): Promise<boolean> {
  const waiting = await loadOrdersToSend().catch(() => undefined);
  return !!waiting && !waiting.some(({ OrderId }) => sameId(OrderId, orderId));
}

/** Returns whether the offer was sent. */
async function sendQuietly(orderId: string, kind: OfferKind): Promise<boolean> {
  try {
    await sendOffer(orderId, kind, true);
    return true;
  } catch (error) {
    if (error instanceof Failure && error.is(REFUSED_BY_STEAM)) ToastUtil.showText(error.message);
    return isUnanswered(error) && (await isSent(orderId));
  }
}

interface PaidOffers {
  /** The ids of all orders that wait for the buyer's offer, including earlier payments. */
  waiting: readonly string[];
  kind: OfferKind;
  /** Resolves when the cash desk has closed. The prompt for the Steam login is only shown afterwards. */
  left: Promise<void>;
}

/** Sends the buyer's offers after a payment. Never throws. Returns the ids of the orders whose offer wasn't sent. */
export async function sendPaidOffers({ waiting, kind, left }: PaidOffers): Promise<string[]> {
  const isSignedIn = await callApi(checkSteamCookie, { purpose: SENDING }, { quiet: true }).catch(() => true);
  if (!isSignedIn) void left.then(() => checkSteamLogin()).catch(() => undefined);
  const went = await Promise.all(waiting.map(async (id) => isSignedIn && (await sendQuietly(id, kind))));
  return waiting.filter((_, at) => !went[at]);
}
