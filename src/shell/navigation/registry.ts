import type { Route } from '@/core/navigation/routes';
import { accountrentalRoutes } from '@/screens/accountrental/routes';
import { bountyRoutes } from '@/screens/bounty/routes';
import { boxRoutes } from '@/screens/box/routes';
import { casesRoutes } from '@/screens/cases/routes';
import { cashdeskRoutes } from '@/screens/cashdesk/routes';
import { chatRoutes } from '@/screens/chat/routes';
import { cloudreplaceRoutes } from '@/screens/cloudreplace/routes';
import { favouritesRoutes } from '@/screens/favourites/routes';
import { filtersRoutes } from '@/screens/filters/routes';
import { furnaceRoutes } from '@/screens/furnace/routes';
import { galleryRoutes } from '@/screens/gallery/routes';
import { goodsRoutes } from '@/screens/goods/routes';
import { homeRoutes } from '@/screens/home/routes';
import { integrityRoutes } from '@/screens/integrity/routes';
import { loginRoutes } from '@/screens/login/routes';
import { luckyfurnaceRoutes } from '@/screens/luckyfurnace/routes';
import { messagesRoutes } from '@/screens/messages/routes';
import { mineRoutes } from '@/screens/mine/routes';
import { offersRoutes } from '@/screens/offers/routes';
import { openplatformRoutes } from '@/screens/openplatform/routes';
import { ordersRoutes } from '@/screens/orders/routes';
import { packagesRoutes } from '@/screens/packages/routes';
import { privateRoutes } from '@/screens/private/routes';
import { purchaseRoutes } from '@/screens/purchase/routes';
import { rentRoutes } from '@/screens/rent/routes';
import { rentordersRoutes } from '@/screens/rentorders/routes';
import { replaceRoutes } from '@/screens/replace/routes';
import { scanRoutes } from '@/screens/scan/routes';
import { securityRoutes } from '@/screens/security/routes';
import { sellRoutes } from '@/screens/sell/routes';
import { shelfRoutes } from '@/screens/shelf/routes';
import { skuRoutes } from '@/screens/sku/routes';
import { steamRoutes } from '@/screens/steam/routes';
import { stockRoutes } from '@/screens/stock/routes';
import { storeRoutes } from '@/screens/store/routes';
import { teamRoutes } from '@/screens/team/routes';
import { tradeupRoutes } from '@/screens/tradeup/routes';
import { tradeuphallRoutes } from '@/screens/tradeuphall/routes';
import { walletRoutes } from '@/screens/wallet/routes';
import { webRoutes } from '@/screens/web/routes';
import { shellRoutes } from './shellRoutes';

/** The route tables of the areas, by the name of their folder. */
export const areas = {
  accountrental: accountrentalRoutes,
  bounty: bountyRoutes,
  box: boxRoutes,
  cases: casesRoutes,
  cashdesk: cashdeskRoutes,
  chat: chatRoutes,
  cloudreplace: cloudreplaceRoutes,
  favourites: favouritesRoutes,
  filters: filtersRoutes,
  furnace: furnaceRoutes,
  gallery: galleryRoutes,
  goods: goodsRoutes,
  home: homeRoutes,
  integrity: integrityRoutes,
  login: loginRoutes,
  luckyfurnace: luckyfurnaceRoutes,
  messages: messagesRoutes,
  mine: mineRoutes,
  offers: offersRoutes,
  openplatform: openplatformRoutes,
  orders: ordersRoutes,
  packages: packagesRoutes,
  private: privateRoutes,
  purchase: purchaseRoutes,
  rent: rentRoutes,
  rentorders: rentordersRoutes,
  replace: replaceRoutes,
  scan: scanRoutes,
  security: securityRoutes,
  sell: sellRoutes,
  shelf: shelfRoutes,
  shell: shellRoutes,
  sku: skuRoutes,
  steam: steamRoutes,
  stock: stockRoutes,
  store: storeRoutes,
  team: teamRoutes,
  tradeup: tradeupRoutes,
  tradeuphall: tradeuphallRoutes,
  wallet: walletRoutes,
  web: webRoutes,
} satisfies Record<string, Record<`/${string}`, Route<never> | Route>>;

/** The intersection of a union's members. */
type Merged<Union> = (Union extends unknown ? (each: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;

/** Every screen that the app can open, tabs included. */
export const registry = Object.assign({}, ...Object.values(areas)) as Merged<(typeof areas)[keyof typeof areas]>;

/** The containers with tabs, and their tabs in order. */
export const containers = {
  '/Home': ['/HomeContainer', '/StockContainer', '/Sell', '/Buy', '/Mine'],
  '/PlayReplace': ['/TradeUPContainer', '/FurnaceContainer', '/BountyReplaceContaier', '/ReplaceProductContainer'],
  '/TokenContainner': ['/SteamToken', '/SteamPriceDeal', '/SteamListing', '/SteamAccountManager'],
  '/BoxContainer': ['/BoxHall', '/BoxCabinet', '/BoxOrder', '/BoxMasterCenter'],
} as const;

/**
 * The pages that only exist for CS2. They use that game even if another one is selected, since links may open them with
 * Dota 2.
 */
export const pagesOfCS2: ReadonlySet<string> = new Set([
  ...[
    accountrentalRoutes,
    bountyRoutes,
    boxRoutes,
    cloudreplaceRoutes,
    furnaceRoutes,
    luckyfurnaceRoutes,
    packagesRoutes,
    rentordersRoutes,
    replaceRoutes,
    tradeupRoutes,
    tradeuphallRoutes,
  ].flatMap(Object.keys),
  ...(['/PlayReplace', '/BoxContainer', '/FreeDepositPage', '/OrderResellDatail', '/SKUMarketContainer'] as const),
]);

declare module '@/core/register' {
  interface Register {
    routes: typeof registry;
    containers: typeof containers;
  }
}
