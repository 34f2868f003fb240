import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { ListSearch } from '@/components/buttons/ListSearch';
import { ItemRow } from '@/components/goods/ItemRow';
import { PagedList } from '@/components/lists/PagedList';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { getOrdersToDeliver, TradeType, type AwaitingDeliveryOrder } from '@/core/api/orders';
import type { Page } from '@/core/contract';
import { isEmpty, isEmptyZero } from '@/core/helpers/checks';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { timed, usePagedList, type Timed } from '@/core/net/pagedList';
import { useIsSignedIn } from '@/core/login/session';
import { space } from '@/core/theme/design';
import { withFacts } from '@/trade/listings/facts';
import { OrderCard } from '@/trade/orders/list/OrderCard';
import { OrderSkeletons } from '@/trade/orders/list/OrderList';
import { secondsOf } from '@/trade/orders/stateLine';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { StockNotices } from '@/trade/stock/StockNotices';

type Order = Timed<AwaitingDeliveryOrder>;

const idOf = ({ OrderNum }: Order) => OrderNum;

/** The user's next step, shown before a countdown. The keys aren't order states. */
const todo: Record<number, TextKey> = { 2: 'sale_wait_receive_offer', 3: 'sale_wait_make_sure_steam' };

/** Opens the order's page, which differs by order type. */
function open({ OrderNum: orderId, OrderType: orderType, IsSeller }: AwaitingDeliveryOrder): void {
  if (orderType === TradeType.rent)
    frontPage().push('/OrderRentDetail', { orderId, roleType: IsSeller ? 2 : 1, orderType });
  else if (orderType === TradeType.counterOffer)
    frontPage().push('/OrderCounterOfferDetail', { orderId, roleType: 1, orderType });
  else frontPage().push('/OrderBuyDetail', { orderId, roleType: 1, orderType });
}

function TimeLeft({ order }: { order: Order }) {
  const t = useTexts();
  const inSeconds = secondsOf(order.ExceptionTime);
  const left = useCountdown(inSeconds > 0 ? { inSeconds, since: order.answeredAt } : undefined);
  return left > 0 && `${t(todo[order.State] ?? 'sale_wait_send_offer')} ${formatTimeWithDay(left, t)}`;
}

function Row({ order }: { order: Order }) {
  const t = useTexts();
  return (
    <OrderCard time={order.PayTime} state={<TimeLeft order={order} />} isOpen onPress={() => open(order)}>
      <ItemRow
        name={order.GoodsName}
        picture={{
          goodsPic: order.GoodsImg,
          gameId: order.GameId,
          propertyList: order.Property,
          showTipIcon: !isEmpty(order.FrauDwarnings),
        }}
        facts={isEmptyZero(order.PaintWear) ? undefined : order}
        special={order.PaintLabel}
        end={
          <View style={{ alignItems: 'flex-end' }}>
            <Price amount={order.TotalMoney} size="large" tone="main" />
            {!isEmptyZero(order.RentDay) && (
              <AppText size="small" tone="sub">
                ×{t('sale_days', { count: Number(order.RentDay) })}
              </AppText>
            )}
          </View>
        }
      />
    </OrderCard>
  );
}

/** The orders that the user has to deliver, and those already sent. `refreshBadge` gets their number. */
export function AwaitingDelivery({ refreshBadge }: { refreshBadge: (count: number) => void }) {
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const game = useGame();
  const [keyword, setKeyword] = useState('');

  const list = usePagedList(
    getOrdersToDeliver,
    { SteamGameId: game, GoodsName: keyword },
    {
      idOf,
      when: isSignedIn,
      scope: game,
      enrich: async (page: Page<AwaitingDeliveryOrder>, signal) => {
        const orders = page.PageResult.map((order) => ({ ...order, AssetId: order.AssetID }));
        return timed({ ...page, PageResult: await withFacts(orders, game, signal) });
      },
    },
  );

  // The badge doesn't count search results, nor a list that couldn't be loaded.
  const isCounted = isSignedIn && !keyword && !list.isLoading && !list.isChanging && !list.failure;
  const count = isCounted ? list.total : undefined;
  const showCount = useEffectEvent(refreshBadge);
  useEffect(() => {
    if (count !== undefined) showCount(count);
  }, [count]);

  return (
    <View style={{ flex: 1 }}>
      <View style={{ height: 36, marginVertical: space.s, marginHorizontal: space.l }}>
        <ListSearch scope="待发货" word={keyword} onSearch={setKeyword} />
      </View>
      <StockNotices about="sellers" />
      {isSignedIn ? (
        <NeedsSteamAccount type="出售">
          {() => (
            <PagedList
              list={list}
              idOf={idOf}
              loading={<OrderSkeletons hasState={false} />}
              empty={t('nothing_to_send')}
              onClear={keyword ? () => setKeyword('') : undefined}
              renderRow={(order) => <Row key={order.OrderNum} order={order} />}
            />
          )}
        </NeedsSteamAccount>
      ) : (
        <CommonLoginEmptyView clickLogin={() => Router.login()} />
      )}
    </View>
  );
}
