import type { ListingJob, ListingJobResult, PublishProcessStatus } from '@/core/api/listingJobs';
import { emit } from '@/core/events';
import { briefly } from '@/core/helpers/briefly';
import { sameId, type Id } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { callApi, Failure, isUnanswered, pauseRequests, shownFailure } from '@/core/net/callApi';
import { session } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import {
  followFlow,
  followJob,
  flowOf,
  outcomeAtOnce,
  outcomeOf,
  type JobTexts,
  type Outcome,
} from '@/trade/actions/job';
import type { PriceChange } from '@/trade/listings/listing';
import { endSelection } from '@/trade/selection/useSelection';
import { getListingTerms, publishGoods, setGoodsPrices } from './api';
import { countItems, isForRent, isForSale, type ShelfItem } from './item';
import { getAssetsParams, getEditAssetsParams, hasTermsOf } from './terms';

export interface Publishing {
  rows: readonly ShelfItem[];
  /** Changes listings, and makes no new ones. */
  editPrice: boolean;
  longRentDay: number;
  /** The page that the rows stand on: it closes when the job has ended well. */
  page: OpenPage;
  /** Takes all items but these out of the rows, by their stock ids. */
  keep: (items: readonly Id[]) => void;
  /** Private listings, found by their links alone. */
  isSecret?: boolean;
  /** The items are still in their trade cool-down. */
  isPreSale?: boolean;
  /**
   * Shows what was done, in place of the usual message. `isFollowed`: the platform took a while, and named only counts at the end.
   */
  onFinish?: (outcome: Outcome, results?: readonly ListingJobResult[], isFollowed?: boolean) => void;
  /** The same where some items couldn't be listed, and are still on the screen. */
  onPartlyDone?: (outcome: Outcome) => void;
}

export const jobTexts = (editPrice: boolean): JobTexts =>
  editPrice
    ? { waiting: 'prices_waiting', progress: 'prices_progress' }
    : { waiting: 'shelf_waiting', progress: 'shelf_progress' };

/** One item that couldn't be listed, as "/ShelfChangePriceFailView" shows it. */
export interface ShelfFailure extends Omit<ListingJobResult, 'Items'> {
  AssetId: string;
  GoodsImg: string;
  GoodsName: string;
  Property: ShelfItem['Property'] | null;
}

export interface ShelfFailParams {
  results?: readonly ShelfFailure[];
  /** The prices of listings were to be changed. */
  isChangePrice?: boolean;
}

const idsIn = (rows: readonly ShelfItem[]) => rows.flatMap(({ Items }) => Items.map(({ StockId }) => StockId));

/** The items that were refused, in the order of the rows. */
function failuresOf(rows: readonly ShelfItem[], results: readonly ListingJobResult[]): ShelfFailure[] {
  const failed = new Map(
    results
      .filter(({ StockId, Success }) => StockId && Success !== true)
      .map(({ StockId, Success, Error }) => [String(StockId), { Success, Error }]),
  );
  return rows.flatMap(({ Items, GoodsImg, Icon, GoodsName, Property }) =>
    Items.flatMap(({ StockId, AssetId }) => {
      const result = failed.get(String(StockId));
      return result ? [{ ...result, StockId, AssetId, GoodsImg: GoodsImg || Icon || '', GoodsName, Property }] : [];
    }),
  );
}

/** What lists and pages apply to the listings that have changed. Without results, all rows have. */
export function priceChanges(rows: readonly ShelfItem[], results: readonly ListingJobResult[] = []): PriceChange[] {
  const byStock = new Map(results.map((result) => [String(result.StockId), result]));
  return rows.flatMap((row) => {
    const [sells, lets] = [isForSale(row), isForRent(row)];
    return row.Items.flatMap(({ StockId }) => {
      const result = byStock.get(String(StockId));
      if (results.length && result?.Success !== true) return [];
      const listings = result?.Items ?? [];
      // Only an item that is both on sale and for rent has a listing to be told from another.
      const numberOf = (type: number) =>
        (listings.find(({ TradeType }) => TradeType === type) ?? (sells && lets ? undefined : listings[0]))?.GoodsNum;
      return [
        {
          StockId,
          TradeTypes: [...(sells ? [1] : []), ...(lets ? [2] : [])],
          ...(sells && { SellPrice: row.SellPrice, SellGoodsNum: numberOf(1) }),
          ...(sells && row.PreSaleDeposit && { Deposit: row.PreSaleDeposit }),
          ...(lets && {
            RentPrice: row.RentPrice,
            LongRentPrice: row.LongRentPrice || 0,
            RentDeposits: row.RentDeposits,
            RentGoodsNum: numberOf(2),
          }),
        },
      ];
    });
  });
}

