/*
 * Builds pictures of weapons, armour, creatures and chests as lists of relief parts, each an
 * outline with a material, a height `up` and a rounding. A drawing function takes a Subject, has
 * `stuffOf` turn its colours and seed into one shared set of materials, then lists its parts from
 * that set and the shape helpers. Coordinates centre near 0,0 and y grows downwards, so a blade's
 * tip has a negative y. Variants are picked by remainders and bits of the seed, not at random, so
 * a subject keeps its form. The exported map at the end ties a string key to each drawing
 * function.
 */
import {
  bone, brass, chrome, darkLeather, darkWood, fabric, glowing, gold, hollow, leather, metal, plastic, steel, tinted, wood, type Material,
} from '../materials';
import { part, placed, type Part, type Style } from '../relief';
import { both, box, disc, limb, multiply, outline, ring, row, scaled, shifted, star, together, turned, whole } from '../shapes';
import type { Subject } from './collectibles';
import { emblem, motifOf } from './motifs';

// Things of legend: their metals, cloth and lights follow from the colours of the name.

interface Stuff {
  /** The main metal, its dark and its bright companion, trimmings, cloth, the light of its magic. */
  plate: Material;
  dark: Material;
  edge: Material;
  /**
   * Gold, chrome or a tinted brass, picked by the seed; unlike the other materials here it takes
   * nothing from the subject's colours.
   */
  trim: Material;
  /**
   * Follows one of the two darker slots of the palette, the first or the second, depending on a
   * bit of the seed.
   */
  cloth: Material;
  /**
   * Made from the fourth colour (accent), not from the fifth, which is the one called light in
   * `stuffOf` and goes to `edge`.
   */
  light: Material;
}

/**
 * Seed 8 gives the tinted brass (8 % 3 is 2) and cloth in the second colour (bit 8 is set); seed 5
 * gives the same brass but cloth in the first colour. The seed has to be a whole number of zero or
 * more, since the `!` only silences the type checker and a negative remainder would find no trim.
 * In each metal the spread comes first, so that the `metal` value after it wins.
 */
function stuffOf({ colours, seed }: Subject): Stuff {
  // The order of the five colours carries their meaning, here and in the drawings that take
  // `subject.colours` apart themselves. Swapping two entries would recolour pictures without any
  // type error.
  const [ground, shade, main, accent, light] = colours;
  return {
    plate: { ...metal(main), metal: 0.55 }, dark: { ...metal(shade), metal: 0.5 }, edge: { ...metal(light), metal: 0.8 },
    trim: [gold, chrome, tinted(brass, '#c9803f')][seed % 3]!, cloth: fabric(seed & 8 ? shade : ground), light: glowing(accent),
  };
}

/**
 * A bright stone in a setting: with radius 10 the trim disc has radius 10 and the glowing one
 * radius 7, one step higher, so that a rim of 3 stays visible. `up` has to be above the part the
 * jewel sits on, which is why callers with tall trimmings pass 14 to 21 instead of the default 12.
 */
const jewel = (x: number, y: number, radius: number, { trim, light }: Stuff, up = 12): Part[] => [
  part(trim, disc(x, y, radius), { up, round: radius * 0.35 }),
  part(light, disc(x, y, radius * 0.7), { up: up + 1, round: radius * 0.6 }),
];

/**
 * A grip: a cloth core, rounded by half its width into a cylinder, with slanting leather strips
 * across it. There is one strip for each full 9 units of height, so 62 gives 6 strips and 44 gives
 * 4, and the remainder stays bare cloth at the lower end. A height below 9 would give no strips at
 * all.
 */
const wrapped = (x: number, y: number, width: number, height: number, stuff: Stuff): Part[] => [
  part(stuff.cloth, box(x, y, width, height, 3), { up: 6, round: width / 2 }),
  part(darkLeather,
    row(Math.floor(height / 9), 0, 9, (_, step) => {
      // Strips reach one unit past the cloth on both sides, so they seem to go round it. For the
      // sword's grip (x -7.5, y 14, width 15) the first strip runs from 16 to 19 at the left edge,
      // -8.5, and from 20 to 23 at the right edge, 8.5: 3 units thick, falling by 4.
      const [left, right, top] = [x - 1, x + width + 1, y + step];
      return outline(`${left},${top + 2} ${right},${top + 6} ${right},${top + 9} ${left},${top + 5}`);
    }), { up: 7, round: 1.5 }),
];

// Weapons stand upright here; at the end they are turned and made stouter, for the small pictures of lists.

const sword = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The same remainder picks the trim in `stuffOf`, so form and metal go together: the straight
  // blade comes with gold, the curved one with chrome and the jagged one with tinted brass. Adding
  // a fourth blade would need a new divisor here and would break that pairing.
  const curve = subject.seed % 3;
  const shape = [
    '0,-180 18,-150 16,0 -16,0 -18,-150', '10,-180~ 26,-130~ 18,-60~ 24,-30 16,0 -16,0 -20,-60~ -10,-130~',
    '0,-180 14,-160 10,-120 24,-100 16,-60 22,0 -22,0 -16,-60 -24,-100 -10,-120 -14,-160',
  ][curve]!;
  // The plate strip and the row of stars lie inside the edge outline, the strip at height 3
  // against 4, which makes a shallow groove along the blade. The strip follows the edge in the
  // list although it is lower, so the list must not be sorted by `up`. The scale widens the sword
  // by 1.3 and leaves its length alone.
  return placed(multiply(turned(-42), scaled(1.3, 1)), [
    part(stuff.edge, shape, { up: 4, round: 7 }),
    part(stuff.plate, outline('0,-150 7,-128 7,-4 -7,-4 -7,-128'), { up: 3, round: 2.4 }),
    part(stuff.light, row(5, 0, 22, (_, y) => star(0, -118 + y, 4, [6, 2.4])), { up: 5, round: 1 }),
    part(stuff.trim, whole('0,-14 20,-8~ 50,-26~ 66,-20 52,-2~ 24,14~ 0,16'), { up: 9, round: 7 }),
    part(stuff.dark, both('18,-2~ 46,-14~ 30,4~'), { up: 7, round: 2 }),
    ...wrapped(-7.5, 14, 15, 62, stuff),
    part(stuff.trim, star(0, 84, 6, [15, 12]), { up: 9, round: 8 }),
    ...jewel(0, 0, 11, stuff),
  ]);
};

