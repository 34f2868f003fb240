import { Router, type RouteName } from '@/core/navigation/router';

/** What a "customPage" link asks for: a page by its route name, and the parameters that it gets. */
export interface LinkedPage {
  pageName?: unknown;
  /** The build that has the page. */
  version?: unknown;
  [parameter: string]: unknown;
}

/** The pages that a link from outside may open, and the parameters that it may set: ids and plain words. */
const pages: Partial<Record<RouteName, readonly string[]>> = {
  '/HomeContainer': [],
  '/StockContainer': [],
  '/Sell': [],
  '/Buy': [],
  '/Mine': [],
  '/PlayReplace': ['selectedTab'],
  '/TokenContainner': ['selectedTab'],
  '/BoxContainer': ['selectedTab'],
  '/HomeMarket': ['type', 'is0Cd', 'isRentTransfer'],
  '/HomeRentMarket': [],
  '/FreeDepositPage': [],
  '/PackageZoneView': [],
  '/PackageDetailsView': ['goodsNum'],
  '/LuckyReplaceContaier': [],
  '/RecipeDetails': ['FormulaID'],
  '/FurnaceInfnDetailView': ['FurnaceID'],
  '/NewGoodsTreasureView': [],
  '/SPBTeamNews': [],
  '/NoticeDetail': ['id', 'noticeType'],
  '/NoticeHistory': ['noticeType'],
  '/AppDescScrollview': [],
  '/HelpCenter': [],
  '/MoreServiceList': [],
  '/InviteFriends': [],
  '/CDKExchange': [],
  '/MyCouponContainer': [],
  '/ReceiveGifts': [],
  '/Notification': [],
  '/StudentAuth': [],
  '/WechatPublicAccount': [],
};

/** Pages that move money. No link opens them. */
const payments: RouteName[] = [
  '/ConfirmBuyOrder',
  '/ConfirmBatchBuy',
  '/ConfirmPreSellOrder',
  '/ConfirmRentOrder',
  '/ConfirmTransferOrder',
  '/OrderRentAccountReRent',
  '/FormulaBuy',
  '/Recharge',
  '/Withdraw',
  '/RezazodizeveWithDraw',
  '/WalletBalanceTransfer',
  '/TransferOutToWallet',
];

const isPlain = (value: unknown): boolean =>
  typeof value === 'boolean' || (['string', 'number'].includes(typeof value) && /^[\w/-]{1,64}$/.test(String(value)));

/** Opens the page that a link names. What comes from outside reaches listed pages only; our own servers reach every page but those that pay. */
export function openLinkedPage(page: LinkedPage, isOurs: boolean): void {
  const name = page.pageName as RouteName;
  if (typeof name !== 'string' || !name.startsWith('/')) return;
  const allowed = Object.hasOwn(pages, name) ? pages[name] : undefined;
  const params = isOurs
    ? page
    : Object.fromEntries(Object.entries(page).filter(([key, value]) => allowed?.includes(key) && isPlain(value)));
  // Dialogs and sheets belong to the screen that opens them.
  if (isOurs ? !Router.isOverlay(name) && !payments.includes(name) : allowed)
    Router.push(name as '/HomeMarket', params as never);
}
