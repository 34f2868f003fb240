/*
 * Turns a subject into the parts of a collectible, with one function for each kind. The seed
 * decides forms, metals and tilt through remainders and shifts, the letters come from the name,
 * and the emblem, where there is one, follows from both through motifOf. Stickers and patches
 * share the designs of badge and add their own material and edge; cases and souvenir packages
 * share crate. The functions keep no state between calls, and the table at the end lists them by
 * kind.
 */
import { hash } from '../noise';
import {
  air, brass, chrome, darkLeather, enamel, fabric, gold, gunmetal, hollow, metal, plastic, polymer, steel, tinted, type Material,
} from '../materials';
import type { Palette } from '../palettes';
import { part, placed, type Part, type Style } from '../relief';
import { box, disc, limb, multiply, outline, ring, row, scaled, shifted, star, together, turned, type Shape } from '../shapes';
import { lettering } from './letters';
import { emblem, motifOf, type Stuff } from './motifs';

/** What the drawing of a named thing follows from. */
export interface Subject {
  name: string;
  /**
   * Read by position as ground, shade, main, accent and light; souvenir relies on this order when
   * it replaces the palette.
   */
  colours: Palette;
  /**
   * Has to be a whole number from 0 up: remainders of it serve as indexes, and -1 % 3 is -1, where
   * a list has nothing.
   */
  seed: number;
}

const moved = (x: number, y: number, size: number, parts: Part[]) => placed(multiply(shifted(x, y), scaled(size)), parts);

/** The same with softer edges: what is printed or woven hardly stands out. */
const flat = (parts: Part[], share = 0.25) => parts.map((one) => ({ ...one, round: one.round * share, up: one.up * 0.4 + 3 }));

/** A border around everything that `parts` cover. */
const around = (parts: Part[], material: Material, width: number, style: Style = {}): Part =>
  part(material, together(...parts.map(({ shape }) => shape)), { line: width, up: 2, round: 1.2, ...style });

/** Up to five letters that stand for a name. */
function initials(name: string): string {
  // Signs other than Latin letters and digits split words, so "Wolf's" leaves Wolf and s and gives
  // WS. Small words are dropped in either case: "The Fall of Man" gives FM.
  const all = name.replace(/[^A-Za-z0-9 ]/g, ' ').split(/\s+/).filter((word) => word && !/^(a|an|the|of|and|team|hour|no)$/i.test(word));
  // A name with no usable word leaves an empty list, and GG stands in. A single word is cut, not
  // reduced to one letter: Dragon gives DRAGO.
  const [first = 'GG'] = all;
  return (all.length > 1 ? all.map((word) => word[0]).join('') : first).slice(0, 5).toUpperCase();
}

const shield = '0,-58~ 44,-46 50,-44 50,0~ 34,40~ 0,62 -34,40~ -50,0~ -50,-44 -44,-46';