const axe = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // An even seed gives a blade on both sides. An odd one gives a single blade, and a plate spike
  // reaching to x -56 fills the other side, so the head does not look cut off.
  const double = subject.seed % 2 === 0;
  // `wing` and `edge` share the outer run of points from 42,-150 to 38,-28; `edge` then returns
  // along a nearer curve and leaves a crescent. Move a shared point in both strings, or the bright
  // rim comes away from the blade.
  const wing = '6,-118 20,-112~ 42,-150 74,-128~ 84,-86~ 70,-44~ 38,-28 22,-62~ 6,-58';
  const edge = '42,-150 74,-128~ 84,-86~ 70,-44~ 38,-28 60,-52~ 68,-86~ 60,-124~';
  // The collar, at height 10, covers the seam where the blades meet the shaft. The jewel sits on
  // that collar and so asks for height 13, above the default.
  return placed(multiply(turned(-34), scaled(1.25, 0.9)), [
    part(darkWood, box(-6.5, -140, 13, 266, 5), { up: 4, round: 6.5 }),
    ...wrapped(-8, 36, 16, 62, stuff),
    part(stuff.plate, double ? both(wing) : wing, { up: 7, round: 4 }),
    part(stuff.edge, double ? both(edge) : edge, { up: 6, round: 3, tilt: [0.2, -0.1] }),
    part(stuff.dark, double ? both('24,-104~ 48,-112~ 54,-86~ 44,-60~ 26,-70~') : '24,-104~ 48,-112~ 54,-86~ 44,-60~ 26,-70~', { up: 5, round: 2 }),
    part(stuff.light, double ? both('32,-90 44,-98 40,-86 46,-72 32,-80') : '32,-90 44,-98 40,-86 46,-72 32,-80', { up: 7, round: 1.5 }),
    ...(double ? [] : [part(stuff.plate, '-6,-112 -26,-104 -56,-92 -28,-78 -6,-66', { up: 7, round: 6 })]),
    part(stuff.trim, box(-13, -122, 26, 68, 5), { up: 10, round: 6 }),
    part(stuff.trim, '-7,-140 7,-140 0,-170', { up: 8, round: 5 }),
    part(stuff.trim, star(0, 130, 5, [14, 10]), { up: 8, round: 7 }),
    ...jewel(0, -88, 10, stuff, 13),
  ]);
};

const staff = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The scale is 1.2 across and 0.92 along the staff, so round shapes don't stay round: the orb of
  // radius 21 comes out about 25 across and 19 along. The small white disc sits up and to the left
  // of the orb's middle, as a highlight.
  return placed(multiply(turned(-36), scaled(1.2, 0.92)), [
    part(darkWood, '-6,-70~ -8,0~ -4,60~ -6,150@4 6,150@4 7,60~ 3,0~ 8,-70~', { up: 4, round: 7 }),
    ...wrapped(-8, 8, 16, 44, stuff),
    part(stuff.plate, both('4,-56~ 30,-78~ 40,-118~ 22,-160 24,-120~ 14,-86~ 2,-72~'), { up: 7, round: 5 }),
    part(stuff.trim, both('10,-70~ 44,-66~ 62,-88 40,-84~ 16,-84~'), { up: 6, round: 4 }),
    part(stuff.light, disc(0, -116, 21), { up: 6, round: 20 }),
    part(glowing('#ffffff'), disc(-7, -123, 5, 4), { up: 7, round: 4 }),
    part(stuff.trim, '-12,-74 12,-74 16,-54@4 8,-44 -8,-44 -16,-54@4', { up: 9, round: 5 }),
    part(stuff.trim, row(3, 0, 34, (_, y) => box(-8.5, 62 + y, 17, 6, 2)), { up: 7, round: 3 }),
    part(stuff.trim, '-6,146 6,146 0,172', { up: 7, round: 5 }),
    ...jewel(0, -60, 8, stuff),
  ]);
};

const bow = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // Drawn with the string pulled back: two slivers one unit wide run from the tips at y -140 and
  // 140 and meet at 96,0, and the arrow's shaft ends just past that point, at x 100. The upper and
  // lower limbs are the same points with the sign of y changed, so a change to one has to be
  // repeated in the other. The bow is turned but not widened, unlike the other weapons.
  return placed(turned(28), [
    part(fabric('#e9e4d8'), '30,-140 31,-140 96,0 95,0', { up: 1, round: 0.5, line: 1.6 }),
    part(fabric('#e9e4d8'), '30,140 31,140 96,0 95,0', { up: 1, round: 0.5, line: 1.6 }),
    part(wood, box(-96, -2.6, 196, 5.2, 2), { up: 2, round: 2.6 }),
    part(stuff.edge, '-124,0 -92,-11 -98,0 -92,11', { up: 4, round: 3 }),
    part(stuff.cloth, '78,-3 92,-13 108,-13 98,-3 98,3 108,13 92,13 78,3', { up: 4, round: 2 }),
    part(stuff.plate, '44,-150@3 30,-128~ -8,-104~ -34,-62~ -40,-16 -26,-16~ -14,-60~ 8,-92~ 38,-122~ 50,-140', { up: 6, round: 6 }),
    part(stuff.plate, '44,150@3 30,128~ -8,104~ -34,62~ -40,16 -26,16~ -14,60~ 8,92~ 38,122~ 50,140', { up: 6, round: 6 }),
    part(stuff.trim, '-32,-62~ -56,-88 -26,-84~ -10,-100~ -22,-70~', { up: 7, round: 4 }),
    part(stuff.trim, '-32,62~ -56,88 -26,84~ -10,100~ -22,70~', { up: 7, round: 4 }),
    part(darkLeather, '-44,-28@5 -22,-28@5 -20,28@5 -44,28@5', { up: 8, round: 9 }),
    part(stuff.trim, together(box(-46, -32, 27, 7, 2), box(-46, 25, 27, 7, 2)), { up: 10, round: 3 }),
    ...jewel(-33, 0, 9, stuff, 11),
  ]);
};

