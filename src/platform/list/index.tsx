import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlashList, useFlashListContext, type FlashListRef } from '@shopify/flash-list';
import { ChangedAt, useChangedAt } from './changedAt';
import { distinct } from './distinct';
import { AHEAD, APPEARING, type ListProps } from './types';

/** FlashList measures new rows in batches, each of which costs a render. */
const grouping = { initialDrawBatchSize: 8 };

/**
 * A list of rows that are already loaded. For rows that load page by page, use `PagedList`. `ListEmptyComponent` fills
 * the list. The visible rows render first.
 */
export function List<Row>({ renderItem, contentContainerStyle, style, ref, ...others }: ListProps<Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: (to) => list.current?.scrollToOffset(to),
    scrollToIndex: (to) => void list.current?.scrollToIndex(to),
    endOfRows: () =>
      list.current
        ? list.current.getFirstItemOffset() +
          list.current.getChildContainerDimensions().height -
          list.current.getAbsoluteLastScrollOffset()
        : 0,
  }));
  // FlashList only renders one row per key.
  const keys = distinct(others.data.map(others.keyExtractor));
  const changedAt = useChangedAt(others.data, others.keyExtractor);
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
      keyExtractor={(_row, index) => keys[index]!}
      renderItem={({ item, index }) => <ChangedAt value={changedAt(item)}>{renderItem({ item, index })}</ChangedAt>}
      ref={list}
      style={StyleSheet.flatten(style) ?? undefined}
      contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]}
      // With a custom scroll view, the content above the list moves the rows, so FlashList mustn't adjust the scroll
      // position.
      maintainVisibleContentPosition={others.renderScrollComponent && { disabled: true }}
      drawDistance={drawsAhead ? AHEAD : 0}
      overrideProps={grouping}
      onLoad={() => setDrawn(true)}
    />
  );
}

/** For lists with `renderScrollComponent`: updates the layout of the rows when the height above them has changed. */
export function useRowsMoved(heightAbove: number): void {
  const list = useFlashListContext();
  useEffect(() => list?.layout(), [list, heightAbove]);
}
