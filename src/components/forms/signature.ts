export interface Point {
  x: number;
  y: number;
}

export type Stroke = readonly Point[];

export const STROKE_WIDTH = 3;

const at = ({ x, y }: Point) => `${x.toFixed(1)} ${y.toFixed(1)}`;
const between = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

/** The SVG path of a stroke: curves from the middle of each pair of points to the next, so that it has no corners. */
export function pathOf(stroke: Stroke): string {
  const [first, ...others] = stroke;
  if (!first) return '';
  const curves = others.slice(0, -1).map((point, index) => `Q${at(point)} ${at(between(point, others[index + 1]!))}`);
  // A tap becomes a dot: the round caps of a line without length.
  return `M${at(first)}${curves.join('')}L${at(others.at(-1) ?? first)}`;
}

/** The smallest rectangle of whole points that holds all strokes. */
export function boundsOf(strokes: readonly Stroke[]): { x: number; y: number; width: number; height: number } {
  const points = strokes.flat();
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)];
  const [x, y] = [xs, ys].map((all) => Math.floor(Math.min(...all) - STROKE_WIDTH)) as [number, number];
  const [right, bottom] = [xs, ys].map((all) => Math.ceil(Math.max(...all) + STROKE_WIDTH)) as [number, number];
  return { x, y, width: right - x, height: bottom - y };
}
