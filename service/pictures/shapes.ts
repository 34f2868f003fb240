/** a b c d e f, as in SVG's matrix(). */
export type Matrix = readonly [number, number, number, number, number, number];
type Point = readonly [number, number];

/** An SVG path and the points that its bounds follow from. */
export interface Shape {
  d: string;
  points: Point[];
}

const round = (value: number) => Math.round(value * 100) / 100;
const pair = (x: number, y: number) => `${round(x)} ${round(y)}`;

interface Knot {
  x: number;
  y: number;
  smooth?: boolean;
  /** Where a rounded corner was: the line to this knot bends towards it. */
  corner?: Point;
}

function knots(notation: string): Knot[] {
  const marks = notation.trim().split(/\s+/).map((word) => {
    const [, x, y, smooth, radius] = /^(-?[\d.]+),(-?[\d.]+)(~)?(?:@([\d.]+))?$/.exec(word) ?? [];
    if (x === undefined || y === undefined) throw new Error(`No point: ${word}`);
    return { x: Number(x), y: Number(y), smooth: !!smooth, radius: Number(radius ?? 0) };
  });
  return marks.flatMap((mark, index): Knot[] => {
    const { x, y, smooth, radius } = mark;
    if (!radius) return [{ x, y, smooth }];
    const towards = (other: { x: number; y: number }): Knot => {
      const length = Math.hypot(other.x - x, other.y - y) || 1;
      const step = Math.min(radius, length / 2) / length;
      return { x: x + (other.x - x) * step, y: y + (other.y - y) * step };
    };
    return [towards(marks.at(index - 1)!), { ...towards(marks[(index + 1) % marks.length]!), corner: [x, y] }];
  });
}

/** The handle of a smooth knot runs parallel to the line between its neighbours; that of a corner leans towards the other end. */
function join(before: Knot, from: Knot, to: Knot, after: Knot): Shape {
  if (to.corner) return { d: `Q${pair(...to.corner)} ${pair(to.x, to.y)}`, points: [[to.x, to.y]] };
  if (!from.smooth && !to.smooth) return { d: `L${pair(to.x, to.y)}`, points: [[to.x, to.y]] };
  const reach = Math.hypot(to.x - from.x, to.y - from.y) * 0.36;
  const handle = (knot: Knot, previous: Knot, next: Knot, side: number): Point => {
    const length = Math.hypot(next.x - previous.x, next.y - previous.y) || 1;
    return [knot.x + ((next.x - previous.x) / length) * reach * side, knot.y + ((next.y - previous.y) / length) * reach * side];
  };
  const lean = (knot: Knot, [x, y]: Point): Point => [knot.x + (x - knot.x) * 0.4, knot.y + (y - knot.y) * 0.4];
  const leave = handle(from, before, to, 1);
  const arrive = handle(to, from, after, -1);
  const one = from.smooth ? leave : lean(from, arrive);
  const two = to.smooth ? arrive : lean(to, leave);
  // A curve may swing out beyond its ends.
  const points = [0.25, 0.5, 0.75, 1].map((t): Point => {
    const [a, b, c, d] = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
    return [a * from.x + b * one[0] + c * two[0] + d * to.x, a * from.y + b * one[1] + c * two[1] + d * to.y];
  });
  return { d: `C${pair(...one)} ${pair(...two)} ${pair(to.x, to.y)}`, points };
}

/**
 * A closed outline through points "x,y". "x,y~" is passed in a smooth curve, "x,y@5" is a corner rounded by 5, a plain one stays sharp.
 */
export function outline(notation: string): Shape {
  const list = knots(notation);
  const at = (index: number) => list[(index + list.length) % list.length]!;
  const lines = list.map((knot, index) => join(at(index - 1), knot, at(index + 1), at(index + 2)));
  return { d: `M${pair(at(0).x, at(0).y)}${lines.map(({ d }) => d).join('')}Z`, points: lines.flatMap(({ points }) => points) };
}

const mirrored = (word: string) => word.replace(/^-?[\d.]+/, (x) => String(-Number(x)));

/** An outline on the right of x = 0 and its mirror image on the left. */
export const both = (notation: string): Shape => together(outline(notation), outline(notation.trim().split(/\s+/).map(mirrored).join(' ')));

/** The right half of an outline, from the top of the middle line to its bottom, and the left half that mirrors it. */
export function whole(notation: string): Shape {
  const right = notation.trim().split(/\s+/);
  return outline([...right, ...right.filter((word) => !/^-?0,/.test(word)).reverse().map(mirrored)].join(' '));
}

