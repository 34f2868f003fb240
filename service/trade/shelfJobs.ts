import { getListingJob, getPublishProcess, type ListingJob, type ListingJobResult } from '@/core/api/listingJobs';
import { refuse, serveSignedIn, type SignedVisit } from '../core/dispatch';
import { hub } from '../core/hub';
import { later } from '../core/later';
import type { User, World } from '../world';

/** Work with several listings. It ends by itself, and the app asks how far it is. */
interface Job {
  owner: User;
  /** What it has done, once it has ended. Throws what has stopped it. */
  results?: () => ListingJobResult[];
}

/** How long it takes. */
const WORK = 3_000;

const jobsOf = (world: World): Map<string, Job> => world.part('listing jobs', () => new Map());

function begin({ world, user }: SignedVisit, run: () => ListingJobResult[]): string {
  const id = `${user.id}-${jobsOf(world).size + 1}`;
  const job: Job = { owner: user };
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

function resultsOf(id: string, { world, user }: SignedVisit): ListingJobResult[] | undefined {
  const job = jobsOf(world).get(id);
  return job?.owner === user ? job.results?.() : refuse(3002, ['任务不存在', 'There is no such job']);
}

export const beginJob = (visit: SignedVisit, run: () => ListingJobResult[]): ListingJob => ({
  Status: 'Processing',
  QueryId: begin(visit, run),
});

/** One item is done at once, several take a while. */
export const runJob = (visit: SignedVisit, count: number, run: () => ListingJobResult[]): ListingJob =>
  count > 1 ? beginJob(visit, run) : { Status: 'Finished', CompletedCount: count, Results: run() };

/** Jobs of the older calls end their request with this code, and name themselves in its data. */
export const beginOlderJob = (
  visit: SignedVisit,
  run: () => ListingJobResult[],
  data: (flow: string) => unknown,
): never => refuse(1500001, ['处理中', 'This takes a while'], data(begin(visit, run)));

serveSignedIn(getListingJob, ({ queryId }, visit) => {
  const results = resultsOf(queryId, visit);
  if (!results) return { Status: 'Processing', QueryId: queryId, CompletedCount: 0 };
  return {
    Status: 'Finished',
    CompletedCount: results.filter(({ Success }) => Success).length,
    Results: results,
  };
});

serveSignedIn(getPublishProcess, ({ flowId }, visit) => {
  const results = resultsOf(flowId, visit);
  return { Status: results ? '2' : '1', SaleSuccessCount: results?.filter(({ Success }) => Success).length ?? 0 };
});
