import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { sameId } from '@/core/helpers/sameId';
import { emit, useEvent } from '@/core/events';
import { t } from '@/core/i18n/texts';
import type { PagedResult } from '@/core/net/pagedList';
import { ToastUtil } from '@/core/ToastUtil';
import { deselect, keepPresent, noSelection, select, selectAll } from '@/trade/selection/selection';
import { useSelection, type SelectionStore } from '@/trade/selection/useSelection';
import type { OwnRequest } from '../api';

const idOf = ({ Id }: OwnRequest) => Id;

const bars = {
  buying: ['PurchaseBottomSelectNotify', 'PurchaseBottomSelectAllNotify'],
  paused: ['SuspendingBottomSelectNotify', 'SuspendingBottomSelectAllNotify'],
} as const;

/** The request that was selected first. It can decide which others are selectable. */
const useFirstSelected = ({ listen, get }: SelectionStore): string | undefined => {
  const first = () => get().keys().next().value;
  return useSyncExternalStore(listen, first, first);
};

interface Options {
  kind: keyof typeof bars;
  /** The list is in front and in select mode, so its bar is visible. */
  isActive: boolean;
  canSelect: (request: OwnRequest, first: OwnRequest | undefined) => boolean;
}

/** The selected requests of a list, and its bar over the tab bar. */
export function useRequestSelection(
  { rows, key, answeredAt }: Pick<PagedResult<OwnRequest>, 'rows' | 'key' | 'answeredAt'>,
  { kind, isActive, canSelect }: Options,
) {
  const selection = useSelection();
  const firstId = useFirstSelected(selection);
  const [notify, all] = bars[kind];
  const chosen = () => [...selection.get().keys()].flatMap((id) => rows.find((row) => sameId(row.Id, id)) ?? []);
  const first = rows.find(({ Id }) => sameId(Id, firstId));
  /** The rows that can be selected together with `begun`, the first selected one. */
  const fitting = (begun: OwnRequest | undefined) => rows.filter((row) => canSelect(row, begun));
  const selectable = fitting(first);

  const updateBar = useEffectEvent(() => {
    if (isActive) emit(notify, { selectData: chosen(), totalNum: selectable.length, editing: true });
  });
  useEffect(() => selection.listen(() => updateBar()), [selection]);
  useEffect(() => {
    if (!isActive) return undefined;
    updateBar();
    return () => emit(notify, {});
  }, [isActive, notify]);

  // Another search or filter clears the selection. After a reload of the same rows or of the fund, the rows that are
  // still selectable stay selected.
  useEffect(() => selection.set(noSelection), [selection, key]);
  const keepSelected = useEffectEvent(() => {
    const present = keepPresent(selection.get(), rows, idOf);
    const begun = rows.find(({ Id }) => sameId(Id, present.keys().next().value));
    selection.set(keepPresent(present, fitting(begun), idOf));
  });
  const selectableIds = selectable.map(idOf).join();
  useEffect(() => {
    keepSelected();
    updateBar();
  }, [answeredAt, selectableIds]);

  useEvent(all, () => {
    const [begun] = chosen();
    if (kind === 'paused' && !begun) return ToastUtil.showText(t('choose_request_first'));
    return selection.set(selectAll(fitting(begun), idOf, undefined, Infinity));
  });

  return {
    selection,
    firstId,
    first,
    clear: () => selection.set(noSelection),
    tap: ({ Id }: OwnRequest) => {
      const now = selection.get();
      selection.set(now.has(Id) ? deselect(now, Id) : select(now, Id, [Id], Infinity));
    },
    /** Calls `action` with the selected requests, or shows a toast if there are none. */
    withChosen: (action: (requests: OwnRequest[]) => void) => {
      const requests = chosen();
      if (requests.length) action(requests);
      else ToastUtil.showText(t('choose_request_first'));
    },
  };
}
