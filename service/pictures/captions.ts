import { join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { files } from './items';

const font = `font-family="'PingFang SC','Noto Sans CJK SC','Noto Sans SC','Microsoft YaHei','Segoe UI',sans-serif"`;

/** For SVG. Chinese fonts draw ’ as wide as a Chinese character. */
const escaped = (text: string) => text.replaceAll('’', "'").replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** About how wide a text runs, in its own size. */
const measure = (text: string) =>
  [...text].reduce(
    (sum, sign) => sum + (sign > '\u2e80' ? 1 : /[A-Zmw]/.test(sign) ? 0.74 : /[ilt.,' ]/.test(sign) ? 0.33 : 0.58),
    0,
  );

/** The size in which a text fits into its room. */
const sizeIn = (text: string, room: number, largest: number) => Math.min(largest, room / measure(text || ' '));

const write = (text: string, x: number, y: number, size: number, look = '') =>
  `<text x="${x}" y="${y.toFixed()}" font-size="${size.toFixed(1)}" fill="#fff" ${look}>${escaped(text)}</text>`;

/** Lays texts over a picture. `cut` takes so much from its upper and lower edge. */
async function captioned(path: string, width: number, height: number, texts: string, cut = 0): Promise<Sharp> {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ${font}>${texts}</svg>`;
  const ground = sharp(join(files, path)).extract({ left: 0, top: cut, width, height });
  return sharp(
    await ground
      .composite([{ input: Buffer.from(svg) }])
      .png({ compressionLevel: 1 })
      .toBuffer(),
  );
}

const [WIDTH, BANNER, POSTER] = [1125, 420, 562];
const BANNERS = 8;
const buttons = ['ffd84d', 'fff176', 'ffe27a', 'ffd24a', 'ffffff', '7df0c0', 'ffe66b', 'ffd24a'];

/** An advert: its title in one line or two, a line below it, and a button. */
export function banner(n: number, [title = '', line = '', button = '']: string[], isPoster: boolean): Promise<Sharp> {
  const height = isPoster ? POSTER : BANNER;
  const words = title.split(' ');
  const half = Math.ceil(words.length / 2);
  const isLong = sizeIn(title, 496, 76) < 55 && words.length > 2;
  const titles = isLong ? [words.slice(0, half).join(' '), words.slice(half).join(' ')] : [title];
  const large = Math.min(...titles.map((each) => sizeIn(each, 496, isLong ? 64 : 76)));
  const small = sizeIn(line, 500, 33);
  let y = (height - titles.length * large * 1.2 - (line ? small * 1.75 : 0) - (button ? 92 : 0)) / 2 - large * 0.25;
  const lines = titles.map((each) => write(each, 64, (y += large * 1.2), large, 'font-weight="700"'));
  if (line) lines.push(write(line, 66, (y += small * 1.7), small, 'fill-opacity=".86"'));
  const wide = measure(button) * 30 + 76;
  if (button)
    lines.push(
      `<rect x="64" y="${(y + 30).toFixed()}" width="${wide.toFixed()}" height="62" rx="31" fill="#${buttons[(n - 1) % BANNERS]}"/>`,
      `<text x="${64 + wide / 2}" y="${(y + 72).toFixed()}" font-size="30" font-weight="700" fill="#1d2238" text-anchor="middle">${escaped(button)}</text>`,
    );
  const path = `banner/${((n - 1) % BANNERS) + 1}.avif`;
  return captioned(path, WIDTH, height, lines.join(''), (POSTER - height) / 2);
}

/** A page of the guide: two lines of text over items that shine. */
export function guide(n: number, [title = '', line = '']: string[]): Promise<Sharp> {
  const middle = 'text-anchor="middle"';
  const texts =
    write(title, WIDTH / 2, 520, sizeIn(title, 960, 112), `${middle} font-weight="700"`) +
    write(line, WIDTH / 2, 620, sizeIn(line, 960, 48), `${middle} fill-opacity=".85"`);
  return captioned(`guide/${n}.avif`, WIDTH, 2436, texts);
}
