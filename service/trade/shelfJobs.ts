import { getListingJob, getPublishProcess, type ListingJob, type ListingJobResult } from '@/core/api/listingJobs';
import { refuse, serveSignedIn, type SignedVisit } from '../core/dispatch';
import type { User, World } from '../world';

/** Work with several listings, which the app follows by polls. */
interface Job {
  owner: User;
  asked: number;
  /** Done at the last poll. */
  run: () => ListingJobResult[];
  results?: ListingJobResult[];
}

/** How often a job says that it is still at work. */
const POLLS = 2;

const jobsOf = (world: World): Map<string, Job> => world.part('listing jobs', () => new Map());

function begin({ world, user }: SignedVisit, run: Job['run']): string {
  const id = `${user.id}-${jobsOf(world).size + 1}`;
  jobsOf(world).set(id, { owner: user, asked: 0, run });
  return id;
}

/** Moves a job on; its results once it has ended. */
function ask(id: string, { world, user }: SignedVisit): ListingJobResult[] | undefined {
  const job = jobsOf(world).get(id);
  if (!job || job.owner !== user) return refuse(3002, ['任务不存在', 'There is no such job']);
  job.asked += 1;
  if (job.asked < POLLS) return undefined;
  job.results ??= job.run();
  return job.results;
}

export const beginJob = (visit: SignedVisit, run: Job['run']): ListingJob => ({
  Status: 'Processing',
  QueryId: begin(visit, run),
});

/** One item is done at once, several take a while. */
export const runJob = (visit: SignedVisit, count: number, run: Job['run']): ListingJob =>
  count > 1 ? beginJob(visit, run) : { Status: 'Finished', CompletedCount: count, Results: run() };

/** Jobs of the older calls end their request with this code, and name themselves in its data. */
export const beginOlderJob = (visit: SignedVisit, run: Job['run'], data: (flow: string) => unknown): never =>
  refuse(1500001, ['处理中', 'This takes a while'], data(begin(visit, run)));

serveSignedIn(getListingJob, ({ queryId }, visit) => {
  const results = ask(queryId, visit);
  if (!results) return { Status: 'Processing', QueryId: queryId, CompletedCount: 0 };
  return {
    Status: 'Finished',
    CompletedCount: results.filter(({ Success }) => Success).length,
    Results: results,
  };
});

serveSignedIn(getPublishProcess, ({ flowId }, visit) => {
  const results = ask(flowId, visit);
  return { Status: results ? '2' : '1', SaleSuccessCount: results?.filter(({ Success }) => Success).length ?? 0 };
});
