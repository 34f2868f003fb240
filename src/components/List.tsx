import { useState, type Ref } from 'react';
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';

/** How far beyond the screen rows are drawn, so that scrolling finds them there. */
const AHEAD = 500;

/** Rows are measured in groups, each of which costs a drawing of its own. */
const grouping = { initialDrawBatchSize: 8 };

/**
 * Rows that the app holds already; `PagedList` draws those that come page by page. What stands in place of rows fills the list.
 * It first draws what can be seen, and the rows beyond it a moment later.
 */
export function List<Row>({ contentContainerStyle, onLoad, ...others }: FlashListProps<Row> & { ref?: Ref<FlashListRef<Row>> }) {
  const [isSeen, setSeen] = useState(false);
  return (
    <FlashList
      {...others}
      contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]}
      drawDistance={isSeen ? AHEAD : 0}
      overrideProps={grouping}
      onLoad={(info) => {
        setSeen(true);
        onLoad?.(info);
      }}
    />
  );
}