/** Tells the lists. Without `changes` nobody knows which of the items were done. */
export function notifyLists(
  { rows, editPrice }: Pick<Publishing, 'rows' | 'editPrice'>,
  changes?: readonly PriceChange[],
): void {
  const done = changes && new Set(changes.map(({ StockId }) => StockId));
  const items = rows.flatMap(({ Items }) => Items).filter(({ StockId }) => done?.has(StockId) ?? true);
  endSelection(items.map(({ AssetId }) => AssetId));
  if (!editPrice) return;
  emit('AlterGoodsPricesNoti', changes?.length ? changes : '');
  emit('RefreshSKUSellList');
  emit('RefreshSKURentList');
}

/** Leaves the page of a job that has ended. */
export function leaveShelf({ editPrice, page }: Pick<Publishing, 'editPrice' | 'page'>): void {
  if (editPrice) page.close();
  else page.replace('/StockContainer');
}

export const countsText = ({ done, failed, error }: Outcome, editPrice: boolean): string =>
  `${t(editPrice ? 'prices_changed' : 'items_listed', { done, failed })}${error ? `${t('colon')}${error}` : ''}`;

/** Says how a job has ended. What wasn't done stays on the screen, with its prices. */
export function finish(
  outcome: Outcome,
  publishing: Publishing,
  results?: readonly ListingJobResult[],
  isFollowed?: boolean,
): void {
  const { editPrice, rows, onFinish } = publishing;
  const tellCounts = () => ToastUtil.showLongText(countsText(outcome, editPrice));
  if (!outcome.done) return tellCounts();
  const failures = failuresOf(rows, results ?? []);
  if (failures.length) {
    notifyLists(publishing, priceChanges(rows, results));
    publishing.keep(failures.map(({ StockId }) => StockId));
    return (publishing.onPartlyDone ?? tellCounts)(outcome);
  }
  if (onFinish) return onFinish(outcome, results, isFollowed);
  if (outcome.failed) tellCounts();
  else ToastUtil.showText(t(editPrice ? 'kc_change_money_success' : 'kc_available_success'));
  leaveShelf(publishing);
  notifyLists(publishing, outcome.failed && !results?.length ? undefined : priceChanges(rows, results));
}

interface Unsure extends Pick<Publishing, 'editPrice' | 'page'> {
  /** Asks the server whether what the form lists is on the market. */
  isListed: () => Promise<boolean>;
  /** The platform lists several items in the background. */
  takesAWhile?: boolean;
  /** Where the seller finds them in the Sell tab. */
  place: { selectPos: 'sale' | 'rentOut'; list: 'listings' | 'preSales' | 'private' | 'packages' };
}

/**
 * The platform hasn't said how it ended. The form stays with what was typed, unless it has nothing left to do: once its items are listed, the
 * seller's listings take its place.
 */
export async function leaveUnsure({ editPrice, page, isListed, takesAWhile, place }: Unsure): Promise<void> {
  // Says more than the client's own message about the network.
  ToastUtil.hideText(t('may_have_gone_through'));
  ToastUtil.hideLoading();
  ToastUtil.showLongText(t('shelf_unknown'));
  if (editPrice) return;
  // The line is bad: this answer may be slow, or get lost, too. The form would offer to list the items again, which fails.
  const ask = () => briefly(isListed(), 10_000);
  let isDone = await ask();
  for (let more = takesAWhile ? 4 : 1; more > 0 && (takesAWhile ? !isDone : isDone === undefined); more--) {
    await pauseRequests(2000);
    isDone = await ask();
  }
  if (isDone) page.replace('/Sell', place);
}

