import { use, useEffect, useEffectEvent, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import type { Call } from '@/core/contract';
import type { Conditions, PagedOptions } from '@/core/net/pagedQuery';
import { ThisForm } from '@/core/navigation/sending';
import { useAction } from '@/core/net/actions';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { deselect, keepPresent, noSelection, select, selectAll, selectedItems } from '@/trade/selection/selection';
import { useSelectedCount, useSelection } from '@/trade/selection/useSelection';
import type { SteamAnswer } from '../api';
import { ListSummary } from './ListSummary';

interface GuardOptions<Row, Body> extends Required<Pick<PagedOptions<Row, SteamAnswer<Body>>, 'rowsOf' | 'enrich'>> {
  idOf: (row: Row) => string;
  /** Accepts or refuses the rows. */
  send: (accept: boolean, rows: readonly Row[]) => Promise<void>;
}

/**
 * A list of open offers or confirmations of a Steam account. All rows load at once, and can be selected and handled
 * together.
 */
export function useGuardList<Sent, Body, Row>(
  call: Call<Sent, SteamAnswer<Body>>,
  sent: Conditions<Sent>,
  { send, ...options }: GuardOptions<Row, Body>,
) {
  const { idOf } = options;
  const list = usePagedList(call, sent, { ...options, paging: () => ({}), pageSize: Infinity });
  const { rows, answeredAt } = list;
  const selection = useSelection();
  const form = use(ThisForm);
  const keepSelected = useEffectEvent(() => selection.set(keepPresent(selection.get(), rows, idOf)));
  useEffect(() => keepSelected(), [answeredAt]);

  const handling = useAction(async (accept: boolean, ids: readonly string[]) => {
    const handled = rows.filter((row) => ids.includes(idOf(row)));
    await ToastUtil.showLoading(send(accept, handled));
    ids.forEach((id) => list.edit(id, null));
    selection.set(noSelection);
  });
  return {
    list,
    selection,
    count: useSelectedCount(selection),
    toggle: (id: string) => {
      const now = selection.get();
      selection.set(now.has(id) ? deselect(now, id) : select(now, id, [id]));
    },
    selectAll: (among: readonly Row[]) => form.isSent() || selection.set(selectAll(among, idOf)),
    deselectAll: () => form.isSent() || selection.set(noSelection),
    /** Handles these rows, by default the selected ones. Does nothing while another request is running. */
    handle: (accept: boolean, ids?: readonly string[]) =>
      form.isSent() || void handling.run(accept, ids ?? selectedItems(selection.get())),
  };
}

interface GuardListProps<Row> {
  list: PagedResult<Row>;
  idOf: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  /** The line above the rows: their number, and a note. */
  count: string;
  note: string;
}

export const GuardList = <Row,>({ count, note, ...list }: GuardListProps<Row>) => (
  <PagedList
    {...list}
    header={list.list.rows.length ? <ListSummary count={count} note={note} /> : null}
    contentStyle={styles.list}
  />
);

export const GuardRow = ({ children }: { children: ReactElement }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({ list: { padding: space.m }, row: { paddingBottom: space.m } });
