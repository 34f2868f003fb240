/*
 * Turns a subject's seed and palette into the parts of a figure: arms, neck and torso first, then
 * the vest, the head, a small rifle, and last the forearms and gloves that hold it. The seed
 * decides skin, hair, headgear and weapon. The head is drawn around its own origin, and agent
 * enlarges it a little and moves it up to the neck. The values of up say which piece stands out
 * over which, so a new piece has to fit in between its neighbours.
 */
import { air, chrome, darkLeather, enamel, fabric, gold, gunmetal, hollow, lens, polymer, rubber, steel, tinted, type Material } from '../materials';
import { part, placed, type Part } from '../relief';
import { box, disc, limb, multiply, outline, ring, row, scaled, shifted, together, turned, whole } from '../shapes';
import type { Subject } from './collectibles';
import { rifles } from './rifles';

const flesh = ['e8b994', 'c98f66', '8d5a3b', 'f0cbab'];
const hair = ['2a211c', '5b3a22', '8e8a86', 'b5773a', '17171a'];

/**
 * agent picks from this list with a fixed % 4, so a fifth name is not reached until that number
 * changes as well.
 */
const arms = ['ak-47', 'm4a4', 'galil', 'm4a1-s'] as const;

const skin = (colour: string): Material => ({ colour, metal: 0, gloss: 0.12 });
/**
 * Draws a shape at x and again at -x, so x is the distance from the middle of the face.
 */
const both = (x: number, y: number, draw: (x: number, y: number) => ReturnType<typeof disc>) => together(draw(-x, y), draw(x, y));

/**
 * The face reaches about 36 to each side and 44 up and down from the origin, and the headgear is
 * fitted to these measures. The brows take the hair colour, the only hair that shows with the
 * helmet or the balaclava.
 */
const face = (tone: string, brow: string): Part[] => [
  part(skin(tone), '0,-44~ 30,-34~ 36,-2~ 28,28~ 10,44~ -10,44~ -28,28~ -36,-2~ -30,-34~', { up: 8, round: 24 }),
  part(skin(tone), both(37, 0, (x, y) => disc(x, y, 6, 10)), { up: 6, round: 5 }),
  part(skin(tone), '-4,-8 4,-8 8,12~ 0,16~ -8,12~', { up: 9, round: 5 }),
  part(enamel('f6f3ee'), both(14, -4, (x, y) => disc(x, y, 7, 4.4)), { up: 7, round: 2 }),
  part(enamel('2a2320'), both(14, -4, (x, y) => disc(x, y, 3.6, 4)), { up: 7.6, round: 1 }),
  part(fabric(brow), together(outline('-25,-13@2 -8,-15@2 -7,-10@2 -24,-8@2'), outline('25,-13@2 8,-15@2 7,-10@2 24,-8@2')), { up: 10, round: 2 }),
  part(skin('9c5747'), '-10,25~ 0,23~ 10,25~ 0,29~', { up: 7.4, round: 1.6 }),
];

const shades: Part[] = [
  part(gunmetal, box(-38, -11, 76, 5, 2), { up: 11, round: 2 }),
  part(tinted(lens, '#20252d'), together(outline('-31,-11@4 -4,-11@3 -6,6~ -18,9~ -29,4~'), outline('31,-11@4 4,-11@3 6,6~ 18,9~ 29,4~')),
    { up: 12, round: 4 }),
];
const goggles = (tint: string): Part[] => [
  part(rubber, box(-42, -20, 84, 10, 3), { up: 10, round: 3 }),
  part(polymer, '-34,-22@8 34,-22@8 36,4@10 12,8 0,2 -12,8 -36,4@10', { up: 12, round: 5 }),
  part(tinted(lens, tint), '-28,-16@6 28,-16@6 29,0@8 12,2 0,-4 -12,2 -29,0@8', { up: 11, round: 7 }),
];
const beard = (colour: string): Part[] => [
  part(fabric(colour), '-36,4 -28,14~ -14,18~ 0,16~ 14,18~ 28,14~ 36,4 32,34~ 14,54~ -14,54~ -32,34~', { up: 9, round: 10 }),
  part(skin('8c4b3e'), '-9,27~ 0,25~ 9,27~ 0,31~', { up: 8, round: 1.4 }),
];

