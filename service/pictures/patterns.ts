/*
 * Holds the recipes for the paint on items, without painting anything itself. A field computes a
 * number for each place and a ramp turns that number into a colour; an art returns SVG markup
 * drawn with a palette and random numbers. Both also say how metallic and glossy the paint is. The
 * caller looks a recipe up in `families` and supplies the palette, the noise and the seed or
 * random source. Equal inputs give equal results, provided that the random source repeats its row.
 */
import { dice } from './noise';
import type { Palette, PaletteId } from './palettes';

/**
 * What the caller lends to a field: two tiles of noise, 0..1, the function that reads them, and a
 * seed. Crystal, galaxy and glitter are the fields that use the seed.
 */
interface Tools {
  soft: Float32Array;
  other: Float32Array;
  /**
   * The factor on a coordinate sets the size of the clouds. With a tile that repeats every 256, `x
   * * 0.3` repeats after about 853 units, and `x * 5` after about 51.
   */
  sample: (tile: Float32Array, x: number, y: number) => number;
  seed: number;
}

interface Base {
  /** 0 is matt paint, 1 mirrors like tinted steel. */
  metal: number;
  gloss: number;
  /** The palettes that suit it when the name speaks of no colour. */
  palettes?: PaletteId[];
}

/** Colours follow from a value 0..1 at each place, in units of the canvas from the middle of the item. */
interface Field extends Base {
  /**
   * Stops rise from 0 to 1, each with the colour at that value. Two neighbours with the same
   * colour make a flat band.
   */
  ramp: (palette: Palette) => (readonly [number, string])[];
  /**
   * Works in two stages: the outer call prepares what the whole picture shares, such as the points
   * of crystal, and the inner one runs for each place, so costly work belongs outside. Some
   * results pass 1 a little or more, as in tiger and lava. `width` lets fade and anodised stretch
   * over the item.
   */
  value: (tools: Tools) => (x: number, y: number, width: number) => number;
  /** Pattern numbers move it a little and never turn it. */
  straight?: boolean;
}

/** SVG on a square of 560 units whose middle lies on the middle of the item. */
interface Art extends Base {
  /**
   * Colours go into the markup as they are, so this palette has to hold complete SVG colours, with
   * '#'. The order of the calls to `random` is part of the look: one more call changes everything
   * drawn after it.
   */
  art: (palette: Palette, random: () => number) => string;
}

/**
 * The middle is 280. Details of the arts gather in a band around it, roughly from 150 to 400
 * downwards.
 */
const size = 560;
/**
 * Three colours land on 0, 0.5 and 1. Needs at least two, since one would divide by zero.
 */
const even = (colours: readonly string[]) => colours.map((colour, index) => [index / (colours.length - 1), colour] as const);
/** Hard borders between the colours. */
const steps = (...stops: [number, string][]) =>
  stops.flatMap(([from, colour], index): [number, string][] => [[from + (index ? 0.012 : 0), colour], [stops[index + 1]?.[0] ?? 1, colour]]);

/**
 * Joins without a separator, which suits both elements and pieces of path data.
 */
const times = (count: number, draw: (index: number) => string) => Array.from({ length: count }, (_, index) => draw(index)).join('');
/**
 * One decimal keeps the markup short: 12.34 becomes 12.3.
 */
const n = (value: number) => Math.round(value * 10) / 10;
/**
 * Leaves the outline open; callers that fill it add the Z.
 */
