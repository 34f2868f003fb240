import {
  use,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactElement,
  type ReactNode,
  type Ref,
} from 'react';
import { View, type NativeScrollEvent, type ScrollViewProps, type StyleProp, type ViewStyle } from 'react-native';
import { List } from '@/platform/list';
import type { ListHandle } from '@/platform/list/types';
import type { PagedResult } from '@/core/net/queries';
import { FramedScroll, Framing, type Frame } from '@/components/layout/Framed';
import {
  CommonListViewFooter,
  CommonLoadingEmptyView,
  CommonLoginEmptyView,
  FailedView,
  LoadingView,
  type FooterState,
} from '@/components/states/placeholders';
import { Refreshable } from './Refreshable';

export interface PagedListHandle {
  scrollToTop: (animated?: boolean) => void;
}

export interface PagedListProps<Row> {
  list: PagedResult<Row>;
  idOf: (row: Row) => string;
  /** Give it a constant of its own: written into the list's element it is another one whenever a page comes in, and every row is drawn again. */
  renderRow: (row: Row, index: number) => ReactElement | null;
  columns?: number;
  /** Rows of different kinds are recycled apart. */
  typeOf?: (row: Row) => string;
  header?: ReactElement | null;
  /** Stands in place of the rows until the first page is there: shapes of rows keep the screen still. */
  loading?: ReactNode;
  empty?: ReactNode;
  /** What the end of the list says. */
  endTip?: string;
  /** Opens the login for guests, who see one page. */
  onLogin?: () => void;
  contentStyle?: ViewStyle;
  style?: StyleProp<ViewStyle>;
  onScroll?: (event: NativeScrollEvent) => void;
  ref?: Ref<PagedListHandle>;
}

/** The next page is asked for while so much is left to scroll: it is there before the list wants to draw it. */
const SCREENS_LEFT = 4;

/** Where the rows begin. In a tabbed page a header that is out of sight stays there. */
const startOf = (frame: Frame | undefined) => (frame ? Math.min(frame.placeRef.current.y, frame.headerHeight) : 0);

const framed = (props: ScrollViewProps) => <FramedScroll {...props} />;

/**
 * Draws a `usePagedList`: rows, the next page in time, pull to refresh, and what stands there instead of rows.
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
  endTip,
  onLogin,
  contentStyle,
  style,
  onScroll,
  ref,
}: PagedListProps<Row>) {
  const inner = useRef<ListHandle>(null);
  const shown = useRef(list.key);
  const sizes = useRef({ window: 0, content: 0 });
  const frame = use(Framing);

  // Only a pull shows itself: rows that are asked for again for another reason stay where they are.
  const [isPulled, setPulled] = useState(false);
  const pull = () => {
    setPulled(true);
    return list.refresh().finally(() => setPulled(false));
  };

  useImperativeHandle(ref, () => ({
    scrollToTop: (animated = true) => inner.current?.scrollToOffset({ offset: startOf(frame), animated }),
  }));

  // The rows of another question start at the top, in the same moment as they appear.
  useLayoutEffect(() => {
    if (list.isChanging || shown.current === list.key) return;
    shown.current = list.key;
    inner.current?.scrollToOffset({ offset: startOf(frame), animated: false });
  }, [list.isChanging, list.key, frame]);

  // Few rows leave room: the next page comes without a scroll.
  const fill = () => {
    const { window, content: all } = sizes.current;
    // In a tabbed page the contents are never lower than the window: there the rows are measured.
    const content = frame && inner.current && list.rows.length ? inner.current.endOfRows() : all;
    if (window && content && content <= window && !list.moreFailed) list.loadMore();
  };

  const footer: FooterState = list.moreFailed
    ? 'failed'
    : list.needsLogin && onLogin
      ? 'login'
      : list.isEnd
        ? 'end'
        : 'loading';

  const instead = list.failure ? (
    <FailedView failure={list.failure} onRetry={() => void list.refresh()} />
  ) : list.isLoading ? (
    (loading ?? <LoadingView />)
  ) : list.needsLogin && onLogin && !list.rows.length ? (
    <CommonLoginEmptyView clickLogin={onLogin} />
  ) : (
    (empty ?? <CommonLoadingEmptyView />)
  );
  const rows = list.failure ? [] : list.rows;
  // The last question's rows stand back; a page's header doesn't.
  const faded = list.isChanging ? { opacity: 0.5 } : undefined;
  // In a constant of its own it stays the same while pages come in, so that rows which are there already aren't drawn again.
  const drawRow = ({ item, index }: { item: Row; index: number }) =>
    frame ? <View style={faded}>{renderRow(item, index)}</View> : renderRow(item, index);

  return (
    <Refreshable isRefreshing={isPulled} onRefresh={pull} style={[{ flex: 1 }, style]}>
      {(refreshing) => (
        <List
          {...refreshing}
          ref={inner}
          data={rows}
          keyExtractor={idOf}
          getItemType={typeOf}
          numColumns={columns}
          renderItem={drawRow}
          renderScrollComponent={frame && framed}
          ListHeaderComponent={header}
          // In the middle of what can be seen while the page's header is there.
          ListEmptyComponent={<View style={{ flexGrow: 1, paddingBottom: frame?.headerHeight }}>{instead}</View>}
          ListFooterComponent={
            rows.length ? (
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
            if (below < SCREENS_LEFT * layoutMeasurement.height && !list.moreFailed) list.loadMore();
          }}
        />
      )}
    </Refreshable>
  );
}