const dagger = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The two sides of the blade bend at different heights, so it looks wavy instead of merely
  // notched. The grip runs from 10 to 54 and the pommel begins exactly at 54, so a longer grip
  // means moving the pommel as well.
  return placed(multiply(turned(-40), scaled(1.25, 1)), [
    part(stuff.edge, '0,-120 12,-98~ 6,-76~ 18,-52~ 11,-26~ 16,0 -16,0 -20,-26~ -10,-50~ -18,-76~ -6,-98~', { up: 4, round: 8 }),
    part(stuff.plate, '0,-96~ 2,-74~ 4,-50~ -1,-26~ 3,0 -3,0 -6,-26~ -2,-50~ -5,-74~', { up: 3, round: 1.4 }),
    part(stuff.trim, whole('0,-10 18,-12~ 38,-34 42,-12~ 24,10~ 0,12'), { up: 8, round: 6 }),
    ...wrapped(-7, 10, 14, 44, stuff),
    part(stuff.trim, '-12,54@4 12,54@4 9,68~ 0,78 -9,68~', { up: 8, round: 6 }),
    ...jewel(0, 0, 9, stuff),
  ]);
};

const hammer = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The middle band stands at height 12, which is also the default for a jewel, so 16 is passed to
  // keep the stone clear of it. The dark panels lie at 6.6 within a plate of height 8 and read as
  // sunken fields.
  return placed(multiply(turned(-32), scaled(1.25, 0.9)), [
    part(darkWood, box(-7, -60, 14, 190, 5), { up: 4, round: 7 }),
    ...wrapped(-9, 34, 18, 62, stuff),
    part(stuff.plate, '-74,-126@6 -54,-132 54,-132 74,-126@6 80,-96 74,-62@6 54,-56 -54,-56 -74,-62@6 -80,-96', { up: 8, round: 10 }),
    part(stuff.dark, both('20,-120@4 50,-122@4 54,-96 50,-68@4 20,-70@4'), { up: 6.6, round: 2.5 }),
    part(stuff.light, both('36,-112 42,-98 36,-78 30,-98'), { up: 8, round: 1.5 }),
    part(stuff.trim, both('58,-136@4 76,-132@4 84,-96 76,-60@4 58,-54@4 64,-96'), { up: 11, round: 5 }),
    part(stuff.trim, '-18,-140@4 18,-140@4 14,-48 20,-38@4 -20,-38@4 -14,-48', { up: 12, round: 7 }),
    part(stuff.trim, star(0, 136, 6, [16, 12]), { up: 8, round: 8 }),
    ...jewel(0, -96, 13, stuff, 16),
  ]);
};

const spear = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The thinnest weapon gets the strongest widening: a shaft of 9 becomes 15.3 across, while the
  // length from -190 to 200 shrinks from 390 to about 335. Without this it would be a hairline in
  // a small picture.
  return placed(multiply(turned(-50), scaled(1.7, 0.86)), [
    part(darkWood, box(-4.5, -100, 9, 276, 3), { up: 4, round: 4.5 }),
    part(stuff.edge, '0,-190 15,-150~ 17,-118 6,-96 -6,-96 -17,-118 -15,-150~', { up: 6, round: 7 }),
    part(stuff.plate, '0,-164 5,-130 0,-104 -5,-130', { up: 5, round: 2 }),
    part(stuff.trim, both('4,-104~ 30,-122 34,-98~ 20,-84~ 4,-82'), { up: 8, round: 4 }),
    part(stuff.cloth, '-6,-80 6,-80 16,-40~ 8,-26 2,-38 -4,-20 -8,-36 -16,-30 -12,-56~', { up: 6, round: 5 }),
    part(stuff.trim, row(4, 0, 54, (_, y) => box(-6.5, -30 + y, 13, 8, 2)), { up: 7, round: 3.5 }),
    part(stuff.trim, '-6,172 6,172 0,200', { up: 7, round: 4 }),
    ...jewel(0, -92, 8, stuff),
  ]);
};

const shield = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  const { name, colours, seed } = subject;
  // As with the sword, the remainder that picks the form also picks the trim. All three outlines
  // surround 0,0, which the shrinking below relies on.
  const form = [
    '0,-100~ 70,-82 80,-78 78,0~ 50,66~ 0,108 -50,66~ -78,0~ -80,-78 -70,-82', '0,-98~ 70,-70~ 98,0~ 70,70~ 0,98~ -70,70~ -98,0~ -70,-70~',
    '0,-110 30,-84 84,-90 74,-30~ 78,24~ 40,76~ 0,112 -40,76~ -78,24~ -74,-30~ -84,-90 -30,-84',
  ][seed % 3]!;
  // One outline is used three times: full size for the rim, at 0.86 for a dark groove and at 0.8
  // for the domed plate. A point 100 from the centre lands at 86 and then 80, leaving a rim of 14
  // and a groove of 6. The groove is lower than both neighbours (3 against 5 and 4). The emblem is
  // shrunk to fit the dark disc, and its colours are turned into a soft metal by the function
  // passed along.
  return placed(turned(-8), [
    part(stuff.trim, form, { up: 5, round: 9 }),
    ...placed(scaled(0.86), [part(stuff.dark, form, { up: 3, round: 3 })]),
    ...placed(scaled(0.8), [part(stuff.plate, form, { up: 4, round: 34 })]),
    part(stuff.trim, together(box(-5, -80, 10, 36, 2), box(-5, 42, 10, 40, 2)), { up: 8, round: 4 }),
    ...[[-56, -58], [56, -58], [-52, 34], [52, 34]].map(([x, y]) => part(stuff.trim, disc(x!, y!, 6.5), { up: 10, round: 6 })),
    part(stuff.trim, star(0, 0, 8, [52, 47]), { up: 9, round: 5 }),
    part(stuff.dark, disc(0, 0, 40), { up: 6, round: 3 }),
    ...placed(scaled(0.66), emblem(motifOf(name, seed), (colour) => ({ ...metal(colour), metal: 0.4 }), colours, 7)),
  ]);
};

