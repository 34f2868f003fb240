import { hasId, type Id } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { Failure, shownFailure } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';

interface Form<Item extends Id> {
  /** The items in the request. */
  ids: readonly Item[];
  /** Returns the items that the request could still contain. */
  findLeft: () => Promise<readonly Item[]>;
  /** Removes all other items from the form. The input for these items stays. */
  keep: (left: readonly Item[]) => void;
}

/**
 * Servers refuse a request for several items if one of them is gone: sold, or handled in another tab. In that case the
 * form keeps the remaining items and shows how many are gone, so that the user needn't select and type everything
 * again. Lists don't need this, since they reload and update their selection.
 */
export async function dropGone<Read, Item extends Id>(
  request: Promise<Read>,
  { ids, findLeft, keep }: Form<Item>,
): Promise<Read> {
  try {
    return await request;
  } catch (error) {
    if (!(error instanceof Failure) || error.shown) throw error;
    const left = await findLeft().catch(() => ids);
    if (!left.length || left.length === ids.length) throw error;
    keep(left);
    ToastUtil.showText(t('gone_removed', { count: ids.length - left.length }));
    throw shownFailure();
  }
}

const PAGE = 40;

type LoadPage<Row> = (page: number, size: number) => Promise<readonly Row[] | null | undefined>;

/** Returns the rows with these ids from one of the server's lists. `load` returns the rows of a page. */
export async function loadListed<Row>(ids: readonly Id[], idOf: (row: Row) => Id, load: LoadPage<Row>): Promise<Row[]> {
  const listed = new Map<string, Row>();
  for (let page = 1; ; page++) {
    const before = listed.size;
    for (const row of (await load(page, PAGE)) ?? []) listed.set(String(idOf(row)), row);
    const found = ids.flatMap((id) => listed.get(String(id)) ?? []);
    if (listed.size === before || found.length === ids.length) return found;
  }
}

/**
 * Returns the ids whose row in one of the server's lists `fits`. `load` returns all rows of a page. The list ends with
 * the first page without new rows.
 */
export async function findFitting<Item extends Id, Row>(
  ids: readonly Item[],
  idOf: (row: Row) => Id,
  load: LoadPage<Row>,
  fits: (row: Row) => boolean,
): Promise<Item[]> {
  const fitting = (await loadListed(ids, idOf, load)).filter(fits).map(idOf);
  return ids.filter((id) => hasId(fitting, id));
}

/** Returns the ids that are in one of the server's lists. `load` returns all ids of a page. */
export const findListed = <Item extends Id>(ids: readonly Item[], load: LoadPage<Id>): Promise<Item[]> =>
  findFitting(
    ids,
    (id) => id,
    load,
    () => true,
  );
