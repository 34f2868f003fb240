import { Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { viewOrder } from '@/trade/orders/viewOrder';
import { cancelQuestion } from './alerts';

const toSend = { State: 1, SendOfferRole: 2, ExceptionTime: 3600 } as OrderRecord;

test.each([
  ['a purchase', Role.seller, TradeType.purchase, 'reason'],
  ['an order that a furnace has made', Role.seller, TradeType.furnaceSale, 'cancel'],
  ['a purchase', Role.buyer, TradeType.purchase, 'cancel'],
])('cancelling %s as role %s', (_what, role, type, question) => {
  const order = { ...toSend, TradeType: type };
  expect(cancelQuestion(order, role, viewOrder(order, role).sellerCancel)).toBe(question);
});
