import sharp, { type Sharp } from 'sharp';
import { lookOf, unspell, type Look } from './address';
import { avatar } from './avatars';
import { banner, POSTER } from './banners';
import { guide } from './guides';
import { item } from './items';
import { store } from './store';
import { ageBadge, codeTile, gameIcon, menuIcon } from './tiles';

export interface Picture {
  type: 'image/webp';
  body: Buffer;
}

interface Size {
  width?: number;
  height?: number;
}

interface Painter {
  /** Renders the picture that the rest of the path names; `undefined` when there is none. */
  draw: (rest: string, size: Size) => (() => Promise<Sharp>) | undefined;
  /** The default width. */
  width: number;
  /** Whether another aspect ratio crops it. */
  crop?: boolean;
}

const advert =
  (height?: number): Painter['draw'] =>
  (rest) => {
    const [n, ...lines] = rest.split('.');
    return /^\d{1,4}$/.test(n ?? '') ? () => banner(Number(n), lines.map(unspell), height) : undefined;
  };

/** An inspection picture. Lists fill a whole tile with it, so all items have the same margin, and are as large as the icons beside them. */
async function shot(look: Look): Promise<Sharp> {
  const { data, info } = await (
    await item(look, 1024)
  )
    .trim()
    .png({ compressionLevel: 1 })
    .toBuffer({ resolveWithObject: true });
  const margin = Math.round(info.width * 0.12);
  const clear = { r: 0, g: 0, b: 0, alpha: 0 };
  const framed = sharp(data).extend({ top: margin, bottom: margin, left: margin, right: margin, background: clear });
  // A second start, because sharp resizes before it extends.
  return sharp(await framed.png({ compressionLevel: 1 }).toBuffer());
}

const painters: Record<string, Painter> = {
  item: {
    width: 512,
    draw: (rest, { width = 0, height = 0 }) => {
      const look = lookOf(rest);
      return look && (() => item(look, Math.max(width, (height * 4) / 3) || 512));
    },
  },
  shot: {
    width: 1024,
    draw: (rest) => {
      const look = lookOf(rest);
      return look && (() => shot(look));
    },
  },
  avatar: { width: 240, crop: true, draw: (rest) => () => avatar(unspell(rest)) },
  game: {
    width: 216,
    draw: (rest) => (rest === '730' || rest === '570' ? () => gameIcon(rest === '730' ? 730 : 570) : undefined),
  },
  menu: { width: 216, draw: (rest) => () => menuIcon(unspell(rest)) },
  code: { width: 480, draw: (rest) => () => codeTile(unspell(rest)) },
  age: { width: 216, draw: (rest) => (/^\d{1,3}$/.test(rest) ? () => ageBadge(Number(rest)) : undefined) },
  guide: {
    width: 1125,
    crop: true,
    draw: (rest) => {
      const [n, ...lines] = rest.split('.');
      return /^\d{1,2}$/.test(n ?? '') ? () => guide(Number(n), lines.map(unspell)) : undefined;
    },
  },
  banner: { width: 1125, crop: true, draw: advert() },
  poster: { width: 1125, crop: true, draw: advert(POSTER) },
};

const pictures = store<Buffer>(3000);

/** Reads "x-oss-process=image/resize,m_fill,h_120,w_160". */
function sizeOf(query: string): Size {
  const wish = new URLSearchParams(query).get('x-oss-process') ?? '';
  const side = (letter: string) => {
    const pixels = Number(new RegExp(`,${letter}_(\\d+)`).exec(wish)?.[1]);
    return pixels ? Math.min(pixels, 2048) : undefined;
  };
  return { width: side('w'), height: side('h') };
}

/** The picture at an address, given without host and "/pictures/". */
export async function picture(path: string, query: string): Promise<Picture | undefined> {
  const [, folder, rest] = /^\/?([a-z]+)\/([\w./-]+)\.webp$/.exec(path) ?? [];
  const painter = folder && Object.hasOwn(painters, folder) ? painters[folder] : undefined;
  if (!painter || !rest) return undefined;
  const size = sizeOf(query);
  const draw = painter.draw(rest, size);
  if (!draw) return undefined;
  const body = await pictures(`${folder} ${rest} ${size.width} ${size.height}`, async () =>
    (await draw())
      .resize({
        width: size.width ?? (size.height ? undefined : painter.width),
        height: size.height,
        fit: painter.crop ? 'cover' : 'contain',
        background: { r: 0, g: 0, b: 0, alpha: 0 },
      })
      .webp({ quality: 88, alphaQuality: 92, effort: 2 })
      .toBuffer(),
  );
  return { type: 'image/webp', body };
}
