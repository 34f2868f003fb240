import type { Order } from './orders';

/** Why an order has ended without its item, and by whose fault. */
export type Ending = Pick<Order, 'reason' | 'fault'>;

export const notSent: Ending = {
  reason: ['卖家未在规定时间内发货，货款已退回买家', 'The seller didn’t deliver in time. The buyer was refunded'],
  fault: 'seller',
};
export const takenBack: Ending = {
  reason: ['卖家撤回了饰品，平台已赔付', 'The seller took the item back. The buyer was compensated'],
  fault: 'seller',
};
export const restUnpaid: Ending = {
  reason: ['买家逾期未支付尾款', 'The final payment wasn’t made in time'],
  fault: 'buyer',
};
