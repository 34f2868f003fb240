/*
 * Draws an advert as an SVG with gradient, faint white pattern, text and button, then lays
 * pictures of items on top. The advert's number picks one of the designs, whose scenery names the
 * function that draws the pattern. Text is sized by estimated widths first, because the height of
 * the whole block decides where it starts. Coordinates are those of a strip 420 high; a taller
 * picture only adds room above and below. The result is a Sharp that can still be resized or
 * encoded.
 */
import type { Sharp } from 'sharp';
import type { Look } from './address';
import { composed } from './compose';
import { item } from './items';
import { dice } from './noise';

const [width, height] = [1125, 420];

type Scenery = 'rays' | 'hexagons' | 'waves' | 'rings' | 'shards' | 'skyline';

interface Design {
  /** From the upper left to the lower right. */
  colours: readonly [string, string, string];
  /** The button and what shines behind the item. */
  accent: string;
  scenery: Scenery;
  /**
   * x and y place the upper left corner in the 420 high strip and size is the width; the height is
   * three quarters of it, so 556 gives 417. Later entries lie over earlier ones.
   */
  items: [look: Look, x: number, y: number, size: number][];
}

const designs: Design[] = [
  {
    colours: ['1b1464', '5b2bd9', 'd04fd6'],
    accent: 'ffd84d',
    scenery: 'rays',
    items: [[{ kind: 'karambit', name: 'doppler sapphire' }, 610, 24, 500]],
  },
  {
    colours: ['06384a', '0b8a94', '3fd6a6'],
    accent: 'fff176',
    scenery: 'waves',
    items: [[{ kind: 'ak-47', name: 'lava' }, 569, 0, 556]],
  },
  {
    colours: ['3a0d2e', 'b3245c', 'ff8a4c'],
    accent: 'ffe27a',
    scenery: 'hexagons',
    items: [[{ kind: 'awp', name: 'scales gold' }, 569, 0, 556]],
  },
  {
    colours: ['0a1f56', '1f5bd8', '59c3ff'],
    accent: 'ffd24a',
    scenery: 'rings',
    items: [[{ kind: 'gloves-sport', name: 'fade aurora' }, 620, 26, 480]],
  },
  {
    colours: ['2a1305', 'b04a0c', 'ffb03a'],
    accent: 'ffffff',
    scenery: 'shards',
    items: [[{ kind: 'm4a1-s', name: 'neon violet' }, 569, 0, 556]],
  },
  {
    colours: ['101828', '28406e', '7e8fd0'],
    accent: '7df0c0',
    scenery: 'skyline',
    items: [
      [{ kind: 'case', name: 'Aurora' }, 690, 60, 400],
      [{ kind: 'butterfly', name: 'fade' }, 560, 20, 300],
    ],
  },
  {
    colours: ['0c3b2a', '159a5b', 'b6e86a'],
    accent: 'ffe66b',
    scenery: 'rays',
    items: [[{ kind: 'm9-bayonet', name: 'marble' }, 590, 10, 530]],
  },
  {
    colours: ['2b0d0d', '9d1c24', 'f0683c'],
    accent: 'ffd24a',
    scenery: 'rings',
    items: [[{ kind: 'dota-set', name: 'ember' }, 640, 20, 500]],
  },
];

/**
 * White and nearly transparent, so the shapes tint whichever gradient lies beneath. Where random
 * is used, the order of its calls matters: one more call shifts the values of all later shapes.
 */