const helmet = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // Odd seeds give wide horns that reach x 116, even seeds steeper ones that stay within 92. Both
  // start near the leather sockets, which hide the roots; a new horn has to start there too.
  const horn = subject.seed % 2 ? '40,-50~ 74,-66~ 96,-104~ 88,-138 116,-92~ 104,-44~ 62,-18~' : '34,-66~ 58,-104~ 50,-140 86,-112~ 92,-70~ 62,-36~';
  // The eye slits are hollow at height 2 in a plate of height 6, with the glow at 3 inside them,
  // so the light seems to come from within. They have to follow the plate in the list. The picture
  // is not turned, as a helmet is seen from the front.
  return [
    part(stuff.cloth, whole('0,60 40,56~ 62,80~ 56,110 0,116'), { up: 1, round: 12 }),
    part(bone, both(horn), { up: 4, round: 14 }),
    part(darkLeather, both('42,-52 56,-70 72,-46 58,-22'), { up: 5, round: 6 }),
    part(stuff.plate, '0,-96~ 48,-76~ 64,-20~ 60,30~ 44,74~ 16,96 -16,96 -44,74~ -60,30~ -64,-20~ -48,-76~', { up: 6, round: 34 }),
    part(hollow, both('10,-6 50,-20 52,-2 40,8 12,6'), { up: 2, round: 2 }),
    part(stuff.light, both('18,-2 44,-11 38,1 22,3'), { up: 3, round: 2.5 }),
    part(hollow, both('4,24 12,22 12,80 5,86'), { up: 3, round: 1.5 }),
    part(stuff.trim, '0,-110 12,-90 12,-10 7,20 0,30 -7,20 -12,-10 -12,-90', { up: 11, round: 6 }),
    part(stuff.trim, both('10,-26 54,-38 64,-24 62,-12 54,-28 12,-14'), { up: 10, round: 4 }),
    part(stuff.dark, both('22,34 52,24~ 46,58~ 22,80'), { up: 8, round: 5 }),
    part(stuff.trim, row(3, 0, 12, (_, y) => together(disc(-36, 42 + y, 2.8), disc(36, 42 + y, 2.8))), { up: 11, round: 2.4 }),
    ...jewel(0, -56, 10, stuff, 14),
  ];
};

/**
 * One shoulder piece, built from overlapping layers that rise from cloth at 2 to the trim at 13.
 * The three spikes are one triangle, shifted and turned for each place; `placed` gives back a
 * list, so `[0]` takes its single part. It takes finished materials instead of a Subject because
 * it is used twice for one picture.
 */
const pauldron = (stuff: Stuff): Part[] => [
  part(stuff.cloth, '-40,34 44,30 50,74~ 20,66 0,82 -20,68 -44,76~', { up: 2, round: 7 }),
  part(stuff.dark, '-56,30~ -40,4~ 0,0~ 44,8~ 62,40 30,58~ -20,60~', { up: 4, round: 9 }),
  part(stuff.plate, '-60,6~ -42,-22~ 0,-30~ 48,-18~ 66,16 30,34~ -24,36~', { up: 7, round: 12 }),
  part(stuff.plate, '-62,-16~ -40,-52~ 4,-62~ 50,-46~ 68,-8 30,10~ -28,12~', { up: 10, round: 24 }),
  ...[[-38, -46, -26], [4, -58, 0], [44, -44, 24]].map(([x, y, turn]) =>
    placed(multiply(shifted(x!, y!), turned(turn!)), [part(stuff.edge, '-9,6 0,-38 9,6', { up: 9, round: 6 })])[0]!),
  part(stuff.trim, '-62,-16 -56,-22 -28,2~ 30,0~ 62,-16 68,-8 30,11~ -28,13~', { up: 13, round: 4 }),
  ...jewel(2, -24, 12, stuff, 15),
];

const shoulders = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The second piece is the first one mirrored by a scale of -1 in x. The mirror stands innermost,
  // so the piece is flipped about its own centre before it is tilted and moved; with the shift
  // innermost it would land on the wrong side. The angles are opposite, -14 and 14, so that both
  // lean outwards alike.
  return [
    part(darkLeather, '-40,0 40,0 40,14 -40,14', { up: 0, round: 4 }),
    ...placed(multiply(shifted(-72, 6), turned(-14)), pauldron(stuff)),
    ...placed(multiply(shifted(72, 6), multiply(turned(14), scaled(-1, 1))), pauldron(stuff)),
    ...jewel(0, 8, 11, stuff, 6),
  ];
};

const armour = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  const { name, colours, seed } = subject;
  // The emblem is scaled about its own centre and then moved to 0,-22, the middle of the star on
  // the chest. With the two steps swapped the shift would shrink as well, to about -8, and the
  // emblem would slip off the star. Whoever moves the star has to move the emblem by the same
  // amount.
  return [
    part(stuff.cloth, '-56,70 56,70 72,132~ 40,124 20,138 0,126 -20,138 -40,124 -72,132~', { up: 1, round: 8 }),
    part(hollow, disc(0, -84, 34, 14), { up: 0, round: 3 }),
    part(stuff.plate, whole('0,-60 26,-72 40,-100 64,-92~ 84,-50~ 66,-34~ 62,0~ 66,40~ 52,62~ 0,70'), { up: 5, round: 24 }),
    part(stuff.dark, both('4,14 48,4~ 50,34~ 4,46'), { up: 7, round: 6 }),
    part(stuff.plate, both('4,-46 30,-54~ 56,-38~ 48,-4~ 4,8'), { up: 9, round: 15 }),
    part(stuff.trim, whole('0,-64 28,-76 42,-102 50,-100 36,-66 0,-52'), { up: 12, round: 4 }),
    part(stuff.trim, '-5,-52 5,-52 4,64 0,72 -4,64', { up: 11, round: 4 }),
    part(stuff.trim, whole('0,56 54,50 56,64 0,72'), { up: 11, round: 5 }),
    part(stuff.dark, both('2,74 26,72 30,104 16,112 2,106'), { up: 8, round: 6 }),
    part(stuff.dark, both('32,72 56,66 66,96 46,106'), { up: 6, round: 6 }),
    part(stuff.trim, star(0, -22, 8, [26, 22]), { up: 15, round: 5 }),
    ...placed(multiply(shifted(0, -22), scaled(0.36)), emblem(motifOf(name, seed), plastic, colours, 14)),
  ];
};

