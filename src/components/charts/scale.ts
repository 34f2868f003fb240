import { day, formatDate } from '@/core/helpers/time';

export interface ChartPoint {
  /** A time in milliseconds, or the place of a label. */
  x: number;
  y: number;
}

/** The visible part of the x axis. */
export interface ChartWindow {
  from: number;
  to: number;
}

const hour = day / 24;
const zone = 8 * hour;

/** Round values that cover a range, about `count` of them. The axis needn't start at 0. */
export function valueTicks(min: number, max: number, count = 5): number[] {
  if (!(max > min)) return valueTicks(min - (Math.abs(min) * 0.1 || 1), max + (Math.abs(max) * 0.1 || 1), count);
  const rough = (max - min) / count;
  const unit = 10 ** Math.floor(Math.log10(rough));
  const step = [1, 2, 2.5, 5, 10].map((factor) => factor * unit).find((each) => each >= rough * 0.999)!;
  const first = Math.floor(min / step + 1e-9);
  const last = Math.ceil(max / step - 1e-9);
  // Multiplying keeps 0.1 + 0.2 out of the labels.
  return Array.from({ length: last - first + 1 }, (_, place) => Number(((first + place) * step).toPrecision(12)));
}

/** The starts of hours, days or months inside the window, about `count` of them, each as its label says. */
export function timeTicks({ from, to }: ChartWindow, count = 5): { x: number; label: string }[] {
  const rough = (to - from) / count;
  const short = [1, 2, 3, 6, 12, 24, 48, 72, 168, 336].map((hours) => hours * hour).find((step) => step >= rough);
  const ticks: { x: number; label: string }[] = [];
  if (short) {
    for (let x = Math.ceil((from + zone) / short) * short - zone; x <= to; x += short)
      ticks.push({ x, label: formatDate(x, short < day && (x + zone) % day ? 'hh:mm' : 'MM-dd') });
    return ticks;
  }
  const months = [1, 2, 3, 6, 12, 24, 60].find((each) => each * 30 * day >= rough) ?? 120;
  const first = new Date(from + zone);
  for (let month = first.getUTCFullYear() * 12 + first.getUTCMonth(); ; month++) {
    const x = Date.UTC(Math.floor(month / 12), month % 12) - zone;
    // Written like this, `NaN` ends the loop, too.
    if (!(x <= to)) return ticks;
    if (month % months === 0 && x >= from) ticks.push({ x, label: formatDate(x, month % 12 ? 'MM' : 'yyyy') });
  }
}

/** As many of the labels as fit. */
export function labelTicks({ from, to }: ChartWindow, labels: readonly string[], count = 5) {
  const step = Math.max(1, Math.ceil((to - from) / count));
  return labels.flatMap((label, x) => (x >= from && x <= to && x % step === 0 ? { x, label } : []));
}

/** The window after a zoom round a place: `scale` 2 shows half as much. Never leaves the data. */
export function zoomed(shown: ChartWindow, all: ChartWindow, scale: number, round: number, least: number): ChartWindow {
  const span = Math.min(Math.max((shown.to - shown.from) / scale, least), all.to - all.from);
  const share = shown.to > shown.from ? (round - shown.from) / (shown.to - shown.from) : 0.5;
  return moved({ from: round - share * span, to: round + (1 - share) * span }, all, 0);
}

/** The window after a drag, held inside the data. */
export function moved({ from, to }: ChartWindow, all: ChartWindow, by: number): ChartWindow {
  const shift = Math.max(all.from - from, Math.min(by, all.to - to));
  return { from: from + shift, to: to + shift };
}

/** The point that lies nearest to a place of the x axis. Points are in order. */
export function nearest(points: readonly ChartPoint[], x: number): ChartPoint | undefined {
  let low = 0;
  let high = points.length - 1;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (points[middle]!.x < x) low = middle + 1;
    else high = middle;
  }
  const [before, after] = [points[low - 1], points[low]];
  return before && after && x - before.x < after.x - x ? before : after;
}

/** The path of a line; a smooth one passes through every point, too. */
export function linePath(points: readonly ChartPoint[], isSmooth = false): string {
  const at = ({ x, y }: ChartPoint) => `${x.toFixed(1)},${y.toFixed(1)}`;
  return points
    .map((point, place) => {
      if (!place) return `M${at(point)}`;
      if (!isSmooth) return `L${at(point)}`;
      const before = points[place - 1]!;
      const [left, right] = [points[place - 2] ?? before, points[place + 1] ?? point];
      // The curve's handles stay between the heights of its ends, so that it never swings past a value.
      const held = (y: number) => Math.min(Math.max(y, Math.min(before.y, point.y)), Math.max(before.y, point.y));
      const leave = { x: before.x + (point.x - left.x) / 6, y: held(before.y + (point.y - left.y) / 6) };
      const arrive = { x: point.x - (right.x - before.x) / 6, y: held(point.y - (right.y - before.y) / 6) };
      return `C${at(leave)} ${at(arrive)} ${at(point)}`;
    })
    .join('');
}
