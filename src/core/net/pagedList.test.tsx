import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from './queryClient';
import { timed, usePagedList } from './pagedList';
import type { PagedOptions } from './pagedQuery';
import { Failure } from './callApi';
import { reload, reloadFront } from './reload';
import { read, type Page } from '@/core/contract';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { UserInfo } from '@/core/api/user';
import { TestScreen } from '@/testing/renderScreen';

jest.useFakeTimers();

interface Row {
  id: string;
  Price?: number;
}
interface Query {
  sort: number;
  PageIndex: number;
  PageSize: number;
}

const call = read<Query, Page<Row>>('POST Test/List');
/** The server: receives a query, returns a page. */
const asked = jest.fn<Promise<Page<Row>>, [Query]>();
const refusedWith = (ResultCode: number) =>
  new Failure({ StatusCode: 0, StatusMsg: '', StatusData: { ResultCode, ResultMsg: 'no', ResultData: null } }, false);
const refusal = refusedWith(5);

/** Serves this many rows, in pages, without those that are gone. */
const serve = (total: number, ...gone: string[]) => {
  const rows = Array.from({ length: total }, (_, index) => ({ id: String(index) })).filter(
    ({ id }) => !gone.includes(id),
  );
  asked.mockImplementation(async ({ PageIndex, PageSize }) => ({
    PageResult: rows.slice((PageIndex - 1) * PageSize, PageIndex * PageSize),
    TotalRecord: rows.length,
  }));
};

