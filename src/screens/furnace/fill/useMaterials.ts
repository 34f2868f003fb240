import { CS2 } from '@/core/account/selectedGame';
import type { Call, Page } from '@/core/contract';
import { useChosenRows } from '@/components/lists/useChosenRows';
import type { SteamAccount } from '@/core/api/steam';
import { t } from '@/core/i18n/texts';
import { usePagedList, type PagedResult } from '@/core/net/pagedList';
import { useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useItemOwner } from '@/trade/accounts/useItemOwner';
import { knownToSteam, withFacts } from '@/trade/listings/facts';
import {
  findGoodsForCloud,
  findGoodsForFurnace,
  findOwnersGoods,
  findStockForCloud,
  findStockForFurnace,
  type MaterialRow,
} from './api';
import { idOf, select, Source, type FurnaceAddMaterialParams } from './supply';

/** The inventory loads in pages; the other sources return complete lists. */
type Answer = Page<MaterialRow> | MaterialRow[] | null;

function queryOf(source: Source, params: FurnaceAddMaterialParams, SteamId: string | undefined) {
  const { FurnaceId, furnaceMatId: FurnaceMatId, comeType } = params;
  const isCloud = comeType === 'yunReplace';
  const target = isCloud ? { YunReplaceId: FurnaceId } : { FurnaceId };
  const [call, more] = {
    [Source.inventory]: [isCloud ? findStockForCloud : findStockForFurnace, { ...target, ...(SteamId && { SteamId }) }],
    [Source.market]: [isCloud ? findGoodsForCloud : findGoodsForFurnace, target],
    [Source.masterStock]: [findOwnersGoods, { FurnaceMatId, ReplaceType: isCloud ? 1 : 0 }],
  }[source];
  return { call: call as Call<unknown, Answer>, conditions: { SteamGameId: CS2, ...(more as object) } };
}

const rowsOf = (answer: Answer) => (Array.isArray(answer) ? answer : answer?.PageResult);

async function enrich(answer: NonNullable<Answer>, signal: AbortSignal): Promise<NonNullable<Answer>> {
  const rows = await withFacts(rowsOf(answer) ?? [], CS2, signal, 'row');
  return Array.isArray(answer) ? rows : { ...answer, PageResult: rows };
}

export interface Materials {
  source: Source;
  list: PagedResult<MaterialRow>;
  /** The selected rows, in the order of selection. */
  selected: readonly MaterialRow[];
  toggle: (row: MaterialRow) => void;
  /** The Steam account whose inventory is shown. */
  account: SteamAccount | undefined;
  /** Switches to another account. Undefined when there is no choice. */
  setAccount?: (account: SteamAccount) => void;
}

/** The matching materials from one source, and the selected ones. `when`: whether the tab has been opened. */
export function useMaterials(source: Source, params: FurnaceAddMaterialParams, when: boolean): Materials {
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [owner, chooseOwner] = useItemOwner();
  // Items that are already in the receiving account need no trade offer.
  const receiving = accounts.find(({ SteamId }) => SteamId === params.ReceiveSteamId);
  const account = receiving ?? owner;

  const { call, conditions } = queryOf(source, params, account?.SteamId);
  const isPaged = source === Source.inventory;
  const found = usePagedList<unknown, Answer, MaterialRow>(call, conditions, {
    idOf: (row) => idOf(row, source),
    rowsOf,
    enrich,
    when,
    pageSize: isPaged ? 20 : Infinity,
    // `scope` clears the rows at once when the account changes.
    ...(isPaged ? { scope: account?.SteamId ?? '' } : { paging: () => ({}) }),
  });
  const list = knownToSteam(found);
  const { chosen: selected, choose: setSelected } = useChosenRows(list, (row) => idOf(row, source));
  return {
    source,
    list: {
      ...list,
      refresh: () => {
        setSelected([]);
        return list.refresh();
      },
    },
    selected,
    toggle: (row) => {
      const next = select(selected, row, { source, limits: params.limitAddStockData });
      if (typeof next === 'string') ToastUtil.showText(t(next));
      else setSelected(next);
    },
    account,
    ...(isPaged && accounts.length > 1 && !receiving && { setAccount: chooseOwner }),
  };
}
