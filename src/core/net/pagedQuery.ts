import type { InfiniteData, QueryFunctionContext, QueryKey } from '@tanstack/react-query';
import type { Call, Page } from '@/core/contract';
import type { Id } from '@/core/helpers/sameId';
import { getRecord, isReload, keyOf, noRows, staleTimeOf } from './record';

interface Options<Row, Read> {
  /** A row that has moved to the next page meanwhile is shown once. `noId` where the server sends nothing that tells rows apart. */
  idOf: (row: Row) => Id;
  pageSize?: number;
  /** Guests get one page and a link to the login: ten rows, or as many as this says. */
  forGuests?: boolean | number;
  when?: boolean;
  quiet?: boolean;
  /** Rows of the same scope (a game, a tab) stay while another sort or filter loads; those of another scope go at once. */
  scope?: string | number;
  /** What an empty response counts as, where it isn't a page without rows. */
  empty?: Read;
  /** The request's fields for the page. */
  paging?: (index: number, size: number) => object;
  /** Where the rows are in the response, when it isn't a plain page. */
  rowsOf?: (page: Read) => readonly Row[] | null | undefined;
  totalOf?: (page: Read) => number | undefined;
  /** Adds data from other calls to a page before it shows. */
  enrich?: (page: NonNullable<Read>, signal: AbortSignal) => Promise<NonNullable<Read>>;
}

/** An empty response counts as a page without rows. Where the call returns a plain list, that would fail, so `empty` is required. */
export type PagedOptions<Row, Read> = Options<Row, Read> &
  (NonNullable<Read> extends readonly unknown[] ? { empty: Read } : unknown);

/** What a list's request says besides its page. */
export type Conditions<Sent> = Omit<Sent, 'PageIndex' | 'PageSize' | 'pageIndex' | 'pageSize' | 'pagesIndex'>;

/** A page as it came, its rows with what the app has changed since, and how many the whole list has. */
export interface LoadedPage<Row, Read> {
  read: Read;
  rows: readonly Row[];
  total: number | undefined;
  /** It was kept while others loaded again. */
  isOld?: boolean;
}
export type Pages<Row, Read> = InfiniteData<LoadedPage<Row, Read>, number>;

const pageParameters = (index: number, size: number): object => ({ PageIndex: index, PageSize: size });
const GUEST_ROWS = 10;

/** The `idOf` of rows that have none. */
export const noId = (): string => '';
/** What servers send, or leave out, in place of an id. */
const isMissing = (id: unknown) => /^(0|null|undefined)?$/.test(String(id));

/** The latest total. */
export const totalIn = <Row, Read>(pages: readonly LoadedPage<Row, Read>[] = []): number | undefined =>
  pages.findLast(({ total, isOld }) => total && !isOld)?.total;

/** The query of a paged list, shared by `usePagedList` and `prefetchList`. */
export function pagedQuery<Sent, Row, Read>(
  call: Call<Sent, Read>,
  conditions: Conditions<Sent>,
  options: PagedOptions<Row, Read>,
  user: string | undefined,
  isSignedIn: boolean,
) {
  const { idOf, pageSize = 20, forGuests = false, paging = pageParameters, quiet, scope = '' } = options;
  const guestRows = forGuests === true ? GUEST_ROWS : Number(forGuests);
  // After an expired login the pages stay, but the server treats their user as a guest.
  const isGuest = !!forGuests && !isSignedIn;
  const size = forGuests && !user ? guestRows : pageSize;
  const rowsOf = options.rowsOf ?? ((page: Read) => (page as Page<Row>).PageResult);
  const totalOf = options.totalOf ?? ((page: Read) => (page as Page<Row>).TotalRecord);
  /** Rows that an earlier page has brought are left out. Those of one page are never the same, even with one id, nor are those without. */
  const rowsIn = (pages: readonly LoadedPage<Row, Read>[] = []): Row[] => {
    const earlier = new Set<string>();
    return pages.flatMap(({ rows }) => {
      const own = rows.filter((row) => isMissing(idOf(row)) || !earlier.has(String(idOf(row))));
      own.forEach((row) => earlier.add(String(idOf(row))));
      return own;
    });
  };
  /** Whether the last of these pages ends the list. Servers may leave out the total, and rows of any page. */
  const isWhole = (pages: readonly LoadedPage<Row, Read>[]): boolean => {
    const total = totalIn(pages);
    const count = rowsOf(pages.at(-1)!.read)?.length ?? 0;
    if (total && !isGuest) return !count || rowsIn(pages).length >= total;
    // The next page would hardly have a new row either.
    return count < (isGuest ? guestRows : size) || rowsIn(pages).length === rowsIn(pages.slice(0, -1)).length;
  };
  return {
    isGuest,
    isWhole,
    rowsIn,
    query: {
      queryKey: [...keyOf(call, conditions, user), size, scope],
      staleTime: staleTimeOf(call),
      queryFn: async ({ pageParam, signal, queryKey }: QueryFunctionContext<QueryKey, number>) => {
        const record = await getRecord(
          call,
          { ...conditions, ...paging(pageParam, size) } as Sent,
          { signal, quiet: quiet || isReload(queryKey) },
          options.empty ?? (noRows as Read),
        );
        // Where there is nothing to list, some servers send no list.
        const page = options.rowsOf ? record : { ...record, PageResult: rowsOf(record) ?? [] };
        const read = options.enrich ? await options.enrich(page, signal) : page;
        return { read, rows: rowsOf(read) ?? [], total: totalOf(read) };
      },
      initialPageParam: 1,
      getNextPageParam: (_last: LoadedPage<Row, Read>, pages: LoadedPage<Row, Read>[], asked: number) =>
        isGuest || isWhole(pages) ? undefined : asked + 1,
    },
  };
}
