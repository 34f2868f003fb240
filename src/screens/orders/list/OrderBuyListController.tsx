import { useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { CS2, useGame } from '@/core/account/selectedGame';
import { Role } from '@/core/api/orders';
import { today } from '@/core/helpers/timeTexts';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { OrderList, OrderTabs } from '@/trade/orders/list/OrderList';
import { OrderListHeader } from '@/trade/orders/list/OrderListHeader';
import { isInTab, OrderTab } from '@/trade/orders/list/current';
import { listedTypes, orderQuery, purchases } from '@/trade/orders/list/purchases';
import { filterQuery, isFilterOn, noFilter, type OrderListFilter } from './filter';
import { getGotoOrderFilter } from './openOrderFilter';
import { renderOrder } from './renderOrder';
import { ResaleTabs } from './resales';

export interface OrderListParams {
  /** 0 purchases, 1 sales. */
  roleType?: number | string;
  index?: number;
}

const buyersTabs: Partial<Record<OrderTab, TextKey>> = {
  [OrderTab.all]: 'ob_all',
  [OrderTab.unpaid]: 'os_wait_pay',
  [OrderTab.underWay]: 'os_wait_receive',
  [OrderTab.completed]: 'os_completed',
  [OrderTab.cancelled]: 'os_canceled',
};
const sellersTabs: Partial<Record<OrderTab, TextKey>> = {
  [OrderTab.all]: 'ob_all',
  [OrderTab.underWay]: 'os_wait_delivery',
  [OrderTab.completed]: 'os_completed',
  [OrderTab.cancelled]: 'os_canceled',
};
/** The tabs in display order. An object would put numeric keys first. */
const order: readonly OrderTab[] = [
  OrderTab.all,
  OrderTab.unpaid,
  OrderTab.underWay,
  OrderTab.completed,
  OrderTab.cancelled,
];

/** The user's purchases or sales, by state. Buyers of CS2 items have their resales beside them. */
export default function OrderBuyListController() {
  const page = usePage();
  const { roleType } = useParams('/OrderBuyListController') ?? {};
  const role = Number(roleType) === Role.seller ? Role.seller : Role.buyer;
  const t = useTexts();
  const game = useGame();
  const isCS2 = game === CS2;
  const isBuyer = role === Role.buyer;
  const [filter, setFilter] = useState(noFilter);
  const [wantsResales, setWantsResales] = useState(false);
  const hasResales = isBuyer && isCS2;
  const isResale = hasResales && wantsResales;

  const clear = () => setFilter(noFilter);

  const openFilter = () =>
    getGotoOrderFilter({
      orderSelectType: filter.kind,
      startTime: filter.startTime,
      endTime: filter.endTime,
      selectId: filter.quickTime,
      onRestClick: clear,
      onSureRestClick: ({ goodsType, startTime, endTime, selectTime }) =>
        setFilter({ kind: goodsType, startTime, endTime, quickTime: selectTime }),
    });
  const search = () =>
    isResale
      ? page.push('/OrderResellListSearch')
      : page.push('/OrderBuyListSearch', { type: -1, roleType: role, orderType: listedTypes });

  return (
    <View style={{ flex: 1 }}>
      <OrderListHeader
        titles={[
          {
            title: t(isBuyer ? 'mine_buy_list' : 'ob_order_sale_list'),
            isCurrent: !isResale,
            onPress: () => setWantsResales(false),
          },
          ...(hasResales
            ? [{ title: t('resell_list'), isCurrent: isResale, onPress: () => setWantsResales(true) }]
            : []),
        ]}
        link={
          isCS2
            ? {
                title: t(isBuyer ? 'ob_statistics' : 'ob_quotation_processing'),
                onPress: () =>
                  isBuyer ? page.navigate('/OrderStatistics', { dateTime: today() }) : page.navigate('/OrderDealPrice'),
              }
            : undefined
        }
        placeholder={t(isResale ? 'sy_input_key' : 'sy_input_key_new')}
        onSearch={search}
      >
        {isCS2 && !isResale && <FilterButton isOn={isFilterOn(filter)} onPress={openFilter} />}
      </OrderListHeader>
      {isResale ? (
        <ResaleTabs />
      ) : (
        <Orders key={`${role} ${game}`} role={role} game={game} filter={isCS2 ? filter : noFilter} onClear={clear} />
      )}
    </View>
  );
}

interface OrdersProps {
  role: Role;
  game: string;
  filter: OrderListFilter;
  onClear: () => void;
}

function Orders({ role, game, filter, onClear }: OrdersProps) {
  const t = useTexts();
  const titles = role === Role.buyer ? buyersTabs : sellersTabs;
  const tabs = order.flatMap((name) => {
    const title = titles[name];
    return title ? [{ name, title: t(title) }] : [];
  });
  return (
    <OrderTabs
      tabs={tabs}
      draw={(tab) => (
        <OrderList
          source={purchases}
          scope={tab}
          conditions={{ ...orderQuery(role, game), ...filterQuery(filter), DetailsState: tab }}
          belongs={({ State }) => isInTab(State, tab)}
          renderRow={renderOrder[role]}
          onClear={isFilterOn(filter) ? onClear : undefined}
        />
      )}
    />
  );
}
