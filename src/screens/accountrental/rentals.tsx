import { useState, type ReactElement } from 'react';
import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { formatTime, getTotalTime } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { callApi } from '@/core/net/callApi';
import { usePoll } from '@/core/net/queries';
import { tabularNums } from '@/core/theme/design';
import { OrderCard } from '@/trade/orders/list/OrderCard';
import type { OrderRow, OrderSource } from '@/trade/orders/list/useOrderList';
import { rentAccountState } from '@/trade/orders/states';
import { accountTags } from './account';
import { getRental, RentalState } from '@/core/api/accountRentals';
import { getRentals, type RentalQuery, type RentalRow } from './api';
import { OrderRentAccountGoodsView } from './OrderRentAccountGoodsView';
import { complaintOf, viewRental, type RentalPhase } from './viewRental';

const [SOON, LATER] = [3000, 60_000];

/** Polls while the server is late to report a payment or the end of a rental, at growing intervals. */
export function useUpdates(ask: () => Promise<unknown>, isOn: boolean): void {
  const [pause, setPause] = useState(SOON);
  if (!isOn && pause > SOON) setPause(SOON);
  const askAgain = async () => {
    await ask().catch(() => undefined);
    setPause(Math.min(2 * pause, LATER));
  };
  usePoll(askAgain, pause, isOn);
}

/** The remaining seconds of a rental. */
export const useTimeLeft = (
  { Status, RentEndTime }: Pick<RentalRow, 'Status' | 'RentEndTime'>,
  onEnd: () => void,
): number =>
  useCountdown(
    Status === RentalState.running && RentEndTime ? { atServerTime: getTotalTime(RentEndTime) } : undefined,
    onEnd,
  );

/** The user's rented accounts. */
export const rentals: OrderSource<RentalQuery, RentalRow> = {
  call: getRentals,
  idOf: ({ OrderId }) => OrderId,
  latest: ({ OrderId }) => callApi(getRental, { orderId: OrderId }, { quiet: true }),
};

/** The default query of all lists. */
export const noConditions = { QueryContent: '', Status: 0, StartTime: '', EndTime: '' } as const;

export const tagsOfOrder = (
  { GoodsInfo, RentGievDesc, DepositAmount }: Pick<RentalRow, 'GoodsInfo' | 'RentGievDesc' | 'DepositAmount'>,
  t: ReturnType<typeof useTexts>,
) => accountTags({ minHours: GoodsInfo.MinRentHour, offers: RentGievDesc, deposit: DepositAmount }, t);

/** The name of an order's state. */
export const stateOf = (
  order: Pick<RentalRow, 'Status' | 'IsOrderComplaint' | 'ComplaintStatus'>,
  t: ReturnType<typeof useTexts>,
) => rentAccountState(order.Status, order.IsOrderComplaint, complaintOf(order), t);

interface RowProps {
  item: OrderRow<RentalRow>;
  /** Called when the time is over, to reload the row. */
  onEnd: () => void;
}

function RentalCard({ item, onEnd }: RowProps) {
  const page = usePage();
  const t = useTexts();
  return (
    <OrderCard
      time={item.RentStartTime ?? ''}
      state={stateOf(item, t)}
      isOpen={!['withdrawn', 'over'].includes(viewRental(item, 1).phase)}
      onPress={() => page.push('/OrderRentAccountDetail', { orderId: item.OrderId })}
    >
      <OrderRentAccountGoodsView data={item} tags={tagsOfOrder(item, t)} showPrice />
      <OrderRentAccountListState item={item} onEnd={onEnd} />
    </OrderCard>
  );
}

const lines: Partial<Record<RentalPhase, TextKey>> = {
  running: 'ra_order_last_time',
  updating: 'ra_order_updating',
  complaining: 'ra_order_complainting',
  withdrawn: 'ra_complaint_done',
};

/** The line below a rental in a list: the remaining time, or the state of its complaint. */
function OrderRentAccountListState({ item, onEnd }: RowProps) {
  const t = useTexts();
  const isInFront = useIsInFront();
  const left = useTimeLeft(item, onEnd);
  const { phase } = viewRental(item, left);
  useUpdates(async () => onEnd(), isInFront && phase === 'updating');
  const line = phase === 'withdrawn' && !item.IsOrderComplaint ? 'ra_order_withdrawn' : lines[phase];
  return line ? (
    <View style={{ minHeight: 28, marginTop: 14, justifyContent: 'center' }}>
      <AppText size="small" bold style={{ lineHeight: 18 }}>
        {t(line)}
        {phase === 'running' && (
          <AppText size="small" tone="price" bold style={tabularNums}>
            {` ${formatTime(left)}`}
          </AppText>
        )}
      </AppText>
    </View>
  ) : null;
}

/** Defined outside of the component, so that loading a page doesn't re-render the other rows. */
export const renderRental = (row: OrderRow<RentalRow>, follow: (row: RentalRow) => void): ReactElement => (
  <RentalCard item={row} onEnd={() => follow(row)} />
);
