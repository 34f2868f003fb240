/*
 * Draws eight kinds of gloves as lists of relief parts. Each kind starts from the shared base that
 * hand returns and appends its own pads, straps or seams in the same coordinates, so the finger
 * table steers both. A share of a finger's length becomes a point and radius, and two such points
 * become a strip that follows its slant and taper. The exported functions draw a kind twice,
 * mirror one copy and raise that copy's up by 16.
 */
import { blued, darkLeather, fabric, gunmetal, hollow, leather, polymer, rubber, steel, tinted, type Material } from '../materials';
import { part, placed, type Part, type Style } from '../relief';
import { box, disc, limb, multiply, outline, row, scaled, shifted, star, turned, type Shape } from '../shapes';

// The back of a right hand, fingers upwards, thumb to the left.

const painted = { paint: true };
/** Root and tip of each finger with its radius there: index to little finger. */
const fingers = [[17, 74, 15.5, 6, -24, 13], [45, 68, 16, 42, -46, 13.5], [74, 72, 15.5, 78, -32, 13], [98, 88, 13.5, 111, 6, 11]] as const;
/**
 * Same six numbers as a finger, but kept apart: hand gives it a lower up than the fingers, and
 * several kinds put pads on the fingers alone.
 */
const thumb = [14, 140, 19, -42, 74, 14] as const;

/** The place a share of the way along a finger. */
const along = ([x1, y1, r1, x2, y2, r2]: readonly [number, number, number, number, number, number], share: number) =>
  [x1 + (x2 - x1) * share, y1 + (y2 - y1) * share, r1 + (r2 - r1) * share] as const;

/** A band across a finger, `from` and `to` as shares of its length. */
const band = (finger: readonly [number, number, number, number, number, number], from: number, to: number, width = 0.8): Shape => {
  // The radius is interpolated too, so a band narrows with its finger: halfway along the first
  // one, 15.5 and 13 give 14.25.
  const [x1, y1, r1] = along(finger, from);
  const [x2, y2, r2] = along(finger, to);
  // Divides the next line, so `from` and `to` must differ; equal shares would give NaN corners.
  const length = Math.hypot(x2 - x1, y2 - y1);
  // Unit vector square to the finger. For one pointing straight up it is 1,0, so side 1 lies on
  // the right and side -1 on the left.
  const [ax, ay] = [-(y2 - y1) / length, (x2 - x1) / length];
  const corner = (x: number, y: number, r: number, side: number) =>
    `${(x + ax * r * side * width).toFixed(1)},${(y + ay * r * side * width).toFixed(1)}@3`;
  // Goes up one side and down the other. Swapping the last two corners would cross the sides.
  return outline([corner(x1, y1, r1, 1), corner(x2, y2, r2, 1), corner(x2, y2, r2, -1), corner(x1, y1, r1, -1)].join(' '));
};

interface Glove {
  cloth: Material;
  /**
   * Also hems the cut finger ends when `cover` is below 1.
   */
  cuff: Material;
  /** How much of the fingers is covered, 1 is all. */
  cover?: number;
}

/** The glove itself; what makes a kind lies on top. */
function hand({ cloth, cuff, cover = 1 }: Glove): Part[] {
  const all = [thumb, ...fingers];
  // A cover of 0.45 puts the hem at 0.43 to 0.57 and the dark opening at 0.54 to 0.58, across the
  // hem's outer edge. With full cover a hem would run past the tip, to 1.12, so each finger gets a
  // crease at 0.52 to 0.56 instead. The palm overlaps the finger roots.
  return [
    part(cuff, '4,176 100,176 108,232~ 104,252@6 0,252@6 -4,232~', { up: 2, round: 24, ...painted }),
    part(cloth, limb(...along(thumb, 0), ...along(thumb, cover)), { up: 3, round: 17, ...painted }),
    ...fingers.map((finger) => part(cloth, limb(...along(finger, 0), ...along(finger, cover)), { up: 4, round: 14, ...painted })),
    ...(cover < 1
      ? all.flatMap((finger) => [
        part(cuff, band(finger, cover - 0.02, cover + 0.12, 1.1), { up: 6, round: 5 }),
        part(hollow, band(finger, cover + 0.09, cover + 0.13, 0.85), { up: 2, round: 1 }),
      ])
      : all.map((finger) => part(cloth, band(finger, 0.52, 0.56, 1), { up: 2.4, round: 1.5, ...painted }))),
    part(cloth, '-2,96~ 8,68~ 46,58~ 88,66~ 112,88~ 110,140~ 100,186 4,186 -6,150~', { up: 4.4, round: 26, ...painted }),
  ];
}

