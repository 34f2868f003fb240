/*
 * Turns short texts into line shapes from a built-in stroke table. Each sign is looked up, split
 * into strokes at the bar, scaled from the grid and moved to its place, giving both a path and the
 * points it runs through.
 */
import type { Shape } from '../shapes';

// Strokes on a grid of 4 x 6, as "xy" pairs: own letters need no installed font.
const strokes: Record<string, string> = {
  A: '06 02 20 42 46|04 44', B: '00 06 36 45 44 33 03|33 42 41 30 00', C: '41 30 10 01 05 16 36 45', D: '00 06 26 45 41 20 00',
  E: '40 00 06 46|03 33', F: '40 00 06|03 33',
  G: '41 30 10 01 05 16 36 45 43 23', H: '00 06|40 46|03 43', I: '20 26|10 30|16 36', J: '40 45 36 16 05', K: '00 06|40 03 46', L: '00 06 46',
  M: '06 00 23 40 46', N: '06 00 46 40',
  O: '10 30 41 45 36 16 05 01 10', P: '06 00 30 41 42 33 03', Q: '10 30 41 45 36 16 05 01 10|24 46', R: '06 00 30 41 42 33 03|23 46',
  S: '41 30 10 01 02 13 33 44 45 36 16 05',
  T: '00 40|20 26', U: '00 05 16 36 45 40', V: '00 26 40', W: '00 16 23 36 40', X: '00 46|40 06', Y: '00 23 40|23 26', Z: '00 40 06 46',
  0: '10 30 41 45 36 16 05 01 10|41 05', 1: '11 20 26|06 46', 2: '01 10 30 41 42 06 46', 3: '01 10 30 41 42 33 44 45 36 16 05|13 33',
  4: '36 30 04 44', 5: '40 00 03 33 44 45 36 06',
  6: '41 30 10 01 05 16 36 45 44 33 03', 7: '00 40 16', 8: '10 30 41 42 33 13 02 01 10|13 04 05 16 36 45 44 33',
  9: '43 13 02 01 10 30 41 45 36 16 05', '+': '21 25|03 43', '-': '03 43',
};

/** Capitals, digits, "+" and "-" as lines to be drawn with `line`, centred around `x`, `y`. */
export function lettering(text: string, x: number, y: number, height: number): Shape {
  const unit = height / 6;
  // Unknown signs go before the width is measured, so they leave no hole; a space stays and keeps
  // its width.
  const signs = [...text.toUpperCase()].filter((sign) => sign === ' ' || strokes[sign]);
  // A sign is 4 units wide with a gap of 1.8, and the last gap is taken off: two signs at height
  // 12 span (11.6 - 1.8) * 2 = 19.6, so left is x - 9.8.
  const left = x - ((signs.length * 5.8 - 1.8) * unit) / 2;
  // A space yields no strokes, yet its index still moves the next sign on.
  const lines = signs.flatMap((sign, index) => (strokes[sign] ?? '').split('|').filter(Boolean).map((stroke) =>
    stroke.split(' ').map((pair) => [left + (index * 5.8 + Number(pair[0])) * unit, y + (Number(pair[1]) - 3) * unit] as const)));
  // Only the path is rounded; empty text gives an empty path and no points.
  return {
    d: lines.map((line) => line.map(([px, py], index) => `${index ? 'L' : 'M'}${px.toFixed(1)} ${py.toFixed(1)}`).join('')).join(''),
    points: lines.flat(),
  };
}
