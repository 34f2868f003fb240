import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { hash } from '../world/random';
import { spell, type Look } from './address';

export const files = join(__dirname, 'files');

/** The picture of a finish. A name without one, such as that of a case that a user has put together, gets one of its kind. */
function fileOf({ kind, name }: Look): string | undefined {
  const folder = join(files, 'items', kind);
  if (!existsSync(folder)) return undefined;
  const own = join(folder, `${spell(name)}.avif`);
  if (existsSync(own)) return own;
  const all = readdirSync(folder).filter((file) => file !== 'plain.avif');
  return join(folder, all[hash(name) % all.length]!);
}

/** What shows where the paint is gone: the same item without paint, behind a mask of scratches that grows with the wear. */
async function scratches(plain: string, wear: number): Promise<Buffer> {
  const [{ data, info }, mask] = await Promise.all([
    sharp(plain).removeAlpha().raw().toBuffer({ resolveWithObject: true }),
    sharp(join(files, 'scratches.avif'))
      .toColourspace('b-w')
      .linear(-10, 2550 * (0.52 * wear - 0.1))
      .raw()
      .toBuffer(),
  ]);
  const { width, height } = info;
  return sharp(data, { raw: info })
    .joinChannel(mask, { raw: { width, height, channels: 1 } })
    .png({ compressionLevel: 1 })
    .toBuffer();
}

/** An item on a transparent canvas, 4 to 3. */
export function item(look: Look): (() => Promise<Sharp>) | undefined {
  const file = fileOf(look);
  if (!file) return undefined;
  return async () => {
    const { kind, wear = 0, view } = look;
    const plain = join(files, 'items', kind, 'plain.avif');
    const picture = sharp(file);
    if (view === 'back') picture.flop();
    if (!wear || !existsSync(plain)) return picture;
    const below = sharp(await scratches(plain, wear));
    if (view === 'back') below.flop();
    picture.composite([{ input: await below.png({ compressionLevel: 1 }).toBuffer(), blend: 'atop' }]);
    // What is left of the paint gets dull. A second start, because sharp resizes before it lays pictures on top.
    return sharp(await picture.png({ compressionLevel: 1 }).toBuffer()).modulate({ brightness: 1 - wear * 0.16 });
  };
}

const clear = { r: 0, g: 0, b: 0, alpha: 0 };

/** An inspection picture. Lists fill a whole tile with it, so all items have the same margin, and are as large as the icons beside them. */
export function shot(look: Look): (() => Promise<Sharp>) | undefined {
  const draw = item(look);
  if (!draw) return undefined;
  return async () => {
    const whole = await (await draw()).png({ compressionLevel: 1 }).toBuffer();
    // In a hand, it is held upwards.
    const held = await sharp(whole)
      .rotate(look.view === 'hand' ? 20 : 0, { background: clear })
      .png({ compressionLevel: 1 })
      .toBuffer();
    const { data, info } = await sharp(held).trim().png({ compressionLevel: 1 }).toBuffer({ resolveWithObject: true });
    const margin = Math.round(info.width * 0.12);
    const framed = sharp(data).extend({ top: margin, bottom: margin, left: margin, right: margin, background: clear });
    return sharp(await framed.png({ compressionLevel: 1 }).toBuffer());
  };
}
