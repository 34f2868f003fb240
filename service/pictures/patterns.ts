import type { Palette, PaletteId } from './palettes';

interface Tools {
  soft: Float32Array;
  other: Float32Array;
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
  ramp: (palette: Palette) => (readonly [number, string])[];
  value: (tools: Tools) => (x: number, y: number, width: number) => number;
  /** Pattern numbers move it a little and never turn it. */
  straight?: boolean;
}

/** SVG on a square of 560 units whose middle lies on the middle of the item. */
interface Art extends Base {
  art: (palette: Palette, random: () => number) => string;
}

const size = 560;
const even = (colours: readonly string[]) => colours.map((colour, index) => [index / (colours.length - 1), colour] as const);
/** Hard borders between the colours. */
const steps = (...stops: [number, string][]) =>
  stops.flatMap(([from, colour], index): [number, string][] => [[from + (index ? 0.012 : 0), colour], [stops[index + 1]?.[0] ?? 1, colour]]);

const times = (count: number, draw: (index: number) => string) => Array.from({ length: count }, (_, index) => draw(index)).join('');
const n = (value: number) => Math.round(value * 10) / 10;
const path = (points: [number, number][]) => points.map(([x, y], index) => `${index ? 'L' : 'M'}${n(x)} ${n(y)}`).join('');
const ground = (colour: string) => `<rect width="${size}" height="${size}" fill="${colour}"/>`;
const shade = (id: string, from: string, to: string, turned = false) =>
  `<linearGradient id="${id}" x2="${turned ? 0 : 1}" y2="${turned ? 1 : 0.35}"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

const fields = {
  fade: {
    metal: 0.85, gloss: 0.9, straight: true,
    palettes: ['candy', 'sunset', 'neon', 'lagoon', 'aurora'],
    ramp: ([, dark, main, bright, light]) => [[0, bright], [0.16, bright], [0.4, main], [0.66, dark], [0.9, light === 'fff1c9' ? '3f63f0' : main], [1, main]],
    value: ({ soft, sample }) => (x, y, width) => 0.5 + (x * 0.92 + y * 0.5) / width + (sample(soft, x * 0.3 + 40, y * 0.3) - 0.5) * 0.12,
  },
  marble: {
    metal: 0.8, gloss: 0.9,
    palettes: ['candy', 'royal', 'sunset', 'ocean', 'ruby'],
    ramp: ([ground, , main, bright]) => [[0, ground], [0.22, main], [0.4, main], [0.5, bright], [0.6, bright], [0.75, '2446c8'], [0.9, main], [1, ground]],
    value: ({ soft, other, sample }) => (x, y) => {
      const a = sample(soft, x * 0.5, y * 0.5) * 90;
      const b = sample(other, x * 0.5 + 50, y * 0.5) * 90;
      return 0.5 + 0.5 * Math.sin(sample(soft, x * 0.45 + a, y * 0.45 + b) * 11 + x * 0.01);
    },
  },
  doppler: {
    metal: 0.82, gloss: 1,
    palettes: ['ruby', 'sapphire', 'emerald', 'pearl', 'violet', 'plum', 'aurora'],
    ramp: ([ground, dark, main, bright]) => [[0, ground], [0.25, dark], [0.48, main], [0.7, main], [0.88, bright], [1, main]],
    value: ({ soft, other, sample }) => (x, y) => {
      const bend = sample(other, x * 0.4, y * 0.4) * 130;
      const fold = sample(soft, x * 0.32 + bend, y * 0.6 - bend * 0.4);
      return 0.12 + 0.86 * Math.abs(Math.sin(fold * 6.5));
    },
  },
  camo: {
    metal: 0, gloss: 0.15,
    palettes: ['army', 'sand', 'forest', 'arctic', 'mono', 'cocoa', 'slate'],
    ramp: ([ground, dark, main, bright]) => steps([0, ground], [0.34, dark], [0.5, main], [0.64, bright]),
    value: ({ soft, other, sample }) => (x, y) => {
      const wobble = sample(other, x * 2.2, y * 2.2) * 12;
      return sample(soft, x * 0.85 + wobble, y * 1.2 + wobble);
    },
  },
  pixels: {
    metal: 0, gloss: 0.2,
    palettes: ['army', 'slate', 'arctic', 'violet', 'mint', 'sand'],
    ramp: ([ground, dark, main, bright]) => steps([0, ground], [0.36, dark], [0.5, main], [0.64, bright]),
    value: ({ soft, other, sample }) => (x, y) => {
      const [column, row] = [Math.floor(x / 7) * 7, Math.floor(y / 7) * 7];
      return sample(soft, column * 0.9, row * 1.4) * 0.8 + sample(other, column * 5, row * 5) * 0.2;
    },
  },
  tiger: {
    metal: 0.45, gloss: 0.6,
    palettes: ['gold', 'blood', 'mecha', 'ember', 'jade', 'arctic', 'violet'],
    ramp: ([ground, dark, main, bright]) => [[0, ground], [0.4, ground], [0.45, dark], [0.5, main], [1, bright]],
    value: ({ soft, other, sample }) => (x, y) => {
      const wave = sample(soft, x * 0.35, y * 0.5) * 9 + sample(other, x, y) * 1.6;
      return 0.56 + 0.5 * Math.sin((x + y * 0.35) * 0.13 + wave);
    },
  },
  hardened: {
    metal: 0.95, gloss: 0.8,
    palettes: ['royal'],
    ramp: () => [[0, '1b3f8f'], [0.22, '2f6fd0'], [0.36, '5b9be8'], [0.45, '7a62a8'], [0.54, 'b98a3e'], [0.7, 'd8b566'], [0.84, 'a8a7a2'], [1, '6d5a8c']],
    value: ({ soft, other, sample }) => (x, y) => sample(soft, x * 0.75 + sample(other, x, y) * 40, y * 0.75) * 0.85 + sample(other, x * 2.1, y * 2.1) * 0.18,
  },
  damascus: {
    metal: 1, gloss: 0.7,
    palettes: ['mono', 'slate', 'cocoa'],
    ramp: ([, dark, main, bright]) => [[0, dark], [0.4, main], [0.55, bright], [0.7, main], [1, dark]],
    value: ({ soft, other, sample }) => (x, y) => 0.5 + 0.5 * Math.sin((sample(soft, x * 0.6, y * 0.9) + sample(other, x * 1.1, y * 1.1) * 0.35) * 42),
  },
  crystal: {
    metal: 0.55, gloss: 1,
    palettes: ['ice', 'ocean', 'mint', 'violet', 'sapphire'],
    ramp: ([, dark, main, bright, light]) => [[0, light], [0.07, light], [0.12, bright], [0.4, main], [0.75, dark], [1, main]],
    value: ({ soft, sample, seed }) => {
      const cell = 46;
      const at = (column: number, row: number, part: number) => {
        const mixed = Math.imul(column * 374761393 + row * 668265263 + part * 97 + seed, 1274126177);
        return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296;
      };
      return (x, y) => {
        const [u, v] = [x / cell + y * 0.008, y / cell];
        const [column, row] = [Math.floor(u), Math.floor(v)];
        let [first, second, tone] = [9, 9, 0];
        for (let r = row - 1; r <= row + 1; r += 1) {
          for (let c = column - 1; c <= column + 1; c += 1) {
            const distance = Math.hypot(c + at(c, r, 1) - u, r + at(c, r, 2) - v);
            if (distance < first) [second, first, tone] = [first, distance, at(c, r, 3)];
            else if (distance < second) second = distance;
          }
        }
        const edge = second - first;
        return edge < 0.05 ? edge : 0.14 + tone * 0.62 + (first - 0.3) * 0.3 + sample(soft, x, y) * 0.1;
      };
    },
  },
  lava: {
    metal: 0.1, gloss: 0.4,
    palettes: ['ember', 'toxic', 'sapphire', 'violet'],
    ramp: ([ground, dark, main, bright, light]) => [[0, light], [0.06, bright], [0.15, main], [0.26, dark], [0.4, ground], [1, ground]],
    value: ({ soft, other, sample }) => (x, y) => {
      const bend = sample(other, x * 1.2, y * 1.2) * 26;
      const a = Math.abs(sample(soft, x * 0.8 + bend, y * 0.8) - 0.5);
      const b = Math.abs(sample(other, x * 0.7 - bend + 90, y * 0.7 + 30) - 0.52);
      return Math.min(a, b * 1.15) * 4.6;
    },
  },
  galaxy: {
    metal: 0.35, gloss: 0.9,
    palettes: ['violet', 'sunset', 'aurora', 'ocean', 'plum'],
    ramp: ([ground, dark, main, bright, light]) => [[0, ground], [0.36, dark], [0.58, main], [0.78, bright], [0.92, light], [1, 'ffffff']],
    value: ({ soft, other, sample, seed }) => (x, y) => {
      const cloud = sample(soft, x * 0.42 + sample(other, x * 0.5, y * 0.5) * 60, y * 0.55);
      const cell = Math.imul(Math.floor(x / 5) * 73856093 ^ Math.floor(y / 5) * 19349663 ^ seed, 2654435761) >>> 0;
      const star = cell % 61 === 0 && Math.hypot(x / 5 - Math.floor(x / 5) - 0.5, y / 5 - Math.floor(y / 5) - 0.5) < 0.18 + (cell >>> 28) / 90;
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
      return height - Math.floor(height) > 0.5 ? 1 - (height % 1) : height % 1;
    },
  },
  rust: {
    metal: 0.35, gloss: 0.2,
    palettes: ['cocoa', 'ember', 'army'],
    ramp: ([ground, dark, main, bright]) => [[0, ground], [0.35, dark], [0.52, main], [0.6, '8b8f94'], [0.8, '6d7278'], [1, bright]],
    value: ({ soft, other, sample }) => (x, y) => sample(soft, x * 0.9, y * 0.9) * 0.6 + sample(other, x * 2.6, y * 2.6) * 0.4,
  },
  anodised: {
    metal: 0.92, gloss: 0.95, straight: true,
    palettes: ['sapphire', 'ruby', 'emerald', 'violet', 'signal', 'ember', 'lagoon', 'plum', 'mint'],
    ramp: ([, dark, main]) => [[0, main], [0.55, main], [1, dark]],
    value: ({ soft, sample }) => (x, y, width) => 0.5 + (x * 0.7 + y) / width + (sample(soft, x * 0.5, y * 0.5) - 0.5) * 0.25,
  },
} satisfies Record<string, Field>;

const arts = {
  panels: {
    metal: 0.05, gloss: 0.55,
    palettes: ['mecha', 'redline', 'signal', 'arctic', 'slate', 'lagoon', 'royal'],
    art: ([ground, dark, main, accent, light], random) => {
      let x = -60;
      let blocks = '';
      for (let index = 0; x < 620; index += 1) {
        const width = 26 + random() * 84;
        const colour = [main, ground, main, accent, main, dark][index % 6]!;
        const lean = 60 + random() * 60;
        blocks += `<path d="M${n(x + lean)} 100H${n(x + lean + width)}L${n(x + width - lean)} 460H${n(x - lean)}Z" fill="${colour}"/>`;
        x += width;
      }
      const cuts = times(9, () => {
        const [left, top, wide] = [random() * 500, 190 + random() * 170, 30 + random() * 70];
        return `<path d="M${n(left)} ${n(top)}h${n(wide)}l14 ${random() > 0.5 ? 14 : -14}h${n(wide * 0.6)}" fill="none" stroke="${random() > 0.5 ? ground : accent}" stroke-width="${n(1.5 + random() * 2)}"/>`;
      });
      const wedges = times(5, (index) => {
        const [left, top] = [40 + index * 110 + random() * 40, 200 + random() * 120];
        return `<path d="M${n(left)} ${n(top)}l46 -10 l-12 26 l-46 12Z" fill="${index % 2 ? accent : ground}"/>`;
      });
      const marks = times(6, () => `<rect x="${n(random() * 540)}" y="${n(200 + random() * 150)}" width="12" height="3" fill="${light}"/>`);
      return `<defs>${shade('p', light, main)}</defs>${ground && `<rect width="560" height="560" fill="url(#p)"/>`}${blocks}${wedges}${cuts}${marks}`;
    },
  },
  web: {
    metal: 0.25, gloss: 0.6,
    palettes: ['blood', 'jade', 'violet', 'mono', 'ember', 'slate'],
    art: ([ground, dark, main], random) => {
      const webs = times(5, (index) => {
        const [x, y] = [30 + index * 125 + random() * 40, 190 + random() * 180];
        const arms = 9;
        const angles = Array.from({ length: arms }, (_, arm) => (arm / arms) * Math.PI * 2 + random() * 0.35);
        const spot = (arm: number, radius: number): [number, number] => [x + Math.cos(angles[arm % arms]!) * radius, y + Math.sin(angles[arm % arms]!) * radius];
        const rays = times(arms, (arm) => path([[x, y], spot(arm, 130)]));
        const rings = times(6, (ring) => {
          const radius = 12 + ring * ring * 3.2 + ring * 5;
          return times(arms, (arm) => {
            const [from, to] = [spot(arm, radius), spot(arm + 1, radius)];
            return `M${n(from[0])} ${n(from[1])}Q${n((from[0] + to[0]) / 2 * 0.82 + x * 0.18)} ${n((from[1] + to[1]) / 2 * 0.82 + y * 0.18)} ${n(to[0])} ${n(to[1])}`;
          });
        });
        return `<path d="${rays}${rings}" fill="none" stroke="${ground}" stroke-width="${index % 2 ? 1.8 : 2.6}"/>`;
      });
      return `<defs>${shade('w', main, dark)}</defs><rect width="560" height="560" fill="url(#w)"/>${webs}`;
    },
  },
  scales: {
    metal: 0.5, gloss: 0.8,
    palettes: ['jade', 'gold', 'ember', 'lagoon', 'blood', 'royal', 'violet'],
    art: ([ground, dark, main, bright, light], random) => {
      const [wide, high] = [26, 17];
      const phase = random() * 6;
      let scales = '';
      for (let row = 25; row >= 8; row -= 1) {
        for (let column = -1; column < 23; column += 1) {
          const [x, y] = [column * wide + (row % 2 ? wide / 2 : 0), row * high];
          const glow = Math.sin(x * 0.013 + phase) + Math.sin(y * 0.02 + x * 0.006);
          const colour = glow > 1.1 ? bright : glow > 0.1 ? main : glow > -0.9 ? dark : ground;
          scales += `<path d="M${x} ${y}q0 16 13 23q13 -7 13 -23z" fill="${colour}" stroke="${ground}" stroke-width="1.6"/><path d="M${x + 5} ${y + 6}q1 8 8 12" stroke="${light}" stroke-opacity=".55" stroke-width="1.5" fill="none"/>`;
        }
      }
      return `${ground && `<rect width="560" height="560" fill="${dark}"/>`}${scales}`;
    },
  },
  circuit: {
    metal: 0.3, gloss: 0.7,
    palettes: ['jade', 'neon', 'sapphire', 'signal', 'lagoon', 'violet'],
    art: ([ground, dark, main, bright, light], random) => {
      const lines = times(46, () => {
        let [x, y] = [Math.round(random() * 70) * 8, 150 + Math.round(random() * 32) * 8];
        let d = `M${x} ${y}`;
        const start = `<circle cx="${x}" cy="${y}" r="3.4" fill="${ground}" stroke="${bright}" stroke-width="2"/>`;
        for (let bend = 0; bend < 3; bend += 1) {
          const run = 24 + Math.round(random() * 8) * 8;
          x += run;
          d += `h${run}`;
          const rise = (random() > 0.5 ? 1 : -1) * (8 + Math.round(random() * 3) * 8);
          x += Math.abs(rise);
          y += rise;
          d += `l${Math.abs(rise)} ${rise}`;
        }
        return `<path d="${d}" fill="none" stroke="${random() > 0.3 ? main : bright}" stroke-width="2.2"/>${start}<circle cx="${x}" cy="${y}" r="3" fill="${light}"/>`;
      });
      const chips = times(6, () => {
        const [x, y] = [random() * 500, 190 + random() * 150];
        return `<rect x="${n(x)}" y="${n(y)}" width="38" height="26" rx="2" fill="${ground}" stroke="${bright}" stroke-width="1.6"/><path d="M${n(x + 7)} ${n(y + 8)}h18M${n(x + 7)} ${n(y + 14)}h12" stroke="${main}" stroke-width="2"/>`;
      });
      return `<defs>${shade('c', dark, ground)}</defs><rect width="560" height="560" fill="url(#c)"/>${lines}${chips}`;
    },
  },
  neon: {
    metal: 0.15, gloss: 0.8,
    palettes: ['neon', 'violet', 'aurora', 'sunset', 'candy', 'toxic'],
    art: ([ground, dark, main, bright, light], random) => {
      const glow = (d: string, colour: string) => [[9, 0.18], [5.5, 0.35], [2.4, 1]]
        .map(([width, opacity]) => `<path d="${d}" fill="none" stroke="${opacity === 1 ? '#fff' : colour}" stroke-width="${width}" stroke-opacity="${opacity}" stroke-linejoin="round"/>`)
        .join('') + `<path d="${d}" fill="none" stroke="${colour}" stroke-width="1.8" stroke-opacity=".6"/>`;
      const suns = times(3, (index) => {
        const [x, y, radius] = [70 + index * 200 + random() * 60, 240 + random() * 70, 44 + random() * 24];
        const bars = times(5, (bar) => `<rect x="${n(x - radius)}" y="${n(y + bar * radius * 0.2)}" width="${n(radius * 2)}" height="${2 + bar * 1.6}" fill="${dark}"/>`);
        return `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="url(#s)"/>${bars}`;
      });
      const bolts = times(7, (index) => {
        const [x, y] = [index * 84 + random() * 30 - 20, 170 + random() * 90];
        return glow(`M${n(x)} ${n(y)}l34 46l-22 8l42 58l-20 6l30 60`, index % 2 ? main : bright);
      });
      const bars = times(8, () => `<rect x="${n(random() * 560)}" y="${n(190 + random() * 170)}" width="${n(20 + random() * 50)}" height="4" fill="${random() > 0.5 ? light : bright}"/>`);
      return `<defs>${shade('n', dark, ground)}${shade('s', light, main, true)}</defs><rect width="560" height="560" fill="url(#n)"/>${suns}${bolts}${bars}`;
    },
  },
  filigree: {
    metal: 0.9, gloss: 0.9,
    palettes: ['gold', 'royal', 'cocoa', 'jade', 'mono'],
    art: ([ground, dark, main, bright, light], random) => {
      const curl = (x: number, y: number, flip: number, scale: number) =>
        `<g transform="translate(${n(x)} ${n(y)}) scale(${n(scale * flip)} ${n(scale)})"><path d="M0 0C22 -26 52 -18 50 4C48 20 26 20 26 6C26 -2 36 -4 38 2M10 -8C10 -26 -6 -30 -14 -22M50 4C62 10 74 4 78 -8C66 -14 56 -8 50 4"/><circle cx="-15" cy="-21" r="2.5"/><path d="M0 0q-10 8 -24 4q8 -12 24 -4"/></g>`;
      const curls = times(8, (column) => times(5, (row) => curl(column * 78 + (row % 2) * 39 - 20, 165 + row * 52 + random() * 6, (column + row) % 2 ? 1 : -1, 0.85 + random() * 0.25)));
      return `<defs>${shade('g', main, dark)}</defs><rect width="560" height="560" fill="url(#g)"/>`
        + `<g fill="none" stroke="${ground}" stroke-width="6" stroke-opacity=".55" transform="translate(1 1.6)">${curls}</g><g fill="none" stroke="${bright}" stroke-width="3">${curls}</g>`
        + `<g fill="none" stroke="${light}" stroke-width="1" transform="translate(-.5 -.8)">${curls}</g>`;
    },
  },
  carbon: {
    metal: 0.35, gloss: 0.9,
    palettes: ['mono', 'redline', 'slate', 'signal'],
    art: ([ground, dark, main, accent]) =>
      `<defs><pattern id="k" width="10" height="10" patternUnits="userSpaceOnUse"><rect width="10" height="10" fill="${ground}"/><rect width="5" height="5" fill="${dark}"/><rect x="5" y="5" width="5" height="5" fill="${dark}"/><rect width="5" height="1.6" fill="${main}" fill-opacity=".7"/><rect x="5" y="5" width="5" height="1.6" fill="${main}" fill-opacity=".7"/></pattern></defs>`
      + `<rect width="560" height="560" fill="url(#k)"/><path d="M-20 262H250L290 236H600" stroke="${accent}" stroke-width="5" fill="none"/><path d="M-20 272H254L294 246H600" stroke="${accent}" stroke-width="1.6" fill="none"/>`,
  },
  flowers: {
    metal: 0.1, gloss: 0.7,
    palettes: ['sakura', 'mint', 'coral', 'ocean', 'plum', 'lagoon', 'jade'],
    art: ([ground, dark, main, bright, light], random) => {
      const branches = times(5, (index) => {
        const [x, y] = [index * 130 - 30, 210 + random() * 130];
        return `<path d="M${n(x)} ${n(y)}q50 -50 100 -16t90 -34M${n(x + 60)} ${n(y - 26)}q18 36 54 42" fill="none" stroke="${ground}" stroke-width="4" stroke-linecap="round"/>`;
      });
      const blossoms = times(30, () => {
        const [x, y, scale, turn] = [random() * 560, 165 + random() * 230, 0.6 + random() * 0.9, random() * 72];
        const tone = random() > 0.4 ? light : bright;
        const petals = times(5, (petal) => `<path d="M0 0C-11 -8 -9 -20 -3 -21L0 -18L3 -21C9 -20 11 -8 0 0" transform="rotate(${petal * 72})"/>`);
        return `<g transform="translate(${n(x)} ${n(y)}) scale(${n(scale)}) rotate(${n(turn)})"><g fill="${tone}" stroke="${main}" stroke-width="1.2">${petals}</g><circle r="3.6" fill="${dark}"/></g>`;
      });
      return `<defs>${shade('f', main, dark)}</defs><rect width="560" height="560" fill="url(#f)"/>${branches}${blossoms}`;
    },
  },
  graffiti: {
    metal: 0.05, gloss: 0.55,
    palettes: ['neon', 'candy', 'lagoon', 'signal', 'coral', 'toxic', 'royal'],
    art: ([ground, dark, main, bright, light], random) => {
      const tones = [main, bright, light, dark];
      const clouds = times(14, (index) => {
        const [x, y, radius] = [random() * 560, 170 + random() * 220, 24 + random() * 34];
        const drip = `<path d="M${n(x - 8)} ${n(y)}v${n(radius + 24 + random() * 30)}a4 4 0 0 0 8 0v${n(-radius)}Z"/>`;
        return `<g fill="${tones[index % 4]}"><circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}"/><circle cx="${n(x + radius)}" cy="${n(y + 8)}" r="${n(radius * 0.7)}"/>${drip}</g>`;
      });
      const letters = ['M0 0h26l-8 34h18l-40 44l8 -34h-18Z', 'M0 20a22 22 0 1 1 30 30l16 24h-18l-14 -22Z', 'M0 0l20 40l20 -40h16l-28 74h-18l-26 -74Z', 'M0 0h50l-6 16h-28l-3 12h24l-5 15h-24l-3 14h30l-6 16h-46Z'];
      const tags = times(7, (index) =>
        `<path d="${letters[index % 4]}" transform="translate(${index * 84 - 10} ${n(220 + random() * 60)}) rotate(${n(random() * 24 - 12)}) scale(1.15)" fill="${tones[(index + 1) % 3]}" stroke="${ground}" stroke-width="7" stroke-linejoin="round" paint-order="stroke"/>`);
      const spray = times(50, () => `<circle cx="${n(random() * 560)}" cy="${n(170 + random() * 220)}" r="${n(0.8 + random() * 2.6)}" fill="${light}"/>`);
      return `${ground && `<rect width="560" height="560" fill="${ground}"/>`}${clouds}${tags}${spray}`;
    },
  },
  facets: {
    metal: 0.35, gloss: 0.8,
    palettes: ['lagoon', 'sunset', 'royal', 'mint', 'violet', 'coral', 'arctic', 'aurora'],
    art: (palette, random) => {
      const cell = 44;
      const spots = Array.from({ length: 14 }, (_, column) => Array.from({ length: 9 }, (__, row): [number, number] => [column * cell - 10 + random() * 28, 110 + row * cell + random() * 28]));
      return `${palette && `<rect width="560" height="560" fill="${palette[1]}"/>`}${times(13, (column) => times(8, (row) => {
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
        const spikes = Array.from({ length: 26 }, (_, spike): [number, number] => {
          const radius = spike % 2 ? 34 : 56 + random() * 16;
          return [x + Math.cos((spike / 13) * Math.PI) * radius, y + Math.sin((spike / 13) * Math.PI) * radius * 0.8];
        });
        return `<path d="${path(spikes)}Z" fill="${index % 2 ? light : main}" stroke="${ground}" stroke-width="5" stroke-linejoin="round"/><path d="M${n(x - 16)} ${n(y - 20)}h26l-10 16h16l-34 32l8 -22h-16Z" fill="${index % 2 ? main : bright}" stroke="${ground}" stroke-width="3.5" stroke-linejoin="round"/>`;
      });
      return `<defs><pattern id="o" width="11" height="11" patternUnits="userSpaceOnUse" patternTransform="rotate(30)"><circle cx="5" cy="5" r="3.1" fill="${dark}"/></pattern></defs>`
        + `<rect width="560" height="560" fill="${bright}"/><rect width="560" height="560" fill="url(#o)"/>${bursts}`;
    },
  },
  jaws: {
    metal: 0.1, gloss: 0.6,
    palettes: ['ember', 'toxic', 'blood', 'ocean', 'violet', 'slate', 'jade'],
    art: ([ground, dark, main, bright, light], random) => {
      const fur = times(60, () => {
        const [x, y] = [random() * 560, 150 + random() * 250];
        return `<path d="M${n(x)} ${n(y)}q22 -6 46 ${n(6 + random() * 10)}q-26 0 -46 6Z" fill="${[dark, main, bright][Math.floor(random() * 3)]}"/>`;
      });
      const teeth = (x: number, y: number, flip: number) => times(9, (tooth) => `<path d="M${n(x + tooth * 17)} ${n(y + Math.abs(tooth - 4) * 2 * flip)}l8 ${(20 - Math.abs(tooth - 4)) * flip}l9 ${(-20 + Math.abs(tooth - 4)) * flip}Z"/>`);
      const face = (x: number, y: number) => `<path d="M${x - 22} ${y + 30}q90 -44 196 4q-96 62 -196 -4Z" fill="${ground}"/><g fill="${light}">${teeth(x, y + 22, 1)}${teeth(x + 4, y + 52, -1)}</g>`
        + `<path d="M${x + 34} ${y - 14}q28 -34 78 -12q-34 26 -78 12Z" fill="${bright}" stroke="${ground}" stroke-width="5"/><ellipse cx="${x + 72}" cy="${y - 20}" rx="5" ry="11" fill="${ground}"/><path d="M${x + 20} ${y - 26}q40 -36 104 -8" stroke="${ground}" stroke-width="8" fill="none" stroke-linecap="round"/>`;
      return `<defs>${shade('j', main, dark)}</defs><rect width="560" height="560" fill="url(#j)"/>${fur}${face(60, 262)}${face(330, 248)}`;
    },
  },
} satisfies Record<string, Art>;

export type Family = keyof typeof fields | keyof typeof arts;

export const families: Record<Family, Field | Art> = { ...fields, ...arts };
