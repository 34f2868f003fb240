import { leaveFor } from '@/core/navigation/leaving';
import { frontPage } from '@/core/navigation/page';
import { Router, type RouteName } from '@/core/navigation/router';

/** The content of a "customPage" link: a route name and its parameters. */
export interface LinkedPage {
  pageName?: unknown;
  /** The number of the first build that has the page. */
  version?: unknown;
  [parameter: string]: unknown;
}

/** The pages that a link from outside can open, with the parameters that it can set: ids and plain words. */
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
  '/BuyCaseSuccess': [],
  '/HomeRentMarket': [],
  '/FreeDepositPage': [],
  '/PackageZoneView': [],
  '/PackageDetailsView': ['goodsNum'],
  '/LuckyReplaceContaier': [],
  '/CloudReplaceContainer': ['selectIndex'],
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

/** Payment pages, which no link can open. */
const confirmations: RouteName[] = [
  '/ConfirmBuyOrder',
  '/ConfirmBatchBuy',
  '/ConfirmPreSellOrder',
  '/ConfirmRentOrder',
  '/ConfirmTransferOrder',
  '/OrderRentAccountReRent',
  '/FormulaBuy',
];

/**
 * Pages on which the user moves money. Links of our own servers can open them and select the account, but not the
 * amount.
 */
const transfers: Partial<Record<RouteName, readonly string[]>> = {
  '/Recharge': ['type'],
  '/Withdraw': ['type'],
  '/RezazodizeveWithDraw': [],
  '/WalletBalanceTransfer': [],
  '/TransferOutToWallet': [],
};

const isPlain = (value: unknown): boolean =>
  typeof value === 'boolean' || (['string', 'number'].includes(typeof value) && /^[\w/-]{1,64}$/.test(String(value)));

/** Every `type` parameter is a word or a number. Links may pass the number as text. */
const withNumber = (page: LinkedPage): LinkedPage =>
  typeof page.type === 'string' && /^\d+$/.test(page.type) ? { ...page, type: Number(page.type) } : page;

/** Opens the page of a link. Outside links only open listed pages; links of our own servers open all but confirmations. */
export function openLinkedPage(link: LinkedPage, isOurs: boolean): void {
  const page = withNumber(link);
  const name = page.pageName as RouteName;
  if (typeof name !== 'string' || !name.startsWith('/')) return;
  const listed = isOurs ? transfers : pages;
  const allowed = Object.hasOwn(listed, name) ? listed[name] : undefined;
  const params = allowed
    ? Object.fromEntries(Object.entries(page).filter(([key, value]) => allowed.includes(key) && isPlain(value)))
    : page;
  // Overlays only work above the screen that opens them.
  if (isOurs ? !Router.isOverlay(name) && !confirmations.includes(name) : allowed)
    leaveFor(name, () => frontPage().push(name as '/HomeMarket', params as never));
}
