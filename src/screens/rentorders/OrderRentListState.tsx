import { View } from 'react-native';
import { LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { getCurrentSecond } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { LeaseLineText } from './LeaseLineText';
import { leaseLine, type LeaseLine } from './state';

interface OrderRentListStateProps {
  item: RentOrderRecord;
  roleType: number;
  /** When the record came, on the phone's clock. */
  since: number;
  /** The time to pay or to hand over is over: the order has to be asked for again. */
  timerClose: () => void;
}

/** The line under a lease in a list: what it is waiting for, and how long. */
export function OrderRentListState({ item, roleType, since, timerClose }: OrderRentListStateProps) {
  const t = useTexts();
  const line = leaseLine(item, roleType, getCurrentSecond(since), t);
  const movesOn = item.Status === LeaseState.unpaid || item.Status === LeaseState.handOver;
  return line?.text || line?.figure ? (
    <Line
      key={`${item.OrderId} ${item.Status} ${item.ProgressStatus}`}
      line={line}
      since={since}
      onEnd={movesOn ? timerClose : undefined}
    />
  ) : null;
}

function Line({ line, since, onEnd }: { line: LeaseLine; since: number; onEnd?: () => void }) {
  const { countdown = 0 } = line;
  const left = useCountdown(countdown > 0 ? { inSeconds: countdown, since } : undefined, onEnd);
  if (countdown > 0 && left <= 0) return null;
  return (
    <View style={{ minHeight: 28, marginTop: 14, justifyContent: 'center' }}>
      <LeaseLineText line={line} left={left} size="small" style={{ lineHeight: 18 }} />
    </View>
  );
}
