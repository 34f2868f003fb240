import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useRowAction } from '@/core/net/actions';

/**
 * Asks before selected rows are taken off sale. Rows of an earlier request stay selected until it has ended, and aren't
 * sent again.
 */
export function useOffShelf<Row>(idOf: (row: Row) => string, takeOff: (rows: Row[]) => Promise<unknown>) {
  const page = usePage();
  const t = useTexts();
  const { run, isBusy } = useRowAction(async (_ids: readonly string[], rows: Row[]) => {
    if (await page.ask({ title: t('os_off_shelf_tips') })) await takeOff(rows);
  });
  return (chosen: Row[]) => {
    const others = chosen.filter((row) => !isBusy([idOf(row)]));
    // If requests for all rows are already running, `run` says so.
    const rows = others.length ? others : chosen;
    void run(rows.map(idOf), rows);
  };
}