/** What covers the head, by number: helmet, beret, balaclava, cap, hood with gas mask, bandana. */
export function head(kind: number, tone: string, hairTone: string, cloth: string, accent: string): Part[] {
  const dark = tinted(polymer, '#2b2f36');
  switch (kind) {
    // The goggles' own 10, 12 and 11 become 12, 14 and 13, so that their frame stands out over the
    // helmet at 13.
    case 0: return [
      ...face(tone, hairTone),
      part(fabric('2c3037'), '-37,6 37,6 30,34~ 10,48~ -10,48~ -30,34~', { up: 9, round: 14 }),
      part(fabric(cloth), '0,-62~ 38,-48~ 47,-10 46,6@5 38,4 36,-18 -36,-18 -38,4 -46,6@5 -47,-10 -38,-48~', { up: 13, round: 18 }),
      part(dark, box(-9, -60, 18, 15, 3), { up: 17, round: 3 }),
      ...goggles(accent).map((one) => ({ ...one, up: one.up + 2 })),
      part(rubber, together(outline('-42,4 -37,4 -20,48 -25,50'), outline('42,4 37,4 20,48 25,50')), { up: 13, round: 2 }),
    ];
    case 1: return [
      ...face(tone, hairTone), ...beard(hairTone), ...shades,
      part(fabric(accent), '-40,-22 -36,-46~ 0,-62~ 50,-58~ 62,-38~ 48,-24~ 38,-20', { up: 12, round: 14 }),
      part(darkLeather, box(-40, -28, 79, 9, 3), { up: 13, round: 4 }),
      part(gold, disc(-20, -38, 7), { up: 17, round: 5 }),
    ];
    case 2: return [
      ...face(tone, hairTone),
      part(fabric(cloth),
        together(whole('0,-50~ 34,-40~ 42,-4~ 34,32~ 12,52~'), whole('0,-14~ 26,-15~ 30,-4~ 26,8~ 0,10~')), { up: 12, round: 20 }),
      part(fabric(accent), row(3, 0, 9, (_, y) => box(-12, 24 + y, 24, 3, 1.5)), { up: 11, round: 1 }),
    ];
    // The dark band at 7 passes under the cap at 12 and its peak at 15, while the ear pieces at 15
    // remain in sight.
    case 3: return [
      ...face(tone, hairTone), ...beard(hairTone),
      part(fabric(cloth), '-40,-16 -38,-44~ 0,-60~ 38,-44~ 40,-16', { up: 12, round: 18 }),
      part(fabric(accent), '-44,-20@4 44,-20@4 52,-8~ 0,-14~ -52,-8~', { up: 15, round: 5 }),
      part(dark, ring(0, -8, 46, 6), { up: 7, round: 3 }),
      part(dark, both(42, 0, (x, y) => disc(x, y, 11, 15)), { up: 15, round: 9 }),
      part(dark, '-44,10 -38,12 -20,34@3 -8,34@3 -8,39@2 -24,39@4', { up: 16, round: 2 }),
    ];
    // No face is drawn, since the mask takes its place, so tone and hairTone go unused. The hollow
    // at 4 lies deeper than the hood at 7 and the mask at 9, which leaves a sunken gap between the
    // two.
    case 4: return [
      part(fabric(cloth), '0,-66~ 46,-46~ 58,4~ 50,54~ 0,66~ -50,54~ -58,4~ -46,-46~', { up: 7, round: 20 }),
      part(hollow, '0,-46~ 34,-34~ 40,4~ 28,44~ -28,44~ -40,4~ -34,-34~', { up: 4, round: 4 }),
      part(tinted(rubber, '#33373e'), '0,-38~ 28,-28~ 33,2~ 20,42~ -20,42~ -33,2~ -28,-28~', { up: 9, round: 14 }),
      part(tinted(lens, accent), both(15, -8, (x, y) => disc(x, y, 11, 12)), { up: 12, round: 8 }),
      part(steel, both(15, -8, (x, y) => ring(x, y, 13, 3)), { up: 13, round: 1.6 }),
      part(gunmetal, disc(0, 26, 14), { up: 14, round: 7 }),
      part(hollow, row(3, 0, 6, (_, y) => box(-8, 18 + y, 16, 2.6, 1)), { up: 11, round: 0.8 }),
      part(gunmetal, both(26, 26, (x, y) => disc(x, y, 9)), { up: 12, round: 6 }),
    ];
    // Any number outside 0 to 4 ends here; agent sends 5 at most.
    default: return [
      ...face(tone, hairTone), ...shades,
      part(fabric(hairTone), '-39,-14 -38,-46~ 0,-60~ 38,-46~ 39,-14', { up: 11, round: 14 }),
      part(fabric(accent), '-40,-26@4 40,-26@4 40,-12@3 -40,-12@3', { up: 14, round: 5 }),
      part(fabric(accent), '36,-24 66,-34~ 62,-22 72,-12~ 38,-13', { up: 8, round: 4 }),
      part(fabric(cloth), '-37,12 0,6 37,12 30,42~ 0,60 -30,42~', { up: 12, round: 12 }),
    ];
  }
}

