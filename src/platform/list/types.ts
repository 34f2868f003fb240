import type { ReactElement, Ref } from 'react';
import type { ScrollViewProps } from 'react-native';

export interface ListHandle {
  scrollToOffset: (to: { offset: number; animated: boolean }) => void;
  /** Scrolls a row to the top. */
  scrollToIndex: (to: { index: number; animated: boolean }) => void;
  /** The position of the last row's end, from the top of the window. */
  endOfRows: () => number;
}

export interface ListProps<Row> extends Omit<
  ScrollViewProps,
  'children' | 'horizontal' | 'maintainVisibleContentPosition'
> {
  data: readonly Row[];
  keyExtractor: (row: Row) => string;
  /**
   * A new function re-renders all rows. Elements are recycled for other rows and keep their state, unless they have a
   * `key`.
   */
  renderItem: (info: { item: Row; index: number }) => ReactElement | null;
  numColumns?: number;
  /** Rows are only recycled for rows of the same type. */
  getItemType?: (row: Row) => string;
  ListHeaderComponent?: ReactElement | null;
  ListEmptyComponent?: ReactElement | null;
  ListFooterComponent?: ReactElement | null;
  /** A scroll view with its own content above the list. It reports the height of that content with `useRowsMoved`. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement;
  /** Called when the rows are positioned. */
  onCommitLayoutEffect?: () => void;
  ref?: Ref<ListHandle>;
}

/** How far outside of the screen rows are rendered, in points. */
export const AHEAD = 500;

/**
 * The delay before the rows outside of the screen are rendered, in milliseconds, so that the visible ones are painted
 * first.
 */
export const APPEARING = 100;
