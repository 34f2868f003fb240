import { getListingJob, type ListingJob } from '@/core/api/listingJobs';
import { callApi, Failure } from '@/core/net/callApi';
import { t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';

interface JobTexts {
  /** Until the first news. */
  waiting: TextKey;
  /** With the `count` of items that are done. */
  progress: TextKey;
}

const EVERY = 2000;
/** So many questions in a row may fail before the outcome counts as unknown. */
const MOST_FAILURES = 5;

const pause = () => new Promise((resolve) => setTimeout(resolve, EVERY));

/**
 * Follows a job of the platform to its end, and tells how far it is; the user can go on meanwhile. It isn't bound to a screen.
 * Answers how it ended, or nothing when that can't be found out now: then the listings themselves tell.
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
      // Whoever has signed out doesn't hear of it any more.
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