const cape = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // Each number places one fold: times 0.55 at the neck and times 1.3 at the hem, so the folds fan
  // out. For -58 the top runs from -31.9 to -15.9 and the bottom from -73.4 to -45.4, which widens
  // the fold from 16 to 28. Odd folds lie 2 higher and end at a different slant, so neighbours
  // stand apart. The plate's colour is reused, with its metal set to 0 and a cloth grain.
  const folds = [-58, -34, -10, 14, 38];
  return [
    part(stuff.dark, '-40,-96~ 40,-96~ 74,-20~ 96,90~ 66,106 40,92 14,112 -12,94 -40,112 -66,94 -94,108~ -76,-20~', { up: 3, round: 12 }),
    ...folds.map((x, index) =>
      part(
        { ...stuff.plate, metal: 0, grain: 'cloth', gloss: 0.2 },
        `${x * 0.55},-90 ${x * 0.55 + 16},-90 ${x * 1.3 + 30},${92 + (index % 2) * 10} ${x * 1.3 + 2},${98 - (index % 2) * 8}`,
        { up: 5 + (index % 2) * 2, round: 11 },
      )),
    part(stuff.trim, '-94,108~ -90,90~ -64,76 -40,94 -12,76 14,94 40,74 66,88 92,72 96,90~ 66,106 40,92 14,112 -12,94 -40,112 -66,94',
      { up: 10, round: 3 }),
    part(bone, '-58,-84~ -40,-112~ 0,-120~ 40,-112~ 58,-84~ 40,-66~ 20,-74~ 0,-62~ -20,-74~ -40,-66~', { up: 12, round: 14 }),
    part(stuff.trim, whole('0,-92 34,-98 34,-86 0,-80'), { up: 14, round: 4 }),
    ...jewel(-36, -92, 11, stuff, 16), ...jewel(36, -92, 11, stuff, 16),
  ];
};

/**
 * Four fingers of three joints each, 17 apart. The second joint of the finger at 8 runs from y -63
 * to -73 and is dark, as odd joints are. Each joint is one step higher than the one before, and x
 * * 1.04 spreads the fingers slightly. The last finger's joints end 5 units sooner, which makes it
 * the shortest. The thumb is on the left, so the other hand has to be a mirror image.
 */
const gauntlet = (stuff: Stuff): Part[] => [
  part(stuff.cloth, '-34,40 34,40 40,84 -40,84', { up: 1, round: 16 }),
  part(stuff.plate, '-28,-2 28,-2 44,84~ 48,100@4 -48,100@4 -44,84~', { up: 5, round: 22 }),
  ...[-24, -8, 8, 23].flatMap((x, index) =>
    [0, 1, 2].map((joint) =>
      part(
        joint % 2 ? stuff.dark : stuff.plate, limb(x, -46 - joint * 17, 8.5, x * 1.04, -56 - joint * 17 + (index === 3 ? 5 : 0), 8),
        { up: 6 + joint, round: 7 },
      ))),
  part(stuff.plate, limb(-30, -10, 11, -50, -46, 9), { up: 6, round: 9 }),
  part(stuff.plate, '-34,-40~ 0,-50~ 34,-40~ 34,0 -34,0', { up: 9, round: 12 }),
  part(stuff.edge, row(4, 16, 0, (x) => outline(`${-30 + x},-34 ${-24 + x},-54 ${-18 + x},-34`)), { up: 12, round: 4 }),
  part(stuff.trim, '-33,-4@3 33,-4@3 35,10@3 -35,10@3', { up: 12, round: 5 }),
  part(stuff.trim, '-45,84@3 45,84@3 50,102@4 -50,102@4', { up: 11, round: 6 }),
  part(stuff.dark, '-18,24 18,24 22,70 0,78 -22,70', { up: 7, round: 4 }),
  ...jewel(0, 46, 11, stuff),
];

const gloves = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The right glove comes first and is the mirrored one. The left is raised by 8 as a whole, with
  // its layers keeping their distances, so that it stands out in front where the two come close.
  // The spread makes new parts and leaves those from `gauntlet` unchanged.
  return [
    ...placed(multiply(shifted(62, -8), multiply(turned(10), scaled(-1, 1))), gauntlet(stuff)),
    ...placed(multiply(shifted(-62, 6), turned(-10)), gauntlet(stuff)).map((one) => ({ ...one, up: one.up + 8 })),
  ];
};

const belt = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  const { name, colours, seed } = subject;
  // The four hanging plates are 34 wide and cover -96 to -62, -60 to -26, 26 to 60 and 62 to 96,
  // which is even about the middle and leaves room for the cloth. The buckle's star, disc and
  // emblem share the centre 0,8 and have to move together.
  return [
    ...[-96, -60, 26, 62].map((x, index) =>
      part(index % 2 ? stuff.plate : stuff.dark, `${x},10 ${x + 34},10 ${x + 32},60 ${x + 17},76 ${x + 2},60`, { up: 3, round: 8 })),
    part(stuff.cloth, '-26,14 26,14 30,104~ 14,96 0,112 -14,96 -30,104~', { up: 4, round: 9 }),
    part(leather, '-128,-22~ -60,-14~ 0,-12~ 60,-14~ 128,-22~ 128,18~ 60,26~ 0,28~ -60,26~ -128,18~', { up: 7, round: 9 }),
    part(stuff.trim, both('34,-15 42,-15 42,27 34,27'), { up: 9, round: 3 }),
    part(stuff.trim, both('84,-17 92,-18 92,22 84,23'), { up: 9, round: 3 }),
    part(steel, row(2, 0, 22, (_, y) => together(disc(-63, -3 + y, 4), disc(63, -3 + y, 4), disc(-110, -6 + y, 4), disc(110, -6 + y, 4))),
      { up: 10, round: 3 }),
    part(stuff.trim, star(0, 8, 8, [48, 40]), { up: 12, round: 9 }),
    part(stuff.dark, disc(0, 8, 31), { up: 9, round: 3 }),
    ...placed(multiply(shifted(0, 8), scaled(0.52)), emblem(motifOf(name, seed), enamel2, colours, 9)),
  ];
};
/**
 * Glossy plastic with a little metal, for the emblem on the buckle. It is declared below `belt`,
 * which works because `belt` reads it only when called; calling `belt` while the module is still
 * loading, above this line, would throw.
 */
const enamel2 = (colour: string): Material => ({ ...plastic(colour), metal: 0.3, gloss: 0.9 });

