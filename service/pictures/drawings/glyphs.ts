/*
 * Holds the menu icons as small functions and turns one into relief parts on request. An icon
 * never picks a material: it receives ink for the light body, tone for the coloured part and cut
 * for holes, and returns the parts they make. The glyph function binds these three to the two
 * colours it is given and runs the icon chosen by its id, so one drawing serves any pair of
 * colours.
 */
import { air, plastic, type Material } from '../materials';
import { part, type Part, type Style } from '../relief';
import { both, box, disc, limb, ring, row, star, together, turned, whole, type Shape } from '../shapes';

/**
 * The second argument settles `up`; an `up` inside `style` would be overruled by it.
 */
type Ink = (shape: Shape | string, up?: number, style?: Style) => Part;
/** `ink` is the light body of a glyph, `tone` its coloured part, `cut` goes through to the tile. */
type Glyph = (ink: Ink, tone: Ink, cut: (shape: Shape | string) => Part) => Part[];

/** Icons within -50..50 for the menus' tiles. */
export const glyphs = {
  // Points are written for the right half alone, x 0 or more; `whole` and `both` are relied on for
  // the left. The page outline has to begin and end at x 0.
  guide: (ink, tone) => [
    ink(whole('0,-28 20,-40~ 48,-34 48,32 20,28~ 0,38'), 4, { round: 5 }),
    tone(box(-2, -30, 4, 66, 2), 6),
    tone(both('10,-20 38,-24 38,-18 10,-14'), 5, { round: 1.5 }), tone(both('10,-6 38,-10 38,-4 10,0'), 5, { round: 1.5 }),
    tone(both('10,8 28,5 28,11 10,14'), 5, { round: 1.5 }),
  ],
  knife: (ink, tone) => [
    ink('-46,-30 -36,-46 14,-4 4,12~ -20,4~', 4, { round: 4, at: turned(0) }), tone('2,16 20,-6 28,0@3 10,22@3', 7, { round: 4 }),
    ink('12,14 22,2 50,28~ 46,42~ 34,42~', 5, { round: 8 }),
  ],
  // Both hands start at 0,4, the centre of ring and face, so moving the dial means moving all
  // four.
  cooldown: (ink, tone) => [
    ink(ring(0, 4, 42, 10), 5, { round: 5 }), tone(disc(0, 4, 31), 3, { round: 3 }), ink(box(-9, -50, 18, 9, 3), 4, { round: 3 }),
    ink('30,-34 38,-42@2 46,-34@2 38,-26', 4, { round: 3 }), ink(limb(0, 4, 4.5, 0, -16, 4), 8, { round: 4 }),
    ink(limb(0, 4, 4.5, 15, 13, 4), 8, { round: 4 }),
  ],
  // The second arrow is the first given a half turn about 0,1: the tip 48,-16 becomes -48,18.
  // Change a point in one and its partner must follow.
  transfer: (ink, tone) => [
    ink('-46,-12 -46,-24@4 14,-24 14,-42@3 48,-16@4 14,8@3 14,-10', 4, { round: 5 }),
    tone('46,14 46,26@4 -14,26 -14,44@3 -48,18@4 -14,-6@3 -14,12', 6, { round: 5 }),
  ],
  deposit: (ink, tone) => [
    ink('0,-48~ 34,-36 40,-34 40,2~ 26,34~ 0,48 -26,34~ -40,2~ -40,-34 -34,-36', 4, { round: 7 }),
    tone('-22,0 -14,-8@2 -4,2 16,-20@2 24,-12@2 -4,18', 7, { round: 3 }),
  ],
  // Finger roots sit at 0.9 of the tip's x, so the fingers fan out slightly, and at y 0 they are
  // inside the palm. The `!` is there because the nested array has no fixed tuple type.
  gloves: (ink, tone) => [
    ...[[-22, -34], [-6, -44], [10, -40], [25, -26]].map(([x, y]) => ink(limb(x! * 0.9, 0, 8.5, x!, y!, 7.5), 4, { round: 8 })),
    ink(limb(-24, 12, 9, -40, -8, 7.5), 4, { round: 8 }), ink('-28,-4~ 0,-12~ 30,-2~ 26,30 -26,30', 5, { round: 12 }),
    tone(box(-30, 28, 60, 18, 5), 7, { round: 6 }),
  ],
  // The coloured fold shares the edge from 44,12 to 12,44 with the body, which is cut off along
  // that line; move both together.
  sticker: (ink, tone) => [
    ink('0,-46~ 46,0~ 44,12 12,44 0,46~ -46,0~', 4, { round: 5 }), tone('44,12 12,44 14,24~ 24,14~', 7, { round: 4 }),
    tone(star(-6, -6, 5, [24, 10.5]), 6, { round: 4 }),
  ],
  // The handle is a full ring centred on the bag's top edge, y -22, with a lower `up` than the
  // bag, so just its upper half stands clear.
  market: (ink, tone) => [
    tone(ring(0, -22, 20, 7), 3, { round: 3.5 }), ink('-38,-22@5 38,-22@5 44,42@7 -44,42@7', 5, { round: 8 }),
    tone('-16,2~ 0,18~ 16,2~ 20,8~ 0,28~ -20,8~', 7, { round: 3 }),
  ],
  rent: (ink, tone) => [
    ink(box(-42, -34, 84, 78, 10), 4, { round: 6 }), tone('-42,-14 42,-14 42,-24@10 42,-34@10 -42,-34@10 -42,-24@10', 6, { round: 4 }),
    ink(together(box(-24, -46, 9, 22, 4), box(15, -46, 9, 22, 4)), 9, { round: 4 }),
    tone('-20,12 -12,4@2 -2,14 14,-4@2 22,4@2 -2,30', 7, { round: 3 }),
  ],
  sell: (ink, tone, cut) => [
    ink('-46,-8 -6,-46 38,-42@8 42,2@4 2,44@6', 4, { round: 7 }), cut(disc(24, -26, 7)), tone('-14,-6 -6,-14@2 18,10 10,18@2', 7, { round: 3 }),
    tone('-24,4 -16,-4@2 8,20 0,28@2', 7, { round: 3 }),
  ],
  buy: (ink, tone) => [
    ink('-48,-38@3 -30,-38 -24,-24 46,-24@4 36,14@5 -16,14@4 -36,-28 -48,-28@3', 4, { round: 6 }), tone(disc(-8, 32, 9), 5, { round: 7 }),
    tone(disc(26, 32, 9), 5, { round: 7 }),
    tone(row(3, 18, 0, (x) => box(-10 + x, -14, 5, 18, 2)), 6, { round: 2 }),
  ],
  // Bullet and line are joined before being repeated, which keeps them level: the disc at y -12
  // matches a bar from -15 to -9.
  orders: (ink, tone) => [
    ink(box(-36, -40, 72, 86, 8), 4, { round: 6 }), tone(box(-16, -48, 32, 16, 5), 8, { round: 5 }),
    tone(row(3, 0, 20, (_, y) => together(disc(-20, -12 + y, 4.5), box(-8, -15 + y, 32, 6, 3))), 6, { round: 2.5 }),
  ],
  wallet: (ink, tone) => [
    tone('-36,-30 28,-46@5 34,-26 -36,-20', 3, { round: 4 }), ink(box(-44, -28, 88, 68, 10), 5, { round: 8 }),
    tone('14,-8@8 44,-8 44,18 14,18@8', 8, { round: 5 }), ink(disc(26, 5, 5), 10, { round: 4 }),
  ],
  // The cuts are centred on the ticket's left and right edges, -48 and 48, so half of each disc
  // bites into it. The five dashes start at y -25 and the last ends at 25, equally far from both
  // edges.
  coupon: (ink, tone, cut) => [
    ink(box(-48, -30, 96, 60, 7), 4, { round: 6 }), cut(disc(-48, 0, 10)), cut(disc(48, 0, 10)),
    tone(row(5, 0, 11, (_, y) => box(14, -25 + y, 4, 6, 2)), 6, { round: 2 }), tone(star(-14, 0, 5, [18, 8]), 7, { round: 4 }),
  ],
  message: (ink, tone) => [
    ink('-46,-38@12 46,-38@12 46,22@12 -4,22 -26,44 -24,22 -46,22@12', 4, { round: 7 }),
    tone(row(3, 22, 0, (x) => disc(-22 + x, -8, 6)), 7, { round: 5 }),
  ],
  service: (ink, tone) => [
    ink(ring(0, -4, 42, 8), 4, { round: 4 }), ink(box(-50, -10, 22, 34, 8), 6, { round: 8 }), ink(box(28, -10, 22, 34, 8), 6, { round: 8 }),
    tone(disc(0, 0, 27), 3, { round: 10 }), ink('36,24 44,24 30,46@5 6,46@3 6,39 26,39', 6, { round: 3 }),
  ],
  tradeup: (ink, tone) => [
    ink('0,-46 44,0@3 22,0 22,14 -22,14 -22,0 -44,0@3', 5, { round: 6 }), tone(box(-22, 20, 44, 9, 3), 4, { round: 4 }),
    tone(box(-22, 35, 44, 9, 3), 4, { round: 4 }),
  ],
  furnace: (ink, tone) => [
    ink('6,-48~ 14,-22~ 28,-30 42,8~ 30,40~ 0,48~ -30,40~ -42,8~ -26,-20~ -18,-4', 4, { round: 9 }),
    tone('2,-6~ 18,18~ 12,38~ 0,42~ -14,36~ -18,18~ -8,20', 7, { round: 6 }),
  ],
  // The two side faces mirror each other and stay 2 away from x 0, which leaves a seam of 4. The
  // right one alone carries a tilt.
  box: (ink, tone) => [
    ink('-46,-18 0,-42 46,-18 0,6', 6, { round: 3 }), tone('-46,-14 -2,9 -2,48 -46,24@4', 4, { round: 4 }),
    ink('46,-14 2,9 2,48 46,24@4', 4, { round: 4, tilt: [0.2, 0.1] }), tone('-24,-30 -10,-37 34,-13 34,2 20,9 20,-6', 9, { round: 2 }),
  ],
  gift: (ink, tone) => [
    ink(box(-38, -6, 76, 50, 6), 4, { round: 6 }), ink(box(-46, -24, 92, 22, 5), 7, { round: 5 }), tone(box(-7, -24, 14, 68, 1), 9, { round: 3 }),
    tone(both('0,-26 10,-48~ 32,-44~ 24,-28~'), 8, { round: 6 }),
  ],
  vip: (ink, tone) => [
    ink('-46,-24 -22,0 0,-40 22,0 46,-24 36,34@5 -36,34@5', 4, { round: 7 }), tone(box(-34, 18, 68, 9, 3), 7, { round: 4 }),
    tone(star(0, -2, 4, [11, 8]), 7, { round: 5 }),
  ],
  news: (ink, tone) => [
    ink('-40,-14@5 -8,-14 34,-42@4 34,34@4 -8,10 -40,10@5', 4, { round: 8 }), tone('-28,10 -10,10 0,42@5 -16,44@5', 3, { round: 5 }),
    tone('40,-20~ 50,-4~ 40,12~ 42,-4~', 6, { round: 3 }),
  ],
  // The shackle is a whole ring whose lower part falls within the body, which has the higher `up`.
  lock: (ink, tone) => [
    tone(ring(0, -16, 26, 9), 3, { round: 4.5 }), ink(box(-38, -14, 76, 60, 10), 6, { round: 8 }),
    tone(together(disc(0, 10, 8), box(-3.5, 10, 7, 20, 3)), 8, { round: 3 }),
  ],
  // Each radius comes twice, which gives teeth with flat tops instead of points.
  settings: (ink, tone) => [ink(star(0, 0, 8, [46, 46, 35, 35]), 4, { round: 6 }), tone(disc(0, 0, 18), 7, { round: 5 })],
  // The three columns share the base y 44, so top and height must add up to it: 4 + 40, -42 + 86,
  // -14 + 58.
  ranking: (ink, tone) => [
    tone(box(-44, 4, 26, 40, 4), 4, { round: 5 }), ink(box(-13, -42, 26, 86, 4), 6, { round: 6 }), tone(box(18, -14, 26, 58, 4), 4, { round: 5 }),
    tone(star(0, -24, 5, [10, 4.5]), 9, { round: 2 }),
  ],
  favourites: (ink, tone) => [
    ink('0,-24 20,-42~ 46,-24~ 38,8~ 0,44 -38,8~ -46,-24~ -20,-42~', 4, { round: 13 }),
    tone('-32,-18~ -20,-30~ -16,-24~ -26,-12~', 7, { round: 3 }),
  ],
  account: (ink, tone) => [tone(disc(0, -20, 23), 5, { round: 20 }), ink('0,8~ 34,20~ 42,46 -42,46 -34,20~', 4, { round: 14 })],
  team: (ink, tone) => [
    tone(both('26,-2~ 44,8~ 50,36 30,36'), 2, { round: 7 }), tone(together(disc(-30, -14, 12), disc(30, -14, 12)), 3, { round: 10 }),
    ink(disc(0, -22, 19), 7, { round: 16 }), ink('0,4~ 28,16~ 34,44 -34,44 -28,16~', 6, { round: 12 }),
  ],
  // The lens centre and both ends of the handle lie on the line where x equals y, so the handle
  // points at the centre.
  search: (ink, tone) =>
    [ink(ring(-8, -8, 36, 10), 5, { round: 5 }), tone(disc(-8, -8, 26), 3, { round: 8 }), ink(limb(22, 22, 7, 42, 42, 8), 6, { round: 7 })],
  // The lower brackets repeat the upper ones with y negated; joining them makes all four corners
  // one part.
  scan: (ink, tone) => [
    ink(together(both('46,-46 14,-46 14,-36 36,-36 36,-14 46,-14'), both('46,46 14,46 14,36 36,36 36,14 46,14')),
      4, { round: 4 }),
    tone(box(-44, -4, 88, 8, 3), 7, { round: 4 }),
  ],
  // The two bars of the cross share the centre -20,-5.
  game: (ink, tone) => [
    ink('-28,-26~ 0,-22~ 28,-26~ 46,0~ 44,34~ 26,26~ 0,16~ -26,26~ -44,34~ -46,0~', 4, { round: 12 }),
    tone(together(box(-30, -8, 20, 6, 2), box(-23, -15, 6, 20, 2)), 8, { round: 2 }),
    tone(together(disc(16, -2, 5), disc(27, -11, 5)), 8, { round: 4 }),
  ],
  // The key does not shadow the imported `star`; the calls inside still reach the shape function.
  star: (ink, tone) => [ink(star(0, 3, 5, [48, 22]), 4, { round: 12 }), tone(star(0, 3, 5, [17, 8]), 8, { round: 5 })],
} satisfies Record<string, Glyph>;

/**
 * A union of the exact icon names, which `satisfies` preserves; annotating the object as a Record
 * would widen it to string.
 */
export type GlyphId = keyof typeof glyphs;

export function glyph(id: GlyphId, light: string, colour: string): Part[] {
  // Order matters here: a glyph's style can replace the default rounding of 3, while `up` comes
  // last and wins.
  const ink = (material: Material): Ink => (shape, up = 4, style = {}) => part(material, shape, { round: 3, ...style, up });
  // The gloss follows the spread so that 0.8 replaces whatever `plastic` sets.
  return glyphs[id](ink({ ...plastic(light), gloss: 0.8 }), ink({ ...plastic(colour), gloss: 0.8 }), (shape) => part(air, shape));
}
