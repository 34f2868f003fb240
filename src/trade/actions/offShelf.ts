import type { Id } from '@/core/helpers/sameId';
import { takeOffSale, takePreSalesOff, takeTransfersOff } from '@/core/api/listingJobs';
import { callApi, type FormOptions } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { flowOf, followFlow, followJob, outcomeAtOnce, outcomeOf, type Outcome } from './job';

const jobTexts = { waiting: 'off_shelf_waiting', progress: 'off_shelf_progress' } as const;

/** What the ids stand for: stock ids of items, or numbers of sales, pre-sales or lease transfers. */
type Kind = 'items' | 'sales' | 'preSales' | 'transfers';

/** Resolves to `undefined` if the result is unknown. */
async function requestOffShelf(kind: Kind, ids: Id[], options?: FormOptions): Promise<Outcome | undefined> {
  if (kind === 'items' || kind === 'sales') {
    const sent = kind === 'items' ? { StockIds: ids } : { GoodsNums: ids };
    const begun = await callApi(takeOffSale, sent, options);
    if (begun?.Status !== 'Processing') return outcomeAtOnce(begun?.Results, ids.length);
    const end = await followJob(begun, jobTexts);
    return end && outcomeOf(end, ids.length);
  }
  try {
    await callApi(kind === 'transfers' ? takeTransfersOff : takePreSalesOff, ids, options);
    return { done: ids.length, failed: 0 };
  } catch (error) {
    const flow = flowOf(error);
    if (!flow) throw error;
    const end = await followFlow(flow, jobTexts);
    return end && outcomeOf(end, ids.length);
  }
}

/**
 * Takes own listings off sale, and shows how many have succeeded. This may take a while, and the user can leave the
 * screen meanwhile. Resolves to whether any listing is known to be off sale. `num` is the listing's number if there is
 * only one.
 */
export async function takeListingsOff(kind: Kind, ids: Id[], num?: Id, options?: FormOptions): Promise<boolean> {
  const outcome = await ToastUtil.showLoading(requestOffShelf(kind, ids, options), t(jobTexts.waiting), false);
  if (!outcome) ToastUtil.showText(t('off_shelf_unknown'));
  else if (!outcome.failed) ToastUtil.showText(t('sale_off_shelf_success'));
  else if (!outcome.done) ToastUtil.showText(outcome.error || t('off_shelf_failed'));
  else ToastUtil.showText([t('off_shelf_partly', { ...outcome }), outcome.error].filter(Boolean).join('\n'));
  if (!outcome?.done) return false;
  emit('SoldOutSuccessNoti', num);
  return true;
}