/** The designs that stickers and patches share: a loose emblem, a roundel, a shield, a badge with six corners, a word. */
function badge({ name, colours, seed }: Subject, stuff: Stuff, soft: number): { parts: Part[]; base: Shape[] } {
  // parts are the layers of the design and base the shapes of its silhouette, which the caller
  // backs and edges in its own material. Both use the same coordinates, so the caller has to turn
  // them together.
  const [ground, shade, main, accent, light] = colours;
  // flat squeezes the emblem's heights: 2 and 10 become 3.8 and 7, which is still over the plates
  // at 3 to 3.6.
  const picture = (size: number, x = 0, y = 0) => moved(x, y, size, flat(emblem(motifOf(name, seed), stuff, colours), soft));
  const plate = (colour: string, shape: Shape | string, up: number, style: Style = {}) => part(stuff(colour), shape, { up, round: 1.4, ...style });
  const text = (letters: string, y: number, height: number, colour: string, width: number) =>
    plate(colour, lettering(letters, 0, y, height), 6, { line: width });
  switch (seed % 5) {
    // There is no plate here, so the emblem's own shapes serve as the silhouette and the edge
    // follows its contour.
    case 0: {
      const parts = flat(emblem(motifOf(name, seed), stuff, colours), soft);
      return { parts, base: parts.map(({ shape }) => shape) };
    }
    case 1: return {
      parts: [
        plate(main, disc(0, 0, 58), 3, { paint: true }), plate(ground, disc(0, 0, 47), 3.4), plate(shade, star(0, 0, 18, [46, 18]), 3.5),
        ...picture(0.68, 0, -2), plate(accent, '-46,26@4 46,26@4 38,50@4 -38,50@4', 5.6), text(initials(name), 38, 14, ground, 3.2),
      ],
      base: [disc(0, 0, 58)],
    };
    case 2: return {
      parts: [
        plate(accent, shield, 3, { paint: true }), plate(ground, '0,-50~ 38,-40 43,-38 43,0~ 29,35~ 0,53 -29,35~ -43,0~ -43,-38 -38,-40', 3.4),
        plate(main, '-43,-38 -38,-40 0,-50~ 0,53 -29,35~ -43,0~', 3.5), ...picture(0.66, 0, 4), text(initials(name), -34, 11, light, 2.8),
      ],
      base: [outline(shield)],
    };
    case 3: return {
      parts: [
        plate(ground, star(0, 0, 6, [62]), 3, { paint: true }), plate(accent, star(0, 0, 6, [53]), 3.4), plate(shade, star(0, 0, 6, [48]), 3.5),
        plate(main, '-42,-24 42,-24 42,24 -42,24', 3.6), ...picture(0.74),
      ],
      base: [star(0, 0, 6, [62])],
    };
    default: {
      const word = initials(name);
      const size = word.length > 3 ? 34 : word.length > 2 ? 42 : 54;
      const letters = lettering(word, 0, 10, size);
      // The same letters are laid three times, each line thinner and higher than the last: at size
      // 42 the widths are 17.6, 11.8 and 2.9, so two borders show around the light core. base
      // takes a plain box instead of the letters, and a star or a disc behind the emblem: seed 4
      // gives the star, 9 the disc.
      return {
        parts: [
          ...picture(0.6, 0, -40),
          plate(ground, letters, 4, { line: size * 0.42 }), plate(main, letters, 5, { line: size * 0.28, paint: true }),
          plate(light, letters, 6, { line: size * 0.07 }),
          plate(accent, '-58,40@3 58,40@3 52,50@3 -52,50@3', 5),
        ],
        base: [box(-50, -12, 100, 44, 6), outline('-58,40 58,40 52,50 -52,50'), ...(seed % 2 ? [disc(0, -40, 26)] : [star(0, -40, 8, [32, 26])])],
      };
    }
  }
}

const sticker = (subject: Subject): Part[] => {
  const { parts, base } = badge(subject, (colour) => plastic(colour), 0.22);
  const white = { ...plastic('#fdfdfe'), gloss: 0.9 };
  // Turns the sticker by -6 to 6: seed 20 gives 7 - 6 = 1. The white line goes around the base
  // shapes joined into one, and the shapes are then filled in white beneath the design.
  return placed(turned((subject.seed % 13) - 6), [
    part(white, together(...base), { line: 15, up: 2, round: 1.6, paint: true }),
    ...base.map((shape) => part(white, shape, { up: 2, round: 0.1 })),
    ...parts,
  ]);
};

const patch = (subject: Subject): Part[] => {
  // With one added, a patch gets the design after that of a sticker with the same seed: 7 makes a
  // sticker with a shield but a patch with six corners. The turn below still uses the seed as it
  // came.
  const { parts, base } = badge({ ...subject, seed: subject.seed + 1 }, fabric, 0.7);
  const thread = fabric(subject.colours[3]);
  return placed(turned((subject.seed % 9) - 4), [
    ...base.map((shape) => part(fabric(subject.colours[1]), shape, { up: 2, round: 2 })),
    part(thread, together(...base), { line: 12, up: 4, round: 5.5 }),
    ...parts,
  ]);
};

const pin = ({ name, colours, seed }: Subject): Part[] => {
  const metals = [gold, chrome, tinted(brass, '#c98455')];
  const rim = metals[seed % 3]!;
  const form = [disc(0, 0, 60), star(0, 0, 6, [64]), outline(shield), star(0, 0, 12, [64, 57])][(seed >>> 3) % 4]!;
  // The coloured field is the same form at 0.84 and lies lower than the metal, 2.6 against 4,
  // which leaves a raised rim: a radius of 60 shrinks to 50.4.
  return [
    part(rim, form, { up: 4, round: 7 }),
    ...placed(scaled(0.84), [part(enamel(colours[1]), form, { up: 2.6, round: 2, paint: true })]),
    ...moved(0, 0, 0.78,
      [around(emblem(motifOf(name, seed), enamel, colours), rim, 7, { up: 5, round: 3.4 }), ...emblem(motifOf(name, seed), enamel, colours, 1)]),
  ];
};

