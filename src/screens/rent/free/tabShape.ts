interface Point {
  x: number;
  y: number;
}

/** A point on the way from one corner to another. */
function towards(from: Point, to: Point, distance: number): Point {
  const share = distance / Math.hypot(to.x - from.x, to.y - from.y);
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
}

/** How far the top edge is shifted to the right of the bottom edge. */
export const SLANT = 10;
const CORNER = 4;

/**
 * The outline of a slanted tab with round corners. The left side of the first tab and the right side of the last one
 * are vertical.
 */
export function tabShape(width: number, height: number, isFirst: boolean, isLast: boolean): string {
  const corners: Point[] = [
    { x: isFirst ? 0 : SLANT, y: 0 },
    { x: width, y: 0 },
    { x: isLast ? width : width - SLANT, y: height },
    { x: 0, y: height },
  ];
  const parts = corners.map((corner, index) => {
    const start = towards(corner, corners.at(index - 1)!, CORNER);
    const end = towards(corner, corners[(index + 1) % corners.length]!, CORNER);
    return `${index ? 'L' : 'M'}${start.x} ${start.y}Q${corner.x} ${corner.y} ${end.x} ${end.y}`;
  });
  return `${parts.join('')}Z`;
}