/** A small winged beast of burden. */
const courier = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // These are plain colour strings, so `light` here is the fifth colour and not the glowing
  // `stuff.light`. Legs with an odd index are the far ones: shaded and lower. A leg leans 2 units
  // to the left on its way down, and the list of hooves repeats the list of legs less 2 (-34
  // becomes -36), so the two lists have to be changed together.
  const [ground, shade, main, accent, light] = subject.colours;
  const fur = plastic(main);
  return [
    part(plastic(shade), '30,-10~ 70,-66~ 122,-74 106,-50 116,-34 96,-26 98,-8 74,-6~ 44,14~', { up: 1, round: 7 }),
    part(fur, limb(70, 34, 9, 112, 8, 5), { up: 2, round: 7 }),
    part(plastic(accent), '104,2~ 124,-14~ 122,10~', { up: 3, round: 5 }),
    ...[-34, -8, 30, 54].map((x, index) =>
      part(index % 2 ? plastic(shade) : fur, limb(x, 54, 14, x - 2, 92, 11), { up: index % 2 ? 2 : 4, round: 11 })),
    ...[-36, -10, 28, 52].map((x, index) => part(plastic(ground), box(x - 11, 90, 24, 13, 5), { up: index % 2 ? 3 : 5, round: 5 })),
    part(fur, '-52,10~ -20,-18~ 40,-16~ 78,16~ 70,58~ 20,72~ -36,66~', { up: 6, round: 38 }),
    part(plastic(light), '-38,44~ 0,56~ 50,52~ 20,70~ -24,68~', { up: 7, round: 8 }),
    // bags and saddle
    part(leather, '-6,-22@6 44,-22@6 50,10 -10,10', { up: 10, round: 7 }),
    part(tinted(leather, '#9a6238'), box(-8, 4, 56, 40, 8), { up: 13, round: 9 }),
    part(stuff.trim, box(12, 16, 16, 16, 3), { up: 16, round: 4 }),
    // the head
    part(fur, '-98,-52~ -72,-84~ -34,-80~ -18,-48~ -26,-12~ -56,0~ -96,-14~ -108,-34~', { up: 12, round: 32 }),
    part(fur, '-46,-76~ -38,-112~ -20,-120~ -22,-84~ -32,-68~', { up: 10, round: 8 }),
    part(fur, '-72,-80~ -74,-112~ -60,-124~ -52,-90~ -58,-76~', { up: 11, round: 8 }),
    part(plastic(accent), '-66,-84~ -67,-106~ -60,-114~ -57,-88~', { up: 12, round: 3 }),
    part(plastic(light), '-108,-34~ -96,-46~ -70,-36~ -68,-14~ -92,-8~ -106,-18~', { up: 15, round: 13 }),
    part(plastic(ground), together(disc(-100, -34, 3), disc(-88, -35, 3)), { up: 13, round: 1 }),
    part(plastic('#ffffff'), disc(-62, -52, 11, 13), { up: 16, round: 5 }),
    part(plastic(ground), disc(-65, -51, 6.5, 8.5), { up: 15, round: 3 }),
    part(plastic('#ffffff'), disc(-67, -55, 2.4), { up: 17, round: 1 }),
    part(stuff.cloth, '-38,-22~ -14,-26~ -8,-6~ -26,12~ -52,2~', { up: 14, round: 7 }),
    ...jewel(-30, -6, 8, stuff, 17),
    part(plastic(accent), '20,-16~ 10,-60~ 44,-104 58,-84 74,-88 70,-66 84,-58 62,-40~ 46,-12~', { up: 9, round: 7 }),
    part(plastic(shade), together(outline('24,-22~ 44,-92 47,-92 30,-20~'), outline('34,-20~ 68,-80 70,-78 40,-18~')), { up: 8, round: 1.4 }),
  ];
};

const ward = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The eye is stacked around 0,-56: a hollow at 4, the glowing ball at 7, a slit at 7.4 and the
  // lids at 11. The slit is only just above the ball so that it looks like a pupil and not like a
  // bar lying over it. The lids cover the edge of the hollow.
  return [
    part(tinted(bone, '#7d766a'), '-54,96~ -30,84~ 30,84~ 54,96~ 40,112~ -40,112~', { up: 2, round: 9 }),
    part(darkWood, '-12,-40 12,-40~ 8,30~ 14,98 -14,98 -8,30~', { up: 4, round: 12 }),
    part(stuff.cloth, both('4,-6 34,0~ 40,44~ 28,36 20,54~ 6,30'), { up: 5, round: 5 }),
    part(stuff.trim, row(2, 0, 50, (_, y) => box(-14, 14 + y, 28, 9, 3)), { up: 8, round: 4 }),
    part(bone, both('22,-56~ 50,-66~ 66,-112 74,-70~ 56,-36~ 26,-30~'), { up: 5, round: 9 }),
    part(stuff.plate, '0,-104~ 38,-84~ 42,-50~ 26,-20~ 0,-10~ -26,-20~ -42,-50~ -38,-84~', { up: 8, round: 14 }),
    part(hollow, '-30,-56~ 0,-80~ 30,-56~ 0,-32~', { up: 4, round: 3 }),
    part(stuff.light, disc(0, -56, 16), { up: 7, round: 15 }),
    part(hollow, '0,-72~ 4,-56~ 0,-40~ -4,-56~', { up: 7.4, round: 1 }),
    part(stuff.trim, '-34,-58~ 0,-90~ 34,-58~ 0,-82~', { up: 11, round: 3 }),
    part(stuff.trim, '-34,-54~ 0,-22~ 34,-54~ 0,-30~', { up: 11, round: 3 }),
    part(stuff.edge, '-7,-100 0,-134 7,-100', { up: 9, round: 5 }),
  ];
};

