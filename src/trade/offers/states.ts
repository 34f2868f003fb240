import { CounterOfferState } from '@/core/api/counterOffers';
import { Role } from '@/core/api/orders';
import type { TextKey } from '@/core/i18n/texts';

interface Step {
  title: TextKey;
  /** The text in lists, if it differs. */
  inList?: TextKey;
  /** The text before the countdown. */
  waits?: TextKey;
}
type Steps = readonly [buyer: Step, seller: Step];

const both = (title: TextKey): Steps => [{ title }, { title }];
const delivery = (buyerWaits?: TextKey, sellerWaits?: TextKey): Steps => [
  { title: 'os_wait_receive', waits: buyerWaits },
  { title: 'os_wait_delivery', waits: sellerWaits },
];

const S = CounterOfferState;
const steps: Record<CounterOfferState, Steps> = {
  [S.unpaid]: both('os_wait_pay'),
  [S.waiting]: [
    { title: 'os_wait_seller_confirm', waits: 'co_seller_decides' },
    { title: 'co_wait_deal', inList: 'co_your_turn' },
  ],
  [S.agreed]: both('co_agreed'),
  [S.refused]: both('co_refused'),
  [S.cancelled]: both('os_order_cancel'),
  [S.toSend]: delivery('sale_wait_other_send_offer', 'sale_wait_send_offer'),
  [S.toAccept]: delivery('sale_wait_receive_offer', 'sale_wait_other_receive_offer'),
  [S.completed]: both('os_order_success'),
  [S.sendUnconfirmed]: delivery('sale_wait_other_send_offer', 'sale_wait_make_sure_steam'),
  [S.pending]: [{ title: 'os_wait_receive' }, { title: 'os_wait_delivery', inList: 'os_order_pending' }],
  [S.acceptUnconfirmed]: delivery(undefined, 'sale_wait_make_sure_steam'),
  [S.settling]: both('order_settling'),
};

/**
 * The texts of a counter-offer's state, for the buyer or the seller. `undefined` for codes that the app doesn't know.
 */
export const stepOf = (state: number, role: Role): Step | undefined =>
  (steps as Partial<Record<number, Steps>>)[state]?.[role === Role.buyer ? 0 : 1];
