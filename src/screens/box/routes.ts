import { overlay, page, type Load, type PageOptions } from '@/core/navigation/routes';
import type { SteamAccount } from '@/core/api/steam';
import type { BoxResultItem, CaseDetail, CaseListing, CaseOwnerInfo, CaseRole } from './api';
import { boxColours } from './colours';
import type { AddInventoryParams } from './manage/WeaponBoxAddInventory';

export interface BoxOpeningParams {
  /** The id of the order. */
  orderId: string;
  /** The state of the order when the page opens; 0 after the payment. */
  status: number | string;
  goodType?: number;
}

interface CaseOwnerParams {
  userInfo: Pick<CaseOwnerInfo, 'SteamId' | 'SellerHead' | 'SellerUserName'>;
  /** Set on the user's own page, where they can switch between their accounts. */
  steamInfo?: SteamAccount;
  /** Limits the records to this kind of case. */
  caseInfo?: CaseDetail;
}

/** The screens about weapon cases are dark in both themes. */
const dark = <Params = undefined>(load: Load, options: PageOptions = {}) =>
  page<Params>(load, { colours: boxColours, ...options });
const bare = { headerShown: false } as const;
const owners = { ...bare, login: true };

export const boxRoutes = {
  '/BoxHall': dark(() => import('./hall/BoxHall'), bare),
  '/BoxSearch': dark<{ searchText?: string } | undefined>(() => import('./hall/BoxSearch'), {
    ...bare,
    colours: { ...boxColours, ItemBackGroundColor: boxColours.BackGroundColor },
  }),
  '/BoxHallSearchList': dark<{ searchContent: string }>(() => import('./hall/BoxHallSearchList'), bare),

  '/WeaponCaseDetail': dark<{ goodsInfo: CaseListing }>(() => import('./case/WeaponCaseDetail'), {
    ...bare,
    restorable: true,
  }),
  '/WeaponCaseOwnerContainer': dark<CaseOwnerParams>(() => import('./owner/WeaponCaseOwnerContainer'), {
    ...bare,
    restorable: true,
  }),
  '/BuyCaseSuccess': dark(() => import('./case/BuyCaseSuccess'), {
    headerTransparent: true,
    headerStyle: { backgroundColor: 'transparent' },
  }),
  '/MyBoxOpeningView': dark<BoxOpeningParams>(() => import('./opening/MyBoxOpeningView'), {
    login: true,
    ...bare,
    restorable: true,
  }),

  '/BoxCabinet': dark(() => import('./cabinet/BoxCabinet'), bare),
  '/RetrieveStyleView': overlay<{ items: readonly BoxResultItem[] }>(() => import('./cabinet/RetrieveStyleView'), {
    colours: boxColours,
  }),

  /** With `from` "/BuyCaseSuccess", opens the tab of orders that are being opened. */
  '/BoxOrder': dark<{ from?: string } | undefined>(() => import('./orders/BoxOrder'), bare),
  '/MyBoxOrderContainer': dark(() => import('./orders/MyBoxOrderContainer'), { login: true, ...bare }),
  '/MyBoxOrderDetail': dark<{ orderId: string; roleType: CaseRole }>(() => import('./orders/MyBoxOrderDetail'), {
    login: true,
    restorable: true,
  }),

  '/BoxMasterCenter': dark(() => import('./centre/BoxMasterCenter'), bare),
  /** `status`: the `Status` of `BoxMasterInfo`. */
  '/WeaponBoxManager': dark<{ status: number }>(() => import('./manage/WeaponBoxManager'), owners),
  '/WeaponBoxAddInventory': dark<AddInventoryParams>(() => import('./manage/WeaponBoxAddInventory'), {
    title: 'box_add_stock',
    login: true,
  }),
  '/DeliverBoxManager': dark(() => import('./delivery/DeliverBoxManager'), owners),
  '/InvoiceList': dark(() => import('./delivery/InvoiceList'), owners),
  '/BoxBond': dark(() => import('./centre/BoxBondPrice'), owners),
};
