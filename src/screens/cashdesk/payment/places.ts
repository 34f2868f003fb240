import type { TextKey } from '@/core/i18n/texts';
import type { AnyPage } from '@/core/navigation/router';
import { OfferTab } from '@/trade/offers/source';

/** Where a payment can be looked up: a screen of the user's own things, by its own title. Elsewhere it could be on any page of a list. */
export interface Place {
  title: TextKey;
  page: AnyPage;
}

export const places = {
  wallet: { title: 'wallet_title', page: ['/MyWallet'] },
  identity: { title: 'setting_account_security', page: ['/AccountSecurity'] },
  fund: { title: 'mine_qgzh', page: ['/AskBuyAccount'] },
  orders: { title: 'mine_buy_list', page: ['/OrderBuyListController', { roleType: 0, index: 0 }] },
  sales: { title: 'mine_sell_list', page: ['/OrderBuyListController', { roleType: 1, index: 0 }] },
  rents: { title: 'mine_rent_list', page: ['/OrderRentListController', { roleType: 1 }] },
  accounts: {
    title: 'mine_rent_list',
    page: ['/OrderRentListController', { roleType: 1, showsAccounts: true }],
  },
  offers: {
    title: 'mine_huanjia',
    // Once the seller has agreed, the order itself opens.
    page: ['/OrderCounterOfferListController', { roleType: 0, orderType: [4], tab: OfferTab.waiting }],
  },
  listings: { title: 'tab_sell', page: ['/Sell'] },
  cases: { title: 'box_opening_detail', page: ['/BoxOrder'] },
  caseOwner: { title: 'box_Owner_Center', page: ['/BoxMasterCenter'] },
  furnaces: { title: 'furnace_of_my', page: ['/FurnaceContainer', { type: 1 }] },
  bounties: { title: 'my_bounties', page: ['/BountyReplaceContaier', { index: 1 }] },
  takenBounties: {
    title: 'sj_apply_order_list',
    page: ['/BountyReplaceContaier', { index: 2 }],
  },
  penalty: { title: 'penalty_title', page: ['/PenaltyPage'] },
} satisfies Record<string, Place>;