/** The head of a steed in its armour. */
const mount = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  const [ground, shade, main, accent] = subject.colours;
  // The coat uses the second colour and not the main one, because the main colour already goes to
  // the armour plates; with the same colour the head and its armour would run together. The low
  // gloss sets hide apart from metal.
  const coat: Material = { ...plastic(shade), gloss: 0.25 };
  return [
    part(plastic(accent), '20,-104~ 60,-96~ 100,-50~ 116,20~ 122,100 96,88 100,60 82,66 84,30 66,30 70,-6 46,-10~', { up: 2, round: 10 }),
    part(coat, '-20,-78~ 24,-92~ 66,-52~ 88,16~ 96,112 -16,112~ -8,70~ -14,30~', { up: 4, round: 36 }),
    part(coat, '14,-86 22,-128~ 40,-112~ 38,-76', { up: 5, round: 8 }),
    part(coat, '-28,-78~ 16,-92~ 36,-60~ 24,-14~ -16,20~ -62,52~ -96,48~ -106,22~ -92,-6~ -58,-40~', { up: 9, round: 28 }),
    part(hollow, disc(-92, 20, 6, 4.5), { up: 6, round: 2 }),
    part(plastic(ground), '-100,38~ -76,36~ -58,28~ -74,42~', { up: 8, round: 1.6 }),
    part(stuff.plate, '-30,-82~ 14,-96~ 34,-70 14,-40 -10,-34 -44,-8~ -84,8 -92,-6~ -58,-40~', { up: 13, round: 9 }),
    part(stuff.trim, '-84,8 -92,-6 -98,-2 -88,14 -40,-2~ -8,-28 16,-34 36,-70 30,-76 10,-44 -12,-40 -46,-14~', { up: 15, round: 3 }),
    part(stuff.light, '-22,-30~ -6,-36~ -2,-26~ -16,-22~', { up: 16, round: 3 }),
    part(stuff.edge, '-34,-70 -62,-130 -18,-82', { up: 16, round: 7 }),
    part(leather, '18,-40 26,-36 -6,26 -14,24', { up: 12, round: 3 }),
    part(leather, '-62,-4 -54,-8 -40,38 -50,42', { up: 12, round: 3 }),
    part(stuff.trim, ring(-16, 26, 9, 4), { up: 14, round: 2 }),
    part(stuff.plate, '4,46~ 52,22~ 92,40 98,112@3 -14,112@3 -8,74~', { up: 10, round: 11 }),
    part({ ...metal(main), metal: 0.4 }, '12,66~ 50,48~ 78,58 82,100 6,100', { up: 8.6, round: 3 }),
    ...jewel(44, 76, 14, stuff, 14),
    ...jewel(-10, -64, 8, stuff, 17),
  ];
};

const treasure = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  const [, shade, main] = subject.colours;
  const plank: Material = { ...wood, colour: main };
  // Sixteen coins from x -84 to 84, scattered by arithmetic so that the heap is the same each
  // time. Since 37 leaves 4 when divided by 11, the first coins sit at y -22, -26, -30 and -23,
  // and none rises above -32.
  const coins = Array.from({ length: 16 }, (_, index) => disc(-84 + index * 11.2, -22 - ((index * 37) % 11), 10, 8));
  // The parts go from back to front: a glow at height -4, the lid, the dark inside, the coins at 4
  // to 7, then the front at 12. The front begins at y -14 and hides the lower part of the coins,
  // so they seem to lie in the chest. The keyhole is 16 deep in a lock plate of 19, and so has to
  // follow it.
  return [
    part(glowing('#fff1b8'), star(0, -30, 16, [112, 40]), { up: -4, round: 1 }),
    part({ ...plank, colour: shade }, '-112,-24 -102,-84~ -70,-108~ 70,-108~ 102,-84~ 112,-24', { up: 1, round: 12 }),
    part(stuff.trim, '-116,-26 -106,-88~ -72,-114~ 72,-114~ 106,-88~ 116,-26 102,-26 94,-80~ 66,-100~ -66,-100~ -94,-80~ -102,-26',
      { up: 5, round: 4 }),
    part(hollow, '-100,-40 100,-40 104,0 -104,0', { up: 0, round: 2 }),
    ...coins.map((coin, index) => part(gold, coin, { up: 4 + (index % 4), round: 4 })),
    ...[-52, 8, 58].map((x, index) => part([stuff.light, glowing('#7fe3ff'), stuff.light][index]!, star(x, -36, 6, [14]), { up: 10, round: 8 })),
    part(plank, '-112,-14 112,-14 104,92@4 -104,92@4', { up: 12, round: 5 }),
    part(plastic(shade), row(3, 0, 26, (_, y) => box(-104, 10 + y, 208, 2.6)), { up: 11, round: 1 }),
    part(stuff.trim, '-118,-20@4 118,-20@4 116,0@4 -116,0@4', { up: 15, round: 6 }),
    part(stuff.trim, '-108,78 108,78 106,96@4 -106,96@4', { up: 15, round: 6 }),
    part(stuff.trim, both('78,-16 98,-16 94,94 76,94'), { up: 16, round: 5 }),
    part(steel, row(4, 0, 27, (_, y) => together(disc(-87, 4 + y, 4), disc(87, 4 + y, 4))), { up: 18, round: 3 }),
    part(stuff.trim, '-26,-22@6 26,-22@6 24,30~ 0,48 -24,30~', { up: 19, round: 7 }),
    ...jewel(0, 2, 15, stuff, 21),
    part(hollow, '-3,24 3,24 5,37 -5,37', { up: 16, round: 1 }),
  ];
};

/**
 * Three finished pictures, shrunk and moved into one. The shield is raised by 10 and the helmet by
 * 24, so the helmet's lowest part, at 1, comes to 25, above the sword's highest at 13. All three
 * get the same subject, and therefore the same trim and colours. If a weapon gains taller parts,
 * these offsets have to grow too.
 */
const set = (subject: Subject): Part[] => [
  ...placed(multiply(shifted(-62, 10), scaled(0.95)), sword(subject)),
  ...placed(multiply(shifted(74, 42), scaled(0.78)), shield(subject)).map((one) => ({ ...one, up: one.up + 10 })),
  ...placed(multiply(shifted(-8, -6), scaled(0.82)), helmet(subject)).map((one) => ({ ...one, up: one.up + 24 })),
];

