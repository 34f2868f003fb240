import { CommonAlert } from '@/components/overlays/CommonAlert';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { checkFreeDeposits } from '@/trade/shelf/api';
import { markRents, takeOver } from '@/trade/shelf/edits';
import { isForRent, type ShelfItem } from '@/trade/shelf/item';
import { amount } from '@/trade/shelf/terms';
import type { ShelfRows } from '@/trade/shelf/useShelfRows';

/**
 * Marks the rows whose rents are too high for people without a deposit, and resolves to the first of them. When that can't be found out,
 * the listing goes on.
 */
export async function findHighRent({
  rows,
  setRows,
}: Pick<ShelfRows, 'rows' | 'setRows'>): Promise<ShelfItem | undefined> {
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

interface HighRentAlertProps {
  visible: boolean;
  onClose: () => void;
  /** Lists them all the same. */
  onSure: () => void;
}

export function HighRentAlert({ visible, onClose, onSure }: HighRentAlertProps) {
  const t = useTexts();
  return (
    <CommonAlert
      visible={visible}
      message={t('freeRent_tips')}
      cancel={t('modify_rent')}
      sure={t('continue_to_release')}
      closeClick={onClose}
      sureClick={onSure}
    />
  );
}
