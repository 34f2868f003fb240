import { asText } from '@service/records/records';
import {
  getListingJob,
  getPublishProcess,
  type ListingJob,
  type ListingJobResult,
  type PublishProcessStatus,
} from '@/core/api/listingJobs';
import { refuse, serveSignedIn, type SignedVisit } from '../core/dispatch';
import { hub } from '../core/hub';
import { later } from '../core/later';
import type { User, World } from '../world';

/** Work with several listings. It ends by itself, and the app asks how far it is. */
interface Job {
  owner: User;
  /** Where the older calls count what it has done. */
  counted: Counted;
  /** What it has done, once it has ended. Throws what has stopped it. */
  results?: () => ListingJobResult[];
}

type Counted = Exclude<keyof PublishProcessStatus, 'Status'>;

/** How long it takes. */
const WORK = 3_000;

const jobsOf = (world: World): Map<string, Job> => world.part('listing jobs', () => new Map());

function begin(
  { world, user }: SignedVisit,
  run: () => ListingJobResult[],
  counted: Counted = 'SaleSuccessCount',
): string {
  const id = `${user.id}-${jobsOf(world).size + 1}`;
  const job: Job = { owner: user, counted };
  jobsOf(world).set(id, job);
  later(WORK, () => {
    try {
      const results = run();
      job.results = () => results;
    } catch (error) {
      job.results = () => {
        throw error;
      };
    }
    hub.tell(user);
  });
  return id;
}

function jobOf(id: string, { world, user }: SignedVisit): Job {
  const job = jobsOf(world).get(id);
  return job?.owner === user ? job : refuse(3002, ['任务不存在', 'There is no such job']);
}

const countDone = (results: readonly ListingJobResult[] = []) => results.filter(({ Success }) => Success).length;

/** How far a job is. Without results it goes on. */
const statusOf = (QueryId: string, Results?: ListingJobResult[]): Required<ListingJob> => ({
  Status: Results ? 'Finished' : 'Processing',
  QueryId,
  CompletedCount: countDone(Results),
  Results: (Results ?? []).map((result) => ({ Error: '', Items: [], ...result })),
});

export const beginJob = (visit: SignedVisit, run: () => ListingJobResult[]): ListingJob => statusOf(begin(visit, run));

/** One item is done at once, several take a while. */
export const runJob = (visit: SignedVisit, count: number, run: () => ListingJobResult[]): ListingJob =>
  count > 1 ? beginJob(visit, run) : statusOf('', run());

/** Jobs of the older calls end their request with this code, and name themselves in its data. */
export const beginOlderJob = (
  visit: SignedVisit,
  run: () => ListingJobResult[],
  data: (flow: string) => unknown,
  counted: Counted,
): never => refuse(1500001, ['处理中', 'This takes a while'], data(begin(visit, run, counted)));

serveSignedIn(getListingJob, ({ queryId }, visit) => statusOf(queryId, jobOf(queryId, visit).results?.()));

serveSignedIn(getPublishProcess, ({ flowId }, visit): Required<PublishProcessStatus> => {
  const job = jobOf(flowId, visit);
  const results = job.results?.();
  return {
    Status: asText(results ? 2 : 1),
    SaleSuccessCount: 0,
    RentSuccessCount: 0,
    PreSaleSuccessCount: 0,
    DelistingSuccessCount: 0,
    [job.counted]: countDone(results),
  };
});
