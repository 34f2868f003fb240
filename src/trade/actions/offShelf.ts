import type { Id } from '@/core/helpers/sameId';
import { takeOffSale, takePreSalesOff, takeTransfersOff } from '@/core/api/listingJobs';
import { callApi, type FormOptions } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { flowOf, followFlow, followJob, outcomeAtOnce, outcomeOf, type Outcome } from './job';

const jobTexts = { waiting: 'off_shelf_waiting', progress: 'off_shelf_progress' } as const;

/** What is taken off: items by their stock ids, or listings by their numbers: sales, those of items in their cool-down, and leases. */
type Kind = 'items' | 'sales' | 'preSales' | 'transfers';

/** Resolves with `undefined` when the result can't be found out. */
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
 * Takes own listings off sale, and says how many of them are off. The platform may need a while: meanwhile the user can go on, and leave
 * the screen. Resolves with whether any is known to be off. `num`: the listing's number, where it is a single one.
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
