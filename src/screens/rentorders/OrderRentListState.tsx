import { LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { WaitingLine } from '@/trade/orders/list/WaitingLine';
import { StateLineText } from '@/trade/orders/StateLineText';
import { leaseLine } from './viewLease';

interface OrderRentListStateProps {
  item: RentOrderRecord;
  roleType: number;
  /** When the record was loaded, by the phone's clock. */
  since: number;
  /** Called when the time to pay or to hand over is up, to reload the order. */
  timerClose: () => void;
}

/** The state line of a lease in a list: what it is waiting for, with a countdown. */
export function OrderRentListState({ item, roleType, since, timerClose }: OrderRentListStateProps) {
  const t = useTexts();
  const line = leaseLine(item, roleType, getCurrentSecond(since), t);
  const movesOn = item.Status === LeaseState.unpaid || item.Status === LeaseState.handOver;
  return line?.stateText || line?.countdownText ? (
    <WaitingLine
      key={`${item.OrderId} ${item.Status} ${item.ProgressStatus}`}
      inSeconds={line.countdownSeconds}
      since={since}
      onEnd={movesOn ? timerClose : undefined}
    >
      {(left) => <StateLineText line={line} left={left} size="small" style={{ lineHeight: 18 }} />}
    </WaitingLine>
  ) : null;
}
