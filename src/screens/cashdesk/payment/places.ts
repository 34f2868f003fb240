import type { TextKey } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

/** Where a payment can be looked up: a screen, by its own title. */
export interface Place {
  title: TextKey;
  open: () => void;
}

export const places = {
  wallet: { title: 'wallet_title', open: () => Router.navigate('/MyWallet') },
  fund: { title: 'mine_qgzh', open: () => Router.navigate('/AskBuyAccount') },
  orders: { title: 'mine_buy_list', open: () => Router.navigate('/OrderBuyListController', { roleType: 0, index: 0 }) },
  sales: { title: 'mine_sell_list', open: () => Router.navigate('/OrderBuyListController', { roleType: 1, index: 0 }) },
  rents: { title: 'mine_rent_list', open: () => Router.navigate('/OrderRentListController', { roleType: 1 }) },
  accounts: {
    title: 'mine_rent_list',
    open: () => Router.navigate('/OrderRentListController', { roleType: 1, showsAccounts: true }),
  },
  offers: {
    title: 'mine_huanjia',
    open: () => Router.navigate('/OrderCounterOfferListController', { roleType: 0, orderType: [4] }),
  },
  listings: { title: 'tab_sell', open: () => Router.navigate('/Sell') },
  cases: { title: 'box_opening_detail', open: () => Router.navigate('/BoxOrder') },
  caseOwner: { title: 'box_Owner_Center', open: () => Router.navigate('/BoxMasterCenter') },
  furnaces: { title: 'furnace_of_my', open: () => Router.navigate('/FurnaceContainer', { type: 1 }) },
  bounties: { title: 'my_bounties', open: () => Router.navigate('/BountyReplaceContaier', { index: 1 }) },
  takenBounties: {
    title: 'sj_apply_order_list',
    open: () => Router.navigate('/BountyReplaceContaier', { index: 2 }),
  },
  penalty: { title: 'penalty_title', open: () => Router.navigate('/PenaltyPage') },
} satisfies Record<string, Place>;
