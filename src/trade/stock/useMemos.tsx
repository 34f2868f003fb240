import { useRef, type ReactNode } from 'react';
import { sameId } from '@/core/helpers/sameId';
import type { StockItem } from '@/core/api/stock';
import { useEvent } from '@/core/events';
import { useUser } from '@/core/login/session';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from '@/trade/listings/BasePriceMemoDialog';

type Noted = Partial<Pick<StockItem, 'Memo' | 'BasePrice' | 'IsZelBuy'>> & { AssetId: string };

interface Memos {
  /** Opens the dialog for a row; `undefined` if the user has turned off cost prices. */
  edit: ((item: Noted) => void) | undefined;
  /** Render it next to the list. */
  dialog: ReactNode;
}

/**
 * Edits remarks and cost prices in a list of own items, and updates the rows when they are saved anywhere. `isAlwaysOn`
 * ignores the user's setting.
 */
export function useMemos<Row extends Noted & { Items?: readonly { AssetId: string }[] }>(
  editAll: (changeOf: (row: Row) => Partial<Row> | undefined) => void,
  isAlwaysOn = false,
): Memos {
  const isSet = useUser()?.AutoFillBasePrice === true;
  const isOn = isSet || isAlwaysOn;
  const dialog = useRef<BasePriceMemoHandle>(null);
  useEvent('UpdateBasePriceOrMemo', ({ AssetId, Memo, BasePrice, IsOnlyUpdateMemo }) =>
    editAll((row) => {
      if (!sameId(row.AssetId, AssetId)) return undefined;
      const notes = IsOnlyUpdateMemo ? { Memo } : { Memo, BasePrice };
      const Items = row.Items?.map((item) => (sameId(item.AssetId, AssetId) ? { ...item, ...notes } : item));
      return { ...notes, Items } as unknown as Partial<Row>;
    }),
  );
  return {
    edit: isOn ? (item) => dialog.current?.showModel(item) : undefined,
    dialog: <BasePriceMemoDialog ref={dialog} />,
  };
}
