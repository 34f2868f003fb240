import sharp, { type Sharp } from 'sharp';
import type { Look } from './address';
import { drawings, isNamed } from './drawings';
import { colouringOf, finishOf, paint } from './finishes';
import { rgb } from './materials';
import { fineClouds, sample } from './noise';
import { canvas, relief, type Relief } from './relief';
import { store } from './store';

/** By resolution: the finest take sixteen times the memory of the coarsest. */
const reliefs = { 0.5: store<Relief>(160), 1: store<Relief>(60), 2: store<Relief>(10) };

/** The resolution for a width: half the pixels in lists, twice as many on an item's own page. */
const unitFor = (width: number) => (width <= 230 ? 0.5 : width <= 600 ? 1 : 2);

/** An item on a transparent canvas, 4 to 3. */
export async function item(look: Look, width: number): Promise<Sharp> {
  const unit = unitFor(width);
  const { name, palette, seed, coat: surface } = colouringOf(look.kind, look.name);
  const named = isNamed(look.kind);
  const shape = await reliefs[unit](`${look.kind} ${look.view ?? ''} ${named ? look.name : ''}`, () =>
    relief(drawings[look.kind]({ name, colours: palette, seed }, look.view), unit),
  );
  const finish = named ? surface : finishOf(look.name);
  const { canvas: area } = shape;
  const coat =
    finish && area.width ? await paint(finish, area.width / unit, area.height / unit, unit, look.pattern) : undefined;
  const [wide, high] = [canvas.width * unit, canvas.height * unit];
  const out = Buffer.alloc(wide * high * 4);
  const wear = coat && !named ? (look.wear ?? 0) : 0;
  const dust = fineClouds();
  const metal = coat?.metal ?? 0;
  const gloss = (coat?.gloss ?? 0) * 0.62;
  // A thin light border keeps dark things visible on dark pages; it has a touch of the rarity's colour.
  const border = rgb(look.colour ?? 'ffffff').map((channel) => 255 + (channel - 255) * 0.35);

  for (let y = 0; y < shape.height; y += 1) {
    for (let x = 0, index = y * shape.width; x < shape.width; x += 1, index += 1) {
      const alpha = shape.alpha[index]!;
      const around = (shape.halo[index]! * (255 - alpha) * 0.4) / 255;
      if (!alpha && around < 1) continue;
      const to = ((y + shape.top) * wide + x + shape.left) * 4;
      const from = coat ? ((y - area.top) * area.width + x - area.left) * 3 : 0;
      let cover = coat ? shape.paint[index]! / 255 : 0;
      if (cover && wear > 0.02) {
        // Paint goes first at the edges and along scratches.
        const [u, v] = [x / unit, y / unit];
        const hold =
          (shape.hold[index]! / 255) * 0.25 +
          sample(dust, u * 0.3 + v * 0.1, v * 1.2) * 0.5 +
          sample(dust, u * 0.4, v * 0.4) * 0.3;
        const gone = (0.12 + wear * 0.52 - hold) * 10;
        if (gone > 0) cover *= gone < 1 ? 1 - gone : 0;
      }
      // What is left of it gets dull.
      const light = ((1 - wear * 0.16) * (shape.light[index]! * (1 - metal) + shape.shine[index]! * metal)) / 128;
      const white = shape.gloss[index]! * gloss;
      const total = alpha + around;
      for (let channel = 0; channel < 3; channel += 1) {
        const bare = shape.bare[index * 3 + channel]!;
        const value = cover ? bare + (coat!.pixels[from + channel]! * light + white - bare) * cover : bare;
        out[to + channel] = ((value > 255 ? 255 : value) * alpha + border[channel]! * around) / total;
      }
      out[to + 3] = total;
    }
  }
  return sharp(out, { raw: { width: wide, height: high, channels: 4 } });
}
