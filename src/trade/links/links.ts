import { CS2 } from '@/core/account/selectedGame';
import { callApi } from '@/core/net/callApi';
import { compareVersion } from '@/core/helpers/checks';
import { AppScheme, BuildVersion, WechatAppID, WEBSITE } from '@/core/settings';
import { savePnCodeParams } from '@/core/shareRecords';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getItemType, getRentListing, getSaleListing, getTransferListing } from '@/core/api/market';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { withLoading } from './withLoading';
import { openLinkedPage, type LinkedPage } from './linkedPages';
import { scanResult } from './scan';
import { openShared, type SharedThing } from './sharedThings';

type Query = Partial<Record<string, string>>;

/** Parses a query such as "id=1&pnCode=…". */
const readQuery = (text: string): Query =>
  Object.fromEntries(
    text
      .split('&')
      .filter((pair) => pair.includes('='))
      .map((pair) => [pair.slice(0, pair.indexOf('=')), decodeURIComponent(pair.slice(pair.indexOf('=') + 1))]),
  );

async function findListing({ id: goodsNum = '', type }: Query): Promise<SharedThing | undefined> {
  const from = '分享';
  if (type === 'buy') return { kind: 'listing', goods: await callApi(getSaleListing, { goodsNum }), type, from };
  if (type === 'rent') return { kind: 'listing', goods: await callApi(getRentListing, { goodsNum }), type, from };
  if (type === 'rentTransfer') return { kind: 'transfer', goods: await callApi(getTransferListing, { goodsNum }) };
  return undefined;
}

function openCustomPage(text: string, isOurs: boolean): SharedThing | undefined {
  const page = JSON.parse(decodeURIComponent(text) || 'null') as LinkedPage | null;
  if (compareVersion(page?.version, BuildVersion) === 1) ToastUtil.showLongText(t('update_first'));
  else if (page?.pageName === '/ApplyIntegrityPassage') return { kind: 'integrity' };
  else if (page) openLinkedPage(page, isOurs);
  return undefined;
}

type Found = SharedThing | undefined | '' | void;

interface Link {
  /** The link matches if this word is in the part before its "?". */
  word: string;
  /** Returns the thing that the link leads to, or opens its page directly. */
  open: (query: Query, text: string, isOurs: boolean) => Found | Promise<Found>;
  /** The query field with the thing's number. The link's share code is stored for that number. */
  goods?: 'id' | 'goodsNum' | 'goodsId';
}

/** The handlers of app links. The first one whose word occurs in a link is used. */
const links: Link[] = [
  { word: 'goodinfo', goods: 'id', open: findListing },
  {
    word: 'packagedetailsview',
    goods: 'goodsNum',
    open: ({ goodsNum }) => goodsNum && { kind: 'package', goodsNum },
  },
  {
    word: 'sku',
    goods: 'id',
    open: async ({ id }) => id && { kind: 'itemType', goods: await callApi(getItemType, { Id: id }) },
  },
  {
    word: 'goodsintro',
    goods: 'goodsId',
    open: ({ assetId }) =>
      assetId && { kind: 'asset', assetId, gameId: CS2, from: { listed: '分享', unlisted: '分享1' } },
  },
  { word: 'userShop', open: ({ userId }) => userId && { kind: 'store', userId } },
  {
    word: 'joinTeam',
    open: ({ TeamId = '', InviterId = '' }) => ({ kind: 'team', teamId: TeamId, inviterId: InviterId }),
  },
  { word: 'goodsTreasure', open: () => frontPage().push('/NewGoodsTreasureView') },
  { word: 'steamManager', open: () => Router.whenSignedIn(() => frontPage().push('/SteamAccountManager')) },
  { word: 'wechatgzh', open: () => Router.whenSignedIn(() => frontPage().push('/WechatPublicAccount')) },
  { word: 'recipedetails', open: ({ FormulaID: id }) => id && { kind: 'formula', id } },
  { word: 'simulationresultsdetails', open: ({ FormulaID: id }) => id && { kind: 'result', id } },
  { word: 'furnaceInfnDetailView', open: ({ FurnaceID: id }) => id && { kind: 'furnace', id } },
  { word: 'customPage', open: (_query, text, isOurs) => openCustomPage(text, isOurs) },
  { word: 'rezazodizeve', open: () => ({ kind: 'integrity' }) },
];

async function openAppLink(link: string, isOurs: boolean, isWanted: () => boolean): Promise<void> {
  const end = link.includes('?') ? link.indexOf('?') : link.length;
  const found = links.find(({ word }) => link.slice(0, end).includes(word));
  if (!found) return;
  const text = link.slice(end + 1);
  try {
    const query = found.word === 'customPage' ? {} : readQuery(text);
    savePnCodeParams(found.goods ? query[found.goods] : '', query.pnCode);
    const thing = await found.open(query, text, isOurs);
    if (thing) await openShared(thing, { isWanted });
  } catch (error) {
    // A malformed link opens nothing.
    if (!(error instanceof SyntaxError || error instanceof URIError)) throw error;
  }
}

/** For links from notifications and other apps: their page always opens, whatever is in front. */
export const fromAnywhere = (): boolean => true;

/**
 * Opens a link of our own servers, from a menu, banner or notice. It can open any page except those that confirm a
 * payment. If the user has left while the link was looked up, nothing opens.
 */
export async function openURL(link: string | null | undefined, isWanted = frontPage().isInFront): Promise<void> {
  if (link?.startsWith(AppScheme)) await withLoading(() => openAppLink(link, true, isWanted));
  // Without a scheme, a web address can also start with "//".
  else if (link && /^(https?:|\/\/)/i.test(link)) frontPage().push('/CommonWebView', { url: link });
}

/**
 * Opens a link from outside: from another app or a web page. It is untrusted, so it can only open shared things and
 * listed pages, never a payment, a login or a foreign web page. Returns false if the servers couldn't be reached, so
 * that it can be tried again.
 */
export async function openOutsideURL(link: string): Promise<boolean> {
  if (link.startsWith(AppScheme)) return withLoading(() => openAppLink(link, false, fromAnywhere));
  const site = [stored.get('ShareUrlKey'), `${WEBSITE}/`].find((address) => address && link.startsWith(address));
  if (!site) return true;
  const path = link.slice(site.length);
  // The error screen offers to scan again, which makes no sense for a link.
  if (path.startsWith('share/'))
    return scanResult(link, {
      isWanted: fromAnywhere,
      showError: (_errorType, failure) => {
        if (failure && !failure.isGone) throw failure;
        ToastUtil.showText(t('shared_not_found'));
      },
    });
  // With these addresses, messengers return to the app. Their own modules handle them.
  const isReturn = ['qq_conn/', WechatAppID].some((start) => start && path.startsWith(start));
  if (!isReturn) frontPage().push('/CommonWebView', { url: link });
  return true;
}
