import type { Ref } from 'react';
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';

/** Rows that the app holds already; `PagedList` draws those that come page by page. What stands in place of rows fills the list. */
export const List = <Row,>({ contentContainerStyle, ...others }: FlashListProps<Row> & { ref?: Ref<FlashListRef<Row>> }) => (
  <FlashList {...others} contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]} />
);