/** Half a second passes: all that a change or a scroll loads is there. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(500));

const openList = (options: Partial<PagedOptions<Row, Page<Row>>> = {}) =>
  renderHook(
    ({ sort }: { sort: number }) => usePagedList(call, { sort }, { idOf: (row) => row.id, pageSize: 3, ...options }),
    { wrapper: TestScreen, initialProps: { sort: 0 } },
  );

beforeEach(() => {
  asked.mockReset();
  globalThis.fetch = (async (_address: string, { body }: RequestInit) => {
    const envelope = await asked(JSON.parse(String(body)) as Query).then(
      (page) => ({ StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 0, ResultMsg: '', ResultData: page } }),
      (error: Failure) => error.envelope,
    );
    return new Response(JSON.stringify(envelope));
  }) as never;
});

test('pages follow one at a time until all rows are there', async () => {
  serve(7);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  act(() => {
    result.current.loadMore();
    result.current.loadMore();
  });
  await waitFor(() => expect(result.current.rows).toHaveLength(6));
  expect(asked).toHaveBeenCalledTimes(2);
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.isEnd).toBe(true));
  expect(result.current.rows.map((row) => row.id)).toEqual(['0', '1', '2', '3', '4', '5', '6']);
});

test.each([5, 3002])('a next page that fails with code %d keeps the rows and can be asked for again', async (code) => {
  serve(6);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  asked.mockRejectedValueOnce(refusedWith(code));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.moreFailed).toBe(true));
  expect(result.current).toMatchObject({ failure: undefined, isEnd: false });
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.rows).toHaveLength(6));
  expect(asked.mock.calls.map(([{ PageIndex }]) => PageIndex)).toEqual([1, 2, 2]);
});

test('who scrolls on learns why the next page doesn’t come', async () => {
  serve(6);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  const say = jest.spyOn(ToastUtil, 'showText');
  globalThis.fetch = async () => new Response('', { status: 500 });
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.moreFailed).toBe(true));
  expect(say).toHaveBeenCalledTimes(1);
});

test('after a change all pages load again, and the rows stay until then, and if that fails', async () => {
  serve(9);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  while (!(await act(() => result.current.loadNext())).isEnd);
  asked.mockRejectedValueOnce(refusal);
  act(() => reload());
  await settle();
  expect(result.current.rows).toHaveLength(9);
  serve(9, '1');
  asked.mockClear();
  act(() => reload());
  expect(result.current.rows).toHaveLength(9);
  await settle();
  expect(asked.mock.calls.map(([{ PageIndex }]) => PageIndex)).toEqual([1, 2, 3]);
  expect(result.current).toMatchObject({ total: 8, isEnd: true });
  expect(result.current.rows.map(({ id }) => id)).toEqual(['0', '2', '3', '4', '5', '6', '7', '8']);
});

test('a refused first page is a failure, not an empty list', async () => {
  asked.mockRejectedValue(refusal);
  const { result } = openList();
  await waitFor(() => expect(result.current.failure?.message).toBe('no'));
});

test.each([{}, { PageResult: null }])(
  'a page that comes as %j is an empty list, whatever is added to its rows',
  async (page) => {
    asked.mockResolvedValue(page as never);
    const { result } = openList({ enrich: timed });
    await settle();
    expect(result.current).toMatchObject({ rows: [], isEnd: true, failure: undefined });
  },
);

test('a row that was taken away stays away when a page comes late, and a change lasts until the list has loaded again', async () => {
  serve(9);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  act(() => result.current.loadMore());
  serve(9, '1');
  act(() => result.current.edit('1', null));
  await settle();
  expect(result.current).toMatchObject({ total: 8, rows: [{ id: '0' }, { id: '2' }, { id: '3' }] });
  act(() => result.current.edit('2', { Price: 5 }));
  await waitFor(() => expect(result.current.rows[1]).toEqual({ id: '2', Price: 5 }));
  act(() => reload());
  await settle();
  expect(result.current.rows[1]).toEqual({ id: '2' });
});

const openAll = async (total: number) => {
  serve(total);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  while (!(await act(() => result.current.loadNext())).isEnd);
  await settle();
  asked.mockClear();
  return result;
};

test('a long list loads only the pages around the window again, and the others once they are near it', async () => {
  const result = await openAll(30);
  const pages = async (happens: () => void) => {
    asked.mockClear();
    act(happens);
    await settle();
    return asked.mock.calls.map(([{ PageIndex }]) => PageIndex);
  };
  act(() => result.current.scrolledTo(0.95));
  serve(30, '4', '25');
  expect(await pages(() => reload())).toEqual([1, 9, 10]);
  expect(result.current.total).toBe(28);
  expect(result.current.rows.map(({ id }) => id)).not.toContain('25');
  expect(await pages(() => result.current.scrolledTo(0.96))).toEqual([]);
  expect(await pages(() => result.current.scrolledTo(0.1))).toEqual([2, 3, 4]);
  expect(result.current.rows.map(({ id }) => id)).not.toContain('4');
  asked.mockRejectedValue(refusal);
  await pages(() => result.current.scrolledTo(0.6));
  expect(await pages(() => [0.61, 0.62].forEach(result.current.scrolledTo))).toEqual([]);
});

test('a row that went is gone, also when the next page is asked for right after the change', async () => {
  serve(9);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  serve(9, '1');
  act(() => {
    reload();
    result.current.loadMore();
  });
  await settle();
  expect(result.current.rows.map(({ id }) => id)).not.toContain('1');
});

test('a list loads again after a change of its own rows only', async () => {
  const result = await openAll(9);
  for (const [id, requests] of [
    ['99', 0],
    ['1', 3],
  ] as const) {
    act(() => result.current.edit(id, { Price: 5 }));
    await act(reloadFront);
    expect(asked).toHaveBeenCalledTimes(requests);
  }
  act(() => {
    reload();
    result.current.edit('99', null);
  });
  await settle();
  expect(asked).toHaveBeenCalledTimes(6);
});

test('a refresh that fails keeps every page', async () => {
  const result = await openAll(9);
  asked.mockRejectedValueOnce(refusal);
  await act(() => result.current.refresh());
  await settle();
  expect(result.current.rows).toHaveLength(9);
});

test('a refresh starts at page one', async () => {
  serve(9);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  await act(() => result.current.loadNext());
  asked.mockClear();
  await act(() => result.current.refresh());
  expect(asked.mock.calls.map(([query]) => query.PageIndex)).toEqual([1]);
  expect(result.current.rows).toHaveLength(3);
});

test('a list that is asked for anew shows the server’s prices, not those of an earlier visit', async () => {
  serve(3);
  const earlier = openList();
  await waitFor(() => expect(earlier.result.current.rows).toHaveLength(3));
  act(() => earlier.result.current.edit('0', { Price: 5 }));
  earlier.unmount();
  queryClient.removeQueries({ queryKey: [call.path] });
  asked.mockResolvedValue({ PageResult: [{ id: '0', Price: 6 }], TotalRecord: 1 });
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toEqual([{ id: '0', Price: 6 }]));
});

test('rows stay until those of another sort or of a login are there; another user’s go at once', async () => {
  serve(3);
  const { result, rerender } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  act(() => result.current.edit('1', null));
  let arrive = (_page: Page<Row>) => undefined as void;
  asked.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  rerender({ sort: 1 });
  expect(result.current).toMatchObject({ isChanging: true, rows: [{ id: '0' }, { id: '2' }] });
  await act(async () => arrive({ PageResult: [{ id: 'x' }], TotalRecord: 1 }));
  await waitFor(() => expect(result.current.rows).toEqual([{ id: 'x' }]));
  const { key } = result.current;
  asked.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  act(() => stored.set('USERINFO', { UserId: 'somebody' } as UserInfo));
  expect(result.current).toMatchObject({ isChanging: true, rows: [{ id: 'x' }], key });
  await act(async () => arrive({ PageResult: [{ id: 'y' }], TotalRecord: 1 }));
  await waitFor(() => expect(result.current.rows).toEqual([{ id: 'y' }]));
  asked.mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  act(() => stored.set('USERINFO', { UserId: 'somebody else' } as UserInfo));
  expect(result.current).toMatchObject({ isLoading: true, rows: [] });
  await act(async () => arrive({ PageResult: [], TotalRecord: 0 }));
});

test('another language changes no rows until its own are there, and none if that fails', async () => {
  serve(6);
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.rows).toHaveLength(6));
  act(() => result.current.edit('1', null));
  await waitFor(() => expect(result.current.rows).toHaveLength(5));
  const { key, rows } = result.current;
  asked.mockRejectedValue(refusal);
  act(() => stored.set('LanguageAutoKey', false));
  await settle();
  expect(result.current).toMatchObject({ key, rows, failure: undefined });
  serve(6, '1', '2');
  act(() => reload());
  await settle();
  expect(result.current.rows.map(({ id }) => id)).toEqual(['0', '3', '4', '5']);
});

test('a list without rows is loading again when another sort is chosen', async () => {
  serve(0);
  const { result, rerender } = openList();
  await waitFor(() => expect(result.current.isEnd).toBe(true));
  serve(2);
  rerender({ sort: 1 });
  expect(result.current.isLoading).toBe(true);
  await waitFor(() => expect(result.current.rows).toHaveLength(2));
});

test('a total of 0 says nothing about the end; a page without a new row does', async () => {
  const rows = [{ id: '1' }, { id: '2' }, { id: '3' }];
  asked.mockResolvedValue({ PageResult: rows, TotalRecord: 0 });
  const { result } = openList();
  await waitFor(() => expect(result.current).toMatchObject({ rows, isEnd: false, total: 3 }));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current).toMatchObject({ rows, isEnd: true }));
});

test('a page that is filled in part ends no list that has more', async () => {
  const pages = [['0', '1'], ['2'], ['3']].map((ids) => ids.map((id) => ({ id })));
  asked.mockImplementation(async ({ PageIndex }) => ({ PageResult: pages[PageIndex - 1]!, TotalRecord: 4 }));
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(2));
  while (!(await act(() => result.current.loadNext())).isEnd);
  await waitFor(() => expect(result.current.rows).toHaveLength(4));
});

test('only rows that an earlier page has brought are left out, and rows without an id never', async () => {
  const pages = [
    [{ id: 'a' }, { id: 'a' }, { id: '' }],
    [{ id: 'a' }, { id: '' }, { id: '0' }],
    [{ id: '0' }, { id: 'b' }],
  ];
  asked.mockImplementation(async ({ PageIndex }) => ({ PageResult: pages[PageIndex - 1]!, TotalRecord: 0 }));
  const { result } = openList();
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  while (!(await act(() => result.current.loadNext())).isEnd);
  const shown = (...ids: string[]) => waitFor(() => expect(result.current.rows.map(({ id }) => id)).toEqual(ids));
  await shown('a', 'a', '', '', '0', '0', 'b');
  act(() => result.current.edit('b', null));
  await shown('a', 'a', '', '', '0', '0');
  let first = true;
  act(() =>
    result.current.editAll(({ id }) => {
      if (id || !first) return undefined;
      first = false;
      return null;
    }),
  );
  await shown('a', 'a', '', '0', '0');
});

test('a guest gets one page of ten', async () => {
  serve(50);
  const { result } = openList({ forGuests: true, pageSize: 20 });
  await waitFor(() => expect(result.current.rows).toHaveLength(10));
  act(() => result.current.loadMore());
  expect(result.current).toMatchObject({ needsLogin: true, isEnd: false });
  expect(asked).toHaveBeenCalledTimes(1);

  // A login would show nothing more.
  serve(7);
  await act(() => result.current.refresh());
  await waitFor(() => expect(result.current).toMatchObject({ needsLogin: false, isEnd: true }));
});

test('after an expired login the loaded pages stay, and more need a login', async () => {
  stored.change({ TokenKey: 'token', USERINFO: { UserId: 'somebody' } as UserInfo });
  serve(50);
  const { result } = openList({ forGuests: true, pageSize: 20 });
  await waitFor(() => expect(result.current.rows).toHaveLength(20));
  await act(() => result.current.loadNext());
  act(() => stored.remove('TokenKey'));
  act(() => result.current.loadMore());
  expect(result.current).toMatchObject({ needsLogin: true, isEnd: false });
  expect(result.current.rows).toHaveLength(40);
  expect(asked).toHaveBeenCalledTimes(2);
  act(() => stored.remove('USERINFO'));
});

test.each([
  ['a page without rows', { PageResult: null, TotalRecord: 0 }],
  ['no page at all', null],
])('a list is empty when its response is %s', async (_, page) => {
  asked.mockResolvedValueOnce(page as never);
  const { result } = openList();
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current).toMatchObject({ failure: undefined, rows: [], isEnd: true });
});
