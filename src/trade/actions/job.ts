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
  /** The text until the first status has loaded. */
  waiting: TextKey;
  /** The text afterwards, with the `count` of finished items. */
  progress: TextKey;
}

const EVERY = 2000;
/** After this many failed status queries in a row, the result counts as unknown. */
const MOST_FAILURES = 5;

interface Job<Status> {
  /** The interval of the queries in milliseconds. */
  every?: number;
  ask: (options: CallOptions) => Promise<Status>;
  runs: (status: Status) => boolean;
  countOf: (status: Status) => number;
}

/** Polls a job until it ends. `followJob` does this for the platform's listing jobs. */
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
        // Shows the server's message. The job continues, even if its status can't be loaded.
        if (error instanceof Failure && error.message) ToastUtil.showText(error.message);
        failures++;
      }
    }
    return undefined;
  };
  return ToastUtil.showLoading(poll, '', false).finally(reload);
}

/**
 * Polls a listing job until it ends, and shows its progress. It isn't tied to a screen, so the user can leave. Resolves
 * to the final status, or `undefined` if that is unknown.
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

/** Polls a job of the older calls: see `flowOf`. */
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
 * The job number in the error of an older call. When these calls continue in the background, they fail with code
 * 1500001 and put the job into the response's data. Returns `undefined` for a real failure.
 */
export function flowOf(error: unknown): string | undefined {
  if (!(error instanceof Failure) || !error.is(1500001)) return undefined;
  const data = error.envelope.StatusData.ResultData as
    { FlowKey?: string; PublishPreGoodsResponse?: { GoodsNum?: string }[] } | { GoodsNum?: string }[] | null;
  const flow = Array.isArray(data) ? data[0]?.GoodsNum : data?.FlowKey || data?.PublishPreGoodsResponse?.[0]?.GoodsNum;
  return flow ? String(flow) : undefined;
}

/** The result of a job: how many items have succeeded and failed, and the first error. */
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

/** The result of a request that has ended at once. Its response may name no items. */
export const outcomeAtOnce = (results: readonly ListingJobResult[] | null | undefined, sent: number): Outcome =>
  results?.length ? countResults(results) : { done: sent, failed: 0 };

/**
 * The result of a job for `sent` items. `undefined` if it has counted none, which servers may express by leaving out
 * the 0: the job may count something else, such as new listings while prices were edited.
 */
export function outcomeOf(end: ListingJob | PublishProcessStatus, sent: number): Outcome | undefined {
  const results = 'Results' in end ? end.Results : undefined;
  if (results?.length) return countResults(results);
  const done = 'CompletedCount' in end ? end.CompletedCount : doneIn(end as PublishProcessStatus);
  return done ? { done, failed: Math.max(0, sent - done) } : undefined;
}
