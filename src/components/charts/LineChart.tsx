import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type ViewStyle } from 'react-native';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { keepSwipe } from '@/components/layout/Framed';
import { formatDate } from '@/core/helpers/time';
import { followMouse } from '@/platform/mouse';
import { Axes, Crosshair, heightOf, Legend, Tooltip } from './parts';
import {
  labelTicks,
  linePath,
  moved,
  nearest,
  timeTicks,
  valueTicks,
  zoomed,
  type ChartPoint,
  type ChartWindow,
} from './scale';

export interface ChartSeries {
  name: string;
  colour: string;
  /** Sorted by `x`. */
  points: readonly ChartPoint[];
  /** Formats a value for the tooltip. */
  format?: (value: number) => string;
  /** Gives the line its own axis at the right, for values of another size. */
  isOnRight?: boolean;
}

interface LineChartProps {
  series: readonly ChartSeries[];
  height: number;
  /** The labels of `x` = 0, 1, 2 …; without them `x` is a time. */
  labels?: readonly string[];
  /** Formats a value for the axis. `shown`: the series that the legend hasn't hidden. */
  formatAxis?: (value: number, shown: readonly ChartSeries[]) => string;
  isSmooth?: boolean;
  hasMarkers?: boolean;
  /** Tapping a name in the legend hides its line. */
  canHide?: boolean;
  /** Shows only so many of the last points at first. */
  firstPoints?: number;
  hasVerticalLines?: boolean;
  /** Leaves out the legend, for a single line with a title of its own. */
  hidesLegend?: boolean;
}

const TOP = 14;
const BOTTOM = 24;
const RIGHT = 18;
/** How far markers and thick lines reach beyond the plot. */
const [MARKER_EDGE, LINE_EDGE] = [5, 1];
/** The smallest part of the range that a zoom shows. */
const LEAST = 0.003;

const plain = (value: number) => String(value);

