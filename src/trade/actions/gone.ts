import { hasId, type Id } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { Failure, shownFailure } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';

interface Form<Item extends Id> {
  /** What the request carries. */
  ids: readonly Item[];
  /** Which of them the request could still carry. */
  findLeft: () => Promise<readonly Item[]>;
  /** Takes the others out of the form. What was typed for these stays. */
  keep: (left: readonly Item[]) => void;
}

/**
 * Servers refuse a request for several things once one of them has gone: sold, or done in another tab. After a refusal the form keeps those
 * that are left, and says how many have gone, so that nobody has to choose and type everything again. Lists don't need it: they load anew,
 * and what has gone isn't selected any more.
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

/** The rows with these ids, from one of the server's lists. `load` returns those of a page. */
export async function loadListed<Row>(ids: readonly Id[], idOf: (row: Row) => Id, load: LoadPage<Row>): Promise<Row[]> {
  const listed = new Map<string, Row>();
  for (let page = 1; ; page++) {
    const before = listed.size;
    for (const row of (await load(page, PAGE)) ?? []) listed.set(String(idOf(row)), row);
    const found = ids.flatMap((id) => listed.get(String(id)) ?? []);
    if (listed.size === before || found.length === ids.length) return found;
  }
}

/** Which of these ids have a row that `fits` in one of the server's lists. `load` returns all rows of a page: without a new one, the list ends. */
export async function findFitting<Item extends Id, Row>(
  ids: readonly Item[],
  idOf: (row: Row) => Id,
  load: LoadPage<Row>,
  fits: (row: Row) => boolean,
): Promise<Item[]> {
  const fitting = (await loadListed(ids, idOf, load)).filter(fits).map(idOf);
  return ids.filter((id) => hasId(fitting, id));
}

/** Which of these ids are in one of the server's lists. `load` returns all of a page. */
export const findListed = <Item extends Id>(ids: readonly Item[], load: LoadPage<Id>): Promise<Item[]> =>
  findFitting(
    ids,
    (id) => id,
    load,
    () => true,
  );