const sceneries: Record<Scenery, (random: () => number) => string> = {
  rays: () =>
    Array.from({ length: 14 }, (_, ray) => {
      // Fourteen steps of 0.4488 radians make a full turn, and each ray covers 0.17 of its step.
      // The outer corners are 1200 from the centre, while the far corner of the strip is about 885
      // away, so no end shows.
      const [from, to] = [ray * 0.4488 + 0.2, ray * 0.4488 + 0.37].map(
        (angle) => `${860 + Math.cos(angle) * 1200} ${210 + Math.sin(angle) * 1200}`,
      );
      return `<path d="M860 210L${from}L${to}Z" fill="#fff" fill-opacity=".07"/>`;
    }).join(''),
  hexagons: (random) =>
    Array.from({ length: 60 }, (_, index) => {
      const [column, row] = [index % 12, Math.floor(index / 12)];
      // Odd rows move by half a column, as in a honeycomb: index 13 is column 1 of row 1, so x is
      // 156 and y is 110.
      const [x, y] = [column * 104 + (row % 2) * 52, row * 90 + 20];
      return `<path d="M${x} ${y - 56}l48 28v56l-48 28l-48-28v-56Z" fill="#fff" fill-opacity="${(random() * 0.11).toFixed(3)}"/>`;
    }).join(''),
  waves: () =>
    [0, 1, 2, 3]
      .map((wave) => {
        const [a, b, c] = [wave * 60, wave * 40, wave * 70].map((sink) => sink + 100);
        return `<path d="M0 ${a! + 90}C220 ${a! - 10} 360 ${b! + 220} 620 ${a! + 120}S960 ${c! + 10} 1125 ${a! + 100}V420H0Z" fill="#fff" fill-opacity=".075"/>`;
      })
      .join(''),
  rings: () =>
    [80, 150, 230, 320, 420]
      .map(
        (radius) =>
          `<circle cx="860" cy="210" r="${radius}" fill="none" stroke="#fff" stroke-opacity=".13" stroke-width="${radius / 8}"/>`,
      )
      .join(''),
  shards: (random) =>
    Array.from({ length: 16 }, () => {
      const [x, y, size] = [480 + random() * 640, random() * 420, 30 + random() * 110];
      const [right, up, back, down] = [size, size * 0.4, size * 0.3, size * 0.9].map((step) => step.toFixed());
      return `<path d="M${x.toFixed()} ${y.toFixed()}l${right} -${up}l-${back} ${down}Z" fill="#fff" fill-opacity="${(0.05 + random() * 0.12).toFixed(3)}"/>`;
    }).join(''),
  skyline: (random) =>
    Array.from({ length: 22 }, (_, index) => {
      const tall = 70 + random() * 190;
      return (
        `<rect x="${index * 54}" y="${420 - tall}" width="46" height="${tall}" fill="#fff" fill-opacity=".07"/>` +
        `<rect x="${index * 54 + 10}" y="${440 - tall}" width="8" height="${tall * 0.4}" fill="#fff" fill-opacity=".09"/>`
      );
    }).join(''),
};

/** For SVG. Chinese fonts draw ’ as wide as a Chinese character. */
export const escaped = (text: string) =>
  text.replaceAll('’', "'").replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** About how wide a text runs, in its own size. */