export async function finishUnknown(publishing: Publishing): Promise<void> {
  const { rows, isSecret, isPreSale } = publishing;
  notifyLists(publishing);
  const ids = idsIn(rows);
  const isListed = async () => (await callApi(getListingTerms, ids, { quiet: true }))?.length === ids.length;
  const list = isSecret ? 'private' : isPreSale ? 'preSales' : 'listings';
  const place = { selectPos: rows.some(isForSale) ? 'sale' : 'rentOut', list } as const;
  await leaveUnsure({ ...publishing, isListed, takesAWhile: ids.length > 1, place });
}

/** Which items are on the market, with their new terms if these have changed: for jobs that don't name the items. */
async function findResults({ rows, editPrice, longRentDay }: Publishing): Promise<ListingJobResult[] | undefined> {
  const listed = await briefly(callApi(getListingTerms, idsIn(rows), { quiet: true }));
  if (!listed) return undefined;
  const isDone = (row: ShelfItem, id: Id) =>
    listed.some((terms) => sameId(terms.StockId, id) && (!editPrice || hasTermsOf(row, terms, longRentDay)));
  return rows.flatMap((row) => row.Items.map(({ StockId }) => ({ StockId, Success: isDone(row, StockId) })));
}

/** A job has ended, in the background or at once, and may have named no item. */
export async function finishJob(end: ListingJob | PublishProcessStatus | undefined, publishing: Publishing) {
  if (!end) return finishUnknown(publishing);
  const count = countItems(publishing.rows);
  const counted = outcomeOf(end, count);
  const named = 'Results' in end && end.Results?.length ? end.Results : undefined;
  // What the listings say is surer than a count, which may be missing, or of something else.
  const found = named || counted?.failed === 0 ? undefined : await findResults(publishing);
  const outcome = found ? outcomeAtOnce(found, count) : counted;
  if (!outcome || (found && !outcome.done)) return finishUnknown(publishing);
  return finish(outcome, publishing, named ?? found, true);
}

/** A refusal may name the items, as a response does. */
function readRefusal(error: unknown): ListingJob {
  const data = error instanceof Failure ? error.envelope.StatusData.ResultData : undefined;
  const results = (data as ListingJob | null | undefined)?.Results;
  if (!results?.length) throw error;
  return { Results: results };
}

/** Who lets items has to have proved their real name. */
export function needCertified(): void {
  const user = session.user;
  if (!user || user.CardCert === true) return;
  Router.push('/TipRealAuth', { type: 0 });
  throw shownFailure();
}

/** Lists the rows, or changes their listings, and follows the platform's job to its end. Run it in a `useAction`. */
export async function publishOrEditGoods(publishing: Publishing): Promise<void> {
  const { rows, editPrice, page, keep } = publishing;
  if (rows.some((row) => !isForSale(row))) needCertified();
  try {
    const sent = editPrice
      ? callApi(setGoodsPrices, { Assets: getEditAssetsParams(rows, publishing) })
      : callApi(publishGoods, { Assets: getAssetsParams(rows, publishing) });
    const begun = await ToastUtil.showLoading(sent.catch(readRefusal));
    if (begun?.Status === 'Processing') {
      return finishJob(await followJob(begun, jobTexts(editPrice)), publishing);
    }
    const results = begun?.Results;
    if (!results) return finishJob(begun ?? {}, publishing);
    const outcome = outcomeAtOnce(results, countItems(rows));
    const failures = failuresOf(rows, results);
    // What was refused at once stays on the screen, below a page that names each item with its reason.
    if (failures.length && page.isInFront()) {
      notifyLists(publishing, priceChanges(rows, results));
      if (outcome.done) keep(failures.map(({ StockId }) => StockId));
      return page.push('/ShelfChangePriceFailView', { results: failures, isChangePrice: editPrice });
    }
    return finish(outcome, publishing, results);
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    await finishUnknown(publishing);
    throw shownFailure();
  }
}

/** Runs a call of the older kind, and its job in the background where it becomes one. Resolves with its response, or how the job ended. */
export async function runOlderJob<Read>(
  call: () => Promise<Read>,
  texts: JobTexts,
): Promise<{ response: Read } | { end: Awaited<ReturnType<typeof followFlow>> }> {
  try {
    return { response: await call() };
  } catch (error) {
    const flow = flowOf(error);
    if (!flow) throw error;
    return { end: await followFlow(flow, texts) };
  }
}