/**
 * The darker tab is inset by 3 above and below: at y 190 the band spans 190 to 214 and the tab 193
 * to 211. `style` reaches the band but not the tab.
 */
const strap = (material: Material, y = 190, style: Style = {}): Part[] => [
  part(material, `-4,${y}@5 108,${y}@5 108,${y + 24}@5 -4,${y + 24}@5`, { up: 8, round: 7, ...style }),
  part(tinted(material, '#15161a'), `58,${y + 3}@4 102,${y + 3}@4 102,${y + 21}@4 58,${y + 21}@4`, { up: 9, round: 3 }),
];

/**
 * The last knuckle loses 2 from its first radius only: a radius of 13 gives 13 by 10.66 three
 * times, then 11 by 10.66. `style` is spread last and can override `up`.
 */
const knuckles = (material: Material, radius: number, up = 9, style: Style = {}): Part[] =>
  ([[16, 84], [45, 76], [74, 81], [98, 96]] as const).map(([x, y], index) =>
    part(material, disc(x, y, radius - (index === 3 ? 2 : 0), radius * 0.82), { up, round: radius * 0.75, ...style }));

const stitches = (...lines: string[]): Part[] => lines.map((line) => part(fabric('#d9d4c8'), line, { up: 7, round: 0.6, line: 1.2 }));

const sport = (): Part[] => [
  ...hand({ cloth: fabric('#8c949e'), cuff: fabric('#3b4048') }),
  part(fabric('#23262c'), '8,112~ 50,98~ 100,114~ 92,160~ 54,176~ 14,160~', { up: 6, round: 8 }),
  part(fabric('#c7ccd3'), '24,120~ 52,110~ 84,120~ 78,150~ 54,160~ 28,150~', { up: 8, round: 6, ...painted }),
  ...knuckles(polymer, 13),
  ...fingers.map((finger) => part(polymer, band(finger, 0.62, 0.86, 0.62), { up: 7, round: 4 })),
  part(hollow, row(4, 11, 0, (x) => disc(36 + x, 135, 2.6)), { up: 4, round: 0.8 }),
  ...strap(fabric('#2b2f36')),
];

/**
 * The three holes on a finger sit 8 above, 1 below and 10 below the point at 0.66, stacked upright
 * whatever the finger's slant. The stud at y 218 is the middle of the wrist band, 206 to 230.
 */
const driver = (): Part[] => [
  ...hand({ cloth: tinted(leather, '#9a6238'), cuff: tinted(leather, '#5d3a22') }),
  ...([[16, 88], [45, 80], [74, 85], [97, 100]] as const).map(([x, y]) => part(hollow, disc(x, y, 9, 6.5), { up: 1, round: 2 })),
  part(hollow, '34,190~ 54,140~ 76,190~ 70,216~ 40,216~', { up: 1, round: 3 }),
  ...fingers.map((finger) =>
    part(hollow, row(3, 0, 9, (_, y) => disc(along(finger, 0.66)[0], along(finger, 0.66)[1] - 8 + y, 1.7)), { up: 2, round: 0.5 })),
  part(tinted(leather, '#6d4528'), '-4,206@5 108,206@5 108,230@5 -4,230@5', { up: 9, round: 6 }),
  part(steel, disc(84, 218, 6.5), { up: 12, round: 5 }),
  ...stitches('8,118~ 28,128~ 30,170 26,170 24,130~', '100,118~ 82,128~ 82,170 86,170 88,130~'),
];