/** A character down to the waist, rifle in hand. */
export const agent = ({ colours, seed }: Subject): Part[] => {
  const [ground, shade, main, accent] = colours;
  const tone = flesh[seed % flesh.length]!;
  const vest = tinted(polymer, ground);
  const sleeve = fabric(shade);
  const glove = tinted(darkLeather, '#2a2c31');
  // Each trait reads the seed at another bit offset. A seed of 5000 gives flesh 0, kind 78 % 6 = 0
  // (the helmet), hair 9 % 5 = 4 and weapon 1, the m4a4.
  const kind = (seed >>> 6) % 6;
  // The rifle is shrunk to 0.29 and raised by 22 to stand out over the vest; the forearms at 24
  // and the gloves at 38 and 40 are raised to match and have to move with it. Its openings change
  // from air to hollow because the figure is behind them. That comparison is by identity, so a
  // copy of air would stay as it is.
  return [
    part(sleeve, limb(-84, 44, 27, -106, 112, 22), { up: 3, round: 22 }),
    part(sleeve, limb(84, 44, 27, 108, 116, 22), { up: 3, round: 22 }),
    part(skin(tone), '-18,-30 18,-30 22,8 -22,8', { up: 3, round: 14 }),
    part(sleeve, '-98,44~ -74,8~ -28,-8 28,-8 74,8~ 98,44~ 88,84 84,146@4 -84,146@4 -88,84', { up: 4, round: 20 }),
    part(fabric(main), '-30,-12~ 0,6~ 30,-12~ 40,2~ 0,26~ -40,2~', { up: 7, round: 8 }),
    part(vest, '-62,4@6 -38,-6@4 -30,24 30,24 38,-6@4 62,4@6 66,70 72,146@3 -72,146@3 -66,70', { up: 8, round: 7 }),
    part(fabric(accent), box(-24, 32, 48, 13, 2), { up: 10, round: 1.5 }),
    ...[-56, -19, 18].map((x) => part(tinted(vest, shade), box(x, 92, 34, 48, 4), { up: 12, round: 6 })),
    ...[-56, -19, 18].map((x) => part(tinted(vest, ground), box(x - 1, 90, 36, 15, 3), { up: 14, round: 4 })),
    part(chrome, row(2, 92, 0, (x) => box(-52 + x, 14, 10, 7, 2)), { up: 12, round: 2 }),
    ...placed(multiply(shifted(0, -64), scaled(1.06)), head(kind, tone, hair[(seed >>> 9) % hair.length]!, shade, accent)),
    ...placed(multiply(shifted(-118, 50), multiply(turned(16), scaled(0.29))), rifles[arms[(seed >>> 12) % 4]!]()).map(
      (one) => ({ ...one, up: one.up + 22, paint: false, material: one.material === air ? hollow : one.material }),
    ),
    part(sleeve, limb(-106, 112, 21, -54, 100, 15), { up: 24, round: 16 }),
    part(glove, limb(-54, 100, 15, -38, 90, 13), { up: 38, round: 10 }),
    part(sleeve, limb(108, 116, 21, 78, 136, 16), { up: 24, round: 16 }),
    part(glove, limb(76, 134, 15, 66, 124, 13), { up: 38, round: 10 }),
    part(glove, row(3, 8, 3, (x, y) => box(-52 + x, 82 + y, 6.5, 15, 3)), { up: 40, round: 3 }),
  ];
};
