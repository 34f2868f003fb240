import { View } from 'react-native';
import { OrderState, type OrderRecord } from '@/core/api/orders';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { lineInList, type StateLine } from './rules';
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
  return line ? (
    <Line key={`${item.OrderNo} ${item.State}`} line={line} item={item} since={since} timerClose={timerClose} />
  ) : null;
}

function Line({
  line,
  item: { State },
  since,
  timerClose,
}: Omit<OrderBuyListStateProps, 'roleType'> & { line: StateLine }) {
  const { countdownSeconds = 0 } = line;
  const counts = countdownSeconds > 0;
  const left = useCountdown(counts ? { inSeconds: countdownSeconds, since } : undefined, () => {
    if (movesOn.includes(State)) timerClose?.();
  });
  if (counts && left <= 0) return null;
  return (
    <View style={{ minHeight: 28, marginTop: 14, justifyContent: 'center' }}>
      <StateLineText line={line} left={left} size="small" />
    </View>
  );
}
