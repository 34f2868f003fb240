import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlashList, useFlashListContext, type FlashListRef } from '@shopify/flash-list';
import { AHEAD, APPEARING, type ListProps } from './types';

/** Rows are measured in groups, each of which costs a drawing of its own. */
const grouping = { initialDrawBatchSize: 8 };

/**
 * Rows that the app holds already; `PagedList` draws those that come page by page. What stands in place of rows fills the list.
 * It draws what can be seen first.
 */
export function List<Row>({ contentContainerStyle, style, ref, ...others }: ListProps<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: (to) => list.current?.scrollToOffset(to),
    endOfRows: () =>
      list.current ? list.current.getFirstItemOffset() + list.current.getChildContainerDimensions().height : 0,
  }));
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
      ref={list}
      style={StyleSheet.flatten(style) ?? undefined}
      contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]}
      // What stands above the list has a place of its own: rows that change below it move nothing.
      maintainVisibleContentPosition={others.renderScrollComponent && { disabled: true }}
      drawDistance={drawsAhead ? AHEAD : 0}
      overrideProps={grouping}
      onLoad={() => setDrawn(true)}
    />
  );
}

/** For a list's own scroll view: the rows begin somewhere else when this height changes. */
export function useRowsMoved(heightAbove: number): void {
  const list = useFlashListContext();
  useEffect(() => list?.layout(), [list, heightAbove]);
}
