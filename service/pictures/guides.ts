/*
 * Draws one page of a guide as a picture of fixed size. The page number picks a design, which
 * gives the gradient, the glow and the places of the items. An SVG with the background, the rings
 * and both texts is the lowest layer; the pictures of the items are turned, cut at the sides and
 * laid over it in the order of the design. As the texts belong to the SVG, an item that reaches
 * over them covers them.
 */
import sharp, { type Sharp } from 'sharp';
import type { Look } from './address';
import { escaped, measure } from './banners';
import { item } from './items';

/**
 * Places in the designs and in the SVG are plain pixels of this page, such as 562 for its middle,
 * so they have to change along with it.
 */
const [width, height] = [1125, 2436];

interface Design {
  /** From top to bottom. */
  colours: readonly [string, string, string];
  accent: string;
  /** From the back to the front: place of the middle, width, and turn in degrees. */
  items: [look: Look, x: number, y: number, size: number, turn: number][];
}

const designs: Design[] = [
  {
    colours: ['0b1440', '2438b8', '7a5cf0'],
    accent: '8fd0ff',
    items: [
      [{ kind: 'awp', name: 'scales gold' }, 540, 1010, 980, -24],
      [{ kind: 'ak-47', name: 'lava' }, 560, 1330, 1040, -14],
      [{ kind: 'karambit', name: 'doppler sapphire' }, 700, 1660, 620, 10],
    ],
  },
  {
    colours: ['06282c', '0c7f7a', '4fd09a'],
    accent: 'fff08a',
    items: [
      [{ kind: 'gloves-sport', name: 'fade aurora' }, 590, 1060, 820, 0],
      [{ kind: 'm4a1-s', name: 'neon violet' }, 560, 1540, 1060, -12],
    ],
  },
  {
    colours: ['2a0a22', 'a92558', '5a2a9c'],
    accent: 'ffe08a',
    items: [
      [{ kind: 'butterfly', name: 'fade' }, 380, 1020, 640, -18],
      [{ kind: 'm9-bayonet', name: 'marble' }, 760, 1180, 720, 20],
      [{ kind: 'case', name: 'Aurora' }, 562, 1600, 760, 0],
    ],
  },
];

const font = `font-family="'PingFang SC','Noto Sans CJK SC','Noto Sans SC','Microsoft YaHei','Segoe UI',sans-serif"`;

/** A page of the guide: two lines of text over items that shine. Its lower end stays free for the app's own controls. */
export async function guide(n: number, [title = '', line = '']: string[]): Promise<Sharp> {
  // Pages go round: 1 takes the first of the three designs, 4 takes it again, and 0 takes the
  // last.
  const {
    colours: [top, middle, bottom],
    accent,
    items,
  } = designs[(n - 1 + designs.length) % designs.length]!;
  // A text may fill 960 of the 1125 pixels: one that measures 12 gets 960 / 12 = 80, while a short
  // one stops at 112.
  const large = Math.min(112, 960 / measure(title || ' '));
  const small = Math.min(48, 960 / measure(line || ' '));
  const rings = [330, 470, 620, 790].map(
    (radius) =>
      `<circle cx="562" cy="1330" r="${radius}" fill="none" stroke="#fff" stroke-opacity=".09" stroke-width="${radius / 12}"/>`,
  );
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><defs><linearGradient id="a" x2=".35" y2="1"><stop stop-color="#${top}"/><stop offset=".55" stop-color="#${middle}"/><stop offset="1" stop-color="#${bottom}"/></linearGradient>` +
    `<radialGradient id="b"><stop stop-color="#${accent}" stop-opacity=".5"/><stop offset="1" stop-color="#${accent}" stop-opacity="0"/></radialGradient></defs>` +
    `<rect width="${width}" height="${height}" fill="url(#a)"/>${rings.join('')}<ellipse cx="562" cy="1330" rx="720" ry="640" fill="url(#b)"/>` +
    `<g ${font} text-anchor="middle" fill="#fff"><text x="562" y="520" font-size="${large.toFixed()}" font-weight="700">${escaped(title)}</text><text x="562" y="620" font-size="${small.toFixed()}" fill-opacity=".85">${escaped(line)}</text></g></svg>`;
  const layers = await Promise.all(
    items.map(async ([look, x, y, size, turn]) => {
      const drawn = await (
        await item(look, size)
      )
        .resize(size, Math.round(size * 0.75))
        .png({ compressionLevel: 1 })
        .toBuffer();
      const turned = sharp(drawn).rotate(turn, { background: { r: 0, g: 0, b: 0, alpha: 0 } });
      // Turning makes the canvas larger than `size`, so the place is worked out from the measured
      // result.
      const { data, info } = await turned.png({ compressionLevel: 1 }).toBuffer({ resolveWithObject: true });
      // What reaches over the edge is cut off, since layers must lie inside.
      const left = Math.round(x - info.width / 2);
      // The first item, 980 wide and turned by 24 degrees, becomes about 1194 wide and starts at
      // -57: 57 pixels go on the left, and the width is held to 1125. The height stays whole.
      const cut = {
        left: Math.max(0, -left),
        top: 0,
        width: Math.min(info.width - Math.max(0, -left), width - Math.max(0, left)),
        height: info.height,
      };
      return {
        input: await sharp(data).extract(cut).png({ compressionLevel: 1 }).toBuffer(),
        left: Math.max(0, left),
        top: Math.round(y - info.height / 2),
      };
    }),
  );
  // Flattened first, because sharp would resize the background before it lays the layers on top.
  return sharp(await sharp(Buffer.from(svg)).composite(layers).png({ compressionLevel: 1 }).toBuffer());
}
