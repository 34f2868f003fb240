import { useRef, useState } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { dropGone, findListed } from '@/trade/actions/gone';
import { endFormula, formulaInProgress, keepItems } from '@/trade/formulas/inProgress';
import { TradeUpFlag } from '@/trade/furnace/flags';
import { OneKeyReplaceProgressModal, type OneKeyReplaceHandle } from '@/trade/furnace/OneKeyReplaceProgressModal';
import { ReplaceResultRevealModal, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { findStockMaterials, StockStateFilter, tradeUpForReal } from '../api';

/** Returns those of the items that are still in the user's inventories. */
const findLeft = (stockIds: readonly string[]) =>
  findListed(stockIds, async (PageIndex, PageSize) => {
    const query = { SteamId: '-1', StockStateFilter: StockStateFilter.all, PageIndex, PageSize };
    const found = await callApi(findStockMaterials, query, { quiet: true });
    return found?.PageResult?.map(({ StockId }) => StockId!);
  });

/** Asks the user, and then trades up their own items for real. */
export function useTradeUp(stockIds: string[]) {
  const page = usePage();
  const t = useTexts();
  const [isOver, setOver] = useState(false);
  const progress = useRef<OneKeyReplaceHandle>(null);
  const reveal = useRef<RevealHandle>(null);
  const product = useRef<{ HashName?: string; Rarity?: number }>({});

  const { run, isBusy } = useAction(async () => {
    const composed = formulaInProgress();
    const modal = progress.current;
    modal?.showModal();
    try {
      const { Flag, ...made } = await callApi(tradeUpForReal, { StockIds: stockIds });
      modal?.upDataType(Flag);
      if (Flag !== TradeUpFlag.done) return;
      product.current = made;
    } catch (error) {
      // After a lost response, the items may be gone anyway, so the trade-up isn't offered again.
      if (!(error instanceof Failure && error.isUnanswered)) {
        modal?.hideModal();
        const keep = (left: readonly string[]) => {
          keepItems(left);
          setOver(true);
        };
        return dropGone(Promise.reject(error), { ids: stockIds, findLeft: () => findLeft(stockIds), keep });
      }
      modal?.upDataType(-1);
    }
    setOver(true);
    endFormula(composed);
  });

  const start = async () => {
    const message = t('trade_up_for_good', { count: stockIds.length });
    if (await page.ask({ title: t('one_key_trade_up'), message })) void run();
  };

  return {
    start: () => void start(),
    isBusy,
    /** The trade-up has happened, may have happened, or isn't possible any more. */
    isOver,
    dialogs: (
      <>
        <OneKeyReplaceProgressModal
          ref={progress}
          flag={1}
          retryRefresh={() => void run()}
          refreshFurnaceInfo={() => {
            const { HashName, Rarity } = product.current;
            if (HashName) reveal.current?.showHashNameModal(HashName, Rarity);
          }}
        />
        <ReplaceResultRevealModal ref={reveal} />
      </>
    ),
  };
}
