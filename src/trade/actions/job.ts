import {
  getListingJob,
  getPublishProcess,
  type ListingJob,
  type ListingJobResult,
  type PublishProcessStatus,
} from '@/core/api/listingJobs';
import { callApi, Failure, pauseRequests, type CallOptions } from '@/core/net/callApi';
import { sum } from '@/core/helpers/money';
import { reload } from '@/core/net/reload';
import { t, type TextKey } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';

export interface JobTexts {
  /** Shown until the first status. */
  waiting: TextKey;
  /** With the `count` of items that are done. */
  progress: TextKey;
}

const EVERY = 2000;
/** After so many queries without an answer, the result counts as unknown. */
const MOST_FAILURES = 5;

interface Job<Status> {
  /** Milliseconds between the queries. */
  every?: number;
  ask: (options: CallOptions) => Promise<Status>;
  runs: (status: Status) => boolean;
  countOf: (status: Status) => number;
}

/** Polls any job to its end, as `followJob` does. */
export function follow<Status>(
  { ask, runs, countOf, every = EVERY }: Job<Status>,
  texts: JobTexts,
): Promise<Status | undefined> {
  const poll = async (say: (text: string) => void) => {
    let failures = 0;
    let says = t(texts.waiting);
    while (failures < MOST_FAILURES) {
      say(says);
      try {
        await pauseRequests(every);
        const status = await ask({ quiet: true });
        if (!runs(status)) return status;
        failures = 0;
        says = t(texts.progress, { count: countOf(status) });
      } catch (error) {
        // The user has signed out.
        if (error instanceof Failure && error.cancelled) throw error;
        // The server says why it doesn't tell.
        if (error instanceof Failure && error.message) {
          ToastUtil.showText(error.message);
          return undefined;
        }
        failures++;
      }
    }
    return undefined;
  };
  return ToastUtil.showLoading(poll, '', false).finally(reload);
}

/**
 * Polls a job of the platform to its end, and shows its progress. It isn't tied to a screen: the user can go on meanwhile.
 * Resolves with the final status, or `undefined` when that can't be found out.
 */
export const followJob = ({ QueryId }: ListingJob, texts: JobTexts): Promise<ListingJob | undefined> =>
  follow(
    {
      ask: (options) => callApi(getListingJob, { queryId: QueryId ?? '' }, options),
      runs: ({ Status }) => Status === 'Processing',
      countOf: ({ CompletedCount }) => CompletedCount ?? 0,
    },
    texts,
  );

const doneIn = (status: PublishProcessStatus): number =>
  sum(status.SaleSuccessCount, status.RentSuccessCount, status.PreSaleSuccessCount, status.DelistingSuccessCount);

/** The same for a job of the older calls: see `flowOf`. */
export const followFlow = (flowId: string, texts: JobTexts): Promise<PublishProcessStatus | undefined> =>
  follow(
    {
      ask: (options) => callApi(getPublishProcess, { flowId }, options),
      runs: ({ Status }) => Status === 1,
      countOf: doneIn,
    },
    texts,
  );

/**
 * The older calls don't say that they go on in the background: they fail with code 1500001, and the response's data names the job.
 * Returns its number, or `undefined` when the call has failed indeed.
 */
export function flowOf(error: unknown): string | undefined {
  if (!(error instanceof Failure) || !error.is(1500001)) return undefined;
  const data = error.envelope.StatusData.ResultData as
    { FlowKey?: string; PublishPreGoodsResponse?: { GoodsNum?: string }[] } | { GoodsNum?: string }[] | null;
  const flow = Array.isArray(data) ? data[0]?.GoodsNum : data?.FlowKey || data?.PublishPreGoodsResponse?.[0]?.GoodsNum;
  return flow ? String(flow) : undefined;
}

/** How a job has ended: how many items it was done for, and why the first of the others has failed. */
export interface Outcome {
  done: number;
  failed: number;
  error?: string;
}

const countResults = (results: readonly ListingJobResult[]): Outcome => {
  const failures = results.filter(({ Success }) => Success !== true);
  return {
    done: results.length - failures.length,
    failed: failures.length,
    error: failures.find(({ Error }) => Error)?.Error,
  };
};

/** What was done at once. The response may name no item. */
export const outcomeAtOnce = (results: readonly ListingJobResult[] | null | undefined, sent: number): Outcome =>
  results?.length ? countResults(results) : { done: sent, failed: 0 };

/**
 * Reads the end of a job with so many items. `undefined` when it has counted nothing, which servers may say by leaving out the 0: it may
 * count others, such as new listings where prices have changed.
 */
export function outcomeOf(end: ListingJob | PublishProcessStatus, sent: number): Outcome | undefined {
  const results = 'Results' in end ? end.Results : undefined;
  if (results?.length) return countResults(results);
  const done = 'CompletedCount' in end ? end.CompletedCount : doneIn(end as PublishProcessStatus);
  return done ? { done, failed: Math.max(0, sent - done) } : undefined;
}