const path = (points: [number, number][]) => points.map(([x, y], index) => `${index ? 'L' : 'M'}${n(x)} ${n(y)}`).join('');
const fill = (colour: string) => `<rect width="${size}" height="${size}" fill="${colour}"/>`;
const stroke = (d: string, colour: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${n(width)}" stroke-linejoin="round"/>`;
/**
 * Runs from left to right with a slight fall, or straight down when `turned`. The ids must differ
 * within one drawing, or `url(#...)` would find the wrong gradient.
 */
const shade = (id: string, from: string, to: string, turned = false) =>
  `<linearGradient id="${id}" x2="${turned ? 0 : 1}" y2="${turned ? 1 : 0.35}"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/>`
    + `</linearGradient>`;

/**
 * Many of these read one tile at a place that another tile has shifted. That bending turns plain
 * round clouds into folds, veins and frayed edges.
 */
const fields = {
  fade: {
    metal: 0.85, gloss: 0.9, straight: true,
    palettes: ['candy', 'sunset', 'neon', 'lagoon', 'aurora'],
    // 'fff1c9' is the light of `candy`, so this comparison picks out that palette: it gets a blue
    // near the end, where the others return to their main colour.
    ramp: ([, dark, main, bright, light]) =>
      [[0, bright], [0.16, bright], [0.4, main], [0.66, dark], [0.9, light === 'fff1c9' ? '3f63f0' : main], [1, main]],
    // Along the middle line, x from minus half to plus half the width runs from 0.04 to 0.96. The
    // clouds shift this by at most 0.06, so that the borders of the colours are not
    // ruler-straight.
    value: ({ soft, sample }) => (x, y, width) => 0.5 + (x * 0.92 + y * 0.5) / width + (sample(soft, x * 0.3 + 40, y * 0.3) - 0.5) * 0.12,
  },
  marble: {
    metal: 0.8, gloss: 0.9,
    palettes: ['candy', 'royal', 'sunset', 'ocean', 'ruby'],
    // The blue at 0.75 is the same in each palette.
    ramp: ([ground, , main, bright]) =>
      [[0, ground], [0.22, main], [0.4, main], [0.5, bright], [0.6, bright], [0.75, '2446c8'], [0.9, main], [1, ground]],
    value: ({ soft, other, sample }) => (x, y) => {
      const a = sample(soft, x * 0.5, y * 0.5) * 90;
      const b = sample(other, x * 0.5 + 50, y * 0.5) * 90;
      // `a` and `b` move the reading point by up to 90 units. Over the full range of the clouds, a
      // factor of 11 gives about 1.75 waves, and so a few broad veins.
      return 0.5 + 0.5 * Math.sin(sample(soft, x * 0.45 + a, y * 0.45 + b) * 11 + x * 0.01);
    },
  },
  doppler: {
    metal: 0.82, gloss: 1,
    palettes: ['ruby', 'sapphire', 'emerald', 'pearl', 'violet', 'plum', 'aurora'],
    ramp: ([ground, dark, main, bright]) => [[0, ground], [0.25, dark], [0.48, main], [0.7, main], [0.88, bright], [1, main]],
    value: ({ soft, other, sample }) => (x, y) => {
      // One bend pushes x forwards and y backwards, which draws the clouds out into slanting
      // smoke.
      const bend = sample(other, x * 0.4, y * 0.4) * 130;
      const fold = sample(soft, x * 0.32 + bend, y * 0.6 - bend * 0.4);
      // The absolute value folds the wave, leaving sharp dark creases where the sine crosses zero,
      // near 0, 0.48 and 0.97 of `fold`. Results stay within 0.12..0.98.
      return 0.12 + 0.86 * Math.abs(Math.sin(fold * 6.5));
    },
  },
  camo: {
    metal: 0, gloss: 0.15,
    palettes: ['army', 'sand', 'forest', 'arctic', 'mono', 'cocoa', 'slate'],
    // `steps` turns this into ground up to 0.34, dark from 0.352 to 0.5, and so on: the gap of
    // 0.012 softens each border just enough to avoid jagged edges.
    ramp: ([ground, dark, main, bright]) => steps([0, ground], [0.34, dark], [0.5, main], [0.64, bright]),
    value: ({ soft, other, sample }) => (x, y) => {
      // A shift of up to 12 units from finer clouds frays the outlines. The larger factor on y
      // below makes the patches wider than high.
      const wobble = sample(other, x * 2.2, y * 2.2) * 12;
      return sample(soft, x * 0.85 + wobble, y * 1.2 + wobble);
    },
  },
  pixels: {
    metal: 0, gloss: 0.2,
    palettes: ['army', 'slate', 'arctic', 'violet', 'mint', 'sand'],
    ramp: ([ground, dark, main, bright]) => steps([0, ground], [0.36, dark], [0.5, main], [0.64, bright]),
    value: ({ soft, other, sample }) => (x, y) => {
      // Snaps each place to the corner of a square of 7 units, so the whole square gets one
      // colour: 16 becomes 14. Rounding down also gives -3 the corner -7, which keeps the squares
      // around the middle at full size.
      const [column, row] = [Math.floor(x / 7) * 7, Math.floor(y / 7) * 7];
      // The second part leaps 35 units of the tile from square to square, which scatters odd ones
      // among the patches. The weights add up to 1.
      return sample(soft, column * 0.9, row * 1.4) * 0.8 + sample(other, column * 5, row * 5) * 0.2;
    },
  },
  tiger: {
    metal: 0.45, gloss: 0.6,
    palettes: ['gold', 'blood', 'mecha', 'ember', 'jade', 'arctic', 'violet'],
    // Ground holds until 0.4, which the wave below stays under for about two fifths of its length.
    ramp: ([ground, dark, main, bright]) => [[0, ground], [0.4, ground], [0.45, dark], [0.5, main], [0.8, main], [1, bright]],
    value: ({ soft, other, sample }) => (x, y) => {
      const wave = sample(soft, x * 0.35, y * 0.5) * 9 + sample(other, x, y) * 1.6;
      // Without the clouds, a stripe would return every 48 units along x; the share of y makes the
      // stripes lean. The result runs from 0.06 to 1.06.
      return 0.56 + 0.5 * Math.sin((x + y * 0.35) * 0.13 + wave);
    },
  },
  hardened: {
    metal: 0.95, gloss: 0.8,
    palettes: ['royal'],
    // Ignores the palette: these blues, purples and golds are fixed.
    ramp: () =>
      [[0, '1b3f8f'], [0.22, '2f6fd0'], [0.36, '5b9be8'], [0.45, '7a62a8'], [0.54, 'b98a3e'], [0.7, 'd8b566'], [0.84, 'a8a7a2'], [1, '6d5a8c']],
    value: ({ soft, other, sample }) => (x, y) =>
      sample(soft, x * 0.75 + sample(other, x, y) * 40, y * 0.75) * 0.85 + sample(other, x * 2.1, y * 2.1) * 0.18,
  },
  damascus: {
    metal: 1, gloss: 0.7,
    palettes: ['mono', 'slate', 'cocoa'],
    ramp: ([, dark, main, bright]) => [[0, dark], [0.4, main], [0.55, bright], [0.7, main], [1, dark]],
    // Draws the clouds as contour lines: a new wave begins whenever the sum rises by about 0.15.
    // As the ramp has its brightest colour near the middle, each wave shows two bright lines.
    value: ({ soft, other, sample }) => (x, y) => 0.5 + 0.5 * Math.sin(
      (sample(soft, x * 0.6, y * 0.9) + sample(other, x * 1.1, y * 1.1) * 0.35) * 42,
    ),
  },
  crystal: {
    metal: 0.55, gloss: 1,
    palettes: ['ice', 'ocean', 'mint', 'violet', 'sapphire'],
    // The lowest values are kept for the edges between the cells, which show in the light colour.
    ramp: ([, dark, main, bright, light]) => [[0, light], [0.07, light], [0.12, bright], [0.4, main], [0.75, dark], [1, main]],
    value: ({ soft, sample, seed }) => {
      const cell = 46;
      // A point and a tone for each cell; the cells repeat after 16.
      const random = dice(seed);
      // Three numbers for each of 16 x 16 cells: the place of its point across and down, and its
      // tone.
      const points = Float32Array.from({ length: 256 * 3 }, random);
      return (x, y) => {
        // Slants the grid by 0.8 of a cell for each 100 units downwards.
        const [u, v] = [x / cell + y * 0.008, y / cell];
        const [column, row] = [Math.floor(u), Math.floor(v)];
        // `first` and `second` hold squared distances. In the nine cells searched these stay below
        // 8, so 9 counts as not found yet.
        let [first, second, tone] = [9, 9, 0];
        // The point of a neighbouring cell can be nearer than that of the own cell, so the cells
        // around are searched too.
        for (let r = row - 1; r <= row + 1; r += 1) {
          for (let c = column - 1; c <= column + 1; c += 1) {
            // `& 15` wraps negative cells as well, -1 to 15, so the index stays within the 768
            // numbers.
            const at = (((r & 15) << 4) | (c & 15)) * 3;
            const [dx, dy] = [c + points[at]! - u, r + points[at + 1]! - v];
            const distance = dx * dx + dy * dy;
            // The former nearest point moves to second place before it is replaced; the border
            // needs both.
            if (distance < first) {
              second = first;
              first = distance;
              tone = points[at + 2]!;
            } else if (distance < second) second = distance;
          }
        }
        // Zero where two points are equally near, which is the border between their cells, and
        // larger further inside.
        const edge = Math.sqrt(second) - Math.sqrt(first);
        // Narrow borders keep their small value and get the light colour. The inside starts at
        // 0.14 - 0.09 = 0.05 at the lowest, so it does not drop below the borders; tone, distance
        // and clouds then vary it.
        return edge < 0.05 ? edge : 0.14 + tone * 0.62 + (Math.sqrt(first) - 0.3) * 0.3 + sample(soft, x, y) * 0.1;
      };
    },
  },
  lava: {
    metal: 0.1, gloss: 0.4,
    palettes: ['ember', 'toxic', 'sapphire', 'violet'],
    // Runs from bright to dark: 0 is the glowing middle of a crack, and from 0.4 on there is only
    // ground.
    ramp: ([ground, dark, main, bright, light]) => [[0, light], [0.06, bright], [0.15, main], [0.26, dark], [0.4, ground], [1, ground]],
    value: ({ soft, other, sample }) => (x, y) => {
      const bend = sample(other, x * 1.2, y * 1.2) * 26;
      // Clouds pass 0.5 along winding lines, so the distance from 0.5 is zero on a line and grows
      // on both sides of it.
      const a = Math.abs(sample(soft, x * 0.8 + bend, y * 0.8) - 0.5);
      const b = Math.abs(sample(other, x * 0.7 - bend + 90, y * 0.7 + 30) - 0.52);
      // The nearer of two sets of cracks wins. With the factor 4.6, the glow has faded into the
      // ground at a distance of 0.087.
      return Math.min(a, b * 1.15) * 4.6;
    },
  },
  galaxy: {
    metal: 0.35, gloss: 0.9,
    palettes: ['violet', 'sunset', 'aurora', 'ocean', 'plum'],
    ramp: ([ground, dark, main, bright, light]) => [[0, ground], [0.36, dark], [0.58, main], [0.78, bright], [0.92, light], [1, 'ffffff']],
    value: ({ soft, other, sample, seed }) => (x, y) => {
      const cloud = sample(soft, x * 0.42 + sample(other, x * 0.5, y * 0.5) * 60, y * 0.55);
      // Mixes the numbers of a 5 unit square with the seed into 32 bits, so each place within a
      // square gets the same `cell`.
      const cell = Math.imul(Math.floor(x / 5) * 73856093 ^ Math.floor(y / 5) * 19349663 ^ seed, 2654435761) >>> 0;
      // About one square in 61 holds a star. The top four bits set its radius between 0.18 and
      // 0.35 of the square, which is under a half, so the square's border never cuts it.
      const star = cell % 61 === 0 && Math.hypot(x / 5 - Math.floor(x / 5) - 0.5, y / 5 - Math.floor(y / 5) - 0.5) < 0.18 + (cell >>> 28) / 90;
      // Squaring darkens the middle tones, 0.5 to about 0.26, and leaves the bright clouds rare.
      return star ? 1 : cloud * cloud * 1.05;
    },
  },
  waves: {
    metal: 0.3, gloss: 0.8,
    palettes: ['ocean', 'lagoon', 'coral', 'mint', 'royal', 'plum'],
    ramp: ([ground, dark, main, bright, light]) => [
      [0, ground], [0.18, ground], [0.2, dark], [0.38, dark], [0.4, main], [0.6, main], [0.62, bright], [0.8, bright], [0.82, light], [1, light],
    ],
    value: ({ soft, other, sample }) => (x, y) => {
      const bend = sample(other, x * 0.4, y * 0.4) * 70;
      const height = sample(soft, x * 0.36 + bend, y * 0.6 - bend) * 3.2;
      // Goes up to a half and back down, so bands meet without a jump: a height of 1.2 gives 0.2,
      // and 1.7 gives 0.3.
      return height - Math.floor(height) > 0.5 ? 1 - (height % 1) : height % 1;
    },
  },
  rust: {
    metal: 0.35, gloss: 0.2,
    palettes: ['cocoa', 'ember', 'army'],
    // The two greys stay the same in each palette, between the rusty colours and the brightest
    // one.
    ramp: ([ground, dark, main, bright]) => [[0, ground], [0.35, dark], [0.52, main], [0.6, '8b8f94'], [0.8, '6d7278'], [1, bright]],
    value: ({ soft, other, sample }) => (x, y) => sample(soft, x * 0.9, y * 0.9) * 0.6 + sample(other, x * 2.6, y * 2.6) * 0.4,
  },
  carbon: {
    metal: 0.35, gloss: 0.9, straight: true,
    palettes: ['mono', 'redline', 'slate'],
    ramp: ([ground, dark, main, accent, light]) => [[0, ground], [0.5, dark], [0.8, main], [0.82, accent], [0.97, accent], [1, light]],
    value: () => (x, y) => {
      // A woven cloth of fibres with two lines across it.
      const line = y + (x < -20 ? 0 : x < 6 ? (x + 20) : 26);
      // One line is 5.2 units thick and the other 2. Both return 0.9, inside the accent's band of
      // the ramp, which the weave below does not reach.
      if (Math.abs(line + 6) < 2.6 || Math.abs(line - 3) < 1) return 0.9;
      const [column, row] = [Math.floor(x / 4.5), Math.floor(y / 4.5)];
      // Threads run over two and under two, and each row is shifted by one, which gives the
      // diagonal of a twill.
      const across = ((column + row) & 3) < 2;
      const place = across ? y / 4.5 - row : x / 4.5 - column;
      // The sine rounds each thread, brightest along its middle. Threads in one direction reach
      // 0.46 and those in the other 0.64, so the weave stays visible.
      return (across ? 0.16 : 0.34) + 0.3 * Math.sin(place * Math.PI);
    },
  },
  anodised: {
    metal: 0.92, gloss: 0.95, straight: true,
    palettes: ['sapphire', 'ruby', 'emerald', 'violet', 'signal', 'ember', 'lagoon', 'plum', 'mint'],
    // Main colour alone up to 0.55, then a slow fall into the dark one.
    ramp: ([, dark, main]) => [[0, main], [0.55, main], [1, dark]],
    value: ({ soft, sample }) => (x, y, width) => 0.5 + (x * 0.7 + y) / width + (sample(soft, x * 0.5, y * 0.5) - 0.5) * 0.25,
  },
} satisfies Record<string, Field>;

/** What stickers and pictures are printed on; names never get one of these by chance. */
const surfaces = {
  holo: {
    metal: 0.25, gloss: 1,
    // Begins and ends with the same colour, as the foils do, because the value jumps from 1 back
    // to 0.
    ramp: () => even(['ff8fb8', 'ffd08a', 'f6ff9c', '8dffb8', '86e2ff', 'a9a0ff', 'ff9ce8', 'ff8fb8']),
    value: ({ soft, sample }) => (x, y) => {
      const place = (x + y * 0.6) * 0.011 + sample(soft, x * 0.7, y * 0.7) * 1.4;
      // Keeps the fraction, so the rainbow starts again about every 91 units along x, apart from
      // the bending.
      return place - Math.floor(place);
    },
  },
  foil: {
    metal: 0.75, gloss: 1,
    ramp: () => even(['c9d2dc', 'ffffff', 'a8c6e8', 'f4f0ff', 'd9c2e8', 'ffffff', 'c9d2dc']),
    value: ({ soft, sample }) => (x, y) => {
      const place = (x * 0.8 + y) * 0.016 + sample(soft, x * 0.5, y * 0.5) * 0.8;
      return place - Math.floor(place);
    },
  },
  goldFoil: {
    metal: 0.8, gloss: 1,
    ramp: () => even(['b67a12', 'ffdf7a', 'd99a22', 'fff3bd', 'c98a1a', 'ffd968', 'b67a12']),
    value: ({ soft, sample }) => (x, y) => {
      const place = (x * 0.8 + y) * 0.014 + sample(soft, x * 0.5, y * 0.5);
      return place - Math.floor(place);
    },
  },
  glitter: {
    metal: 0.3, gloss: 1,
    ramp: ([, dark, main, bright, light]) => [[0, dark], [0.4, main], [0.75, bright], [0.9, light], [1, 'ffffff']],
    value: ({ seed }) => (x, y) => {
      // Grains are squares of 2.4 units. Math.imul keeps the low 32 bits of the product, and the
      // shift below mixes the high bits into the low ones.
      const mixed = Math.imul(Math.floor(x / 2.4) * 374761393 + Math.floor(y / 2.4) * 668265263 + seed, 1274126177);
      // Made unsigned before the division, so the result lies from 0 to just below 1. About a
      // tenth of the grains pass 0.9 and sparkle almost white.
      return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296;
    },
  },
} satisfies Record<string, Field>;

/**
 * Later markup covers earlier markup, so the order in the returned text is the order of the
 * layers.
 */
const arts = {
  panels: {
    metal: 0.05, gloss: 0.55,
    palettes: ['mecha', 'redline', 'signal', 'arctic', 'slate', 'lagoon', 'royal'],
    art: ([ground, dark, main, accent, light], random) => {
      // Starts and ends beyond the canvas, because the leaning blocks would otherwise leave the
      // corners bare.
      let x = -60;
      let blocks = '';
      for (let index = 0; x < 620; index += 1) {
        const width = 26 + random() * 84;
        const colour = [main, ground, main, accent, main, dark][index % 6]!;
        const lean = 60 + random() * 60;
        // The top moves right and the bottom moves left by the same lean, so neighbours meet
        // exactly at the height of 280. Where their leans differ, they overlap or let the gradient
        // show through.
        blocks += `<path d="M${n(x + lean)} 100H${n(x + lean + width)}L${n(x + width - lean)} 460H${n(x - lean)}Z" fill="${colour}"/>`;
        x += width;
      }
      const cuts = times(9, () => {
        const [left, top, wide] = [random() * 500, 190 + random() * 170, 30 + random() * 70];
        const bend = random() > 0.5 ? 14 : -14;
        return stroke(`M${n(left)} ${n(top)}h${n(wide)}l14 ${bend}h${n(wide * 0.6)}`, random() > 0.5 ? ground : accent, 1.5 + random() * 2);
      });
      const wedges = times(5, (index) => {
        const [left, top] = [40 + index * 110 + random() * 40, 200 + random() * 120];
        return `<path d="M${n(left)} ${n(top)}l46 -10 l-12 26 l-46 12Z" fill="${index % 2 ? accent : ground}"/>`;
      });
      const marks = times(6, () => `<rect x="${n(random() * 540)}" y="${n(200 + random() * 150)}" width="12" height="3" fill="${light}"/>`);
      return `<defs>${shade('p', light, main)}</defs>${fill('url(#p)')}${blocks}${wedges}${cuts}${marks}`;
    },
  },
  racing: {
    metal: 0.3, gloss: 0.75,
    palettes: ['redline', 'signal', 'slate', 'lagoon', 'mecha', 'violet'],
    art: ([ground, dark, main, accent, light], random) => {
      // The stripes share this bent line at different heights, which keeps them parallel. It runs
      // past both sides, so no line end shows.
      const sweep = (y: number, colour: string, width: number) =>
        stroke(`M-40 ${n(y + 46)}L150 ${n(y + 20)}L230 ${n(y)}H390L600 ${n(y - 34)}`, colour, width);
      const y = 244 + random() * 16;
      const weave = times(26, (line) => `<path d="M${line * 26 - 80} 140l140 300" stroke="${ground}" stroke-opacity=".35" stroke-width="7"/>`);
      return `<defs>${shade('r', main, dark)}</defs>`
        + `${fill('url(#r)')}${weave}${sweep(y - 22, ground, 15)}${sweep(y, accent, 9)}${sweep(y + 13, accent, 3)}${sweep(y + 20, light, 1.2)}`
        + `<path d="M60 470L250 300L330 470Z" fill="${ground}" fill-opacity=".45"/>${sweep(y + 74, accent, 4)}${sweep(y + 82, ground, 8)}`;
    },
  },
  web: {
    metal: 0.25, gloss: 0.6,
    palettes: ['blood', 'jade', 'violet', 'mono', 'ember', 'slate'],
    art: ([ground, dark, main], random) => {
      const webs = times(5, (index) => {
        const [x, y] = [30 + index * 125 + random() * 40, 190 + random() * 180];
        const arms = 9;
        // Nine arms stand 0.7 radians apart, and the random part stays at or below 0.35, so they
        // keep their order around the middle.
        const angles = Array.from({ length: arms }, (_, arm) => (arm / arms) * Math.PI * 2 + random() * 0.35);
        // The remainder lets arm 9 stand for arm 0, which closes each ring.
        const spot = (arm: number, radius: number): [number, number] =>
          [x + Math.cos(angles[arm % arms]!) * radius, y + Math.sin(angles[arm % arms]!) * radius];
        const rays = times(arms, (arm) => path([[x, y], spot(arm, 130)]));
        const rings = times(6, (ring) => {
          // Gaps widen outwards: the rings go from 12 to 117, inside the rays of 130.
          const radius = 12 + ring * ring * 3.2 + ring * 5;
          return times(arms, (arm) => {
            const [from, to] = [spot(arm, radius), spot(arm + 1, radius)];
            // The weights are 0.82 for the middle between both ends and 0.18 for the centre of the
            // web, so the thread sags inwards.
            const [sagX, sagY] = [(from[0] + to[0]) * 0.41 + x * 0.18, (from[1] + to[1]) * 0.41 + y * 0.18];
            return `M${n(from[0])} ${n(from[1])}Q${n(sagX)} ${n(sagY)} ${n(to[0])} ${n(to[1])}`;
          });
        });
        return `<path d="${rays}${rings}" fill="none" stroke="${ground}" stroke-width="${index % 2 ? 1.8 : 2.6}"/>`;
      });
      return `<defs>${shade('w', main, dark)}</defs>${fill('url(#w)')}${webs}`;
    },
  },
  scales: {
    metal: 0.5, gloss: 0.8,
    palettes: ['jade', 'gold', 'ember', 'lagoon', 'blood', 'royal', 'violet'],
    art: ([ground, dark, main, bright, light], random) => {
      const [wide, high] = [26, 17];
      const phase = random() * 6;
      let scales = '';
      // Runs from the lowest row upwards: a scale is 23 high but rows are 17 apart, so each row
      // covers the upper edge of the one below it.
      for (let row = 25; row >= 8; row -= 1) {
        for (let column = -1; column < 23; column += 1) {
          const [x, y] = [column * wide + (row % 2 ? wide / 2 : 0), row * high];
          // Two slow waves add up to -2..2 and make patches of colour instead of single odd
          // scales. `phase` is the only random number here.
          const glow = Math.sin(x * 0.013 + phase) + Math.sin(y * 0.02 + x * 0.006);
          const colour = glow > 1.1 ? bright : glow > 0.1 ? main : glow > -0.9 ? dark : ground;
          scales += `<path d="M${x} ${y}q0 16 13 23q13 -7 13 -23z" fill="${colour}" stroke="${ground}" stroke-width="1.6"/>`
            + `<path d="M${x + 5} ${y + 6}q1 8 8 12" stroke="${light}" stroke-opacity=".55" stroke-width="1.5" fill="none"/>`;
        }
      }
      return `${fill(dark)}${scales}`;
    },
  },
  circuit: {
    metal: 0.3, gloss: 0.7,
    palettes: ['jade', 'neon', 'sapphire', 'signal', 'lagoon', 'violet'],
    art: ([ground, dark, main, bright, light], random) => {
      const lines = times(46, () => {
        // Starting points and runs are multiples of 8, so bends stay on a common grid.
        let [x, y] = [Math.round(random() * 70) * 8, 150 + Math.round(random() * 32) * 8];
        let d = `M${x} ${y}`;
        // Written before x and y move on; the round end in the returned text uses their last
        // values.
        const start = `<circle cx="${x}" cy="${y}" r="3.4" fill="${ground}" stroke="${bright}" stroke-width="2"/>`;
        for (let bend = 0; bend < 3; bend += 1) {
          const run = 24 + Math.round(random() * 8) * 8;
          x += run;
          d += `h${run}`;
          const rise = (random() > 0.5 ? 1 : -1) * (8 + Math.round(random() * 3) * 8);
          // Moving as far sideways as up or down makes the diagonal exactly 45 degrees.
          x += Math.abs(rise);
          y += rise;
          d += `l${Math.abs(rise)} ${rise}`;
        }
        return `<path d="${d}" fill="none" stroke="${random() > 0.3 ? main : bright}" stroke-width="2.2"/>`
          + `${start}<circle cx="${x}" cy="${y}" r="3" fill="${light}"/>`;
      });
      const chips = times(6, () => {
        const [x, y] = [random() * 500, 190 + random() * 150];
        return `<rect x="${n(x)}" y="${n(y)}" width="38" height="26" rx="2" fill="${ground}" stroke="${bright}" stroke-width="1.6"/>`
          + `<path d="M${n(x + 7)} ${n(y + 8)}h18M${n(x + 7)} ${n(y + 14)}h12" stroke="${main}" stroke-width="2"/>`;
      });
      return `<defs>${shade('c', dark, ground)}</defs>${fill('url(#c)')}${lines}${chips}`;
    },
  },
  neon: {
    metal: 0.15, gloss: 0.8,
    palettes: ['neon', 'violet', 'aurora', 'sunset', 'candy', 'toxic'],
    art: ([ground, dark, main, bright, light], random) => {
      // Draws the same line four times: two wide faint ones for the halo, a white one for the
      // tube, and a thin coloured one on top.
      const glow = (d: string, colour: string) =>
        `<g stroke-opacity=".2">${stroke(d, colour, 9)}</g><g stroke-opacity=".4">${stroke(d, colour, 5.5)}</g>`
        + `${stroke(d, '#fff', 2.4)}${stroke(d, colour, 0.9)}`;
      const suns = times(3, (index) => {
        const [x, y, radius] = [70 + index * 200 + random() * 60, 240 + random() * 70, 44 + random() * 24];
        // Dark bars cross the lower half of the sun, and each is thicker than the one above, from
        // 2 to 8.4.
        const bars = times(5, (bar) =>
          `<rect x="${n(x - radius)}" y="${n(y + bar * radius * 0.2)}" width="${n(radius * 2)}" height="${2 + bar * 1.6}" fill="${dark}"/>`);
        return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="url(#s)"/>${bars}`;
      });
      const bolts = times(7, (index) => {
        const [x, y] = [index * 84 + random() * 30 - 20, 170 + random() * 90];
        return glow(`M${n(x)} ${n(y)}l34 46l-22 8l42 58l-20 6l30 60`, index % 2 ? main : bright);
      });
      const bars = times(8, () =>
        stroke(`M${n(random() * 560)} ${n(190 + random() * 170)}h${n(20 + random() * 50)}`, random() > 0.5 ? light : bright, 4));
      return `<defs>${shade('n', dark, ground)}${shade('s', light, main, true)}</defs>${fill('url(#n)')}${suns}${bolts}${bars}`;
    },
  },
  filigree: {
    metal: 0.9, gloss: 0.9,
    palettes: ['gold', 'royal', 'cocoa', 'jade', 'mono'],
    art: ([, dark, main, bright, light], random) => {
      // Sets no stroke of its own, so the groups below can draw the same curls twice: a wide dark
      // line, slightly moved, then a thin light one that seems raised. `flip` is 1 or -1 and
      // mirrors the curl.
      const curl = (x: number, y: number, flip: number, scale: number) =>
        `<g transform="translate(${n(x)} ${n(y)}) scale(${n(scale * flip)} ${n(scale)})">`
          + `<path d="M0 0C22 -26 52 -18 50 4C48 20 26 20 26 6C26 -2 36 -4 38 2M10 -8C10 -26 -6 -30 -14 -22M50 4C62 10 74 4 78 -8C66 -14 56 -8 50 4"/>`
          + `<circle cx="-15" cy="-21" r="2.5"/><path d="M0 0q-10 8 -24 4q8 -12 24 -4"/></g>`;
      // Eight columns in five rows, with odd rows moved by half a step; mirrored curls alternate
      // like the squares of a chessboard.
      const curls = times(40, (index) => {
        const [column, row] = [index % 8, Math.floor(index / 8)];
        return curl(column * 78 + (row % 2) * 39 - 20, 165 + row * 52 + random() * 6, (column + row) % 2 ? 1 : -1, 0.85 + random() * 0.25);
      });
      return `<defs>${shade('g', bright, main)}</defs>${fill('url(#g)')}`
        + `<g fill="none" stroke="${dark}" stroke-width="7" stroke-opacity=".8" transform="translate(.8 1.2)">${curls}</g>`
        + `<g fill="none" stroke="${light}" stroke-width="2.6">${curls}</g>`;
    },
  },
  flowers: {
    metal: 0.1, gloss: 0.7,
    palettes: ['sakura', 'mint', 'coral', 'ocean', 'plum', 'lagoon', 'jade'],
    art: ([ground, dark, main, bright, light], random) => {
      const branches = times(5, (index) => {
        const [x, y] = [index * 130 - 30, 210 + random() * 130];
        return stroke(`M${n(x)} ${n(y)}q50 -50 100 -16t90 -34M${n(x + 60)} ${n(y - 26)}q18 36 54 42`, ground, 4);
      });
      // Eleven blossoms in each of four rows, moved at random, which spreads them evenly without
      // showing a grid.
      const blossoms = times(44, (index) => {
        const [x, y] = [(index % 11) * 52 + random() * 34, 170 + Math.floor(index / 11) * 58 + (index % 2) * 26 + random() * 26];
        // With five petals a turn of 72 degrees looks like none, so the range covers the possible
        // positions.
        const [scale, turn] = [0.65 + random() * 0.85, random() * 72];
        const tone = random() > 0.4 ? light : bright;
        const petals = times(5, (petal) => `<path d="M0 0C-11 -8 -9 -20 -3 -21L0 -18L3 -21C9 -20 11 -8 0 0" transform="rotate(${petal * 72})"/>`);
        return `<g transform="translate(${n(x)} ${n(y)}) scale(${n(scale)}) rotate(${n(turn)})">`
          + `<g fill="${tone}" stroke="${main}" stroke-width="1.2">${petals}</g><circle r="3.6" fill="${dark}"/></g>`;
      });
      return `<defs>${shade('f', main, dark)}</defs>${fill('url(#f)')}${branches}${blossoms}`;
    },
  },
  graffiti: {
    metal: 0.05, gloss: 0.55,
    palettes: ['neon', 'candy', 'lagoon', 'signal', 'coral', 'toxic', 'royal'],
    art: ([ground, dark, main, bright, light], random) => {
      const tones = [main, bright, light, dark];
      const clouds = times(14, (index) => {
        const [x, y, radius] = [random() * 560, 170 + random() * 220, 24 + random() * 34];
        // A strip with a round lower end that begins inside the cloud and hangs below it, in the
        // same colour.
        const drip = `<path d="M${n(x - 8)} ${n(y)}v${n(radius + 24 + random() * 30)}a4 4 0 0 0 8 0v${n(-radius)}Z"/>`;
        return `<g fill="${tones[index % 4]}"><circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}"/>`
          + `<circle cx="${n(x + radius)}" cy="${n(y + 8)}" r="${n(radius * 0.7)}"/>${drip}</g>`;
      });
      const letters = [
        'M0 0h26l-8 34h18l-40 44l8 -34h-18Z', 'M0 20a22 22 0 1 1 30 30l16 24h-18l-14 -22Z', 'M0 0l20 40l20 -40h16l-28 74h-18l-26 -74Z',
        'M0 0h50l-6 16h-28l-3 12h24l-5 15h-24l-3 14h30l-6 16h-46Z',
      ];
      // Four shapes and three colours repeat together only after twelve, so the seven tags all
      // differ. With the stroke painted first, the fill covers its inner half and the shapes stay
      // readable.
      const tags = times(7, (index) =>
        `<path d="${letters[index % 4]}" transform="translate(${index * 84 - 10} ${n(220 + random() * 60)}) rotate(${n(random() * 24 - 12)}) scale(1.15)"`
        + ` fill="${tones[(index + 1) % 3]}" stroke="${ground}" stroke-width="7" stroke-linejoin="round" paint-order="stroke"/>`);
      const spray = times(50, () =>
        `<circle cx="${n(random() * 560)}" cy="${n(170 + random() * 220)}" r="${n(0.8 + random() * 2.6)}" fill="${light}"/>`);
      return `${fill(ground)}${clouds}${tags}${spray}`;
    },
  },
  facets: {
    metal: 0.35, gloss: 0.8,
    palettes: ['lagoon', 'sunset', 'royal', 'mint', 'violet', 'coral', 'arctic', 'aurora'],
    art: (palette, random) => {
      const cell = 44;
      // One more point each way than the 13 x 8 cells need. A point moves by less than 28 of the
      // 44 units, so neighbours do not change places.
      const spots = Array.from(
        { length: 14 },
        (_, column) =>
          Array.from({ length: 9 }, (__, row): [number, number] => [column * cell - 10 + random() * 28, 110 + row * cell + random() * 28]),
      );
      // Two triangles fill each cell and share its corners with the neighbours. Tones run from the
      // first colours on the left to the last on the right, and the limit of 4 keeps the index
      // inside the palette. Outlining a triangle in its own colour hides the fine seams.
      return `${fill(palette[1])}${times(13, (column) => times(8, (row) => {
        const [a, b, c, d] = [spots[column]![row]!, spots[column + 1]![row]!, spots[column + 1]![row + 1]!, spots[column]![row + 1]!];
        const tone = () => palette[Math.min(4, Math.max(0, Math.floor((column / 13) * 3.4 + random() * 2)))];
        return [path([a, b, c]), path([a, c, d])].map((triangle) => {
          const colour = tone();
          return `<path d="${triangle}Z" fill="${colour}" stroke="${colour}" stroke-width=".8"/>`;
        }).join('');
      }))}`;
    },
  },
  comic: {
    metal: 0.05, gloss: 0.6,
    palettes: ['signal', 'candy', 'neon', 'lagoon', 'coral', 'royal'],
    art: ([ground, dark, main, bright, light], random) => {
      const bursts = times(5, (index) => {
        const [x, y] = [40 + index * 120 + random() * 30, 220 + random() * 110];
        // 26 points make one full turn, switching between a radius of 34 and one of 56 to 72; the
        // factor 0.8 flattens the star.
        const spikes = Array.from({ length: 26 }, (_, spike): [number, number] => {
          const radius = spike % 2 ? 34 : 56 + random() * 16;
          return [x + Math.cos((spike / 13) * Math.PI) * radius, y + Math.sin((spike / 13) * Math.PI) * radius * 0.8];
        });
        return `<path d="${path(spikes)}Z" fill="${index % 2 ? light : bright}" stroke="${ground}" stroke-width="5" stroke-linejoin="round"/>`
          + `<path d="M${n(x - 16)} ${n(y - 20)}h26l-10 16h16l-34 32l8 -22h-16Z"`
          + ` fill="${index % 2 ? bright : main}" stroke="${ground}" stroke-width="3.5" stroke-linejoin="round"/>`;
      });
      // Dots as dashes of no length, row by row.
      const dots = times(24, (row) => `M${row % 2 ? 6 : 0} ${150 + row * 11}H560`);
      // Round line ends turn a dash of no length into a dot 6.4 wide; with flat ends nothing would
      // show.
      return `${fill(main)}<path d="${dots}" stroke="${dark}" stroke-width="6.4" stroke-linecap="round" stroke-dasharray="0 12"/>${bursts}`;
    },
  },
  jaws: {
    metal: 0.1, gloss: 0.6,
    palettes: ['ember', 'toxic', 'blood', 'ocean', 'violet', 'slate', 'jade'],
    art: ([ground, dark, main, accent, light], random) => {
      const fur = times(70, () => {
        const [x, y] = [random() * 560, 150 + random() * 250];
        return `<path d="M${n(x)} ${n(y)}q22 -6 46 ${n(6 + random() * 10)}q-26 0 -46 6Z" fill="${[dark, main, accent][Math.floor(random() * 3)]}"/>`;
      });
      // The head looks to the left, over the middle of a gun; flames run from it to both ends.
      const teeth = times(8, (tooth) =>
        `<path d="M${150 + tooth * 21} ${n(296 - Math.abs(tooth - 3.5))}l9 ${26 - Math.abs(tooth - 3) * 2}l10 ${-26 + Math.abs(tooth - 3) * 2}Z"/>`
        + `<path d="M${160 + tooth * 20} ${n(344 + Math.abs(tooth - 3.5))}l9 -22l9 22Z"/>`);
      // Four flames start between 10 and 106 and five between 340 and 508, which leaves room for
      // the head.
      const flames = times(9, (index) => {
        const x = index < 4 ? 10 + index * 32 : 340 + (index - 4) * 42;
        const d = `M${x} ${n(200 + random() * 40)}q40 10 ${n(50 + random() * 30)} 44q-16 -6 -26 2q26 20 14 50q-30 -26 -62 -30q22 -26 24 -66Z`;
        return `<path d="${d}" fill="${index % 2 ? accent : light}" fill-opacity=".9"/>`;
      });
      // Fur and flames come first, then the mouth, the teeth inside it, and the eye with its brow.
      return `<defs>${shade('j', main, dark)}</defs>${fill('url(#j)')}${fur}${flames}`
        + `<path d="M132 292q100 -34 206 6q-70 74 -200 48Z" fill="${ground}"/><g fill="${light}">${teeth}</g>`
        + `<path d="M186 262q34 -46 98 -14q-40 34 -98 14Z" fill="${light}" stroke="${ground}" stroke-width="6"/>`
        + `<ellipse cx="234" cy="252" rx="7" ry="15" fill="${ground}"/>`
        + `<path d="M170 246q50 -50 132 -8" stroke="${ground}" stroke-width="10" fill="none" stroke-linecap="round"/>`;
    },
  },
} satisfies Record<string, Art>;

