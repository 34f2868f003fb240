/*
 * Draws small emblems, each as a list of painted parts, from one table keyed by name. Every entry
 * is a function that takes `paint` and a palette, picks its colours by position (ground, shade,
 * main, accent, light) and skips those it does without by a hole or a shorter list. Shapes come
 * either as path strings or from the shape helpers, and repeated details are mapped from small
 * lists of numbers. The entries share no state, so one can be changed without touching another.
 * `satisfies` checks the table yet keeps its exact keys in the type.
 */
import { both, box, disc, limb, outline, ring, row, scaled, shifted, star, together, whole } from '../shapes';
import type { Part } from '../relief';
import type { Motif } from './motifs';

/** Emblems within -50..50. */
export const things = {
  // Four outlines nest inside each other. Their tips come down from y -50 over -30 and -4 to 16
  // while their feet stay between 50 and 42, so every colour remains visible as a rim around the
  // next. The third argument climbs 4, 6, 8, 9 as `round` falls 9, 8, 7, 5. Negative y is up.
  flame: (paint, [, shade, main, accent, light]) => [
    paint(shade, '4,-50~ 14,-22~ 30,-30 28,-12~ 42,8~ 36,34~ 0,50~ -36,34~ -42,6~ -28,-14~ -22,0 -8,-24~', 4, { round: 9 }),
    paint(main, '2,-30~ 12,-8~ 24,-8 28,14~ 20,36~ 0,46~ -22,36~ -30,14~ -20,0~ -14,10 -4,-12~', 6, { round: 8 }),
    paint(accent, '2,-4~ 14,14~ 14,34~ 0,44~ -16,34~ -16,16~ -6,18', 8, { round: 7 }),
    paint(light, '1,16~ 8,30~ 0,42~ -8,32~', 9, { round: 5 }),
  ],
  bolt: (paint, [, shade, , accent, light]) => [
    paint(shade, star(0, 0, 12, [48, 34]), 3, { round: 4 }),
    paint(accent, '12,-46 -24,6 -4,6 -14,46 26,-10 4,-10', 7, { round: 5 }),
    paint(light, '8,-32 -12,1 0,1 -4,16 12,-6 -2,-6', 8, { round: 2 }),
  ],
  // The three light discs sit two or three units above the tips of the accent outline, for example
  // the disc at 0,-41 over the tip at 0,-38. They are placed by hand, so a moved tip needs its
  // disc moved too. The small stars at y 27 lie within the shade band, which runs from 20 to 34.
  crown: (paint, [, shade, main, accent, light]) => [
    paint(accent, '-44,-22 -22,2 0,-38 22,2 44,-22 36,34@4 -36,34@4', 4, { round: 6 }),
    paint(shade, '-36,20 36,20 35,34@3 -35,34@3', 6, { round: 4 }),
    ...[[-44, -24], [0, -41], [44, -24]].map(([x, y]) => paint(light, disc(x!, y!, 7), 8, { round: 6 })),
    ...[-22, 0, 22].map((x) => paint(main, star(x, 27, 4, [6]), 9, { round: 4 })),
    paint(main, star(0, 4, 4, [10, 7]), 8, { round: 5 }),
  ],
  // Four feathers come from one formula, each step lower, shorter and one less in the third
  // argument. Index 0 gives `8,-6 50,-34~ 44,-10~ 10,10` in light at 7, index 3 gives `11,21 29,5~
  // 23,26~ 10,37` in shade at 4. The colour list has exactly four entries, so a fifth index would
  // need a fifth colour. Both stars share the centre 0,-4, which keeps the rim between them even.
  wings: (paint, [ground, shade, main, accent, light]) => [
    ...[0, 1, 2, 3].map((index) =>
      paint(
        [light, accent, main, shade][index]!,
        both(`${8 + index},${-6 + index * 9} ${50 - index * 7},${-34 + index * 13}~ ${44 - index * 7},${-10 + index * 12}~ 10,${10 + index * 9}`),
        7 - index, { round: 4 },
      )),
    paint(accent, star(0, -4, 5, [27, 11.5]), 10, { round: 7 }),
    paint(ground, star(0, -4, 5, [12, 5.2]), 8, { round: 2 }),
  ],
  // The fuse ends near 42,-38, the centre that both spark stars use, so these three parts have to
  // move together.
  bomb: (paint, [ground, , main, accent, light]) => [
    paint(ground, disc(-4, 12, 35), 4, { round: 32 }),
    paint(ground, '8,-26 22,-32 30,-18 16,-10', 6, { round: 5 }),
    paint(main, outline('20,-28~ 30,-46~ 42,-38~ 30,-41~'), 5, { round: 2, line: 3 }),
    paint(accent, star(42, -38, 8, [13, 6]), 8, { round: 4 }),
    paint(light, star(42, -38, 8, [6, 3]), 9, { round: 2 }),
    paint(light, both('6,6~ 16,2~ 18,14~ 8,16~'), 8, { round: 4 }),
    paint(light, '-14,26@2 14,26@2 8,34@4 -8,34@4', 8, { round: 2 }),
  ],
  // The four bars reach from the edge at 50 in to 18, which leaves the middle free for the disc:
  // the upper one starts at y -50 and is 32 high, so it stops at -18.
  target: (paint, [ground, , main, accent, light]) => [
    paint(ground, ring(0, 0, 40, 10), 5, { round: 5 }),
    paint(main, ring(0, 0, 24, 7), 5, { round: 3.5 }),
    paint(accent, together(box(-4, -50, 8, 32, 2), box(-4, 18, 8, 32, 2), box(-50, -4, 32, 8, 2), box(18, -4, 32, 8, 2)), 8, { round: 3 }),
    paint(light, disc(0, 0, 6), 9, { round: 5 }),
  ],
  heart: (paint, [, , main, accent, light]) => [
    paint(main, '0,-22 20,-42~ 46,-26~ 40,6~ 0,46 -40,6~ -46,-26~ -20,-42~', 4, { round: 15 }),
    paint(light, '-30,-26~ -18,-32~ -22,-22~ -32,-12~', 8, { round: 3 }),
    paint(accent, '54,-40 36,-34 -30,16 -44,14 -50,28 -38,40 -24,36 -24,24 42,-26', 9, { round: 3 }),
  ],
  // The first part is the whole stone; the five facets after it reuse its corners and the two
  // inner points -14,-10 and 14,-10, so a moved corner has to be moved in each of them. No facet
  // covers the triangle between those inner points and the foot at 0,46: there the stone itself
  // shows. The signs of `tilt` follow the side a facet lies on: x is negative on the left and
  // positive on the right, y negative above and positive below.
  gem: (paint, [, shade, main, accent, light]) => [
    paint(main, '-28,-36 28,-36 48,-10 0,46 -48,-10', 4, { round: 2 }),
    paint(light, '-28,-36 -14,-10 -48,-10', 4, { round: 1, tilt: [-0.3, -0.3] }),
    paint(accent, '-28,-36 28,-36 14,-10 -14,-10', 4, { round: 1, tilt: [0, -0.4] }),
    paint(main, '28,-36 48,-10 14,-10', 4, { round: 1, tilt: [0.3, -0.2] }),
    paint(accent, '-48,-10 -14,-10 0,46', 4, { round: 1, tilt: [-0.3, 0.1] }),
    paint(shade, '48,-10 14,-10 0,46', 4, { round: 1, tilt: [0.3, 0.2] }),
  ],
  // The window is two discs around 0,-8 with radii 10 and 6, which leaves a frame 4 wide in the
  // ground colour.
  rocket: (paint, [ground, shade, main, accent, light]) => [
    paint(accent, '-14,24 14,24 8,44~ 0,50 -8,44~', 3, { round: 6 }),
    paint(shade, both('14,2 36,26 32,38 12,24'), 4, { round: 4 }),
    paint(light, '0,-50~ 18,-20~ 20,10~ 14,30 -14,30 -20,10~ -18,-20~', 6, { round: 15 }),
    paint(main, '0,-50~ 15,-26 -15,-26', 7, { round: 9 }),
    paint(ground, disc(0, -8, 10), 8, { round: 4 }),
    paint(accent, disc(0, -8, 6), 7, { round: 4 }),
  ],
  // Each spot is x, y and a radius, flattened to 0.85 of it in height: 8 wide becomes 6.8 high.
  // The inner lists are typed as plain number arrays, hence the `!` on each value.
  mushroom: (paint, [ground, shade, main, , light]) => [
    paint(light, '-16,2 16,2 22,40~ 0,48~ -22,40~', 4, { round: 12 }),
    paint(main, '0,-46~ 40,-24~ 48,6~ 0,14~ -48,6~ -40,-24~', 7, { round: 18 }),
    ...[[-22, -16, 8], [6, -28, 9], [28, -8, 7], [2, -4, 5]].map(([x, y, r]) => paint(light, disc(x!, y!, r!, r! * 0.85), 9, { round: 4 })),
    paint(ground, both('4,22~ 9,20~ 10,28~ 5,28~'), 6, { round: 1 }),
    paint(shade, '-5,33 5,33 0,38@2', 6, { round: 1 }),
  ],
  // One sword is described once and made twice, with `scaled(1, 1)` and `scaled(-1, 1)`. Adding
  // `index * 5` gives the first sword the third arguments 4 to 7 and the second 9 to 12. The
  // ranges must not overlap, or parts of the two swords would mix where they cross. `at` is added
  // to a copy of each finished part, and `flatMap` turns the two lists into the single one a motif
  // returns.
  swords: (paint, [ground, , main, accent, light]) => [1, -1].flatMap((side, index) => [
    paint(light, '-46,-46 -34,-44 24,16 16,24 -44,-34', 4 + index * 5, { round: 4 }),
    paint(accent, '8,30 30,8 35,13@3 13,35@3', 6 + index * 5, { round: 3 }),
    paint(ground, '24,30 30,24 42,36 36,42', 5 + index * 5, { round: 3 }),
    paint(main, disc(42, 42, 6), 7 + index * 5, { round: 5 }),
  ].map((one): Part => ({ ...one, at: scaled(side, 1) }))),
  planet: (paint, [, shade, main, accent, light]) => [
    paint(main, disc(0, 0, 31), 4, { round: 30 }),
    paint(shade, '-30,-6~ 0,-14~ 30,-10~ 29,-2~ 0,-4~ -30,4~', 4, { round: 2 }),
    paint(accent, '-24,18~ 0,10~ 28,12~ 22,20~ 0,18~ -18,25~', 4, { round: 2 }),
    paint(light, outline('-28,14~ -50,24~ -30,24~ 20,4~ 50,-20~ 30,-14~ 44,-14~ 18,-2~ -30,18~ -44,19~'), 9, { round: 2 }),
    ...[[-36, -34, 5], [38, 30, 4], [30, -40, 3]].map(([x, y, r]) => paint(accent, star(x!, y!, 4, [r! * 1.6, r! * 0.6]), 6, { round: 1 })),
  ],
  // The stem comes first, then four leaves made by turning one outline around 0,-8, the point the
  // light disc covers.
  clover: (paint, [, shade, main, accent, light]) => [
    paint(shade, outline('2,10~ 10,32~ 22,48 16,50 4,34~ -2,12~'), 3, { round: 3 }),
    ...[0, 90, 180, 270].map((turn) => {
      // `Math.cos` and `Math.sin` take radians, the list holds degrees.
      const angle = (turn * Math.PI) / 180;
      // Turns a point around the origin and then lifts it by 8. With `turn` 90, `at(-20, -14)`
      // becomes `14.0,-28.0~`. `toFixed` also keeps tiny remainders such as the sine of 180
      // degrees from being written with an exponent.
      const at = (x: number, y: number) =>
        `${(x * Math.cos(angle) - y * Math.sin(angle)).toFixed(1)},${(x * Math.sin(angle) + y * Math.cos(angle) - 8).toFixed(1)}~`;
      // The first point loses its trailing `~`, so the leaf has a plain corner at the centre like
      // the ones written by hand elsewhere. Turns of 90 and 270 leave a remainder and take main, 0
      // and 180 take accent, so neighbours differ.
      return paint(
        turn % 180 ? main : accent, `${at(0, 0).slice(0, -1)} ${at(-20, -14)} ${at(-18, -36)} ${at(0, -30)} ${at(18, -36)} ${at(20, -14)}`, 5,
        { round: 9 },
      );
    }),
    paint(light, disc(0, -8, 5), 9, { round: 4 }),
  ],
  // Stem and leaves are green whatever the palette says; only the bloom follows it. Fixed colours
  // are written as hex digits without a `#`, here and in the other emblems that have them.
  rose: (paint, [, shade, main, accent, light]) => [
    paint('2f7d46', outline('-2,14 4,14 8,34~ 2,50 -4,50 0,34~'), 3, { round: 3 }),
    paint('3f9a58', both('2,34~ 24,22~ 30,30~ 14,42~'), 4, { round: 4 }),
    paint(shade, '0,-46~ 30,-38~ 36,-10~ 20,16~ 0,22~ -20,16~ -36,-10~ -30,-38~', 5, { round: 8 }),
    paint(main, '-28,-20~ 0,-4~ 28,-20~ 20,10~ 0,18~ -20,10~', 8, { round: 6 }),
    paint(accent, '-16,-30~ 4,-38~ 20,-26~ 10,-10~ -10,-10~', 9, { round: 6 }),
    paint(light, '-6,-28~ 6,-30~ 10,-22~ 0,-16~', 11, { round: 4 }),
  ],
  leaf: (paint, [, shade, main, accent, light]) => [
    paint(shade, '-3,10 3,10 8,34~ 2,50 -4,49~ 2,34~', 3, { round: 3 }),
    paint(accent, '0,14 -20,6~ -48,-2 -44,-28~ -20,-44~ -2,-40 0,-22 2,-40 20,-44~ 44,-28~ 48,-2 20,6~', 5, { round: 8 }),
    paint(main, both('2,8 18,-36 21,-35 4,10'), 6.6, { round: 1 }), paint(main, both('4,10 36,-24 38,-22 6,11'), 6.6, { round: 1 }),
    paint(light, both('8,-34~ 15,-39~ 12,-30~'), 7, { round: 1 }),
  ],
  // The paths given to `whole` hold the right half only and start and end at x 0, on the middle
  // line; those given to `both` stay clear of it on the right. The same holds for the other
  // emblems.
  cup: (paint, [ground, shade, main, accent, light]) => [
    paint(accent, '6,-50 12,-48 2,-14 -4,-14', 2, { round: 3 }),
    paint(light, '-28,-20 28,-20 20,42@7 -20,42@7', 5, { round: 12 }), paint(main, '-26,-6 26,-6 20,40@6 -20,40@6', 5.4, { round: 11 }),
    paint(ground, together(...[[-11, 32], [0, 35], [11, 32], [-6, 23], [6, 24], [-14, 22], [14, 23]].map(([x, y]) => disc(x!, y!, 4.4))), 7,
      { round: 4 }),
    paint(shade, '-32,-22@4 32,-22@4 32,-13@4 -32,-13@4', 8, { round: 4 }), paint(light, whole('0,-40~ 20,-34~ 28,-21 0,-21'), 6, { round: 8 }),
    paint(ground, both('7,2~ 12,2~ 12,9~ 7,9~'), 8, { round: 2 }),
  ],
  // The three sheets of the plane share the nose at 48,-42. The bars behind it get shorter as `y`
  // grows: an offset of 6 gives a length of 8 instead of 10.
  plane: (paint, [, shade, main, accent, light]) => [
    paint(light, '-50,-2 48,-42 10,38 -6,10', 5, { round: 2, tilt: [-0.1, -0.2] }),
    paint(shade, '-6,10 48,-42 -2,32', 5.2, { round: 1, tilt: [0.1, 0.3] }), paint(main, '-2,32 48,-42 8,14', 5.4, { round: 1 }),
    paint(accent, row(3, -9, 6, (x, y) => box(-24 + x, 26 + y, 10 - y / 3, 3, 1.5)), 4, { round: 1 }),
  ],
  // The screen lies 4 units inside its dark frame on every side. The frame ends at x 20 and the
  // case at 46, and the knobs at x 33 are centred in that gap, so a wider screen needs the knobs
  // moved.
  tv: (paint, [ground, shade, main, accent, light]) => [
    paint(shade, together(outline('-4,-30 -24,-50 -20,-52 2,-30'), outline('4,-30 24,-50 20,-52 -2,-30')), 3, { round: 1.4 }),
    paint(main, box(-46, -32, 92, 70, 12), 5, { round: 8 }), paint(ground, box(-38, -24, 58, 54, 10), 3, { round: 3 }),
    paint(accent, box(-34, -20, 50, 46, 9), 4, { round: 14 }),
    paint(light, '-28,-12~ -14,-16~ -24,0~', 6, { round: 2 }),
    paint(ground, together(disc(-18, 2, 3.4), disc(0, 2, 3.4), outline('-18,11~ -9,17~ 0,11~ -9,21~')), 5, { round: 1 }),
    paint(light, together(disc(33, -12, 6), disc(33, 5, 6)), 9, { round: 4 }),
    paint(shade, together(box(-30, 36, 12, 10, 2), box(18, 36, 12, 10, 2)), 3, { round: 3 }),
  ],
  bowl: (paint, [ground, shade, main, accent, light]) => [
    ...[-18, 0, 18].map((x) =>
      paint(light, `${x - 3},-24 ${x - 7},-34~ ${x + 2},-42~ ${x - 1},-50 ${x + 6},-40~ ${x - 1},-32~ ${x + 3},-24`, 2, { round: 2 })),
    paint(accent, disc(0, -8, 44, 13), 4, { round: 5 }), paint(light, together(disc(-18, -10, 8, 5), disc(16, -7, 9, 5)), 6, { round: 4 }),
    paint('4caf50', together(disc(0, -13, 6, 3), disc(28, -12, 5, 3)), 6, { round: 2 }),
    paint(main, whole('0,6~ 30,2~ 46,-8 40,24~ 20,40 0,40'), 7, { round: 13 }), paint(ground, box(-20, 38, 40, 8, 3), 6, { round: 3 }),
    paint(shade, whole('0,18 34,12 32,18 0,25'), 8, { round: 1.6 }),
  ],
  cactus: (paint, [ground, shade, main, accent, light]) => [
    paint('3f9a58', '-16,14 -16,-34~ 0,-50~ 16,-34~ 16,14', 5, { round: 14 }),
    paint('3f9a58', '12,-2 28,-4 28,-22~ 34,-28~ 41,-22~ 41,4~ 30,10 12,10', 4, { round: 6 }),
    paint('3f9a58', '-12,4 -28,2 -28,-10~ -34,-16~ -41,-10~ -41,10~ -30,16 -12,16', 4, { round: 6 }),
    paint(accent, star(0, -48, 6, [10, 5]), 9, { round: 3 }),
    paint(main, '-24,14@3 24,14@3 17,48@4 -17,48@4', 8, { round: 8 }), paint(shade, box(-27, 12, 54, 10, 3), 10, { round: 4 }),
    paint(ground, both('5,-20~ 10,-20~ 10,-13~ 5,-13~'), 7, { round: 2 }), paint(light, both('9,-30 13,-33 11,-28'), 7, { round: 1 }),
  ],
  // The balls step by 17.5 and -18.2, close to the slope of the stick from -44,46 to 44,-46, so
  // they stay threaded on it. Each highlight is 5 left of and 6 above its ball and its third
  // argument is 5 more: 9 to 12 against 4 to 7.
  skewer: (paint, [, shade, main, accent, light]) => [
    paint('c99a5b', limb(-44, 46, 2.6, 44, -46, 2), 2, { round: 2.4 }),
    ...[0, 1, 2, 3].map((index) => paint(index % 2 ? accent : main, disc(-24 + index * 17.5, 25 - index * 18.2, 14), 4 + index, { round: 13 })),
    ...[0, 1, 2, 3].map((index) => paint(light, disc(-29 + index * 17.5, 19 - index * 18.2, 3.4, 2.6), 9 + index, { round: 2 })),
    paint(shade, '34,-36 40,-30 36,-42', 3, { round: 1 }),
  ],
  // The folds fan out from the top, because their upper ends use only a fifth of `x`. For -24 a
  // fold runs from about -4.8 at y -32 to -24 at y -4.
  dumpling: (paint, [ground, shade, , accent, light]) => [
    paint('c48a4a', box(-46, 20, 92, 24, 6), 3, { round: 6 }), paint('e0b06e', row(6, 16, 0, (x) => box(-42 + x, 24, 4, 16, 1)), 4, { round: 1.4 }),
    paint(light, whole('0,-40~ 10,-34~ 34,-12~ 42,16~ 30,30~ 0,32~'), 6, { round: 22 }),
    ...[-24, -12, 0, 12, 24].map((x) => paint(shade, `${x * 0.2 - 0.8},-32 ${x * 0.2 + 0.8},-32 ${x + 1},-4 ${x - 1},-4`, 5, { round: 0.6 })),
    paint(ground, both('8,6~ 14,6~ 14,14~ 8,14~'), 9, { round: 2 }), paint(accent, both('17,14~ 25,14~ 24,20~ 17,20~'), 8, { round: 2 }),
    paint(ground, whole('0,15~ 4,14~ 3,18~ 0,19~'), 8, { round: 1 }),
  ],
  lantern: (paint, [ground, shade, main, accent]) => [
    paint(accent, box(-2, -50, 4, 14, 1), 3, { round: 2 }), paint(main, whole('0,-34~ 28,-28~ 42,-4~ 28,20~ 0,26~'), 5, { round: 20 }),
    paint(shade, both('12,-32~ 24,-4~ 12,24 10,23 20,-4~ 10,-31'), 4.4, { round: 1 }), paint(accent, box(-18, -40, 36, 9, 3), 9, { round: 4 }),
    paint(accent, box(-18, 21, 36, 9, 3), 9, { round: 4 }),
    paint(accent, row(5, 6, 0, (x) => box(-14 + x, 30, 3, 20, 1)), 4, { round: 1.4 }), paint(accent, star(0, -4, 4, [13, 6], 0), 9, { round: 3 }),
    paint(ground, disc(0, -4, 3), 8, { round: 1 }),
  ],
  top: (paint, [, shade, main, accent, light]) => [
    paint(shade, box(-4, -50, 8, 24, 3), 3, { round: 4 }), paint(accent, disc(0, -24, 17, 6), 5, { round: 4 }),
    paint(main, whole('0,-22~ 34,-16~ 44,-4~ 30,16~ 8,40 0,50'), 6, { round: 18 }), paint(light, whole('0,-2 43,-8 44,-1 0,7'), 8, { round: 3 }),
    paint(accent, whole('0,16 28,10 22,18 0,24'), 8, { round: 3 }),
  ],
  propeller: (paint, [, shade, main, accent, light]) => [
    paint(main, '-50,-30~ -30,-40~ 0,-28 30,-16~ 50,-24~ 30,-34~ 0,-22 -28,-14~', 6, { round: 5 }),
    paint(accent, box(-5, -28, 10, 62, 4), 4, { round: 5 }), paint(light, disc(0, -26, 8, 6), 9, { round: 5 }),
    paint(shade, disc(0, 38, 18, 9), 5, { round: 7 }),
  ],
  // The light band follows the slope of the body. Its half width is 30 at y 14 and 28 at y 22,
  // just what the body has there between 32 at y 6 and 26 at y 30.
  buoy: (paint, [, shade, main, accent, light]) => [
    paint(shade, together(outline('-18,10 -8,-34 -5,-34 -13,10'), outline('18,10 8,-34 5,-34 13,10'), box(-13, -14, 26, 3)), 4, { round: 2 }),
    paint(accent, disc(0, -40, 9), 6, { round: 7 }),
    paint(main, '-32,6@5 32,6@5 26,30 -26,30', 6, { round: 9 }), paint(light, '-30,14 30,14 28,22 -28,22', 7, { round: 5 }),
    paint('5fb7e8', '-50,30~ -32,22~ -14,30~ 2,22~ 18,30~ 34,22~ 50,30~ 40,48~ -40,48~', 9, { round: 5 }),
  ],
  bottle: (paint, [ground, shade, main, accent, light]) => [
    paint('b98a55', box(-9, -50, 18, 14, 3), 4, { round: 6 }),
    paint(accent, '-10,-38 10,-38 10,-22~ 28,-2~ 28,40@9 -28,40@9 -28,-2~ -10,-22~', 5, { round: 15 }),
    paint(light, '-16,2@3 14,-2@3 18,26@3 -12,30@3', 8, { round: 3 }),
    paint(ground, row(3, 1, 7, (x, y) => box(-8 + x, 6 + y, 18, 2.4, 1)), 7, { round: 0.6 }),
    paint(main, star(3, -14, 5, [6, 3]), 8, { round: 2 }), paint(shade, box(-12, -30, 24, 5, 2), 8, { round: 2.4 }),
  ],
  // The dots run along the middle of the arms, so they use the same centre, 0,4, as the star.
  starfish: (paint, [ground, , main, accent, light]) => [
    paint(main, star(0, 4, 5, [52, 21]), 5, { round: 14 }),
    paint(light,
      together(...[0, 1, 2, 3, 4].flatMap((arm) => [20, 30, 39].map((far) => {
        // Arms are 0.4 of pi, or 72 degrees, apart. Taking off 0.5 starts with the arm that points
        // straight up.
        const angle = (arm * 0.4 - 0.5) * Math.PI;
        // Dots shrink towards the tip: on the first arm, 20 out gives a radius of 2.8 at 0,-16,
        // and 39 out gives 2.04 at 0,-35.
        return disc(Math.cos(angle) * far, 4 + Math.sin(angle) * far, 3.6 - far * 0.04);
      }))), 10, { round: 2.4 }),
    paint(ground, both('5,0~ 10,0~ 10,7~ 5,7~'), 9, { round: 2 }), paint(accent, whole('0,10~ 6,9~ 4,14~ 0,15~'), 9, { round: 1.4 }),
  ],
  // The key `ring` creates no variable, so the calls inside still reach the imported helper.
  ring: (paint, [, shade, main, , light]) => [
    paint(light, ring(0, 0, 46, 24), 5, { round: 12 }), paint(main, together(...[45, 135, 225, 315].map((turn) => {
      const [x, y] = [Math.cos((turn * Math.PI) / 180), Math.sin((turn * Math.PI) / 180)];
      // Each block reaches from 22 to 46 and widens from 9 to 15 on either side, matching the 46
      // and 24 given to the ring. At 45 degrees the corner 22, 9 lands on `9.2,21.9`.
      return outline(
        [[22, 9], [46, 15], [46, -15], [22, -9]].map(([far, side]) =>
          `${(x * far! - y * side!).toFixed(1)},${(y * far! + x * side!).toFixed(1)}`).join(' '),
      );
    })), 5.4, { round: 7 }), paint(shade, ring(0, 0, 50, 3), 4, { round: 1.4 }),
  ],
  // The main bands follow the taper of the tower, which widens from 12 at y -22 to 20 at y 40: at
  // y -10 that is about 13.5, at y 32 about 19. Changing the tower means recalculating all four
  // widths.
  lighthouse: (paint, [ground, shade, main, accent, light]) => [
    paint(shade, '-40,50~ -30,36~ 0,30~ 32,36~ 42,50', 6, { round: 6 }), paint(light, '-12,-22 12,-22 20,40 -20,40', 5, { round: 14 }),
    paint(main, together(outline('-13.5,-10 13.5,-10 15,4 -15,4'), outline('-17,18 17,18 19,32 -19,32')), 5.4, { round: 12 }),
    paint(ground, box(-17, -26, 34, 6, 2), 9, { round: 3 }),
    paint(accent, box(-9, -40, 18, 15, 2), 6, { round: 5 }), paint(main, '-14,-39 0,-52 14,-39', 8, { round: 5 }),
    paint(accent, both('13,-38 46,-48 46,-22 13,-28'), 2, { round: 1 }),
  ],
  // The groove is one path laid down three times, moved by 0,0, then 5,-9, then 10,-18.
  shell: (paint, [, shade, main, accent, light]) => [
    paint(main, '-40,-10~ -22,-42~ 18,-44~ 44,-14~ 40,18~ 12,44~ 0,50 -8,36~ -34,18~', 5, { round: 18 }),
    paint(accent, '-6,40~ -26,14~ -20,-4~ 0,4~ 8,24~', 4, { round: 6 }),
    ...[0, 1, 2].map((index) =>
      paint(light, '-34,-20~ -2,-12~ 30,4~ 29,7~ -2,-9~ -35,-16~', 7, { round: 1.6, at: shifted(index * 5, index * -9) })),
    paint(shade, '30,-30 50,-46 44,-20', 4, { round: 4 }),
  ],
  // The shade star gets -45 to stand between the arms of the light one. The needle ends at 0,-37
  // because the light star has the radius 37.
  compass: (paint, [ground, shade, main, accent, light]) => [
    paint(accent, disc(0, 0, 48), 4, { round: 7 }), paint(ground, disc(0, 0, 38), 2, { round: 3 }),
    paint(shade, star(0, 0, 4, [34, 8], -45), 4, { round: 2 }), paint(light, star(0, 0, 4, [37, 9]), 6, { round: 3 }),
    paint(main, '0,-37 7,0 -7,0', 7, { round: 2 }),
    paint(accent, disc(0, 0, 5), 9, { round: 4 }),
  ],
  // Three faces meet around the origin, each with its own `tilt`. The dots are squashed to suit
  // their face: wide and low on top, narrow and tall on both sides.
  dice: (paint, [ground, shade, main, accent, light]) => [
    paint(light, '-36,-22 4,-40 40,-20 0,0', 6, { round: 2, tilt: [0, -0.4] }),
    paint(main, '-36,-20 0,1 0,46 -36,24', 5, { round: 3, tilt: [-0.2, 0] }),
    paint(accent, '40,-18 1,1 1,46 40,24', 5, { round: 3, tilt: [0.25, 0.1] }),
    paint(ground, together(disc(2, -20, 6, 3.6)), 4, { round: 1 }),
    paint(ground, together(disc(-26, -2, 3.6, 5), disc(-11, 28, 3.6, 5), disc(-18, 13, 3.6, 5)), 3, { round: 1 }),
    paint(shade, together(disc(11, 8, 3.6, 5), disc(30, -2, 3.6, 5), disc(11, 30, 3.6, 5), disc(30, 20, 3.6, 5)), 3, { round: 1 }),
  ],
  anchor: (paint, [, shade, main, accent, light]) => [
    paint(accent, ring(0, -36, 13, 6), 4, { round: 3 }), paint(main, box(-5.5, -26, 11, 66, 3), 6, { round: 5 }),
    paint(main, box(-26, -18, 52, 10, 4), 7, { round: 5 }),
    paint(main, whole('0,30~ 22,24~ 32,4 24,6 40,-10 48,12 40,9~ 28,38~ 0,50'), 5, { round: 6 }),
    paint(light, '-5,-20 34,6~ 10,24~ 18,44 12,46 2,24~ 24,8~ -8,-14', 9, { round: 2.4 }), paint(shade, disc(0, -13, 3), 10, { round: 2 }),
  ],
  banana: (paint, [ground, , , , light]) => [
    paint('ffd23f', '-6,-40 6,-40~ 12,-10~ 40,8~ 50,34 28,24~ 8,10 14,34~ 4,50 -8,30~ -6,10 -26,28~ -48,36 -40,10~ -12,-10~', 5, { round: 8 }),
    paint(light, '-4,-30 4,-30~ 6,-8~ 2,6 -4,6 -7,-8~', 7, { round: 5 }), paint(ground, '-6,-50@2 6,-50@2 6,-38 -6,-38', 6, { round: 4 }),
  ],
  sign: (paint, [ground, , , accent]) => [
    paint('ffc928', '0,-46@8 50,40@8 -50,40@8', 5, { round: 5 }), paint(ground, '0,-30 34,30 -34,30', 6, { round: 2, line: 4 }),
    paint(ground, '-5,-12@3 5,-12@3 3,12 -3,12', 8, { round: 2 }), paint(ground, disc(0, 20, 4), 8, { round: 2 }),
    paint(accent, disc(0, -38, 3), 8, { round: 2 }),
  ],
  glove: (paint, [, shade, main, accent, light]) => [
    paint(main, '-28,16 -40,-16~ -28,-42~ 6,-50~ 36,-38~ 44,-8~ 26,16', 5, { round: 18 }),
    paint(main, '-30,10~ -48,-4~ -46,-26~ -30,-24~ -20,-6~', 8, { round: 10 }), paint(light, '-28,14@4 28,14@4 32,46@6 -32,46@6', 7, { round: 10 }),
    paint(accent, box(-31, 22, 62, 9, 2), 9, { round: 4 }),
    paint(shade, '10,-36~ 26,-28~ 12,-26~', 8, { round: 2 }),
  ],
  cloud: (paint, [ground, shade, main, accent, light]) => [
    paint(light, '-42,30~ -50,10~ -34,-8~ -20,-34~ 12,-36~ 26,-14~ 46,-8~ 50,14~ 38,30~', 5, { round: 18 }),
    paint(ground, together(disc(-12, 0, 4, 5.5), disc(14, 0, 4, 5.5)), 8, { round: 2 }),
    paint(accent, together(disc(-24, 10, 6, 4), disc(26, 10, 6, 4)), 7, { round: 3 }),
    paint(shade, '-6,10~ 2,15~ 9,10~ 2,20~', 7, { round: 1.6 }),
    paint(main, row(3, 24, 0, (x) => outline(`${-24 + x},34 ${-18 + x},44~ ${-24 + x},50~ ${-30 + x},44~`)), 4, { round: 3 }),
  ],
  // Fingers start at 0.9 of the x they end at, so they spread slightly: the one ending at -20
  // starts at -18.
  hand: (paint, [, shade, main, accent, light]) => [
    ...[[-20, -30], [-6, -42], [9, -40], [23, -28]].map(([x, y]) => paint(light, limb(x! * 0.9, 4, 7.4, x!, y!, 6.6), 5, { round: 7 })),
    paint(light, limb(-20, 18, 8, -40, -2, 6.6), 5, { round: 7 }),
    paint(light, '-26,0~ 0,-8~ 27,-2~ 24,28~ 0,36~ -20,28~', 6, { round: 12 }), paint(main, box(-24, 28, 46, 18, 5), 9, { round: 7 }),
    paint(accent, box(-24, 34, 46, 5), 10, { round: 2 }), paint(shade, '-12,12~ 4,4~ 18,8 18,10 4,8~ -10,15~', 5.4, { round: 1 }),
  ],
  // Radii fall by 13 and each ring is 7 wide, so 6 units of the ground disc show between them. The
  // casts are needed because the pairs mix numbers and strings.
  rings: (paint, [ground, shade, main, accent, light]) => [
    paint(ground, disc(0, 0, 48), 3, { round: 5 }),
    ...[[42, main], [29, accent], [16, light]].map(([radius, colour]) => paint(colour as string, ring(0, 0, radius as number, 7), 6, { round: 3.4 })),
    paint(shade, box(-50, -3, 100, 6, 2), 9, { round: 2.6 }),
  ],
} satisfies Record<string, Motif>;
