import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { checkFreeDeposits } from '@/trade/shelf/api';
import { markRents, takeOver } from '@/trade/shelf/edits';
import { isForRent, type ShelfItem } from '@/trade/shelf/item';
import { amount } from '@/trade/shelf/terms';
import type { ShelfRows } from '@/trade/shelf/useShelfRows';

/**
 * Marks the rows whose rents are too high for renters without a deposit, and returns the first. If the check fails, the
 * items are listed anyway.
 */
async function findHighRent({ rows, setRows }: Pick<ShelfRows, 'rows' | 'setRows'>): Promise<ShelfItem | undefined> {
  const Assets = rows.filter(isForRent).flatMap((row) =>
    row.Items.map(({ StockId }) => ({
      StockId,
      RentPrice: amount(row.RentPrice),
      LongRentPrice: amount(row.LongRentPrice),
      RentDeposits: amount(row.RentDeposits),
    })),
  );
  if (!Assets.length) return undefined;
  const results = await callApi(checkFreeDeposits, { Assets }, { quiet: true }).catch(() => []);
  const refused = (results ?? [])
    .filter(({ SupportFreeDeposits }) => !SupportFreeDeposits)
    .map(({ StockId }) => StockId);
  if (!refused.length) return undefined;
  const marked = markRents(rows, refused);
  setRows((now) => takeOver(now, rows, marked));
  return marked.find(({ isSupportFreeDeposits }) => isSupportFreeDeposits === false);
}

/**
 * Asks before items are listed at rents that are too high. `show` scrolls to the first of them. Resolves to whether to
 * continue.
 */
export async function settleRents(
  page: OpenPage,
  shelf: Parameters<typeof findHighRent>[0],
  show: (row: ShelfItem) => void,
): Promise<boolean> {
  const high = await findHighRent(shelf);
  if (!high) return true;
  show(high);
  return page.ask({ message: t('freeRent_tips'), cancel: t('modify_rent'), sure: t('continue_to_release') });
}
