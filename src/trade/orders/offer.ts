import {
  acceptOrderOffer,
  acceptRentOffer,
  sendOrderOffer,
  sendRentOffer,
  type OfferAnswer,
} from '@/core/api/tradeOffers';
import { checkSteamCookie } from '@/core/api/steam';
import { callApi, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { getCheckSteamCookie } from '@/core/account/steamAccounts';
import { ToastUtil } from '@/core/ToastUtil';

/*
 * The Steam trade offers of orders. An order has one: while it is on its way, whoever asks for the same gets the same end.
 */

/** Rents have requests of their own. */
export type OfferKind = 'order' | 'rent';

export interface OfferEnd {
  /** Steam waits for the user to confirm it, in the authenticator or by mail. */
  needsConfirmation: boolean;
}

const SENDING = '201';

/** Sending and accepting need a good Steam login. Without one the prompt opens, and this fails. */
export const checkSteamLogin = (steamId?: string): Promise<true> => getCheckSteamCookie(SENDING, steamId);

const running = new Map<string, Promise<OfferEnd>>();

function once(what: string, orderId: string, asked: () => Promise<OfferAnswer>): Promise<OfferEnd> {
  const key = `${what} ${orderId}`;
  const known = running.get(key);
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
    .finally(() => running.delete(key));
  running.set(key, end);
  return end;
}

export const sendOffer = (orderId: string, kind: OfferKind = 'order', quiet = false): Promise<OfferEnd> =>
  once('send', orderId, () =>
    callApi(kind === 'rent' ? sendRentOffer : sendOrderOffer, { OrderId: orderId }, { quiet }),
  );

export const acceptOffer = (orderId: string, kind: OfferKind = 'order'): Promise<OfferEnd> =>
  once('accept', orderId, () => callApi(kind === 'rent' ? acceptRentOffer : acceptOrderOffer, { orderId }));

/** Steam doesn't take offers from this account now: its message is worth reading. */
const REFUSED_BY_STEAM = 1300101;

/** Answers whether the offer went out. */
async function sendQuietly(orderId: string, kind: OfferKind): Promise<boolean> {
  try {
    await sendOffer(orderId, kind, true);
    return true;
  } catch (error) {
    if (error instanceof Failure && error.is(REFUSED_BY_STEAM)) ToastUtil.showText(error.message);
    return false;
  }
}

interface PaidOffers {
  /** The orders that wait for the buyer's offer, those of earlier payments too. */
  waiting: readonly string[];
  /** Those of this payment. */
  own: readonly string[];
  kind: OfferKind;
  /** Ends when the payment has left the screen: a prompt about the Steam login waits for it. */
  left: Promise<void>;
}

/** Sends what a buyer owes after his payment. It never fails: what became of its own orders is told by "offerResult". */
export async function sendPaidOffers({ waiting, own, kind, left }: PaidOffers): Promise<void> {
  const isSignedIn = await callApi(checkSteamCookie, { purpose: SENDING }, { quiet: true }).catch(() => true);
  if (!isSignedIn) void left.then(() => checkSteamLogin()).catch(() => undefined);
  const went = await Promise.all(waiting.map(async (id) => isSignedIn && (await sendQuietly(id, kind))));
  if (own.length) emit('offerResult', { orderIds: [...own], sent: own.filter((id) => went[waiting.indexOf(id)]) });
}
