import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { gradient } from '@/components/layout/GradientView';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { editResponse, useApiQuery, usePoll } from '@/core/net/queries';
import { reload, reloadAndWait } from '@/core/net/reload';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { List } from '@/platform/list';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { boxOrderState } from '@/trade/orders/states';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { CaseOrderState, CaseRole, getCaseOrder, ItemState, type BoxOrderRecord, type BoxResultItem } from '../api';
import { orange } from '../colours';
import { BoxGoodsCard } from '../widgets/BoxGoodsCard';
import { CasePicture } from '../widgets/CasePicture';
import { CommonTextTimeView } from '../widgets/CommonTextTimeView';
import { ProtectionBadge } from '../widgets/ItemStage';
import { openedItem } from '../widgets/openedItem';
import { OpeningProgress } from '../widgets/OpeningProgress';
import { factsOf } from './facts';
import { readOrder } from './rules';

const idOf = ({ ID }: BoxResultItem): string => ID;
const none: readonly BoxResultItem[] = [];
/** With more items than this, a floating button collapses the list. */
const MANY = 6;

/** The page of an order of cases, for its buyer or the owner of the cases. */
export default function MyBoxOrderDetail() {
  const page = usePage();
  const { orderId, roleType } = useParams('/MyBoxOrderDetail');
  const t = useTexts();
  const colours = useColours();
  const { insets } = useScreen();
  const sent = { OrderNum: orderId };
  const query = useApiQuery(getCaseOrder, sent);
  const order = query.data && readOrder(query.data);
  const [isExpanded, setExpanded] = useState(false);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isFarDown, setFarDown] = useState(false);
  useHeader({ title: order ? boxOrderState(order.Status, t) : t('title_order') });

  // Polls the queue and the results.
  usePoll(() => reloadAndWait([getCaseOrder]), 5000, order?.Status === CaseOrderState.opening);

  const pay = useAction(async () => {
    // The order may have been paid elsewhere, or have expired.
    const now = readOrder(await callApi(getCaseOrder, sent));
    editResponse(getCaseOrder, sent, () => now);
    if (now.Status !== CaseOrderState.unpaid) return;
    await getGotoCashDesk(page, {
      type: CashDeskType.payCaseOrder,
      orderIds: [orderId],
      money: toMoney(now.TotalMoney),
    });
  });

  if (!order) return query.failure ? <FailedView failure={query.failure} /> : <PageLoading />;

  const state = order.Status;
  const results = order.Results ?? none;
  const isOpen = isExpanded && state === CaseOrderState.completed;
  const renderItem = ({ item }: { item: BoxResultItem }) => <ItemRow item={item} roleType={roleType} />;
  return (
    <View style={{ flex: 1 }}>
      <List
        data={isOpen ? results : none}
        keyExtractor={idOf}
        renderItem={renderItem}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => setFarDown(nativeEvent.contentOffset.y > headerHeight - 80)}
        contentContainerStyle={{ paddingBottom: space.xl }}
        ListHeaderComponent={
          <View
            onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
            style={{ paddingBottom: 10 }}
          >
            <StateLine order={order} since={query.answeredAt} onEnd={() => reload()} />
            {factsOf(order, roleType, t).map((group) => (
              <OrderDetailView key={group[0]!.name} itemList={group} />
            ))}
            <CaseBlock order={order} isOpen={isOpen} onToggle={() => setExpanded(!isExpanded)} />
          </View>
        }
      />
      {isOpen && isFarDown && results.length > MANY && (
        <Touchable
          onPress={() => setExpanded(false)}
          style={[styles.floating, gradient(colours.MainButtonFill), { bottom: 72 + insets.bottom }]}
        >
          <AppText size="small" colour={CommonWhite}>
            {t('box_detaile_close')}
          </AppText>
          <ChevronUp size={14} color={CommonWhite} />
        </Touchable>
      )}
      {roleType === CaseRole.buyer && state !== CaseOrderState.cancelled && (
        <BottomBar>
          {state === CaseOrderState.unpaid ? (
            <>
              <AppText>{t('amount_to')}</AppText>
              <Price amount={order.TotalMoney} style={{ flex: 1 }} />
              <PayButton
                purpose={{ orderIds: [orderId] }}
                title={t('os_pay_now')}
                isBusy={pay.isBusy}
                onPress={() => void pay.run()}
              />
            </>
          ) : (
            <Button
              title={t(state === CaseOrderState.completed ? 'box_order_open_review' : 'mine_message_watch_detail')}
              onPress={() =>
                page.navigate('/MyBoxOpeningView', { orderId, status: order.Status, goodType: order.GoodsType })
              }
            />
          )}
        </BottomBar>
      )}
    </View>
  );
}