export const measure = (text: string) =>
  [...text].reduce(
    (sum, sign) => sum + (sign > '\u2e80' ? 1 : /[A-Zmw]/.test(sign) ? 0.74 : /[ilt.,' ]/.test(sign) ? 0.33 : 0.58),
    0,
  );

/** One line or two, in the largest size that fits. */
function setText(text: string, room: number, largest: number): { lines: string[]; size: number } {
  const one = Math.min(largest, room / measure(text));
  const words = text.split(' ');
  // A title stays whole while it keeps more than 72 % of the largest size or has fewer than three
  // words. An empty text measures 0, so one becomes largest and it ends here too.
  if (one > largest * 0.72 || words.length < 3) return { lines: [text], size: one };
  // Tries a break after each word and keeps the one whose wider half is narrowest; on a tie the
  // earlier break wins. The last pair has an empty second half and is as wide as the whole title,
  // so a real break beats it.
  const halves = words
    .map((_, index) => [words.slice(0, index + 1).join(' '), words.slice(index + 1).join(' ')])
    .reduce((best, pair) => (Math.max(...pair.map(measure)) < Math.max(...best.map(measure)) ? pair : best));
  // With room 496 and largest 76, a wider half of 6 would allow 82.7; the cap of 0.84 brings that
  // down to 63.8.
  return { lines: halves, size: Math.min(largest * 0.84, room / Math.max(...halves.map(measure))) };
}

/** The height of a picture that is half as high as it is wide. */
export const POSTER = 562;

export async function banner(
  n: number,
  [title = '', line = '', button = '']: string[],
  total = height,
): Promise<Sharp> {
  // A total of 562 gives 71 above and below. This has to be a whole number, since it also goes
  // into the pixel positions of the layers.
  const above = (total - height) / 2;
  // The double remainder brings zero and negative numbers into the list as well: with eight
  // designs, 1 and 9 give index 0, and 0 gives index 7.
  const {
    colours: [from, middle, to],
    accent,
    scenery,
    items,
  } = designs[(((n - 1) % designs.length) + designs.length) % designs.length]!;
  const font = `font-family="'PingFang SC','Noto Sans CJK SC','Noto Sans SC','Microsoft YaHei','Segoe UI',sans-serif"`;
  const big = setText(title, 496, 76);
  const small = Math.min(33, 500 / measure(line || ' '));
  const block = big.lines.length * big.size * 1.2 + (line ? small * 1.75 : 0) + (button ? 92 : 0);
  let y = (height - block) / 2 + big.size * 0.95;
  const titles = big.lines.map(
    (text, index) =>
      `<text x="64" y="${(y + index * big.size * 1.2).toFixed()}" font-size="${big.size.toFixed(1)}" font-weight="700" fill="#fff">` +
      `${escaped(text)}</text>`,
  );
  y += (big.lines.length - 1) * big.size * 1.2 + small * 1.7;
  const below = `<text x="66" y="${y.toFixed()}" font-size="${small.toFixed(1)}" fill="#fff" fill-opacity=".86">${escaped(line)}</text>`;
  const wide = measure(button) * 30 + 76;
  // Without a line, y has still moved on by 1.7 times small, which is then 33. Taking 10 back
  // leaves the button 46 below the title's baseline: 56.1 - 10.
  y += line ? 30 : -10;
  const label =
    button &&
    `<rect x="64" y="${y.toFixed()}" width="${wide.toFixed()}" height="62" rx="31" fill="#${accent}"/>` +
      `<text x="${(64 + wide / 2).toFixed()}" y="${(y + 42).toFixed()}" font-size="30" font-weight="700" fill="#${from}" text-anchor="middle">` +
      `${escaped(button)}</text>`;

  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${total}" viewBox="0 ${-above} ${width} ${total}"><defs><linearGradient id="a" x2="1" y2=".6">` +
    `<stop stop-color="#${from}"/><stop offset=".55" stop-color="#${middle}"/><stop offset="1" stop-color="#${to}"/></linearGradient>` +
    `<radialGradient id="b"><stop stop-color="#${accent}" stop-opacity=".55"/><stop offset="1" stop-color="#${accent}" stop-opacity="0"/>` +
    `</radialGradient><radialGradient id="c"><stop stop-opacity=".34"/><stop offset="1" stop-opacity="0"/></radialGradient></defs>` +
    `<rect y="${-above}" width="${width}" height="${total}" fill="url(#a)"/>` +
    `${sceneries[scenery](dice(n + 5))}<ellipse cx="860" cy="205" rx="330" ry="250" fill="url(#b)"/>` +
    `<ellipse cx="860" cy="372" rx="250" ry="34" fill="url(#c)"/>` +
    `<g ${font}>${titles.join('')}${line && below}${label}</g></svg>`;
  const layers = await Promise.all(
    items.map(async ([look, left, top, size]) => {
      const input = await (
        await item(look, size)
      )
        .resize(size, Math.round(size * 0.75))
        .png({ compressionLevel: 1 })
        .toBuffer();
      // Layers are placed in pixels from the upper edge of the finished picture, not in the view
      // box that starts at -above, so above is added here.
      return { input, left, top: top + above };
    }),
  );
  return composed(svg, layers);
}
