import type { ReactElement, Ref } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface ListHandle {
  scrollToOffset: (to: { offset: number; animated: boolean }) => void;
  /** Scrolls until a row stands at the top. */
  scrollToIndex: (to: { index: number; animated: boolean }) => void;
  /** The end of the last row, from the top of the window. */
  endOfRows: () => number;
}

export interface ListProps<Row> extends Omit<
  ScrollViewProps,
  'children' | 'horizontal' | 'maintainVisibleContentPosition'
> {
  data: readonly Row[];
  keyExtractor: (row: Row) => string;
  /** Another function re-renders all rows. Elements are recycled for other rows with their state, unless they have a `key`. */
  renderItem: (info: { item: Row; index: number }) => ReactElement | null;
  numColumns?: number;
  /** Only rows of the same type are recycled for each other. */
  getItemType?: (row: Row) => string;
  ListHeaderComponent?: ReactElement | null;
  ListEmptyComponent?: ReactElement | null;
  ListFooterComponent?: ReactElement | null;
  /** A scroll view with content of its own above the list. It reports that content's height with `useRowsMoved`. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement;
  /** Runs when the rows have their positions. */
  onCommitLayoutEffect?: () => void;
  ref?: Ref<ListHandle>;
}

/** How far beyond the screen rows are rendered, in points. */
export const AHEAD = 500;

/** The visible rows can paint before the ones beyond the screen render, in milliseconds. */
export const APPEARING = 100;