/** The remaining time for the payment, the position in the queue, or how the order has ended. */
function StateLine({ order, since, onEnd }: { order: BoxOrderRecord; since: number; onEnd: () => void }) {
  const t = useTexts();
  const { Status, RemainingTime, NeedWaitUserCount, NeedWaitBoxCount, CurrentReasons } = order;
  const hasTime = (RemainingTime ?? 0) > 0;
  const text = {
    [CaseOrderState.cancelled]: t('box_order_cancel_reason', { reason: CurrentReasons ?? '' }),
    [CaseOrderState.unpaid]: t(hasTime ? 'box_order_last_time_cancel' : 'box_order_unpaid'),
    [CaseOrderState.opening]:
      NeedWaitUserCount && NeedWaitBoxCount
        ? t('box_ahead', { users: NeedWaitUserCount, cases: NeedWaitBoxCount })
        : t('box_order_opening'),
    [CaseOrderState.completed]: t('open_box_success_tip'),
  }[Status];
  return (
    <View style={styles.state}>
      {Status === CaseOrderState.unpaid && (
        <CommonTextTimeView
          RemainingTime={RemainingTime}
          since={since}
          timerClose={onEnd}
          textStyle={{ color: orange, fontWeight: '600' }}
        />
      )}
      <AppText align="center" style={[tabularNums, { flexShrink: 1 }]}>
        {text}
      </AppText>
    </View>
  );
}

function CaseBlock({ order, isOpen, onToggle }: { order: BoxOrderRecord; isOpen: boolean; onToggle: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const isDone = order.Status === CaseOrderState.completed;
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <View style={[styles.block, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <CasePicture address={order.BoxImg} />
        <AppText numberOfLines={2} style={{ flex: 1 }}>
          {order.BoxName}
        </AppText>
        {isDone && (
          <Touchable
            accessibilityState={{ expanded: isOpen }}
            onPress={onToggle}
            style={{ height: 40, flexDirection: 'row', alignItems: 'center', gap: 2 }}
          >
            <AppText size="small" tone="theme">
              {t(isOpen ? 'box_detaile_close' : 'box_detaile_open')}
            </AppText>
            <Arrow size={14} color={colours.ThemeColor} />
          </Touchable>
        )}
      </View>
      {!isDone && <OpeningProgress opened={order.ResultCount ?? 0} total={order.TotalCount} />}
    </View>
  );
}

/** An item from the order's cases. */
function ItemRow({ item, roleType }: { item: BoxResultItem; roleType: CaseRole }) {
  const colours = useColours();
  const t = useTexts();
  const { name, wear } = openedItem(item);
  // In other states, `RemainingTime` isn't about trade protection.
  const isProtected = (item.Status || ItemState.protected) === ItemState.protected && (item.RemainingTime ?? 0) > 0;
  return (
    <View style={[styles.item, { backgroundColor: colours.ItemBackGroundColor }]}>
      <BoxGoodsCard item={item} width={74} height={54} showGoodsName={false} showWear={false}>
        {isProtected && <ProtectionBadge seconds={item.RemainingTime ?? 0} />}
      </BoxGoodsCard>
      <View style={{ flex: 1, gap: 3 }}>
        <AppText size={13} numberOfLines={1}>
          {name}
        </AppText>
        {wear && (
          <AppText size="tiny" tone="light" numberOfLines={1} style={tabularNums}>
            {`${t('mosun')}: ${wear}`}
          </AppText>
        )}
        {item.Status === ItemState.void && (
          <AppText size="tiny" colour={orange}>
            {t('box_cabinet_void')}
          </AppText>
        )}
        {roleType === CaseRole.owner && !!item.RetrieveSteamAvatar && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
            <Avatar address={item.RetrieveSteamAvatar} size={14} />
            <AppText size="tiny" tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
              {item.RetrieveSteamNickName}
            </AppText>
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  state: {
    minHeight: 40,
    paddingTop: space.m,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 6,
  },
  block: { margin: space.m, marginBottom: 0, padding: space.m, gap: space.m, borderRadius: corner.l },
  item: {
    marginHorizontal: space.m,
    padding: 8,
    marginBottom: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
  },
  floating: {
    position: 'absolute',
    alignSelf: 'center',
    height: 36,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 18,
  },
});
