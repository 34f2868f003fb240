import { useEffect, useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { View, type ScrollViewProps } from 'react-native';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { stored } from '@/core/store';
import { space } from '@/core/theme/design';
import { FieldScroll } from '@/platform/keyboard';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import type { ShelfEditor } from './ItemSaleRentSelectView';
import { idOf, type ShelfItem, type TradeStyle } from './item';
import { ShelfItemCell } from './ShelfItemCell';
import type { ShelfRows } from './useShelfRows';
import type { ShelfSourceResult } from './useShelfSource';

export interface ShelfListHandle {
  /** Scrolls to a row, whose terms need a look. */
  show: (row: ShelfItem) => void;
}

interface ShelfListProps {
  rows: readonly ShelfItem[];
  /** Without `remove`, the rows stay on the list. */
  shelf: Pick<ShelfRows, 'isMerged'> & Partial<Pick<ShelfRows, 'remove'>>;
  editor: ShelfEditor;
  isEdit: boolean;
  /** Without it, the rows are for sale only. */
  onStyle?: (row: ShelfItem, style: TradeStyle) => void;
  onMemo?: (row: ShelfItem) => void;
  footer?: ReactElement;
  ref?: Ref<ShelfListHandle>;
}

const withFields = (props: ScrollViewProps) => (
  <FieldScroll space={space.l} keyboardShouldPersistTaps="handled" {...props} />
);

/** The rows of a shelving screen. */
export function ShelfList({ rows, shelf, editor, isEdit, onStyle, onMemo, footer, ref }: ShelfListProps) {
  const list = useRef<ListHandle>(null);
  useImperativeHandle(ref, () => ({
    show: (row) => {
      const index = rows.findIndex((each) => idOf(each) === idOf(row));
      if (index >= 0) list.current?.scrollToIndex({ index, animated: true });
    },
  }));
  // The first row shows once that it can be swiped aside.
  const canRemove = !!shelf.remove;
  useEffect(() => {
    if (!canRemove) return undefined;
    const timer = setTimeout(() => stored.set('ShelfRightPreviewFirstRowKey', true), 2000);
    return () => clearTimeout(timer);
  }, [canRemove]);
  return (
    <List
      ref={list}
      data={rows}
      keyExtractor={idOf}
      renderScrollComponent={withFields}
      renderItem={({ item, index }) => (
        <ShelfItemCell
          key={idOf(item)}
          row={item}
          editor={editor}
          isMerged={shelf.isMerged}
          isEdit={isEdit}
          isFirst={index === 0}
          onStyle={onStyle}
          onDelete={shelf.remove}
          onMemo={onMemo}
        />
      )}
      ListEmptyComponent={<CommonLoadingEmptyView />}
      ListFooterComponent={footer}
      contentContainerStyle={{ paddingBottom: space.m }}
      style={{ flex: 1 }}
    />
  );
}

/** A shelving screen: its rows show once everything is there that decides about them. */
export function ShelfFrame({
  source: { start, failure },
  children,
}: {
  source: ShelfSourceResult;
  children: (start: NonNullable<ShelfSourceResult['start']>) => ReactElement;
}) {
  if (start) return children(start);
  return <View style={{ flex: 1 }}>{failure ? <FailedView failure={failure} /> : <PageLoading />}</View>;
}
