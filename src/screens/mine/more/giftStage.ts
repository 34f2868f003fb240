import type { TextKey } from '@/core/i18n/texts';
import type { ReceivedGift } from '../api';

const TO_SEND = 1;
const TO_RECEIVE = 2;
const SENT = 8;
const CHECKED = 9;

/** The texts for a gift's state; `undefined` once it has arrived or was cancelled. */
export function giftStage({
  State,
  DetailsState,
  ExceptionTime,
}: Pick<ReceivedGift, 'State' | 'DetailsState' | 'ExceptionTime'>):
  { state: TextKey; step?: TextKey; seconds?: number } | undefined {
  const seconds = Math.trunc(ExceptionTime) || 0;
  const step = (text: TextKey, isOn = true) => (isOn && seconds > 0 ? { step: text, seconds } : {});
  switch (State) {
    case TO_SEND:
      return { state: 'os_wait_delivery', ...step('sale_wait_other_send_offer') };
    case TO_RECEIVE:
      return { state: 'os_wait_receive', ...step('sale_wait_receive_offer') };
    case SENT:
      return { state: 'os_wait_receive', ...step('sale_wait_other_send_offer', DetailsState === SENT) };
    case CHECKED:
      return { state: 'os_wait_receive', step: 'os_order_pending' };
    default:
      return undefined;
  }
}
