/** A row that the server sends without an id. */
export interface Keyed {
  /** Added by `withKeys`, or by the list itself. */
  key?: string;
}

/**
 * For the `complete` of a list whose rows have no id: several may be equal, like vouchers of one kind or sales at one price, and each has to
 * show.
 */
export async function withKeys<Row extends Keyed, Read extends { PageResult: Row[] | null }>(
  page: Read,
  _signal: AbortSignal,
  index: number,
): Promise<Read> {
  const counts = new Map<string, number>();
  const PageResult = (page.PageResult ?? []).map((row) => {
    const text = JSON.stringify(row);
    const count = counts.get(text) ?? 0;
    counts.set(text, count + 1);
    return { ...row, key: `${index} ${text} ${count}` };
  });
  return { ...page, PageResult };
}
