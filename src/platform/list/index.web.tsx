import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type CSSProperties,
  type RefObject,
} from 'react';
import { flushSync } from 'react-dom';
import { ScrollView } from 'react-native';
import { Cells, Lines } from './places';
import { AHEAD, APPEARING, type ListProps } from './types';

/** So many lines are drawn before any has been measured. */
const FIRST_LINES = 3;

/** Laying out and painting costs a browser much for the first row and little for each further one: scrolling draws so many screens in one go. */
const STRIDE = 1.5;

const marked = { dataSet: { list: true } };
const scrollerOf = (grid: HTMLElement) => grid.closest('[data-list]')!;

/** The browser mustn't follow a cell that goes on to another row. */
const unanchored = { overflowAnchor: 'none' } as object;

/** A sign that turns at the far end of a list would cost something in every frame. */
const restsOutOfSight: CSSProperties = { contentVisibility: 'auto', containIntrinsicHeight: 'auto 0px' };

/** How far the screen's top is below that of the first row. */
const scrolledInto = (grid: HTMLElement) =>
  scrollerOf(grid).getBoundingClientRect().top - grid.getBoundingClientRect().top;

/** A browser's list finds out by itself where its rows begin. */
export const useRowsMoved = (_heightAbove: number): void => undefined;

/** The phones' list draws its rows, measures them, and draws them again in their places. A browser can place them itself, at half the cost. */
export function List<Row>(props: ListProps<Row>) {
  const {
    data,
    keyExtractor,
    renderItem,
    numColumns = 1,
    getItemType,
    onCommitLayoutEffect,
    ListHeaderComponent,
    ListEmptyComponent,
    ListFooterComponent,
    renderScrollComponent,
    style,
    contentContainerStyle,
    onScroll,
    ref,
    ...others
  } = props;
  const view = useRef<ScrollView>(null);
  const grid = useRef<HTMLDivElement>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated }) => view.current?.scrollTo({ y: offset, animated }),
    endOfRows: () =>
      grid.current ? scrollerOf(grid.current).scrollTop - scrolledInto(grid.current) + grid.current.offsetHeight : 0,
  }));
  const Scroll = (renderScrollComponent ?? ScrollView) as typeof ScrollView;
  return (
    <Scroll
      {...others}
      {...marked}
      ref={view}
      // Scroll events come at the beginning of a frame. What their listeners do, such as asking for a page, can wait until it is drawn.
      onScroll={onScroll && ((event) => void setTimeout(() => onScroll(event)))}
      style={[unanchored, style]}
      contentContainerStyle={[{ flexGrow: 1 }, contentContainerStyle]}
    >
      {ListHeaderComponent}
      {data.length ? (
        <Rows
          key={numColumns}
          {...{ data, keyExtractor, renderItem, numColumns, getItemType, onCommitLayoutEffect }}
          gridRef={grid}
        />
      ) : (
        ListEmptyComponent
      )}
      <div style={restsOutOfSight}>{ListFooterComponent}</div>
    </Scroll>
  );
}

interface RowsProps<Row> extends Pick<
  ListProps<Row>,
  'data' | 'keyExtractor' | 'renderItem' | 'getItemType' | 'onCommitLayoutEffect'
> {
  numColumns: number;
  gridRef: RefObject<HTMLDivElement | null>;
}

