import { useEffect, useState, type Ref } from 'react';
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';

/** How far beyond the screen rows are drawn, so that scrolling finds them there. */
const AHEAD = 500;

/** What can be seen gets time to appear before the rows beyond it are drawn. */
const APPEARING = 100;

/** Rows are measured in groups, each of which costs a drawing of its own. */
const grouping = { initialDrawBatchSize: 8 };

/**
 * Rows that the app holds already; `PagedList` draws those that come page by page. What stands in place of rows fills the list.
 * It draws what can be seen first.
 */
export function List<Row>({ contentContainerStyle, onLoad, ...others }: FlashListProps<Row> & { ref?: Ref<FlashListRef<Row>> }) {
  const [isDrawn, setDrawn] = useState(false);
  const [drawsAhead, setDrawsAhead] = useState(false);
  useEffect(() => {
    if (!isDrawn) return undefined;
    const timer = setTimeout(() => setDrawsAhead(true), APPEARING);
    return () => clearTimeout(timer);
  }, [isDrawn]);
  return (
    <FlashList
      {...others}
      contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]}
      drawDistance={drawsAhead ? AHEAD : 0}
      overrideProps={grouping}
      onLoad={(info) => {
        setDrawn(true);
        onLoad?.(info);
      }}
    />
  );
}
