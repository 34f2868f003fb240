import { getCounterOffer, type CounterOfferRecord } from '@/core/api/counterOffers';
import { accSub, sum } from '@/core/helpers/money';
import { callApi } from '@/core/net/callApi';
import type { OpenPage } from '@/core/navigation/page';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';

/** Raises a counter-offer that the seller hasn't decided on yet. `amount` is added, in yuan. */
export const raiseOffer = (
  page: OpenPage,
  { OrderNo: OrderId, Price }: Pick<CounterOfferRecord, 'OrderNo' | 'Price'>,
  amount: string,
  GameId: string,
): void =>
  void getGotoCashDesk(page, {
    type: CashDeskType.raiseCounterOffer,
    money: amount,
    orderIds: [OrderId],
    // The request contains the difference, which another phone may already have added.
    askDue: async () => {
      const now = await callApi(getCounterOffer, { orderId: OrderId, GameId });
      return accSub(sum(Price, amount), now.Price);
    },
  });