const wraps = (): Part[] => {
  const linen = fabric('#d8cfbd');
  // `y1` is the top at the left edge and `y2` at the right, so unequal values slant the strip; it
  // stays 21 tall at both ends.
  const strip = (y1: number, y2: number, up: number) =>
    part(linen, `-8,${y1}@6 112,${y2}@6 112,${y2 + 21}@6 -8,${y1 + 21}@6`, { up, round: 6, ...painted });
  // Wrist strips start 20 apart on the left and 18 on the right, less than their height of 21, so
  // no gap opens between them. The crossing strips each have a different `up`. Finger bands stop
  // at 0.36, short of the hem that begins at 0.43.
  return [
    ...hand({ cloth: fabric('#33363d'), cuff: linen, cover: 0.45 }),
    ...[0, 1, 2].map((index) => strip(184 + index * 20, 192 + index * 18, 6 + index)),
    strip(96, 150, 9), strip(150, 100, 11), strip(122, 176, 10), strip(172, 128, 12), strip(92, 92, 13),
    ...fingers.map((finger) => part(linen, band(finger, 0.12, 0.36, 1.12), { up: 8, round: 6, ...painted })),
    part(linen, band(thumb, 0.2, 0.44, 1.1), { up: 8, round: 6, ...painted }),
  ];
};

/**
 * The two pads on a finger end at 0.52 and start again at 0.62, which leaves hand's crease at 0.52
 * to 0.56 uncovered.
 */
const moto = (): Part[] => [
  ...hand({ cloth: tinted(darkLeather, '#3d4148'), cuff: tinted(darkLeather, '#24262b') }),
  part(polymer, '2,92~ 20,72~ 46,64~ 78,70~ 108,90~ 104,112@8 54,100~ 6,114@8', { up: 9, round: 11, ...painted }),
  ...knuckles(steel, 9, 12),
  ...fingers.flatMap((finger) => [
    part(polymer, band(finger, 0.34, 0.52, 0.86), { up: 8, round: 5, ...painted }),
    part(polymer, band(finger, 0.62, 0.84, 0.8), { up: 8, round: 5, ...painted }),
  ]),
  part(polymer, '26,122@6 82,122@6 76,170@10 54,180@6 32,170@10', { up: 8, round: 7, ...painted }),
  part(rubber, row(4, 0, 10, (_, y) => box(38, 130 + y, 32, 4, 2)), { up: 7, round: 1 }),
  ...strap(polymer, 192),
];

/**
 * The tips reuse the finger's own points and radii from 0.74 to 1, so they match its outline
 * exactly. That needs the full cover hand assumes by default.
 */
const specialist = (): Part[] => [
  ...hand({ cloth: fabric('#5c6169'), cuff: fabric('#2f333a') }),
  part(tinted(rubber, '#2a2d33'), '0,94~ 18,74~ 46,66~ 78,72~ 108,92~ 108,122~ 54,108~ 0,124~', { up: 8, round: 9 }),
  part(tinted(rubber, '#3c4047'), row(5, 18.5, 0, (x) => outline(`${10 + x},84@4 ${22 + x},82@4 ${22 + x},106@4 ${10 + x},108@4`)),
    { up: 10, round: 4.5 }),
  ...[thumb, ...fingers].map((finger) => part(darkLeather, limb(...along(finger, 0.74), ...along(finger, 1)), { up: 6, round: 11 })),
  part(fabric('#7b8189'), '12,128@6 96,128@6 90,180@8 18,180@8', { up: 6, round: 4, ...painted }),
  part(fabric('#2f333a'), box(34, 140, 40, 26, 5), { up: 8, round: 3 }),
  ...strap(fabric('#24272d'), 196),
];

/**
 * Every second row of scales moves by 9, half the step of 18: the first starts at x 20, the next
 * at 29. The 17 in `y / 17` must equal the row step, or the alternation breaks.
 */