export function box(x: number, y: number, width: number, height: number, radius = 0): Shape {
  const [right, bottom] = [x + width, y + height];
  return outline(`${x},${y}@${radius} ${right},${y}@${radius} ${right},${bottom}@${radius} ${x},${bottom}@${radius}`);
}

/** Once around, from the left end; `sweep` 0 and 1 are the two directions. */
const arc = (radiusX: number, radiusY: number, sweep: 0 | 1) =>
  [radiusX * 2, -radiusX * 2].map((far) => `a${pair(radiusX, radiusY)} 0 1 ${sweep} ${pair(far, 0)}`).join('');

export function disc(x: number, y: number, radius: number, radiusY = radius): Shape {
  return {
    d: `M${pair(x - radius, y)}${arc(radius, radiusY, 0)}Z`,
    points: [[x - radius, y - radiusY], [x + radius, y + radiusY], [x - radius, y + radiusY], [x + radius, y - radiusY]],
  };
}

/** A ring as one path with a hole. */
export function ring(x: number, y: number, radius: number, width: number): Shape {
  const outer = disc(x, y, radius);
  const inner = radius - width;
  return {
    d: `${outer.d}M${pair(x - inner, y)}${arc(inner, inner, 1)}Z`,
    points: outer.points,
  };
}

/** A limb with round ends: a finger, a strap, a branch. */
export function limb(x1: number, y1: number, r1: number, x2: number, y2: number, r2 = r1): Shape {
  const length = Math.hypot(x2 - x1, y2 - y1) || 1;
  const lean = Math.asin(Math.max(-1, Math.min(1, (r1 - r2) / length)));
  const angle = Math.atan2(y2 - y1, x2 - x1);
  const on = (x: number, y: number, r: number, side: number): Point => {
    const direction = angle + side * (Math.PI / 2 - lean);
    return [x + Math.cos(direction) * r, y + Math.sin(direction) * r];
  };
  const [a, b, c, e] = [on(x1, y1, r1, 1), on(x2, y2, r2, 1), on(x2, y2, r2, -1), on(x1, y1, r1, -1)];
  return {
    d: `M${pair(...a)}L${pair(...b)}A${pair(r2, r2)} 0 ${r1 < r2 ? 1 : 0} 0 ${pair(...c)}`
      + `L${pair(...e)}A${pair(r1, r1)} 0 ${r1 > r2 ? 1 : 0} 0 ${pair(...a)}Z`,
    points: [[x1 - r1, y1 - r1], [x1 + r1, y1 + r1], [x2 - r2, y2 - r2], [x2 + r2, y2 + r2]],
  };
}

/** `count` points around a centre, in turn on each of the radii: a polygon, a star, a cog. */
export function star(x: number, y: number, count: number, radii: number[], turn = -90): Shape {
  const total = count * radii.length;
  const points = Array.from({ length: total }, (_, index): Point => {
    const angle = ((turn + (index * 360) / total) * Math.PI) / 180;
    const radius = radii[index % radii.length]!;
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
  });
  return { d: `M${points.map((point) => pair(...point)).join('L')}Z`, points };
}

/** Several shapes as one; where two overlap in opposite directions there is a hole. */
export const together = (...shapes: Shape[]): Shape => ({ d: shapes.map(({ d }) => d).join(''), points: shapes.flatMap(({ points }) => points) });

/** The same shape again and again, one step further each time: rails, serrations, slots. */
export const row = (count: number, stepX: number, stepY: number, shape: (x: number, y: number) => Shape) =>
  together(...Array.from({ length: count }, (_, index) => shape(index * stepX, index * stepY)));

export const multiply = (m: Matrix, n: Matrix): Matrix => [
  m[0] * n[0] + m[2] * n[1], m[1] * n[0] + m[3] * n[1],
  m[0] * n[2] + m[2] * n[3], m[1] * n[2] + m[3] * n[3],
  m[0] * n[4] + m[2] * n[5] + m[4], m[1] * n[4] + m[3] * n[5] + m[5],
];

export const apply = (m: Matrix, [x, y]: Point): Point => [m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]];

/** Turns by degrees, clockwise, around a point. */
export function turned(degrees: number, x = 0, y = 0): Matrix {
  const [sin, cos] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)];
  return [cos, sin, -sin, cos, x - cos * x + sin * y, y - sin * x - cos * y];
}

export const shifted = (x: number, y: number): Matrix => [1, 0, 0, 1, x, y];
export const scaled = (x: number, y = x): Matrix => [x, 0, 0, y, 0, 0];
