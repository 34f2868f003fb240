import { OrderState, type OrderRecord } from '@/core/api/orders';
import { useTexts } from '@/core/i18n/texts';
import { WaitingLine } from './list/WaitingLine';
import { isIncomplete } from './stateLine';
import { lineInList } from './viewOrder';
import { StateLineText } from './StateLineText';

interface OrderBuyListStateProps {
  item: OrderRecord;
  roleType: number;
  /** When the record was loaded, by the phone's clock. */
  since?: number;
  /** Called when the countdown of this state has ended, to reload the order. */
  timerClose?: () => void;
}

/** The states that an order has left once its countdown is over. */
const movesOn: readonly number[] = [
  OrderState.toSend,
  OrderState.toAccept,
  OrderState.unpaid,
  OrderState.sendUnconfirmed,
  OrderState.preSale,
];

/** The state line of an order in a list: what it waits for, with a countdown. */
export function OrderBuyListState({ item, roleType, since, timerClose }: OrderBuyListStateProps) {
  const t = useTexts();
  const line = lineInList(item, roleType, t);
  return line && !isIncomplete(line) ? (
    <WaitingLine
      key={`${item.OrderNo} ${item.State}`}
      inSeconds={line.countdownSeconds}
      since={since}
      onEnd={movesOn.includes(item.State) ? timerClose : undefined}
    >
      {(left) => <StateLineText line={line} left={left} size="small" />}
    </WaitingLine>
  ) : null;
}