const hydra = (): Part[] => [
  ...hand({ cloth: tinted(leather, '#53614f'), cuff: tinted(darkLeather, '#2a2f2a') }),
  part(tinted(darkLeather, '#232825'), '4,104~ 52,92~ 104,106~ 100,176 8,176', { up: 6, round: 6 }),
  part(tinted(leather, '#66775f'), row(4, 0, 17, (_, y) => row(5, 18, 0, (x) => star(20 + x + ((y / 17) % 2) * 9, 116 + y, 6, [9.4], 0))),
    { up: 8, round: 4, ...painted }),
  ...knuckles(tinted(leather, '#66775f'), 13, 10, painted),
  ...fingers.map((finger) => part(tinted(darkLeather, '#232825'), band(finger, 0.62, 0.9, 0.7), { up: 6, round: 3 })),
  ...strap(tinted(darkLeather, '#2c322c'), 194),
];

/**
 * The frame stands out 4 above and below the 17 tall strap, and the pin's middle, y + 8.5, is the
 * strap's middle.
 */
const buckle = (y: number): Part[] => [
  part(tinted(leather, '#4a2d1b'), `-8,${y}@4 112,${y}@4 112,${y + 17}@4 -8,${y + 17}@4`, { up: 9, round: 5 }),
  part(steel, box(64, y - 4, 24, 25, 4), { up: 12, round: 2.4, line: 4.5 }),
  part(steel, box(58, y + 7, 22, 3, 1.5), { up: 13, round: 1.5 }),
];

const bloodhound = (): Part[] => [
  ...hand({ cloth: tinted(leather, '#6f4a34'), cuff: tinted(leather, '#4a3022'), cover: 0.42 }),
  part(tinted(leather, '#8a5c40'), '6,88~ 46,72~ 104,92~ 100,128~ 54,140~ 8,128~', { up: 7, round: 8, ...painted }),
  ...knuckles(steel, 8, 11),
  part(steel, row(4, 20, 0, (x) => disc(24 + x, 120, 3.6)), { up: 11, round: 3 }),
  ...buckle(150), ...buckle(200),
];

/**
 * The fangs begin on the metal plate at y 84 and end at 130, below its lower edge. The disc at y
 * 206 is centred on the strap, which spans 194 to 218, on the side without the tab.
 */
const brokenFang = (): Part[] => [
  ...hand({ cloth: fabric('#4d525b'), cuff: tinted(darkLeather, '#24262b'), cover: 0.46 }),
  part(gunmetal, '2,90~ 20,72~ 46,64~ 78,70~ 108,90~ 100,118@6 54,108~ 8,120@6', { up: 9, round: 8, ...painted }),
  part(tinted(steel, '#dcd5c4'), row(4, 21, 0, (x) => outline(`${15 + x},84~ ${28 + x},84~ ${24 + x},112~ ${17 + x},130 ${15 + x},108~`)),
    { up: 12, round: 5 }),
  part(darkLeather, '14,142@6 94,142@6 90,180@6 18,180@6', { up: 7, round: 4, ...painted }),
  ...strap(darkLeather, 194),
  part(blued, disc(24, 206, 5), { up: 12, round: 4 }),
];

/** Both hands, the left one in front. */
const pair = (draw: () => Part[]) => (): Part[] => [
  ...placed(multiply(shifted(150, 0), turned(9, 50, 120)), draw()),
  ...placed(multiply(shifted(60, 12), multiply(turned(-9, -50, 120), scaled(-1, 1))), draw()).map((one) => ({ ...one, up: one.up + 16 })),
];

/**
 * `pair` runs while this object is built, so it and the kinds must be defined above; the drawing
 * itself waits until an entry is called.
 */
export const gloves = {
  'gloves-sport': pair(sport), 'gloves-driver': pair(driver), 'gloves-wraps': pair(wraps), 'gloves-moto': pair(moto),
  'gloves-specialist': pair(specialist), 'gloves-hydra': pair(hydra), 'gloves-bloodhound': pair(bloodhound), 'gloves-broken-fang': pair(brokenFang),
};
