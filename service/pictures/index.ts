import type { Sharp } from 'sharp';
import { lookOf } from './address';
import { item } from './items';
import { store } from './store';

export interface Picture {
  type: 'image/webp';
  body: Buffer;
}

interface Size {
  width?: number;
  height?: number;
}

/** Each folder of addresses: how to draw what the rest of the path names, or nothing when it makes no sense. */
const painters: Record<string, (rest: string, size: Size) => (() => Promise<Sharp>) | undefined> = {
  item: (rest, { width, height }) => {
    const look = lookOf(rest);
    return look && (() => item(look, Math.max(width ?? 0, ((height ?? 0) * 4) / 3) || 512));
  },
};

const pictures = store<Buffer>(2000);

/** Reads "x-oss-process=image/resize,m_fill,h_120,w_160". */
function sizeOf(query: string): Size {
  const wish = new URLSearchParams(query).get('x-oss-process') ?? '';
  const side = (letter: string) => {
    const pixels = Number(new RegExp(`\\b${letter}_(\\d+)`).exec(wish.replace(/,/g, ' '))?.[1]);
    return pixels ? Math.min(pixels, 2048) : undefined;
  };
  return { width: side('w'), height: side('h') };
}

/** Answers a picture's address, without host and "/pictures/". */
export async function picture(path: string, query: string): Promise<Picture | undefined> {
  const [folder = '', ...rest] = path.replace(/^\/+/, '').split('/');
  const size = sizeOf(query);
  const draw = Object.hasOwn(painters, folder) ? painters[folder]!(rest.join('/'), size) : undefined;
  if (!draw) return undefined;
  const body = await pictures(`${path} ${size.width} ${size.height}`, async () => {
    const image = await draw();
    const whole = folder === 'item' ? 'contain' : 'cover';
    return image
      .resize({ width: size.width ?? (size.height ? undefined : 512), height: size.height, fit: whole, background: { r: 0, g: 0, b: 0, alpha: 0 } })
      .webp({ quality: 88, alphaQuality: 92, effort: 2 })
      .toBuffer();
  });
  return { type: 'image/webp', body };
}