const graffiti = ({ name, colours, seed }: Subject): Part[] => {
  const spray = (colour: string): Material => ({ ...plastic(colour), gloss: 0.12, grain: 'stipple' });
  const [ground, , main, accent] = colours;
  const drops = Array.from({ length: 14 }, (_, index) => {
    // The drops follow from the name alone, so another seed leaves them where they are. The angle
    // covers nearly a full turn in radians and the distance runs from 62 to 87, before the height
    // is squeezed by 0.8.
    const random = hash(`${name}${index}`);
    const [angle, distance] = [(random % 628) / 100, 62 + ((random >>> 10) % 26)];
    return disc(Math.cos(angle) * distance, Math.sin(angle) * distance * 0.8, 1.5 + ((random >>> 16) % 5));
  });
  const drips = [-38, -14, 20, 42].map((x, index) => limb(x, 20, 5, x, 62 + ((seed >>> (index * 3)) % 26), 3.4));
  const cloud = star(0, 0, 13, [64, 50 + (seed % 8)]);
  return [
    part(spray(main), together(...drops), { up: 2, round: 0.8 }),
    ...drips.map((drip) => part(spray(main), drip, { up: 2, round: 3 })),
    part(spray(main), cloud, { up: 2, round: 0.8, line: 12 }),
    part(spray(main), cloud, { up: 2, round: 0.5 }),
    part(spray(accent), disc(4, 2, 47, 41), { up: 2.2, round: 0.8 }),
    ...flat([around(emblem(motifOf(name, seed), spray, colours), spray(ground), 9), ...emblem(motifOf(name, seed), spray, colours)], 0.3),
  ];
};

const keychain = ({ name, colours, seed }: Subject): Part[] => {
  const figure = emblem(motifOf(name, seed), (colour) => ({ ...enamel(colour), gloss: 1 }), colours, 8);
  const rim = [chrome, gold, gunmetal][seed % 3]!;
  // The large ring ends at -104 + 25 = -79, just where the first link begins at -72 - 7; move one
  // and the other has to follow. The darker border, 13 wide and slightly shifted, lies below the
  // one of 11 and makes the charm look thick.
  return placed(turned(-8), [
    part(steel, ring(0, -104, 25, 5), { up: 3, round: 2.6 }),
    part(steel, ring(5, -104, 25, 4), { up: 4, round: 2 }),
    ...[0, 1, 2].map((link) =>
      part(steel, link % 2 ? box(-2.4, -79 + link * 9, 4.8, 14, 2.4) : ring(0, -72 + link * 9, 7, 3.2), { up: 6 + link, round: 1.7 })),
    part(rim, box(-6, -54, 12, 12, 3), { up: 9, round: 4 }),
    ...placed(shifted(2.5, -2), [around(figure, tinted(rim, '#6c7078'), 13, { up: 1, round: 3 })]),
    around(figure, rim, 11, { up: 5, round: 5 }),
    ...figure,
  ]);
};

const musicKit = ({ name, colours, seed }: Subject): Part[] => {
  const [ground, shade, main, accent, light] = colours;
  // The nine bars all stand on y 56 whatever their height: with seed 40 the first has 40 % 13 = 1,
  // so its top is 42.5 and its height 13.5. The next reads the seed one bit further on, 20 % 13 =
  // 7, and is 22.5 high.
  return placed(turned(-5), [
    part(tinted(polymer, '#17181c'), disc(58, 0, 62), { up: 3, round: 3 }),
    ...[52, 45, 38, 31].map((radius) => part(polymer, ring(58, 0, radius, 1.4), { up: 2.4, round: 0.6 })),
    part(plastic(accent), disc(58, 0, 23), { up: 4, round: 1.4 }),
    part(air, disc(58, 0, 4)),
    part(plastic(ground), box(-74, -68, 136, 136, 5), { up: 9, round: 3 }),
    part(plastic(shade), box(-66, -60, 120, 120, 2), { up: 8.6, round: 0.8, paint: true }),
    part(plastic(main), '-66,24 54,-34 54,60 -66,60', { up: 8.7, round: 0.4 }),
    part(plastic(light), row(9, 13, 0, (x) => box(-62 + x, 44 - ((seed >>> (x / 13)) % 13) * 1.5, 7, 12 + ((seed >>> (x / 13)) % 13) * 1.5, 1.5)),
      { up: 9, round: 1 }),
    ...moved(-6, -14, 0.78, flat(emblem(motifOf(name, seed), plastic, colours, 16), 0.4)),
    part(gunmetal, box(-78, -68, 8, 136, 2), { up: 11, round: 3 }),
  ]);
};

