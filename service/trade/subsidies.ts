import { OrderState } from '@/core/api/orders';
import { readCode } from '../records/shareCodes';
import type { Listing, Trade, World } from '../world';
import { onOrder, type Order } from './orders/orders';
import { isActivated } from './teams';
import { Flow, grant, walletOf } from './wallets';

/** The trades whose orders name the share code that has led to them. */
const credited: readonly Trade[] = ['sale', 'presale', 'transfer'];

/** One per cent of the price, in fen, for what somebody else has shared. Whoever takes over a lease gets none for the rent. */
export const subsidyOf = (listing: Listing | undefined, price: number): number =>
  listing && credited.includes(listing.trade) ? Math.floor(Math.min(price, listing.price) / 100) : 0;

interface Subsidy {
  fen: number;
  isPaidOut: boolean;
}

/** By order number. */
const subsidiesOf = (world: World): Map<string, Subsidy> => world.part('subsidies', () => new Map());

/** A new order whose buyer has come by a share code. Members of the programme get the subsidy once the order is paid. */
export function promiseSubsidy(world: World, order: Order, code: string | undefined): void {
  const { num, buyer, listing, price, discount = 0 } = order;
  const fen = subsidyOf(listing, price + discount);
  if (fen && code && readCode(code) && isActivated(world, buyer))
    subsidiesOf(world).set(num, { fen, isPaidOut: false });
}

onOrder((world, { num, state, buyer, tradeType }) => {
  const subsidy = subsidiesOf(world).get(num);
  const isDue = state !== OrderState.unpaid && state !== OrderState.cancelled;
  if (!subsidy || isDue === subsidy.isPaidOut) return;
  subsidy.isPaidOut = isDue;
  // It goes back with the purchase, as far as it is still there.
  const fen = isDue ? subsidy.fen : -Math.min(subsidy.fen, walletOf(world, buyer).balance);
  grant(world, buyer, fen, { flow: Flow.adjusted, order: { num, tradeType, role: 'buyer' } });
});
