import { useRef, type ReactNode } from 'react';
import type { StockItem } from '@/core/api/stock';
import { useEvent } from '@/core/events';
import { useStored } from '@/core/store';
import { BasePriceMemoDialog, type BasePriceMemoHandle } from '@/trade/listings/BasePriceMemoDialog';

type Noted = Pick<StockItem, 'AssetId' | 'Memo' | 'BasePrice' | 'IsZelBuy'>;

interface Memos {
  /** Opens the dialog for a row; `undefined` where the user has turned cost prices off. */
  edit: ((item: Noted) => void) | undefined;
  /** Render it beside the list. */
  dialog: ReactNode;
}

/** Remarks and cost prices in a list of own items. What is saved here or elsewhere shows in its rows. */
export function useMemos(editAll: (changeOf: (row: StockItem) => Partial<StockItem> | undefined) => void): Memos {
  const isOn = useStored('USERINFO')?.AutoFillBasePrice === true;
  const dialog = useRef<BasePriceMemoHandle>(null);
  useEvent('UpdateBasePriceOrMemo', ({ AssetId, Memo, BasePrice, IsOnlyUpdateMemo }) =>
    editAll((row) => {
      if (row.AssetId !== AssetId) return undefined;
      return IsOnlyUpdateMemo ? { Memo } : { Memo, BasePrice };
    }),
  );
  return {
    edit: isOn ? (item) => dialog.current?.showModel(item) : undefined,
    dialog: <BasePriceMemoDialog ref={dialog} />,
  };
}
