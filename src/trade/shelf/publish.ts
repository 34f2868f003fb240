import type { ListingJob, ListingJobResult, PublishProcessStatus } from '@/core/api/listingJobs';
import { emit } from '@/core/events';
import { withTimeout } from '@/core/helpers/withTimeout';
import { sameId, type Id } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { frontPage, type OpenPage } from '@/core/navigation/page';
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
  /** Edits existing listings instead of creating new ones. */
  editPrice: boolean;
  longRentDay: number;
  /** The page of the form. It closes when the job has succeeded. */
  page: OpenPage;
  /** Removes all items but these from the form, by their stock ids. */
  keep: (items: readonly Id[]) => void;
  /** The listings are private, so buyers can only find them by a share code. */
  isSecret?: boolean;
  /** The items are still in their trade cool-down. */
  isPreSale?: boolean;
  /** Shows the result instead of the default message. `isFollowed`: the job ran in the background. */
  onFinish?: (outcome: Outcome, results?: readonly ListingJobResult[], isFollowed?: boolean) => void;
  /** Shows the result if some items couldn't be listed. These stay in the form. */
  onPartlyDone?: (outcome: Outcome) => void;
}

export const jobTexts = (editPrice: boolean): JobTexts =>
  editPrice
    ? { waiting: 'prices_waiting', progress: 'prices_progress' }
    : { waiting: 'shelf_waiting', progress: 'shelf_progress' };

/** An item that couldn't be listed, for "/ShelfChangePriceFailView". */
export interface ShelfFailure extends Omit<ListingJobResult, 'Items'> {
  AssetId: string;
  GoodsImg: string;
  GoodsName: string;
  Property: ShelfItem['Property'] | null;
}

export interface ShelfFailParams {
  results?: readonly ShelfFailure[];
  /** Existing listings were edited. */
  isChangePrice?: boolean;
}

const idsIn = (rows: readonly ShelfItem[]) => rows.flatMap(({ Items }) => Items.map(({ StockId }) => StockId));

/** The refused items, in the order of the rows. */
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

/** The changes that lists and pages apply to the edited listings. Without results, all rows count as changed. */
export function priceChanges(rows: readonly ShelfItem[], results: readonly ListingJobResult[] = []): PriceChange[] {
  const byStock = new Map(results.map((result) => [String(result.StockId), result]));
  return rows.flatMap((row) => {
    const [sells, lets] = [isForSale(row), isForRent(row)];
    return row.Items.flatMap(({ StockId }) => {
      const result = byStock.get(String(StockId));
      if (results.length && result?.Success !== true) return [];
      const listings = result?.Items ?? [];
      // Only an item that is both for sale and for rent has two listings to distinguish.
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

/** Updates the lists. Without `changes`, it is unknown which items have changed. */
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

/** Leaves the form after its job has ended. */
export function leaveShelf({ editPrice, page }: Pick<Publishing, 'editPrice' | 'page'>): void {
  if (editPrice) page.close();
  else page.replace('/StockContainer');
}

export const countsText = ({ done, failed, error }: Outcome, editPrice: boolean): string =>
  `${t(editPrice ? 'prices_changed' : 'items_listed', { done, failed })}${error ? `${t('colon')}${error}` : ''}`;

/** Shows the result of a job. Items that have failed stay in the form, with their prices. */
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
  /** Loads whether the form's items are on the market. */
  isListed: () => Promise<boolean>;
  /** The platform lists several items in the background, which takes longer. */
  takesAWhile?: boolean;
  /** The page and list of the Sell tab in which the items appear. */
  place: { selectPos: 'sale' | 'rentOut'; list: 'listings' | 'preSales' | 'private' | 'packages' };
}

/**
 * Handles a job whose result is unknown. The form stays with its input, unless all of its items turn out to be listed:
 * then the user's listings replace it.
 */
export async function leaveUnsure({ editPrice, page, isListed, takesAWhile, place }: Unsure): Promise<void> {
  // The next message says more than the general one about the network.
  ToastUtil.hideText(t('may_have_gone_through'));
  ToastUtil.hideLoading();
  ToastUtil.showLongText(t('shelf_unknown'));
  if (editPrice) return;
  // The connection is bad, so this request may also fail or take long. It is worth a retry, since listing the items
  // again would fail.
  const ask = () => withTimeout(isListed(), 10_000);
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

/**
 * Finds out which items are on the market and, if terms were edited, have the new terms. For jobs whose result doesn't
 * name the items.
 */
async function findResults({ rows, editPrice, longRentDay }: Publishing): Promise<ListingJobResult[] | undefined> {
  const listed = await withTimeout(callApi(getListingTerms, idsIn(rows), { quiet: true }));
  if (!listed) return undefined;
  const isDone = (row: ShelfItem, id: Id) =>
    listed.some((terms) => sameId(terms.StockId, id) && (!editPrice || hasTermsOf(row, terms, longRentDay)));
  return rows.flatMap((row) => row.Items.map(({ StockId }) => ({ StockId, Success: isDone(row, StockId) })));
}

/** Handles the end of a job, which may not name the items. */
export async function finishJob(end: ListingJob | PublishProcessStatus | undefined, publishing: Publishing) {
  if (!end) return finishUnknown(publishing);
  const count = countItems(publishing.rows);
  const counted = outcomeOf(end, count);
  const named = 'Results' in end && end.Results?.length ? end.Results : undefined;
  // The current listings are more reliable than a count, which may be missing or count something else.
  const found = named || counted?.failed === 0 ? undefined : await findResults(publishing);
  const outcome = found ? outcomeAtOnce(found, count) : counted;
  if (!outcome || (found && !outcome.done)) return finishUnknown(publishing);
  return finish(outcome, publishing, named ?? found, true);
}

/** Reads the items from an error, whose data can have the same format as a response. */
function readRefusal(error: unknown): ListingJob {
  const data = error instanceof Failure ? error.envelope.StatusData.ResultData : undefined;
  const results = (data as ListingJob | null | undefined)?.Results;
  if (!results?.length) throw error;
  return { Results: results };
}

/** Renting items out needs a verified name. */
export function needCertified(): void {
  const user = session.user;
  if (!user || user.CardCert === true) return;
  frontPage().push('/TipRealAuth', { type: 0 });
  throw shownFailure();
}

/** Lists the rows or edits their listings, and follows the platform's job until it ends. Run it in a `useAction`. */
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
    // Items that were refused at once stay in the form. A page above it shows the reason for each.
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

/**
 * Runs one of the older calls. If it continues as a job in the background, follows that. Resolves to the response or to
 * the final status.
 */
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
