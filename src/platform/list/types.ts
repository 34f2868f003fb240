import type { ReactElement, Ref } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface ListHandle {
  scrollToOffset: (to: { offset: number; animated: boolean }) => void;
  /** Where the last row ends, from the top of all that scrolls. */
  endOfRows: () => number;
}

export interface ListProps<Row> extends Omit<
  ScrollViewProps,
  'children' | 'horizontal' | 'maintainVisibleContentPosition'
> {
  data: readonly Row[];
  keyExtractor: (row: Row) => string;
  /** Rows are drawn again when it is another function. What it draws is used again for other rows, with its state, unless it has a `key`. */
  renderItem: (info: { item: Row; index: number }) => ReactElement | null;
  numColumns?: number;
  /** Rows of different kinds are recycled apart. */
  getItemType?: (row: Row) => string;
  ListHeaderComponent?: ReactElement | null;
  ListEmptyComponent?: ReactElement | null;
  ListFooterComponent?: ReactElement | null;
  /** In place of the plain `ScrollView`, with something of its own above the list. It tells of that thing's height with `useRowsMoved`. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement;
  /** The rows have got their places. */
  onCommitLayoutEffect?: () => void;
  ref?: Ref<ListHandle>;
}

/** How far beyond the screen rows are drawn, so that scrolling finds them there. */
export const AHEAD = 500;

/** What can be seen gets time to appear before the rows beyond it are drawn. */
export const APPEARING = 100;