/** A crate seen from the front right and a little from above. */
const crate = ({ name, colours, seed }: Subject, lid: Material, trim: Material): Part[] => {
  const [ground, shade, main, accent] = colours;
  const body = { ...metal(main), metal: 0.35, grain: 'brushed' as const };
  const style = seed % 3;
  // The side and top are slanted shapes that start at the edges of the front, so moving an edge
  // means moving its neighbours. The rivets at -117 and 117 sit in the middle of the corner posts,
  // which are 26 wide. The frame of the emblem is at 11 over plates at 8 and 8.2, so the field
  // looks sunk in.
  return [
    // right side, top, front
    part(tinted(body, shade), '130,-34 172,-62 172,52 130,88', { up: 3, round: 2, tilt: [0.32, 0.08] }),
    part(trim, '130,-6 172,-34 172,-22 130,6', { up: 4, round: 1.5, tilt: [0.32, 0] }),
    part(lid, '-130,-62@3 -92,-92@3 172,-92@3 130,-62', { up: 4, round: 2, tilt: [0, -0.42] }),
    part(body, '-98,-70 -72,-86 142,-86 118,-70', { up: 3, round: 1.4, tilt: [0, -0.4] }),
    part(tinted(lid, shade), '130,-62 172,-92 172,-56 130,-26', { up: 5, round: 2, tilt: [0.32, 0] }),
    part(body, '-130,-30 130,-30 130,88@3 -130,88@3', { up: 4, round: 3 }),
    part(lid, '-134,-64@3 134,-64@3 134,-26@3 -134,-26@3', { up: 8, round: 5 }),
    part(trim, '-134,-34 134,-34 134,-28 -134,-28', { up: 9, round: 2 }),
    // what strengthens the front
    ...(style === 0 ? [part(tinted(body, shade), row(2, 150, 0, (x) => box(-108 + x, -14, 66, 88, 6)), { up: 3, round: 2 })] : []),
    ...(style === 1
      ? [0, 1, 2, 3, 4, 5, 6, 7, 8].map((stripe) =>
        part(tinted(body, ground), '-116,78 -104,58 -92,58 -104,78', { up: 4.4, round: 1, at: shifted(stripe * 26, 0) }))
      : []),
    ...(style === 2 ? [part(tinted(body, ground), row(5, 0, 19, (_, y) => box(-116, -10 + y, 232, 5, 2)), { up: 3, round: 1.2 })] : []),
    ...[-130, 104].map((x) => part(trim, `${x},-64@3 ${x + 26},-64 ${x + 26},88 ${x},88@3`, { up: 10, round: 3.5 })),
    ...[-117, 117].flatMap((x) => [-52, -10, 32, 74].map((y) => part(steel, disc(x, y, 3.6), { up: 12, round: 3 }))),
    ...[-74, 52].map((x) => part(steel, box(x, -44, 22, 32, 3), { up: 12, round: 4 })),
    ...[-74, 52].map((x) => part(gunmetal, box(x + 7, -36, 8, 14, 2), { up: 11, round: 1.5 })),
    // the emblem in its frame
    part(trim, star(0, 22, 6, [60]), { up: 11, round: 4 }),
    part(metal(ground), star(0, 22, 6, [50]), { up: 8, round: 2.5 }),
    part(plastic(accent), star(0, 22, 6, [47, 43]), { up: 8.2, round: 0.8, line: 1.6 }),
    ...moved(0, 22, 0.72, emblem(motifOf(name, seed), enamel, colours, 7)),
  ];
};

const container = (subject: Subject): Part[] =>
  crate(
    subject, { ...metal(subject.colours[1]), metal: 0.45, grain: 'brushed' }, [gunmetal, steel, tinted(brass, '#b98a3c')][(subject.seed >>> 5) % 3]!,
  );

/**
 * Name and seed stay, so the motif and the pattern of the front match those of a case for the same
 * subject. Of its palette only the main colour survives, in the place of the accent.
 */
const souvenir = (subject: Subject): Part[] => [
  part(brass, box(-34, -106, 68, 36, 12), { up: 2, round: 4, line: 9 }),
  ...crate({ ...subject, colours: ['2a1c0a', '7d5a1d', 'c9973a', subject.colours[2], 'fff1c4'] }, tinted(gold, '#d9a83f'), gold),
];

