import type { CounterOfferRecord } from '@/core/api/counterOffers';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';

/** The buyer adds to a counter-offer that the seller hasn't decided on. `amount` in yuan. */
export const raiseOffer = ({ OrderNo: OrderId }: Pick<CounterOfferRecord, 'OrderNo'>, amount: string): void =>
  void getGotoCashDesk({
    type: CashDeskType.raiseCounterOffer,
    money: amount,
    orderIds: [OrderId],
  });
