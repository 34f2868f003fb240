import { useState } from 'react';
import { useOwner } from '@/core/login/session';
import { useGame } from '@/core/account/selectedGame';
import { getGotoGoodsFillter } from './openGoodsFilter';
import {
  filterFields,
  noSelection,
  type GoodsFilterEntry,
  type GoodsFilterFields,
  type GoodsFilterParams,
  type GoodsFilterSelection,
} from './selection';

interface Options extends Pick<GoodsFilterParams, 'title'> {
  /** The initial selection. */
  start?: Partial<GoodsFilterSelection>;
  /** The page's topic is its initial selection, such as one item type, so a sign-out restores it. */
  isAboutStart?: boolean;
  /** The user has reset the filter on its page. */
  onReset?: () => void;
}

/**
 * The goods filter of a list: `useGoodsFilter('3', ['GoodsType', 'Property', 'StartPice', 'EndPice'])`.
 * `conditions` goes into the query, `isOn` highlights the icon, `open` opens the filter with the current selection.
 * Another game or another user resets the selection; a guest keeps it through the login.
 */
export function useGoodsFilter<Name extends keyof GoodsFilterFields>(
  comeInType: GoodsFilterEntry,
  names: readonly Name[],
  { start, isAboutStart, title, onReset }: Options = {},
) {
  const user = useOwner();
  const game = useGame();
  const [begun] = useState<GoodsFilterSelection>(() => ({ ...noSelection, ...start }));
  const [held, hold] = useState({ selection: begun, user, game });
  if (held.user !== user || held.game !== game) {
    const isOver = held.user !== undefined || held.game !== game;
    hold({ selection: !isOver ? held.selection : isAboutStart ? begun : noSelection, user, game });
  }
  const { selection } = held;
  const isAsBegun = selection === begun;
  const conditions = filterFields(selection, names);
  const choose = (next: GoodsFilterSelection) => hold((now) => ({ ...now, selection: next }));
  const reset = () => choose(noSelection);
  const isOn = Object.keys(conditions).length > 0;
  const isCleared = isAboutStart && isAsBegun;
  return {
    selection,
    conditions,
    isOn,
    /** The selection hasn't changed since the start. */
    isAsBegun,
    choose,
    reset,
    /** Resets the user's conditions, for lists without results; `undefined` if there are none. */
    clear: isOn && !isCleared ? () => choose(isAboutStart ? begun : noSelection) : undefined,
    open: () =>
      getGotoGoodsFillter({
        ...selection,
        comeInType,
        title,
        onSureRestClick: choose,
        onRestClick: () => {
          reset();
          onReset?.();
        },
      }),
  };
}
