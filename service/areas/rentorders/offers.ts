import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { acceptRentOffer, sendRentOffer } from '@/core/api/tradeOffers';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { moveRentOrder, rentOrderFor, rentOrdersOf, whoseRentTurn, type RentOrder } from '@service/trade/leases/leases';
import { acceptRentedItem, confirmRentOnSteam, sendRentedItem } from '@service/trade/leases/delivery';
import { movedOn } from '@service/trade/orders/delivery';
import { needSignedIn } from '@service/trade/steamTroubles';
import { offerSources, type SteamOffer } from '@service/trade/steamOffers';
import type { SteamAccount, User, World } from '@service/world';

/** The Steam offers that bring an item to its renter and back. */

const toSend: readonly LeaseStep[] = [LeaseStep.toSend, LeaseStep.plain];

/** Steam takes a moment for an offer. */
async function trade(num: string, visit: SignedVisit, steps: readonly LeaseStep[], go: typeof sendRentedItem) {
  await new Promise((resolve) => setTimeout(resolve, 1500));
  const order = rentOrderFor(visit, num);
  if (!steps.includes(order.step) || whoseRentTurn(order) !== visit.user) return movedOn();
  needSignedIn(accountsOf(order).find((account) => account?.owner === visit.user));
  return go(visit.world, order);
}

serveSignedIn(sendRentOffer, async ({ OrderId }, visit) => ({
  NeedsMobileConfirmation: await trade(OrderId, visit, toSend, sendRentedItem),
  NeedsEmailConfirmation: false,
}));
serveSignedIn(acceptRentOffer, async ({ orderId }, visit) => ({
  NeedMobileConfirmation: await trade(orderId, visit, [LeaseStep.toAccept], acceptRentedItem),
  NeedEmailConfirmation: false,
}));

const isHandOver = ({ state }: RentOrder) => state === LeaseState.handOver;
/** The two accounts of a trade: where the item is, and where it goes. */
function accountsOf(order: RentOrder): [from: SteamAccount | undefined, to: SteamAccount | undefined] {
  const renters = order.receiver ?? order.renter.accounts[0];
  if (!isHandOver(order)) return [renters, order.from];
  return [order.source ? (order.source.receiver ?? order.source.renter.accounts[0]) : order.from, renters];
}

function offerOf(world: World, order: RentOrder, user: User): SteamOffer {
  const [from, to] = accountsOf(order);
  const isGiver = from?.owner === user;
  const types = [order.asset.type];
  const isToConfirm = order.isAccepted || order.step !== LeaseStep.toAccept;
  return {
    id: order.num,
    partner: isGiver ? to : from,
    isOurs: isHandOver(order) ? (order.sender === 'owner') === isGiver : isGiver,
    isToConfirm,
    gives: isGiver ? types : [],
    receives: isGiver ? [] : types,
    since: order.since,
    agree: () => {
      if (isToConfirm || acceptRentedItem(world, order)) confirmRentOnSteam(world, order);
    },
    decline: () => {
      if (isToConfirm) confirmRentOnSteam(world, order, false);
      else if (isHandOver(order))
        moveRentOrder(world, order, order.state, { step: LeaseStep.toSend, until: order.until });
    },
  };
}

offerSources.push((world, account) =>
  [...rentOrdersOf(world).values()]
    .filter(
      (order) =>
        !toSend.includes(order.step) && whoseRentTurn(order) === account.owner && accountsOf(order).includes(account),
    )
    .map((order) => offerOf(world, order, account.owner)),
);
