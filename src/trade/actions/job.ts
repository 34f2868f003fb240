import { getListingJob, type ListingJob } from '@/core/api/listingJobs';
import { callApi, Failure } from '@/core/net/callApi';
import { t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';

interface JobTexts {
  /** Shown until the first status. */
  waiting: TextKey;
  /** With the `count` of items that are done. */
  progress: TextKey;
}

const EVERY = 2000;
/** After so many failed status queries in a row, the result counts as unknown. */
const MOST_FAILURES = 5;

const pause = () => new Promise((resolve) => setTimeout(resolve, EVERY));

/**
 * Polls a job of the platform to its end, and shows its progress. It isn't tied to a screen: the user can go on meanwhile.
 * Resolves with the final status, or `undefined` when that can't be found out.
 */
export async function followJob(begun: ListingJob, texts: JobTexts): Promise<ListingJob | undefined> {
  let job = begun;
  let failures = 0;
  let says = t(texts.waiting);
  while (job.Status === 'Processing') {
    ToastUtil.showLoadingWithText(says, false);
    await pause();
    try {
      job = await callApi(getListingJob, { queryId: begun.QueryId ?? '' }, { quiet: true });
      failures = 0;
      says = t(texts.progress, { count: job.CompletedCount ?? 0 });
    } catch (error) {
      // The user has signed out.
      const isOver = error instanceof Failure && error.cancelled;
      if (isOver || ++failures === MOST_FAILURES) {
        ToastUtil.hideLoading();
        if (isOver) throw error;
        return undefined;
      }
    }
  }
  ToastUtil.hideLoading();
  return job;
}