const loadingScreen = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // Three boxes centred on 0,0, stepping inwards by 12 and then 5 and down from 8 to 5 to 4, like
  // a frame around a canvas. The innermost, 262 by 182, is the only part in these drawings with
  // the `paint` flag. Its size and place should change together with the frame.
  return [
    part(stuff.trim, box(-148, -108, 296, 216, 8), { up: 8, round: 7 }),
    part(stuff.dark, box(-136, -96, 272, 192, 3), { up: 5, round: 2 }),
    part(plastic('#3a4560'), box(-131, -91, 262, 182, 2), { up: 4, round: 0.4, paint: true }),
    ...[[-140, -100], [140, -100], [-140, 100], [140, 100]].map(([x, y]) => part(stuff.trim, star(x!, y!, 4, [20, 12], 45), { up: 12, round: 6 })),
    ...jewel(0, -104, 11, stuff, 14),
  ];
};

const lute = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  // The four strings start 4.6 apart from -7.6, so they span -7.6 to 7.4, within the neck. They
  // run from y -160 to 70 and end on the bridge, which covers 66 to 75. At height 12 they pass
  // over the frets, the sound hole and the bridge at 10; a higher bridge would swallow them.
  return placed(turned(38), [
    part(darkWood, '-11,-150@3 11,-150@3 9,-20 -9,-20', { up: 6, round: 6 }),
    part(darkWood, '-15,-190@5 15,-190@5 11,-148 -11,-148', { up: 8, round: 5 }),
    part(stuff.trim, row(3, 0, 12, (_, y) => together(disc(-20, -182 + y, 5), disc(20, -182 + y, 5))), { up: 7, round: 4 }),
    part({ ...wood, colour: subject.colours[2] }, '0,-46~ 30,-28~ 60,16~ 62,62~ 34,96~ 0,104~ -34,96~ -62,62~ -60,16~ -30,-28~',
      { up: 5, round: 15 }),
    part({ ...wood, colour: '#d8a768' }, '0,-34~ 26,-18~ 50,20~ 52,58~ 28,86~ 0,93~ -28,86~ -52,58~ -50,20~ -26,-18~', { up: 6, round: 3 }),
    part(hollow, disc(0, 20, 19), { up: 2, round: 2 }),
    part(stuff.trim, ring(0, 20, 24, 5), { up: 8, round: 2.4 }),
    part(stuff.trim, row(6, 0, 18, (_, y) => box(-10, -136 + y, 20, 2.6, 1)), { up: 9, round: 1 }),
    part(darkWood, box(-28, 66, 56, 9, 3), { up: 10, round: 4 }),
    part(chrome, row(4, 4.6, 0, (x) => box(-7.6 + x, -160, 1.2, 230)), { up: 12, round: 0.6 }),
    part(stuff.cloth, '-14,-60 14,-66 30,-30~ 44,-36~ 36,-10~ 16,-38 -12,-46', { up: 11, round: 5 }),
    ...jewel(0, -172, 8, stuff, 12),
  ]);
};

const gem = (subject: Subject): Part[] => {
  const stuff = stuffOf(subject);
  const [ground, shade, main, accent, light] = subject.colours;
  // One cut face of the stone. All faces share height 6, so it is the `tilt` that sets them apart
  // in the light. `style` is spread last and can override any default, as the highlight does with
  // 6.2 to lie just above the flat top.
  const facet = (colour: string, shape: string, tilt: [number, number], style: Style = {}) =>
    part({ ...plastic(colour), metal: 0.25, gloss: 1, glow: 0.25 }, shape, { up: 6, round: 1, tilt, ...style });
  const table = '-26,-44 26,-44 44,-14 26,18 -26,18 -44,-14';
  // The first facet fills the whole outline, untilted, so that no gap shows between the faces laid
  // over it. Each face leans away from the middle: those on the left have a negative first tilt,
  // those at the bottom a positive second one. Neighbours repeat the same corner points, such as
  // 26,18, so a corner has to be moved in every face that uses it and in `table`.
  return placed(turned(-6), [
    part(stuff.trim, '-90,10~ -70,66~ 0,112~ 70,66~ 90,10~ 74,10 56,54~ 0,90~ -56,54~ -74,10', { up: 2, round: 7 }),
    facet(main, '-46,-84 46,-84 84,-24 0,92 -84,-24', [0, 0]),
    facet(accent, '-46,-84 46,-84 26,-44 -26,-44', [0, -0.5]), facet(light, '-46,-84 -26,-44 -44,-14 -84,-24', [-0.4, -0.35]),
    facet(main, '46,-84 84,-24 44,-14 26,-44', [0.4, -0.25]),
    facet(shade, '84,-24 0,92 26,18 44,-14', [0.45, 0.3]), facet(main, '-84,-24 -44,-14 -26,18 0,92', [-0.4, 0.15]),
    facet(ground, '-26,18 26,18 0,92', [0, 0.45]),
    facet(accent, table, [-0.05, -0.1]), facet(light, '-20,-36 6,-36 -14,0 -32,-14', [-0.2, -0.3], { up: 6.2 }),
    ...[-82, 82].map((x) => part(stuff.trim, `${x - 10},20@3 ${x - 4},-34@4 ${x + 4},-34@4 ${x + 10},20@3`, { up: 10, round: 6 })),
    part(stuff.trim, '-14,84 14,84 8,112 0,124 -8,112', { up: 10, round: 6 }),
    ...[[-74, -76, 15], [88, -62, 10], [64, 62, 8]].map(([x, y, r]) =>
      part(glowing('#ffffff'), star(x!, y!, 4, [r!, r! * 0.22]), { up: 14, round: 0.6 })),
  ]);
};

/**
 * Each entry takes a Subject and gives back its parts, so a new picture needs just such a function
 * and a line here. The helpers that take materials instead, such as `gauntlet` and `pauldron`,
 * can't be listed. The keys are plain strings and are not always the function's name: `dota-music`
 * draws the lute.
 */
export const dota = {
  'dota-sword': sword, 'dota-axe': axe, 'dota-staff': staff, 'dota-bow': bow, 'dota-dagger': dagger, 'dota-hammer': hammer, 'dota-spear': spear,
  'dota-shield': shield,
  'dota-helmet': helmet, 'dota-shoulders': shoulders, 'dota-armour': armour, 'dota-cape': cape, 'dota-gloves': gloves, 'dota-belt': belt,
  'dota-courier': courier, 'dota-ward': ward, 'dota-mount': mount, 'dota-treasure': treasure, 'dota-set': set,
  'dota-loading-screen': loadingScreen, 'dota-music': lute, 'dota-gem': gem,
};
