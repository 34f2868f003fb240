import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getTransactionPrompt } from '@/core/api/orders';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { formatTime } from '@/core/helpers/time';
import { toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { asFailure, callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { useApiQuery, type QueryResult } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { PayButton } from '@/trade/payment/PayButton';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { OrderScroll } from '@/trade/orders/OrderScroll';
import { Prompt } from '@/trade/orders/Prompt';
import { getRental, type RentAccountOrder } from '@/core/api/accountRentals';
import { getRecommendedAccounts } from './api';
import { moneyFacts, orderFacts } from './facts';
import { OrderRentAccountGoodsView } from './OrderRentAccountGoodsView';
import { RentAccountCard } from './RentAccountCard';
import { stateOf, tagsOfOrder, useTimeLeft, useUpdates } from './rentals';
import { viewRental, type RentalPhase } from './viewRental';

export interface RentAccountDetailParams {
  orderId: string;
}

/** The page of an order for a rented account. */
export default function OrderRentAccountDetail() {
  const { orderId } = useParams('/OrderRentAccountDetail');
  return <Rental key={orderId} orderId={orderId} />;
}

function Rental({ orderId }: RentAccountDetailParams) {
  const loaded = useApiQuery(getRental, { orderId });
  if (loaded.data) return <Loaded loaded={loaded} order={loaded.data} orderId={orderId} />;
  return loaded.failure ? <FailedView failure={loaded.failure} /> : <PageLoading />;
}

interface LoadedProps {
  loaded: QueryResult<RentAccountOrder>;
  order: RentAccountOrder;
  orderId: string;
}

function Loaded({ loaded, order, orderId }: LoadedProps) {
  const t = useTexts();
  const isInFront = useIsInFront();
  const { GoodsInfo } = order;
  const left = useTimeLeft(order, () => reload());
  const view = viewRental(order, left);
  useHeader({ title: stateOf(order, t) });

  const prompt = useApiQuery(getTransactionPrompt, { OrderId: orderId }, { quiet: true }).data?.Content;
  const recommended = useApiQuery(
    getRecommendedAccounts,
    { KLVId: GoodsInfo.GoodsId },
    { when: view.isDone, quiet: true, empty: [] },
  ).data;

  // The server reports a payment, or the end of the rental, with a short delay.
  const isAwaited = view.phase === 'updating' || view.phase === 'unpaid';
  const ask = async () => {
    const hasChanged = await callApi(getRental, { orderId }, { quiet: true }).then(
      (now) => now.Status !== order.Status || now.RentEndTime !== order.RentEndTime,
      // The server deletes orders that aren't paid in time.
      (error) => asFailure(error)?.isGone,
    );
    if (hasChanged) reload();
  };
  useUpdates(ask, isInFront && isAwaited);

  return (
    <View style={{ flex: 1 }}>
      <OrderScroll refresh={loaded.refresh} hasFailed={!!loaded.latestFailure}>
        <StateLine order={order} phase={view.phase} left={left} />
        {view.canPlay && <Login order={order} />}
        <OrderRentAccountGoodsView isCard data={order} tags={tagsOfOrder(order, t)} style={styles.card} />
        <OrderDetailView itemList={orderFacts(order, t)} />
        <OrderDetailView itemList={moneyFacts(order, view, t)} />
        {/* At the end of the page, since it may load late, and would push down the content below it. */}
        {view.canPlay && <Prompt html={prompt ?? ''} />}
        {view.isDone && !!recommended?.length && (
          <View style={{ marginTop: space.xl }}>
            <AppText bold align="center" accessibilityRole="header" style={{ marginBottom: space.m }}>
              {t('ra_recommended')}
            </AppText>
            {recommended.map((account) => (
              <RentAccountCard key={account.KLVId} item={account} />
            ))}
          </View>
        )}
      </OrderScroll>
      {view.phase === 'running' && <OrderRentAccountDetailStateView order={order} />}
    </View>
  );
}

const lines: Partial<Record<RentalPhase, TextKey>> = {
  unpaid: 'ra_order_unpaid',
  running: 'ra_order_last_time',
  updating: 'ra_order_updating',
  complaining: 'ra_order_complainting',
  withdrawn: 'ra_order_complaint_complete',
  over: 'ra_order_complaint_complete_tip',
};

/** The remaining time of the rental, or how it has ended. */
function StateLine({ order, phase, left }: { order: RentAccountOrder; phase: RentalPhase; left: number }) {
  const page = usePage();
  const t = useTexts();
  // An order is also withdrawn when it was paid too late, not only after a complaint.
  const line = phase === 'withdrawn' && !order.IsOrderComplaint ? 'ra_order_withdrawn' : lines[phase];
  const openResult = () =>
    page.push('/OrderRentAccounComplaintResult', {
      refundAmount: toMoney(order.RefundAmount),
      refundDes: order.ComplaintDealResult ?? '',
    });
  return line ? (
    <View style={styles.state}>
      <AppText size="large" bold align="center">
        {t(line)}
      </AppText>
      {phase === 'running' && (
        <AppText size="large" tone="price" bold style={tabularNums}>
          {formatTime(left)}
        </AppText>
      )}
      {phase === 'withdrawn' && (
        <Touchable hitSlop={12} onPress={openResult}>
          <AppText tone="theme">{t('ra_order_complaint_reslut')}</AppText>
        </Touchable>
      )}
    </View>
  ) : null;
}

/** The unlock code, and the steps to log in with it. */
function Login({ order: { UnlockCode, KlvShq: link } }: { order: RentAccountOrder }) {
  const colours = useColours();
  const t = useTexts();
  const steps = ['ra_how_tool', 'ra_how_code', 'ra_how_play'] as const;
  return (
    <View style={[styles.card, styles.login, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText size="small" tone="sub" align="center">
        {t('ra_rent_unlock_code')}
      </AppText>
      <AppText selectable size={26} bold align="center" fits style={tabularNums}>
        {UnlockCode || '--'}
      </AppText>
      {!!UnlockCode && (
        <Button
          title={t('ra_copy_code')}
          onPress={() => void copyAndTell(UnlockCode, t('ra_rent_unlock_copy_tip'))}
          style={{ alignSelf: 'stretch' }}
        />
      )}
      {steps.map((step, at) => (
        <View key={step} style={styles.step}>
          <View style={[styles.number, { backgroundColor: colours.TagBackGroundColor }]}>
            <AppText size="small" bold tone="theme">
              {at + 1}
            </AppText>
          </View>
          <AppText size={13} style={{ flex: 1 }}>
            {t(step)}
          </AppText>
          {at === 0 && !!link && (
            <Touchable hitSlop={12} onPress={() => void copyAndTell(link, t('ra_down_link_copy_success'))}>
              <AppText size={13} tone="theme">
                {t('co_copy_link')}
              </AppText>
            </Touchable>
          )}
        </View>
      ))}
    </View>
  );
}

/** The buttons for a running rental. */
function OrderRentAccountDetailStateView({ order }: { order: RentAccountOrder }) {
  const page = usePage();
  const t = useTexts();
  const { ZelOrderId: orderId, GoodsInfo, RentEndTime: endTime } = order;
  const buttons = [
    [t('ra_complain'), () => page.push('/OrderRentAccountComplaint', { orderId, goodsInfo: order })],
    [t('mine_kefu'), () => page.push('/ContactCustomerSupport')],
  ] as const;
  return (
    <BottomBar>
      <View style={styles.buttons}>
        {buttons.map(([title, open]) => (
          <Button key={title} title={title} isMain={false} height={36} onPress={open} />
        ))}
        <PayButton
          purpose={{ goodsNums: [GoodsInfo.GoodsId] }}
          title={t('renewal_of_lease')}
          isMain={false}
          height={36}
          onPress={() => page.push('/OrderRentAccountReRent', { orderId, shopId: GoodsInfo.GoodsId, endTime })}
        />
      </View>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: space.m, marginHorizontal: space.m },
  state: {
    minHeight: 24,
    marginTop: space.l,
    paddingHorizontal: space.l,
    columnGap: space.s,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
  },
  login: { padding: space.m, gap: space.s, borderRadius: corner.l },
  step: { minHeight: 28, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  number: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  buttons: { gap: space.s, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
});
