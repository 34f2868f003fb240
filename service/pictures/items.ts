import sharp, { type Sharp } from 'sharp';
import type { Look } from './address';
import { drawings } from './drawings';
import { finishOf, paint } from './finishes';
import { fineClouds, sample } from './noise';
import { canvas, relief, type Relief } from './relief';
import { store } from './store';

const reliefs = store<Relief>(90);

/** The finest drawing that a width asks for: lists get along with half the pixels, a page for one item takes twice as many. */
const unitFor = (width: number) => (width <= 230 ? 0.5 : width <= 600 ? 1 : 2);

/** An item on a transparent canvas, 4 to 3. */
export async function item(look: Look, width: number): Promise<Sharp> {
  const unit = unitFor(width);
  const shape = await reliefs(`${look.kind} ${unit}`, () => relief(drawings[look.kind](), unit));
  const finish = finishOf(look.name);
  const coat = finish && (await paint(finish, shape.width / unit, shape.height / unit, unit, look.pattern));
  const [wide, high] = [canvas.width * unit, canvas.height * unit];
  const out = Buffer.alloc(wide * high * 4);
  const wear = coat ? (look.wear ?? 0) : 0;
  const dust = fineClouds();
  const metal = coat?.metal ?? 0;
  const gloss = (coat?.gloss ?? 0) * 0.62;

  for (let y = 0; y < shape.height; y += 1) {
    for (let x = 0, index = y * shape.width; x < shape.width; x += 1, index += 1) {
      const alpha = shape.alpha[index]!;
      if (!alpha) continue;
      const to = ((y + shape.top) * wide + x + shape.left) * 4;
      let cover = coat ? shape.paint[index]! / 255 : 0;
      if (cover && wear > 0.02) {
        // Paint goes first at the edges and along scratches.
        const [u, v] = [x / unit, y / unit];
        const hold = (shape.hold[index]! / 255) * 0.35 + sample(dust, u * 0.35 + v * 0.1, v * 1.3) * 0.55 + sample(dust, u * 0.4, v * 0.4) * 0.35;
        const gone = (wear * 0.72 + 0.08 - hold) * 9;
        if (gone > 0) cover *= gone < 1 ? 1 - gone : 0;
      }
      const light = (shape.light[index]! * (1 - metal) + shape.shine[index]! * metal) / 128;
      const white = shape.gloss[index]! * gloss;
      for (let channel = 0; channel < 3; channel += 1) {
        const bare = shape.bare[index * 3 + channel]!;
        const value = cover ? bare + (coat!.pixels[index * 3 + channel]! * light + white - bare) * cover : bare;
        out[to + channel] = value > 255 ? 255 : value;
      }
      out[to + 3] = alpha;
    }
  }
  return sharp(out, { raw: { width: wide, height: high, channels: 4 } });
}
