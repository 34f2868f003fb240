/** A row that the server sends without an id. */
export interface Keyed {
  /** Added by `withKeys`, or by the list itself. */
  key?: string;
}

type KeyedPage = { PageResult: Keyed[] | null };

function keyed<Read extends KeyedPage>(page: Read, start: string): Read {
  const counts = new Map<string, number>();
  const PageResult = (page.PageResult ?? []).map((row) => {
    const text = JSON.stringify(row);
    const count = counts.get(text) ?? 0;
    counts.set(text, count + 1);
    return { ...row, key: `${start}${text} ${count}` };
  });
  return { ...page, PageResult };
}

/**
 * For the `complete` of a list whose rows have no id: several may be equal, like vouchers of one kind or sales at one price, and each has to
 * show.
 */
export const withKeys = async <Read extends KeyedPage>(
  page: Read,
  _signal: AbortSignal,
  index: number,
): Promise<Read> => keyed(page, `${index} `);

/** The same where rows tell their time: one that new ones have moved to the next page still shows once. */
export const withTimeKeys = async <Read extends KeyedPage>(page: Read): Promise<Read> => keyed(page, '');
