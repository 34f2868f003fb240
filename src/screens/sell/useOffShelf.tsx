import { useState } from 'react';
import { useRowAction } from '@/core/net/actions';
import { OffShelfAlert } from '@/trade/actions/OffShelfAlert';

/** Asks before selected rows are taken off sale. Those of the last time stay selected until they are off, and aren't sent with the next ones. */
export function useOffShelf<Row>(idOf: (row: Row) => string, takeOff: (rows: Row[]) => Promise<unknown>) {
  /** What is to be taken off sale, once the user has confirmed it. */
  const [asked, setAsked] = useState<Row[]>([]);
  const { run, isBusy } = useRowAction((_ids: readonly string[], rows: Row[]) => takeOff(rows));
  const sure = () => {
    const others = asked.filter((row) => !isBusy([idOf(row)]));
    // Where all of them are on their way, `run` says so.
    const rows = others.length ? others : asked;
    void run(rows.map(idOf), rows);
  };
  return {
    ask: setAsked,
    question: <OffShelfAlert visible={asked.length > 0} onClose={() => setAsked([])} onSure={sure} />,
  };
}
