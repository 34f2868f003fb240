import { OrderState, type OrderRecord } from '@/core/api/orders';
import { useTexts } from '@/core/i18n/texts';
import { WaitingLine } from './list/WaitingLine';
import { isIncomplete } from './stateLine';
import { lineInList } from './viewOrder';
import { StateLineText } from './StateLineText';

interface OrderBuyListStateProps {
  item: OrderRecord;
  roleType: number;
  /** When the record came, on the phone's clock. */
  since?: number;
  /** The time of this step is over: the order has to be loaded again. */
  timerClose?: () => void;
}

/** An order that has run out of time in one of these states has moved on. */
const movesOn: readonly number[] = [
  OrderState.toSend,
  OrderState.toAccept,
  OrderState.unpaid,
  OrderState.sendUnconfirmed,
  OrderState.preSale,
];

/** The line under an order in a list: what it is waiting for, and how long. */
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
