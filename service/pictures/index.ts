import { existsSync } from 'node:fs';
import { join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { qrCode } from '@/core/helpers/qrCode';
import { hash } from '../world/random';
import { unspell, type Look } from './address';
import { banner, guide } from './captions';
import { files, item, shot } from './items';

interface Picture {
  type: 'image/webp';
  body: Buffer;
}

/** Renders the picture that the rest of the path names; `undefined` when there is none. */
type Draw = (rest: string) => (() => Promise<Sharp>) | undefined;

function lookOf(rest: string): Look {
  const [kind = '', name = '', worn, view] = rest.split('.');
  return { kind, name: unspell(name), wear: Number(worn) / 100, view: view as Look['view'] };
}

const fileIn =
  (folder: string): Draw =>
  (name) => {
    const file = join(files, folder, `${name}.avif`);
    return existsSync(file) ? async () => sharp(file) : undefined;
  };

const FACES = 60;

/** The number of the background, and its texts. */
const captioned =
  (draw: (n: number, lines: string[]) => Promise<Sharp>): Draw =>
  (rest) => {
    const [n, ...lines] = rest.split('.');
    return () => draw(Number(n), lines.map(unspell));
  };

/** A QR code with a margin. */
const code: Draw = (link) => async () => {
  const { size, path } = qrCode(unspell(link));
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="-2 -2 ${size + 4} ${size + 4}" shape-rendering="crispEdges"><rect x="-2" y="-2" width="100%" height="100%" fill="#fff"/><path d="${path}"/></svg>`;
  return sharp(Buffer.from(svg));
};

/** By the first folder of an address. */
const painters: Record<string, Draw> = {
  item: (rest) => item(lookOf(rest)),
  shot: (rest) => shot(lookOf(rest)),
  avatar: (name) => fileIn('avatar')(String(hash(name) % FACES)),
  game: fileIn('game'),
  menu: fileIn('menu'),
  age: fileIn('age'),
  code,
  guide: captioned(guide),
  banner: captioned((n, lines) => banner(n, lines, false)),
  poster: captioned((n, lines) => banner(n, lines, true)),
};

/** These are cropped to another aspect ratio; items always show whole. */
const cropped = ['avatar', 'guide', 'banner', 'poster'];

/** The latest pictures by address and size. Simultaneous requests for one share its promise. */
const cache = new Map<string, Promise<Buffer>>();
const CACHED = 3000;

/** The picture at an address, given without host and "/pictures/". The query asks for a size: "x-oss-process=image/resize,h_120,w_160". */
export async function picture(path: string, query: string): Promise<Picture | undefined> {
  const [, folder = '', rest = ''] = /^\/?([a-z]+)\/([\w.-]+)\.webp$/.exec(path) ?? [];
  const draw = Object.hasOwn(painters, folder) ? painters[folder]!(rest) : undefined;
  if (!draw) return undefined;
  const wish = new URLSearchParams(query).get('x-oss-process') ?? '';
  const [width, height] = ['w', 'h'].map((side) => {
    const pixels = Number(new RegExp(`,${side}_(\\d+)`).exec(wish)?.[1]);
    return pixels ? Math.min(pixels, 2048) : undefined;
  });
  const key = `${path} ${width} ${height}`;
  const drawn =
    cache.get(key) ??
    draw().then((found) =>
      found
        .resize({
          width,
          height,
          fit: cropped.includes(folder) ? 'cover' : 'contain',
          background: { r: 0, g: 0, b: 0, alpha: 0 },
        })
        .webp({ quality: 88, alphaQuality: 92, effort: 2 })
        .toBuffer(),
    );
  cache.delete(key);
  cache.set(key, drawn);
  drawn.catch(() => cache.delete(key));
  if (cache.size > CACHED) cache.delete(cache.keys().next().value!);
  return { type: 'image/webp', body: await drawn };
}