/** Lines over time or over labels. A finger on the plot shows the values there, two zoom; with a mouse Ctrl and the wheel do. */
export function LineChart({
  series: given,
  height,
  labels,
  formatAxis = plain,
  isSmooth,
  hasMarkers,
  canHide,
  firstPoints,
  hasVerticalLines,
  hidesLegend,
}: LineChartProps) {
  const [width, setWidth] = useState(0);
  const [hidden, setHidden] = useState<readonly string[]>([]);
  const [touched, setTouched] = useState<number>();
  const [zoom, setZoom] = useState<{ all: string; shown: ChartWindow }>();
  const plotRef = useRef<View>(null);
  const gesture = useRef({ x: 0, page: 0, distance: 0 });

  // One point without a time or value would leave the axis without a range.
  const series = given.map((each) => ({
    ...each,
    points: each.points.filter(({ x, y }) => Number.isFinite(x) && Number.isFinite(y)),
  }));
  const shown = series.filter(({ name }) => !hidden.includes(name));
  const places = series.flatMap(({ points }) => (points.length ? [points[0]!.x, points.at(-1)!.x] : []));
  const all: ChartWindow = places.length
    ? { from: Math.min(...places), to: Math.max(...places) }
    : { from: 0, to: Math.max(1, (labels?.length ?? 2) - 1) };
  // Other data resets the zoom.
  const range = `${all.from} ${all.to}`;
  const longest = series.reduce<readonly ChartPoint[]>(
    (found, { points }) => (points.length > found.length ? points : found),
    [],
  );
  const start: ChartWindow = firstPoints ? { from: longest.at(-firstPoints)?.x ?? all.from, to: all.to } : all;
  const view = zoom?.all === range ? zoom.shown : start;

  const span = view.to - view.from || 1;
  const inView = shown.map((each) => {
    const first = each.points.findIndex(({ x }) => x >= view.from);
    const last = each.points.findLastIndex(({ x }) => x <= view.to);
    // Includes the next point on each side, so that the line reaches the edge.
    return { ...each, points: first < 0 || last < 0 ? [] : each.points.slice(Math.max(0, first - 1), last + 2) };
  });
  const areAllRight = inView.every(({ isOnRight, points }) => isOnRight || !points.length);
  const isRight = ({ isOnRight }: ChartSeries) => !!isOnRight && !areAllRight;
  const axisOf = (lines: readonly ChartSeries[]) => {
    const values = lines.flatMap(({ points }) => points.map(({ y }) => y));
    const ticks = values.length ? valueTicks(Math.min(...values), Math.max(...values)) : [0, 1];
    const labels = ticks.map((value) => formatAxis(value, shown));
    return { ticks, labels, width: Math.max(...labels.map((text) => text.length)) * 6 + 12 };
  };
  const leftAxis = axisOf(inView.filter((each) => !isRight(each)));
  const rightAxis = inView.some(isRight) ? axisOf(inView.filter(isRight)) : undefined;
  const left = leftAxis.width;
  const plotWidth = Math.max(0, width - left - (rightAxis?.width ?? RIGHT));
  const plotHeight = height - TOP - BOTTOM;
  // A single point has a marker in any case.
  const edge = hasMarkers || inView.some(({ points }) => points.length === 1) ? MARKER_EDGE : LINE_EDGE;
  const toX = (x: number) => ((x - view.from) / span) * plotWidth;
  const toY = (y: number, each: ChartSeries) => heightOf(y, (isRight(each) && rightAxis) || leftAxis, plotHeight);
  const fromX = (x: number) => view.from + (x / (plotWidth || 1)) * span;
  const marks = labels ? labelTicks(view, labels) : timeTicks(view);

  const showWindow = (next: ChartWindow) => setZoom({ all: range, shown: next });
  const zoomAt = (scale: number, x: number) =>
    showWindow(zoomed(view, all, scale, fromX(x), (all.to - all.from) * LEAST));
  const onHover = useEffectEvent(setTouched);
  const onZoom = useEffectEvent(zoomAt);
  const isMeasured = width > 0;
  useEffect(() => {
    if (!isMeasured) return undefined;
    return followMouse(plotRef.current, { onHover: (x) => onHover(x), onZoom: (scale, x) => onZoom(scale, x) });
  }, [isMeasured]);

  const begin = ({ nativeEvent }: GestureResponderEvent) => {
    gesture.current = { x: nativeEvent.locationX, page: nativeEvent.pageX, distance: 0 };
    setTouched(nativeEvent.locationX);
  };
  const move = ({ nativeEvent }: GestureResponderEvent) => {
    const was = gesture.current;
    const [one, other] = nativeEvent.touches;
    if (one && other) {
      const distance = Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY);
      const middle = was.x + (one.pageX + other.pageX) / 2 - was.page;
      if (was.distance) zoomAt(distance / was.distance, middle);
      gesture.current = { ...was, distance };
      setTouched(undefined);
      return;
    }
    const x = was.x + nativeEvent.pageX - was.page;
    gesture.current = { x, page: nativeEvent.pageX, distance: 0 };
    // After a pinch the finger that stays would jump.
    if (was.distance) return;
    if (span < all.to - all.from) showWindow(moved(view, all, fromX(was.x) - fromX(x)));
    setTouched(x);
  };

  const isTouched = touched !== undefined && touched >= 0 && touched <= plotWidth;
  const at = fromX(touched ?? 0);
  // The lines needn't share their times: the nearest point of all decides.
  const place = isTouched
    ? shown
        .flatMap(({ points }) => nearest(points, at) ?? [])
        .reduce<ChartPoint | undefined>(
          (found, point) => (found && Math.abs(found.x - at) <= Math.abs(point.x - at) ? found : point),
          undefined,
        )
    : undefined;
  const reading = place && {
    x: toX(place.x),
    title: labels ? (labels[place.x] ?? '') : formatDate(place.x, 'yyyy-MM-dd'),
    rows: shown.flatMap((each) => {
      const point = nearest(each.points, place.x);
      if (!point) return [];
      return {
        name: each.name,
        colour: each.colour,
        at: { x: toX(point.x), y: toY(point.y, each) },
        text: (each.format ?? plain)(point.y),
      };
    }),
  };
  const summary = shown
    .flatMap(({ name, points, format = plain }) => (points.length ? `${name} ${format(points.at(-1)!.y)}` : []))
    .join(', ');

  return (
    <View>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={summary}
        style={{ height }}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {isMeasured && (
          <Svg width={width} height={height}>
            <G x={left} y={TOP}>
              <Axes
                width={plotWidth}
                height={plotHeight}
                left={leftAxis}
                right={rightAxis}
                marks={marks.map(({ x, label }) => ({ x: toX(x), label }))}
                hasVerticalLines={hasVerticalLines}
              />
            </G>
          </Svg>
        )}
        {isMeasured && (
          <View
            ref={plotRef}
            style={[styles.plot, { left, width: plotWidth, height: plotHeight }]}
            onTouchStart={keepSwipe}
            onStartShouldSetResponder={() => true}
            onMoveShouldSetResponder={() => true}
            onResponderGrant={begin}
            onResponderMove={move}
          >
            <View style={styles.untouchable}>
              <Svg
                width={plotWidth + 2 * edge}
                height={plotHeight + 2 * edge}
                viewBox={`${-edge} ${-edge} ${plotWidth + 2 * edge} ${plotHeight + 2 * edge}`}
                style={{ position: 'absolute', top: -edge, left: -edge }}
              >
                {inView.map((each) => {
                  const { name, colour, points } = each;
                  const drawn = points.map(({ x, y }) => ({ x: toX(x), y: toY(y, each) }));
                  return (
                    <G key={name}>
                      <Path
                        d={linePath(drawn, isSmooth)}
                        stroke={colour}
                        strokeWidth={1.5}
                        fill="none"
                        strokeLinejoin="round"
                      />
                      {(hasMarkers || drawn.length === 1) &&
                        drawn.map(({ x, y }) => <Circle key={x} cx={x} cy={y} r={3} fill={colour} />)}
                    </G>
                  );
                })}
                {reading && <Crosshair {...reading} height={plotHeight} />}
              </Svg>
              {reading && <Tooltip {...reading} width={plotWidth} />}
            </View>
          </View>
        )}
      </View>
      {!hidesLegend && <Legend series={series} hidden={hidden} onChange={canHide ? setHidden : undefined} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // Browsers leave sideways drags to the chart.
  plot: { position: 'absolute', top: TOP, touchAction: 'pan-y' } as ViewStyle,
  untouchable: { flex: 1, pointerEvents: 'none' },
});
