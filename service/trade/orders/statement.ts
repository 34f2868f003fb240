import { OrderState, TradeType } from '@/core/api/orders';
import { payByFund } from '@/core/api/payments';
import type { World } from '@service/world';
import { counterOffersOf, type CounterOffer } from './counterOffers';
import { feeOf } from './delivery';
import { ordersOf, sellerOf, type Order } from './orders';
import type { Statement } from '../statements';
import { bondsIn } from '../wallets';

/** A counter-offer is paid before it becomes an order. */
const isPaid = ({ state, isUnpaid }: Order, stage: CounterOffer['stage']) =>
  state === OrderState.unpaid ? stage !== 'agreed' && stage !== 'unpaid' : !isUnpaid;

function statementOf(order: Order, stage: CounterOffer['stage']): Statement {
  const { num, price, discount = 0, preSale, buyer, fault, penalty = 0, tradeType, way } = order;
  const seller = sellerOf(order);
  const isOff = order.state === OrderState.cancelled || stage === 'refused' || stage === 'cancelled';
  const { deposit = 0, fee = 0, isRestPaid = true } = preSale ?? {};
  const paid = isRestPaid ? price : deposit + fee;
  // What the fund doesn't pay, the payment app does after the supply.
  const payer = tradeType === TradeType.supply && way !== payByFund ? 'platform' : buyer;
  const income = price + discount - (tradeType === TradeType.rentTransfer ? 0 : feeOf(price + discount));
  return {
    thing: `order ${num}`,
    state: isOff ? OrderState.cancelled : order.state,
    paid: [
      [payer, paid],
      ['platform', discount],
      [seller, fault === 'seller' ? penalty : 0],
    ],
    got: isOff
      ? [
          [buyer, fault === 'buyer' ? paid - deposit - fee : paid],
          [fault === 'buyer' ? seller : buyer, penalty],
        ]
      : order.state === OrderState.completed
        ? [[seller, income]]
        : [],
  };
}

export function ofOrders(world: World): Statement[] {
  const stages = new Map(counterOffersOf(world).map(({ order, stage }) => [order, stage]));
  return [...new Set([...ordersOf(world).values(), ...stages.keys()])].flatMap((order) => {
    const stage = stages.get(order) ?? 'agreed';
    return isPaid(order, stage) ? statementOf(order, stage) : [];
  });
}

/** What sellers have left for items in their cool-down. */
export const ofBonds = (world: World): Statement[] =>
  bondsIn(world).map(([asset, fen]) => ({
    thing: `bond ${asset.id}`,
    state: '',
    paid: [[asset.account.owner, fen]],
  }));