/** The rows round the screen, in a grid whose padding stands for all the others. */
function Rows<Row>({
  data,
  keyExtractor,
  renderItem,
  numColumns,
  getItemType,
  onCommitLayoutEffect,
  gridRef,
}: RowsProps<Row>) {
  const [[lines, recycled]] = useState(() => [new Lines(), new Cells()] as const);
  // The count never falls: making a cell costs much more than using one again.
  const [range, setRange] = useState({ from: 0, count: FIRST_LINES * numColumns });
  const from = Math.max(0, Math.min(range.from, data.length - range.count));
  const to = Math.min(from + range.count, data.length);
  const cells = recycled.showing(
    data
      .slice(from, to)
      .map((row, place) => ({ key: keyExtractor(row), type: getItemType?.(row) ?? '', index: from + place })),
  );
  const lineOf = (index: number) => Math.floor(index / numColumns);

  const pad = useEffectEvent((grid: HTMLElement) => {
    const padding = `${lines.between(0, lineOf(from))}px 0 ${lines.between(lineOf(to - 1) + 1, lineOf(data.length - 1) + 1)}px`;
    grid.style.setProperty('padding', padding);
  });

  /** Draws what lies within this distance of the screen. Where rows are missing, it draws so many screens further at once. */
  const follow = useEffectEvent((grid: HTMLElement, distance: number, screens = 0) => {
    const window = scrollerOf(grid).clientHeight;
    if (!window) return;
    const top = scrolledInto(grid);
    const rowsWithin = (above: number, below: number) =>
      [Math.floor(lines.at(top - above)) * numColumns, Math.ceil(lines.at(top + window + below)) * numColumns] as const;
    const [firstNeeded, endNeeded] = rowsWithin(distance, distance);
    const side = firstNeeded < from ? 'above' : Math.min(endNeeded, data.length) > to && 'below';
    if (!side) return;
    const further = distance + screens * window;
    const [first, end] = side === 'above' ? rowsWithin(further, distance) : rowsWithin(distance, further);
    const count = Math.max(range.count, end - first);
    // It doesn't reach past the last row, or the next page would be drawn in the moment that it comes.
    const next = { from: Math.max(0, side === 'above' ? end - count : Math.min(first, data.length - count)), count };
    if (next.from !== range.from || count !== range.count) setRange(next);
  });

  const measure = useEffectEvent((grid: HTMLElement) => {
    // Measuring lays the page out: with the old padding the list could be too short for where it is scrolled to.
    pad(grid);
    // What is hidden has no size.
    if (!grid.offsetWidth) return;
    cells.forEach(({ index }, place) =>
      lines.measured(lineOf(index), grid.children[place]!.getBoundingClientRect().height),
    );
    pad(grid);
    follow(grid, 0);
    onCommitLayoutEffect?.();
  });

  const firstRow = data[from];
  // Also when a covered screen comes back: its list may have moved on unheard.
  useLayoutEffect(() => measure(gridRef.current!), [gridRef, from, to, firstRow]);
  // A new page leaves the drawn rows as they are, but somebody may be waiting at their end.
  useLayoutEffect(() => {
    pad(gridRef.current!);
    follow(gridRef.current!, 0);
  }, [gridRef, data.length]);

  useEffect(() => {
    const grid = gridRef.current!;
    const scroller = scrollerOf(grid);
    let frame = 0;
    // Drawn, laid out and painted in the frame that has scrolled: however far it jumps, the screen is never blank.
    const scrolled = () => {
      frame = requestAnimationFrame(() => flushSync(() => follow(grid, AHEAD, STRIDE)));
    };
    let timer: ReturnType<typeof setTimeout> | undefined;
    // It speaks when it begins, too.
    const sizes = new ResizeObserver(() => {
      if (timer) return;
      timer = setTimeout(() => {
        timer = undefined;
        measure(grid);
        follow(grid, AHEAD);
      }, APPEARING);
    });
    for (const each of [scroller, grid]) sizes.observe(each);
    scroller.addEventListener('scroll', scrolled, { passive: true });
    return () => {
      clearTimeout(timer);
      cancelAnimationFrame(frame);
      sizes.disconnect();
      scroller.removeEventListener('scroll', scrolled);
    };
  }, [gridRef]);

  return (
    // The keyboard and screen readers follow the rows, not the cells.
    <div
      ref={gridRef}
      style={
        {
          display: 'grid',
          gridTemplateColumns: `repeat(${numColumns}, minmax(0, 1fr))`,
          readingFlow: 'grid-rows',
        } as CSSProperties
      }
    >
      {cells.map(({ id, index }) => (
        <Cell key={id} item={data[index]!} index={index} numColumns={numColumns} renderItem={renderItem} />
      ))}
    </div>
  );
}

function Cell<Row>({
  item,
  index,
  numColumns,
  renderItem,
}: { item: Row; index: number; numColumns: number } & Pick<ListProps<Row>, 'renderItem'>) {
  return (
    <div
      style={{
        display: 'flex',
        flexDirection: 'column',
        gridArea: `${Math.floor(index / numColumns) + 1} / ${(index % numColumns) + 1}`,
      }}
    >
      {renderItem({ item, index })}
    </div>
  );
}
