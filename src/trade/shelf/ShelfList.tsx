import { useEffect, useImperativeHandle, useRef, type ReactElement, type Ref } from 'react';
import { View } from 'react-native';
import { FormScroll } from '@/components/forms/FormPage';
import { CommonLoadingEmptyView, FailedView, PageLoading } from '@/components/states/placeholders';
import { stored } from '@/core/store';
import { space } from '@/core/theme/design';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import type { ShelfEditor } from './ItemSaleRentSelectView';
import { idOf, type ShelfItem, type TradeStyle } from './item';
import { ShelfItemCell } from './ShelfItemCell';
import type { ShelfRows } from './useShelfRows';
import type { ShelfSourceResult } from './useShelfSource';

export interface ShelfListHandle {
  /** Scrolls to a row, to show that its terms need attention. */
  show: (row: ShelfItem) => void;
}

interface ShelfListProps {
  rows: readonly ShelfItem[];
  /** Leave out `remove` if rows can't be removed. */
  shelf: Pick<ShelfRows, 'isMerged'> & Partial<Pick<ShelfRows, 'remove'>>;
  editor: ShelfEditor;
  isEdit: boolean;
  /** Leave it out if the items can only be sold. */
  onStyle?: (row: ShelfItem, style: TradeStyle) => void;
  onMemo?: (row: ShelfItem) => void;
  footer?: ReactElement;
  ref?: Ref<ShelfListHandle>;
}

/** The rows of a listing form. */
export function ShelfList({ rows, shelf, editor, isEdit, onStyle, onMemo, footer, ref }: ShelfListProps) {
  const list = useRef<ListHandle>(null);
  useImperativeHandle(ref, () => ({
    show: (row) => {
      const index = rows.findIndex((each) => idOf(each) === idOf(row));
      if (index >= 0) list.current?.scrollToIndex({ index, animated: true });
    },
  }));
  // Shows once on the first row that rows can be swiped.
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
      renderScrollComponent={FormScroll}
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

/** Renders a listing form once its data have loaded. */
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
