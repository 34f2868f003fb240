import { useState } from 'react';
import { View } from 'react-native';
import { useGame } from '@/core/account/selectedGame';
import { LeaseRole } from '@/core/api/rentOrders';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { OrderList, OrderTabs } from '@/trade/orders/list/OrderList';
import { OrderListHeader } from '@/trade/orders/list/OrderListHeader';
import { leases, renderLease, roleOf } from './leases';

export interface RentOrderListParams {
  /** 1 renter, 2 owner. */
  roleType?: number | string;
  /** Opens the tab of rented accounts first. */
  showsAccounts?: boolean;
}

interface Tab {
  title: TextKey;
  states: readonly string[];
  /** Filters by sublet: "0" none, "" any. */
  mark: string;
}

const all: Tab = { title: 'ob_all', states: [], mark: '' };
const tab = (title: TextKey, ...states: string[]): Tab => ({ title, states, mark: '0' });
const lettingOn: Tab = { title: 'order_reRenting', states: ['3', '4', '5', '6'], mark: '1' };
/** From the return on, both roles have the same tabs. */
const ending: Tab[] = [
  tab('rent_tab_returning', '4'),
  tab('rent_tab_overdue', '5'),
  tab('os_service_arbitration', '6'),
  { ...tab('rent_tab_returned', '7'), mark: '' },
  tab('rent_tab_bought', '8'),
  tab('rent_tab_default', '10', '11'),
];

const tabsOf: Record<LeaseRole, readonly Tab[]> = {
  [LeaseRole.renter]: [
    all,
    tab('os_wait_pay', '1'),
    tab('os_wait_receive', '2'),
    tab('os_in_rent', '3'),
    lettingOn,
    { title: 'order_free_playing', states: ['3', '4', '5'], mark: '2' },
    ...ending,
    tab('os_canceled', '9'),
  ],
  [LeaseRole.owner]: [
    all,
    tab('os_wait_delivery', '2'),
    tab('os_in_rent', '3'),
    lettingOn,
    ...ending,
    tab('rent_tab_transferred', '12'),
    tab('os_canceled', '9'),
  ],
};

/** The items that the user has rented or rented out, by state. Renters also have a tab for rented accounts. */
export default function OrderRentListController() {
  const page = usePage();
  const { roleType, showsAccounts = false } = useParams('/OrderRentListController') ?? {};
  const role = roleOf(roleType);
  const t = useTexts();
  const game = useGame();
  const [wantsAccounts, setWantsAccounts] = useState(showsAccounts);
  const isRenter = role === LeaseRole.renter;
  const isAccounts = isRenter && wantsAccounts;
  return (
    <View style={{ flex: 1 }}>
      <OrderListHeader
        titles={
          isRenter
            ? [
                { title: t('goods_rent'), isCurrent: !isAccounts, onPress: () => setWantsAccounts(false) },
                { title: t('account_rent'), isCurrent: isAccounts, onPress: () => setWantsAccounts(true) },
              ]
            : [{ title: t('ob_order_rent_out_list'), isCurrent: true, onPress: () => undefined }]
        }
        link={
          isRenter
            ? undefined
            : { title: t('ob_quotation_processing'), onPress: () => page.navigate('/OrderDealPrice') }
        }
        placeholder={t(isAccounts ? 'account_search' : 'sy_input_key_new')}
        onSearch={() =>
          isAccounts
            ? page.push('/OrederRentAccountListSearch')
            : page.push('/OrderRentListSearch', { type: [], roleType: role })
        }
      />
      {isAccounts ? <RentedAccounts /> : <Leases key={`${role} ${game}`} role={role} game={game} />}
    </View>
  );
}

const accountTabs = [
  { name: '0', title: 'ob_all' },
  { name: '2', title: 'os_in_rent' },
  { name: '3', title: 'os_completed' },
  { name: '4', title: 'account_withdrawn' },
] as const;

/** The game accounts that the user has rented, by the state of their order. */
function RentedAccounts() {
  const t = useTexts();
  return (
    <OrderTabs
      tabs={accountTabs.map(({ name, title }) => ({ name, title: t(title) }))}
      draw={(name) => Router.pageOf('/OrederRentAccountList', { type: Number(name) })}
    />
  );
}

function Leases({ role, game }: { role: LeaseRole; game: string }) {
  const t = useTexts();
  const tabs = tabsOf[role];
  return (
    <OrderTabs
      tabs={tabs.map(({ title }) => ({ name: title, title: t(title) }))}
      draw={(name) => {
        const { states, mark } = tabs.find(({ title }) => title === name) ?? all;
        return (
          <OrderList
            source={leases}
            scope={name}
            conditions={{ UserRole: role, Status: states, ExtensionTab: mark, GoodsName: '', GameId: game }}
            belongs={({ Status }) => !states.length || states.includes(String(Status))}
            renderRow={renderLease[role]}
          />
        );
      }}
    />
  );
}