const capsule = ({ name, colours, seed }: Subject): Part[] => {
  const [ground, shade, main, accent, light] = colours;
  // The halves end at -4 and 4, and the band from -12 to 12 covers the gap between them.
  return placed(turned(-14), [
    part({ ...plastic(light), gloss: 1 }, '-62,-4 -62,-50~ 0,-112~ 62,-50~ 62,-4', { up: 4, round: 46 }),
    part(plastic(accent), star(0, -50, 5, [30, 13]), { up: 3, round: 5 }),
    part({ ...plastic(main), gloss: 1 }, '-62,4 -62,50~ 0,112~ 62,50~ 62,4', { up: 4, round: 46, paint: true }),
    part(chrome, box(-67, -12, 134, 24, 4), { up: 9, round: 9 }),
    part(metal(shade), row(11, 12, 0, (x) => box(-63 + x, -7, 6, 14, 2)), { up: 8, round: 1.6 }),
    part(chrome, disc(0, 34, 43), { up: 9, round: 6 }),
    part(enamel(ground), disc(0, 34, 36), { up: 7, round: 2 }),
    ...moved(0, 34, 0.62, emblem(motifOf(name, seed), enamel, colours, 8)),
  ]);
};

const key = ({ name, colours, seed }: Subject): Part[] => {
  const [ground, shade, main] = colours;
  const body = [brass, chrome, gunmetal][seed % 3]!;
  // The whole key leans by -28, and the emblem is turned by 28 within it, so the picture ends
  // upright.
  return placed(turned(-28), [
    part(steel, ring(104, 0, 24, 5), { up: 2, round: 2.5 }),
    part(body, '-130,-9@4 30,-9 30,9 -130,9@4', { up: 4, round: 8 }),
    part(body, together(outline('-124,6 -124,34@2 -108,34@2 -108,22 -98,22 -98,38@2 -84,38@2 -84,6'), outline('-72,6 -72,24@2 -60,24@2 -60,6')),
      { up: 4.4, round: 4 }),
    part(hollow, box(-116, -2, 120, 3.5, 1.6), { up: 3, round: 1 }),
    part(body, box(8, -18, 14, 36, 4), { up: 7, round: 6 }),
    part(body, star(66, 0, 8, [50, 46], 0), { up: 6, round: 8 }),
    part(enamel(shade), disc(66, 0, 38), { up: 4, round: 2 }),
    part(enamel(main), disc(66, 0, 33), { up: 4.2, round: 1 }),
    ...placed(multiply(shifted(66, 0), multiply(turned(28), scaled(0.6))), emblem(motifOf(name, seed), enamel, colours, 5)),
    part(metal(ground), disc(102, 0, 5), { up: 8, round: 2 }),
  ]);
};

const nameTag = ({ colours }: Subject): Part[] => {
  // Makes a tag from an edge, a face 1.4 lower and a hole. up lifts edge and face together, so
  // that one tag at 10 can overlap another at 4.
  const plate = (x: number, y: number, turn: number, colour: Material, up: number): Part[] => placed(multiply(shifted(x, y), turned(turn)), [
    part(colour, box(-92, -40, 184, 80, 34), { up, round: 6 }),
    part(colour, box(-82, -30, 164, 60, 26), { up: up - 1.4, round: 2, paint: true }),
    part(air, disc(-72, 0, 7)),
  ]);
  // Only colours[2] makes one name tag differ from another; name and seed play no part. The balls
  // of the chain climb in steps of 6 from y -6 to -102, while the sine swings them left to about x
  // -130 and then right to about -38.
  return placed(turned(-10), [
    ...Array.from({ length: 17 }, (_, index) => part(steel, disc(-84 - Math.sin(index / 3.1) * 46, -10 - index * 6 + 4, 4.4), { up: 2, round: 4 })),
    ...plate(14, 34, 16, gunmetal, 4), ...plate(0, 0, 0, steel, 10),
    part(tinted(darkLeather, '#24262b'), lettering('NAME', 14, -8, 22), { up: 6, round: 0.8, line: 4.4 }),
    part(enamel(colours[2]), box(-46, 14, 118, 7, 3), { up: 10, round: 2 }),
  ]);
};

/**
 * case and package are reserved words in a module and can't name a constant, so these keys point
 * to container and souvenir.
 */
export const collectibles = {
  sticker, patch, pin, graffiti, keychain, 'music-kit': musicKit, case: container, package: souvenir, capsule, key, 'name-tag': nameTag,
};
