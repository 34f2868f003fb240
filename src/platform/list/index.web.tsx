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
import { ChangedAt, useChangedAt } from './changedAt';
import { distinct } from './distinct';
import { Cells, Lines } from './places';
import { AHEAD, APPEARING, type ListProps } from './types';

/** The number of lines that are rendered before any height is known. */
const FIRST_LINES = 3;

/**
 * How many screens are rendered at once while scrolling. Layout and paint are expensive for the first row and cheap for
 * each further one.
 */
const STRIDE = 1.5;

const marked = { dataSet: { list: true } };
const scrollerOf = (grid: HTMLElement) => grid.closest('[data-list]')!;

/** Scroll anchoring would follow a recycled cell to its new row. */
const unanchored = { overflowAnchor: 'none' } as object;

/** Skips the footer while it is off screen: its spinner would cost time in every frame. */
const restsOutOfSight: CSSProperties = { contentVisibility: 'auto', containIntrinsicHeight: 'auto 0px' };

/** The distance from the top of the first row to the top of the screen. */
const scrolledInto = (grid: HTMLElement) =>
  scrollerOf(grid).getBoundingClientRect().top - grid.getBoundingClientRect().top;

/** Not needed in browsers, since this list measures where its rows begin. */
export const useRowsMoved = (_heightAbove: number): void => undefined;

/**
 * A CSS grid positions the rows. FlashList would render them, measure them and render them again, which takes twice as
 * long.
 */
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
  const places = useRef<RowPlaces>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated }) => view.current?.scrollTo({ y: offset, animated }),
    scrollToIndex: ({ index, animated }) => {
      if (!grid.current || !places.current) return;
      const top = scrollerOf(grid.current).scrollTop - scrolledInto(grid.current);
      view.current?.scrollTo({ y: top + places.current.topOf(index), animated });
    },
    endOfRows: () => (grid.current ? grid.current.offsetHeight - scrolledInto(grid.current) : 0),
  }));
  const Scroll = (renderScrollComponent ?? ScrollView) as typeof ScrollView;
  return (
    <Scroll
      {...others}
      {...marked}
      ref={view}
      // Scroll events are fired at the beginning of a frame. The listeners, which request further pages, run after it
      // was painted.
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
          placesRef={places}
        />
      ) : (
        ListEmptyComponent
      )}
      <div style={restsOutOfSight}>{ListFooterComponent}</div>
    </Scroll>
  );
}

/** The measured or assumed positions of the lines, from the top of the first row. */
interface RowPlaces {
  topOf: (index: number) => number;
}

interface RowsProps<Row> extends Pick<
  ListProps<Row>,
  'data' | 'keyExtractor' | 'renderItem' | 'getItemType' | 'onCommitLayoutEffect'
> {
  numColumns: number;
  gridRef: RefObject<HTMLDivElement | null>;
  placesRef: RefObject<RowPlaces | null>;
}

/** Renders the rows near the screen, in a grid whose padding replaces all others. */
function Rows<Row>({
  data,
  keyExtractor,
  renderItem,
  numColumns,
  getItemType,
  onCommitLayoutEffect,
  gridRef,
  placesRef,
}: RowsProps<Row>) {
  const [[lines, recycled]] = useState(() => [new Lines(), new Cells()] as const);
  // The number of cells never falls, since mounting a cell is much slower than recycling one.
  const [range, setRange] = useState({ from: 0, count: FIRST_LINES * numColumns });
  const from = Math.max(0, Math.min(range.from, data.length - range.count));
  const to = Math.min(from + range.count, data.length);
  // Without unique keys, rows without an id would switch cells and reload their pictures at every scroll.
  const keys = distinct(data.map(keyExtractor));
  const changedAt = useChangedAt(data, keyExtractor);
  const cells = recycled.showing(
    data
      .slice(from, to)
      .map((row, place) => ({ key: keys[from + place]!, type: getItemType?.(row) ?? '', index: from + place })),
  );
  const lineOf = (index: number) => Math.floor(index / numColumns);
  useImperativeHandle(placesRef, () => ({ topOf: (index) => lines.between(0, lineOf(index)) }));

  const pad = useEffectEvent((grid: HTMLElement) => {
    const padding = `${lines.between(0, lineOf(from))}px 0 ${lines.between(lineOf(to - 1) + 1, lineOf(data.length - 1) + 1)}px`;
    grid.style.setProperty('padding', padding);
  });

  /**
   * Renders the rows within this distance of the screen. If some are missing, it renders this many additional screens.
   */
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
    // The range ends at the last row. Otherwise, the next page would render as soon as it arrives.
    const next = { from: Math.max(0, side === 'above' ? end - count : Math.min(first, data.length - count)), count };
    if (next.from !== range.from || count !== range.count) setRange(next);
  });

  const measure = useEffectEvent((grid: HTMLElement) => {
    // Sets the padding before measuring, which triggers a layout. With the old padding, the list could be too short for
    // its scroll position.
    pad(grid);
    // Hidden elements have no size.
    if (!grid.offsetWidth) return;
    cells.forEach(({ index }, place) =>
      lines.measured(lineOf(index), grid.children[place]!.getBoundingClientRect().height),
    );
    pad(grid);
    follow(grid, 0);
    onCommitLayoutEffect?.();
  });

  const firstRow = data[from];
  // Also runs when a covered screen is uncovered, since it has missed scroll events.
  useLayoutEffect(() => measure(gridRef.current!), [gridRef, from, to, firstRow]);
  // A new page doesn't change the rendered rows, but the user may be waiting at their end.
  useLayoutEffect(() => {
    pad(gridRef.current!);
    follow(gridRef.current!, 0);
  }, [gridRef, data.length]);

  useEffect(() => {
    const grid = gridRef.current!;
    const scroller = scrollerOf(grid);
    let frame = 0;
    // Renders within the frame that has scrolled, so that the screen is never blank.
    const scrolled = () => {
      frame = requestAnimationFrame(() => flushSync(() => follow(grid, AHEAD, STRIDE)));
    };
    let timer: ReturnType<typeof setTimeout> | undefined;
    // The observer also fires once at the start.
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
    // The keyboard focus and screen readers need the order of the rows, not of the cells.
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
        <ChangedAt key={id} value={changedAt(data[index]!)}>
          <Cell item={data[index]!} index={index} numColumns={numColumns} renderItem={renderItem} />
        </ChangedAt>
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
