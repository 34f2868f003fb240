import { useState } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { useGame } from '@/core/account/selectedGame';
import { OrderState, Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useOwner } from '@/core/login/session';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { isInTab, OrderTab } from '@/trade/orders/list/current';
import { OrderCard } from '@/trade/orders/list/OrderCard';
import { OrderList } from '@/trade/orders/list/OrderList';
import { orderQuery, purchases } from '@/trade/orders/list/purchases';
import type { OrderRow } from '@/trade/orders/list/useOrderList';
import { OrderBuyListItemView } from '@/trade/orders/OrderBuyListItemView';
import { OrderBuyListState } from '@/trade/orders/OrderBuyListState';
import { stateOf } from '@/trade/orders/states';
import { PublishAskBuySearchView } from './PublishAskBuySearchView';

const tabs: readonly [title: TextKey, tab: OrderTab][] = [
  ['ob_all', OrderTab.all],
  ['os_wait_delivery', OrderTab.underWay],
  ['os_completed', OrderTab.completed],
  ['os_canceled', OrderTab.cancelled],
];

/** The orders that resulted from the user's purchase requests. */
export function AskBuyRecordsView() {
  const t = useTexts();
  const game = useGame();
  const user = useOwner();
  const [index, setIndex] = useState(0);
  const [searches, setSearches] = useState<Partial<Record<number, string>>>({});
  const search = (text: string) => setSearches({ ...searches, [index]: text });

  const renderRow = (order: OrderRow<OrderRecord>, follow: (order: OrderRecord) => void) => (
    <SuppliedOrder order={order} onTimeOver={() => follow(order)} />
  );
  if (!user) return <CommonLoginEmptyView clickLogin={() => Router.login()} />;
  return (
    <View style={{ flex: 1 }}>
      <PublishAskBuySearchView searchText={searches[index] ?? ''} business="求购记录" onSearch={search} />
      <View>
        <PageTabs tabs={tabs.map(([title]) => ({ title: t(title) }))} index={index} onPress={setIndex} height={40} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={tabs.map(([, tab], at) => () => (
          <OrderList
            source={purchases}
            conditions={{
              ...orderQuery(Role.buyer, game),
              TradeType: [TradeType.supply],
              DetailsState: tab,
              QueryContent: searches[at] ?? '',
            }}
            scope={`${game} ${tab}`}
            belongs={({ State }) => isInTab(State, tab)}
            renderRow={renderRow}
            empty={tab === OrderTab.all ? t('no_supplied_order') : undefined}
            onClear={searches[at] ? () => search('') : undefined}
          />
        ))}
      />
    </View>
  );
}

function SuppliedOrder({ order, onTimeOver }: { order: OrderRow<OrderRecord>; onTimeOver: () => void }) {
  const page = usePage();
  const t = useTexts();
  const { OrderNo, State, CreateTime, ShoOrFaSteamHead: avatar, ShoOrFaSteamNickName: name } = order;
  return (
    <OrderCard
      time={CreateTime}
      state={stateOf(order, Role.buyer, t)}
      partner={name && avatar ? { name, avatar } : undefined}
      isOpen={State !== OrderState.cancelled && State !== OrderState.completed}
      onPress={() =>
        page.push('/OrderBuyDetail', { orderId: OrderNo, roleType: Role.buyer, orderType: order.TradeType })
      }
    >
      <OrderBuyListItemView itemData={order} roleType={Role.buyer} />
      <OrderBuyListState item={order} roleType={Role.buyer} since={order.answeredAt} timerClose={onTimeOver} />
    </OrderCard>
  );
}
