import { takeOffSale, takePreSalesOff, takeTransfersOff } from '@/core/api/listingJobs';
import { getRentListing, getSaleListing } from '@/core/api/market';
import { callApi, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { flowOf, followFlow, followJob, isUnanswered, outcomeOf, type Outcome as JobOutcome } from './job';
import { numberOf, type ListingRecord, type Side } from '@/trade/listings/listing';

const jobTexts = { waiting: 'off_shelf_waiting', progress: 'off_shelf_progress' } as const;

/** What is taken off: items by their stock ids, or listings by their numbers: sales, those of items in their cool-down, and leases. */
type Kind = 'items' | 'sales' | 'preSales' | 'transfers';

/** Resolves with `undefined` when the result can't be found out. */
async function requestOffShelf(kind: Kind, ids: string[]): Promise<JobOutcome | undefined> {
  if (kind === 'items' || kind === 'sales') {
    const sent = kind === 'items' ? { StockIds: ids } : { GoodsNums: ids };
    const end = await followJob(await callApi(takeOffSale, sent), jobTexts);
    return end && outcomeOf(end, ids.length);
  }
  try {
    const isDone = await callApi(kind === 'transfers' ? takeTransfersOff : takePreSalesOff, ids);
    return isDone ? { done: ids.length, failed: 0 } : { done: 0, failed: ids.length };
  } catch (error) {
    const flow = flowOf(error);
    if (!flow) throw error;
    const end = await followFlow(flow, jobTexts);
    return end && outcomeOf(end, ids.length);
  }
}

/**
 * Takes several own listings off sale, and says how many of them are off. The platform may need a while: meanwhile the user can go on.
 * All lists reload, unless nothing has changed. Resolves with whether any is known to be off.
 */
export async function takeListingsOff(kind: Kind, ids: string[]): Promise<boolean> {
  const outcome = await requestOffShelf(kind, ids).catch((error: unknown) => {
    if (isUnanswered(error)) return undefined;
    throw error;
  });
  if (!outcome) {
    // Says more than the client's own message about the network.
    ToastUtil.hideAllTips();
    ToastUtil.showText(t('off_shelf_unknown'));
  } else if (!outcome.failed) ToastUtil.showText(t('sale_off_shelf_success'));
  else if (!outcome.done) {
    ToastUtil.showText(outcome.error || t('off_shelf_failed'));
    return false;
  } else ToastUtil.showText([t('off_shelf_partly', { ...outcome }), outcome.error].filter(Boolean).join('\n'));
  emit('SoldOutSuccessNoti');
  return !!outcome?.done;
}

/** Why the listing is still on sale; `undefined` when it is off. */
type Outcome = string | undefined;

/** Looks at the listing itself, when the job's result is unknown. */
async function askListing(goodsNum: string, side: Side): Promise<Outcome> {
  try {
    const { Total } = await callApi(side === 'rent' ? getRentListing : getSaleListing, { goodsNum }, { quiet: true });
    return Total === 0 ? undefined : t('off_shelf_unknown');
  } catch (error) {
    return error instanceof Failure && error.is(3002) ? undefined : t('off_shelf_unknown');
  }
}

async function takeOff(listing: ListingRecord, side: Side, isTransfer: boolean): Promise<Outcome> {
  const num = numberOf(listing, side);
  const stockId = String(listing.StockId ?? '');
  if (isTransfer) {
    const outcome = await requestOffShelf('transfers', [num]);
    return !outcome ? t('off_shelf_unknown') : outcome.failed ? outcome.error || t('off_shelf_failed') : undefined;
  }
  const begun = await callApi(takeOffSale, side === 'rent' ? { GoodsNums: [num] } : { StockIds: [stockId] });
  const end = await followJob(begun, jobTexts);
  const result = end?.Results?.find(({ StockId }) => String(StockId) === stockId);
  if (!result) return askListing(num, side);
  return result.Success ? undefined : result.Error || t('off_shelf_failed');
}

/**
 * Takes an own listing off sale. The platform may need a while: meanwhile the user can go on, and leave the screen.
 * Resolves with whether it is off. In either case the listing's open pages reload.
 */
export async function takeListingOff(
  listing: ListingRecord,
  { side = 'buy', isTransfer = false }: { side?: Side; isTransfer?: boolean } = {},
): Promise<boolean> {
  const num = numberOf(listing, side);
  const trouble = await takeOff(listing, side, isTransfer);
  ToastUtil.showText(trouble ?? t('sale_off_shelf_success'));
  if (!trouble) {
    emit('SellSelectBottomChangeNoti', {});
    emit('SoldOutSuccessNoti', num);
  }
  emit('BackToGoodsDetail', num);
  return !trouble;
}