/** Landscapes for loading screens. */
const scenes = {
  landscape: {
    metal: 0, gloss: 0.25,
    art: ([ground, dark, main, bright, light], random) => {
      // Each second point rises by 0.5 to 1.5 times `rough`, which makes the peaks. The 15 points
      // span 0..560 exactly, so the outline can drop down the sides and close along the lower
      // edge.
      const ridge = (base: number, rough: number, colour: string) => {
        const points = Array.from(
          { length: 15 }, (_, index): [number, number] => [index * 40, base - (index % 2 ? rough : 0) * (0.5 + random()) - random() * 14],
        );
        return `<path d="${path(points)}V560H0Z" fill="${colour}"/>`;
      };
      const moon = 170 + random() * 220;
      const trees = times(26, (index) => {
        const [x, height] = [index * 22 + random() * 12, 26 + random() * 34];
        return `<path d="M${n(x)} 400l${n(-height * 0.3)} 0l${n(height * 0.3)} ${n(-height)}l${n(height * 0.3)} ${n(height)}Z" fill="${ground}"/>`;
      });
      // Placed from the moon, so it stands beside it. Its foot at 340 lies below the base line of
      // the ridge behind it, and the nearest ridge is drawn over it.
      const tower = `<path d="M${n(moon + 60)} 340v-84l-8 -6v-12h8v7h6v-7h8v7h6v-7h8v12l-8 6v84Z" fill="${ground}"/>`
        + `<rect x="${n(moon + 69)}" y="266" width="5" height="9" fill="${light}"/>`;
      const stars = times(40, () =>
        `<circle cx="${n(random() * 560)}" cy="${n(160 + random() * 110)}" r="${n(0.6 + random() * 1.2)}" fill="${light}"/>`);
      // Layers go from far to near: sky, stars, moon, two ridges, tower, the nearest ridge, trees.
      return `<defs><linearGradient id="y" y2="1" x2="0"><stop offset=".3" stop-color="${dark}"/><stop offset=".52" stop-color="${main}"/>`
        + `<stop offset=".64" stop-color="${bright}"/></linearGradient>`
        + `<radialGradient id="l"><stop stop-color="${light}" stop-opacity=".9"/><stop offset="1" stop-color="${light}" stop-opacity="0"/>`
        + `</radialGradient></defs>`
        + `${fill('url(#y)')}${stars}<circle cx="${n(moon)}" cy="240" r="84" fill="url(#l)"/>`
        + `<circle cx="${n(moon)}" cy="240" r="27" fill="${light}"/>`
        + `${ridge(306, 54, main)}${ridge(326, 44, dark)}${tower}${ridge(362, 24, ground)}${trees}`;
    },
  },
} satisfies Record<string, Art>;

type Pattern = keyof typeof fields | keyof typeof arts;
/**
 * Adds the surfaces and scenes, which a caller has to ask for by their own names.
 */
export type Family = Pattern | keyof typeof surfaces | keyof typeof scenes;

/**
 * An entry with `art` is SVG and one with `ramp` and `value` is a field. Ids must differ across
 * the four tables, or the later one would replace the earlier.
 */
export const families: Record<Family, Field | Art> = { ...fields, ...arts, ...surfaces, ...scenes };
/** The families that a name can get by chance. */
export const patterns = Object.keys({ ...fields, ...arts }) as Pattern[];
