import {
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react';
import { View, type NativeScrollEvent, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import { ShowsDelay, useDelay } from '@/core/net/delays';
import type { PagedResult } from '@/core/net/pagedList';
import type { Id } from '@/core/helpers/sameId';
import { space } from '@/core/theme/design';
import { FormScroll } from '@/components/forms/FormPage';
import { FramedScroll, Framing, type Frame } from '@/components/layout/Framed';
import { DelayOverlay } from '@/components/states/Delay';
import {
  CommonListViewFooter,
  CommonLoadingEmptyView,
  CommonLoginEmptyView,
  FailedView,
  RowsLoading,
  type FooterState,
} from '@/components/states/placeholders';
import { loadNearEnd, type Scroll } from './loadNearEnd';
import { Refreshable } from './Refreshable';

export interface PagedListHandle {
  scrollToTop: (animated?: boolean) => void;
}

export interface PagedListProps<Row> {
  list: PagedResult<Row>;
  idOf: (row: Row) => Id;
  /** Assign it to a constant: an inline function is a new one with every page, and re-renders every row. */
  renderRow: (row: Row, index: number) => ReactElement | null;
  columns?: number;
  /** Only rows of the same type are recycled for each other. */
  typeOf?: (row: Row) => string;
  header?: ReactElement | null;
  /** In place of the rows until the first page is there. Skeletons of the rows' size avoid a jump. */
  loading?: ReactNode;
  /** What it says while there is nothing, or a placeholder of its own. */
  empty?: string | ReactElement;
  /** Takes the filter or search back, while there is one: without rows, the list says then that nothing fits, and not `empty`. */
  onClear?: () => void;
  /** The text at the end of the list. */
  endTip?: string;
  /** Opens the login for guests, who see one page. */
  onLogin?: () => void;
  contentStyle?: ViewStyle;
  style?: StyleProp<ViewStyle>;
  onScroll?: (event: NativeScrollEvent) => void;
  /** Its rows have text fields: the focused one stays clear of the phone's keyboard. */
  hasFields?: boolean;
  /** The page has a refresh button of its own. */
  hasButton?: boolean;
  ref?: Ref<PagedListHandle>;
}

/** The offset of the first row. In a tabbed page, a header that was scrolled away stays away. */
const startOf = (frame: Frame | undefined) => (frame ? Math.min(frame.placeRef.current.y, frame.headerHeight) : 0);

/** Further up, a page's header may scroll with the list. */
const atBottom: ViewStyle = { maxHeight: '100%', justifyContent: 'flex-end', paddingBottom: space.xl };

const framed = (props: ScrollViewProps) => <FramedScroll {...props} />;

/**
 * Shows a `usePagedList`: its rows, the next page in time, pull to refresh, and a placeholder where there are no rows.
 * In a `TabbedPage` the page's header and tab bar scroll with it.
 */
export function PagedList<Row>({
  list,
  idOf,
  renderRow,
  columns = 1,
  typeOf,
  header,
  loading,
  empty,
  onClear,
  endTip,
  onLogin,
  contentStyle,
  style,
  onScroll,
  hasFields = false,
  hasButton,
  ref,
}: PagedListProps<Row>) {
  const inner = useRef<ListHandle>(null);
  const shown = useRef(list.key);
  const sizes = useRef({ window: 0, content: 0 });
  const scroll = useRef<Scroll>({ at: 0, hasRequested: false });
  const frame = use(Framing);
  const held = useRef(0);

  useImperativeHandle(ref, () => ({
    scrollToTop: (animated = true) => inner.current?.scrollToOffset({ offset: startOf(frame), animated }),
  }));

  // The rows of another query start at the top, in the commit in which they appear.
  useLayoutEffect(() => {
    if (list.isChanging || shown.current === list.key) return;
    shown.current = list.key;
    held.current = 0;
    inner.current?.scrollToOffset({ offset: startOf(frame), animated: false });
  }, [list.isChanging, list.key, frame]);

  // Whoever sees the end of the rows gets the next page, also without a scroll: the rows may not fill the window.
  const fill = () => {
    const { window, content } = sizes.current;
    const end = inner.current && list.rows.length ? inner.current.endOfRows() : content;
    if (window && end && end <= window && !list.moreFailed) list.loadMore();
  };
  // A new line of rows changes the content's size, which is reported. A response without one tells nothing by itself: a reload has taken the
  // place of the request for the next page, or a page has brought nothing that shows.
  const answered = useEffectEvent(() => {
    if (list.rows.length < held.current + columns) fill();
    held.current = list.rows.length;
  });
  useEffect(() => answered(), [list.answeredAt]);

  // All loaded rows were removed: they were bought, or taken off sale.
  const isShort = !list.rows.length && !list.isLoading && !list.failure && !list.isEnd && !list.needsLogin;
  const loadMore = useEffectEvent(() => void (list.moreFailed || list.loadMore()));
  useEffect(() => {
    if (isShort) loadMore();
  }, [isShort, list.answeredAt]);

  const footer: FooterState = list.moreFailed
    ? 'failed'
    : list.needsLogin && onLogin
      ? 'login'
      : list.isEnd
        ? 'end'
        : 'loading';

  const instead = list.failure ? (
    <FailedView failure={list.failure} onRetry={() => void list.refresh()} />
  ) : list.isLoading || isShort ? (
    list.moreFailed ? null : (
      (loading ?? <RowsLoading />)
    )
  ) : list.needsLogin && onLogin && !list.rows.length ? (
    <CommonLoginEmptyView clickLogin={onLogin} />
  ) : onClear ? (
    <CommonLoadingEmptyView onClear={onClear} />
  ) : typeof empty === 'object' ? (
    empty
  ) : (
    <CommonLoadingEmptyView title={empty} />
  );
  const rows = list.failure ? [] : list.rows;
  // Fades the rows of the previous query, but not a page's header.
  const faded = list.isChanging ? { opacity: 0.5 } : undefined;
  const delay = useDelay(list.isChanging);
  // A constant, so that a new page doesn't re-render the rows that are there already.
  const renderItem = ({ item, index }: { item: Row; index: number }) =>
    frame ? <View style={faded}>{renderRow(item, index)}</View> : renderRow(item, index);

  return (
    <Refreshable onRefresh={list.refresh} hasButton={hasButton} style={[{ flex: 1 }, style]}>
      {(refreshing) => (
        <>
          <List
            {...refreshing}
            ref={inner}
            data={rows}
            keyExtractor={(row) => String(idOf(row))}
            getItemType={typeOf}
            numColumns={columns}
            renderItem={renderItem}
            renderScrollComponent={frame ? framed : hasFields ? FormScroll : undefined}
            ListHeaderComponent={header && <ShowsDelay value={false}>{header}</ShowsDelay>}
            // The padding centres the placeholder in the space below the page's header.
            ListEmptyComponent={<View style={{ flexGrow: 1, paddingBottom: frame?.headerHeight }}>{instead}</View>}
            ListFooterComponent={
              rows.length || (isShort && list.moreFailed) ? (
                <CommonListViewFooter state={footer} tip={endTip} clickLogin={onLogin} onRetry={list.loadMore} />
              ) : null
            }
            contentContainerStyle={contentStyle}
            style={frame ? undefined : faded}
            onLayout={({ nativeEvent }) => {
              sizes.current.window = nativeEvent.layout.height;
              fill();
            }}
            onContentSizeChange={(_width, height) => {
              sizes.current.content = height;
              fill();
            }}
            onCommitLayoutEffect={frame && fill}
            scrollEventThrottle={32}
            onScroll={({ nativeEvent }) => {
              refreshing.onScroll?.(nativeEvent);
              onScroll?.(nativeEvent);
              const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
              const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
              list.scrolledTo(contentOffset.y / contentSize.height);
              loadNearEnd(list, below / layoutMeasurement.height, scroll.current);
            }}
          />
          <DelayOverlay delay={delay} style={atBottom} />
        </>
      )}
    </Refreshable>
  );
}
