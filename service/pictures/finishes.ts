/*
 * Turns the name of an item into a pattern family, a palette and a seed, and paints such a finish
 * as raw pixels. Both lookups try word lists first and fall back on a hash of the lowercased name,
 * so the same name gets the same look each time. `paint` then takes one of two ways, depending on
 * the family: it renders vector art through sharp, or computes a value per pixel and looks its
 * colour up in a ramp.
 */
import sharp from 'sharp';
import { rgb, type Rgb } from './materials';
import { dice, hash, otherClouds, sample, softClouds } from './noise';
import { palettes, type Palette, type PaletteId } from './palettes';
import type { KindId } from './kinds';
import { families, patterns, type Family } from './patterns';

export interface Finish {
  family: Family;
  palette: Palette;
  seed: number;
}

/** Words for patterns, some with the palette they bring; the first match counts. */
const words: [RegExp, Family, PaletteId?][] = [
  [/ruby|红宝石/i, 'doppler', 'ruby'],
  [/sapphire|蓝宝石/i, 'doppler', 'sapphire'],
  [/emerald|绿宝石|翡翠/i, 'doppler', 'emerald'],
  [/black pearl|黑珍珠/i, 'doppler', 'pearl'],
  [/doppler|phase|多普勒|伽玛/i, 'doppler'],
  [/marble|大理石/i, 'marble'],
  [/tiger tooth|虎牙/i, 'tiger', 'gold'],
  [/tiger|虎|zebra|slaughter|屠夫|stripe|条纹/i, 'tiger'],
  [/harden|淬|heat treat|temper/i, 'hardened'],
  [/damascus|大马士革/i, 'damascus'],
  [/lava|熔岩|magma|volcan|molten|inferno/i, 'lava', 'ember'],
  [/web|spider|蛛/i, 'web'],
  [/dragon|龙|scale|鳞|serpent|蛇|lizard/i, 'scales'],
  [/circuit|电路|motherboard|cyber|matrix/i, 'circuit'],
  [/neon|霓虹|glow|hyper|laser/i, 'neon'],
  [/filigree|gold|金|ornament|royal/i, 'filigree', 'gold'],
  [/crystal|晶|\bice\b|冰|frost|snow|雪|diamond/i, 'crystal', 'ice'],
  [/carbon|碳/i, 'carbon'],
  [/sakura|樱/i, 'flowers', 'sakura'],
  [/flower|花|bloom|blossom|petal|lotus|莲/i, 'flowers'],
  [/galaxy|星|cosmo|nebula|space|宇宙/i, 'galaxy'],
  [/pixel|digital|数码/i, 'pixels'],
  [/camo|迷彩|forest|森林|jungle|丛林|safari|woodland/i, 'camo', 'army'],
  [/desert|沙漠/i, 'camo', 'sand'],
  [/graffiti|涂鸦|street|spray/i, 'graffiti'],
  [/redline|红线/i, 'racing', 'redline'],
  [/racing|speed|赛/i, 'racing'],
  [/mecha|机甲|robot|机械/i, 'panels', 'mecha'],
  [/\bgeo|几何|prism|棱|poly|facet|origami/i, 'facets'],
  [/ocean|海|hydro|water|水|wave|浪|liquid/i, 'waves', 'ocean'],
  [/fade|渐变|rainbow|彩虹/i, 'fade'],
  [/comic|漫画|\bpop\b|cartoon/i, 'comic'],
  [/beast|兽|fang|牙|shark|鲨|monster|wolf|狼|demon|鬼/i, 'jaws'],
  [/rust|锈|scorch|焦/i, 'rust', 'cocoa'],
  [/solid|anodi|阳极|plain|纯色/i, 'anodised'],
];

/** Words for colours go before what a pattern brings. */
const colourWords: [RegExp, PaletteId][] = [
  [/\bred\b|crimson|blood|红|血/i, 'red'],
  [/\bblue|azure|cobalt|蓝/i, 'blue'],
  [/\bgreen|\bjade|toxic|绿/i, 'green'],
  [/purple|violet|紫/i, 'purple'],
  [/yellow|amber|黄/i, 'yellow'],
  [/\bpink|粉/i, 'pink'],
  [/\bwhite|arctic|白/i, 'white'],
  [/\bblack|\bnight|黑|夜/i, 'black'],
  [/orange|sunset|flame|\bfire|橙|火/i, 'orange'],
  [/\bgold|金/i, 'gold'],
  [/\bbrown|棕/i, 'brown'],
];

/**
 * Needs a list that isn't empty and a whole seed of zero or more; otherwise the `!` hides an
 * undefined result.
 */
const pick = <Value>(list: readonly Value[], seed: number) => list[seed % list.length]!;

/** The finish that a name stands for; no name or "Vanilla" leaves the item as it was made. */
export function finishOf(name: string): Finish | undefined {
  // The expression is anchored, so only the bare word or a lone star counts; a longer name that
  // contains one still gets a finish.
  if (!name || /^(vanilla|原版|无涂装|\*|★)$/i.test(name)) return undefined;
  const seed = hash(name.toLowerCase());
  // Order in `words` matters: "Tiger Tooth" must meet its own entry before the general one for
  // tigers. The fallback starts with a hole to have the same shape as an entry, which leaves `own`
  // undefined.
  const [, family, own] = words.find(([word]) => word.test(name)) ?? [, pick(patterns, seed)];
  // "Crimson Web" takes the family `web` and the palette `red`.
  const colours = colourWords.find(([word]) => word.test(name))?.[1] ?? own;
  const suited = families[family].palettes;
  // The shift uses other bits of the seed than the choice of family did, so the two choices aren't
  // tied together.
  return {
    family,
    palette: palettes[colours ?? pick(suited ?? (Object.keys(palettes) as PaletteId[]), seed >>> 8)],
    seed,
  };
}

/** What stickers are printed on. */
const surfaces: [RegExp, Family][] = [
  [/holo|全息|lenticular|透镜/i, 'holo'],
  [/\bgold$|金色/i, 'goldFoil'],
  [/foil|闪耀/i, 'foil'],
  [/glitter|闪亮/i, 'glitter'],
];

/** The colours of a thing that is no weapon, and the coat that some of them have. A sticker keeps its design on every kind of foil. */
export function colouringOf(
  kind: KindId,
  name: string,
): { name: string; palette: Palette; seed: number; coat?: Finish } {
  const printed = kind === 'sticker' ? surfaces.find(([word]) => word.test(name)) : undefined;
  // "Dragon (Foil)" becomes "Dragon ()" and then "Dragon", so it shares its seed with the plain
  // sticker.
  const plain = printed
    ? name
        .replace(printed[0], '')
        .replace(/\(\s*\)/, '')
        .trim()
    : name;
  const seed = hash(`${kind} ${plain.toLowerCase()}`);
  const colours = printed?.[1] === 'goldFoil' ? 'gold' : colourWords.find(([word]) => word.test(plain))?.[1];
  const palette =
    palettes[
      colours ??
        pick(
          (Object.keys(palettes) as PaletteId[]).filter((id) => !dull.has(id)),
          seed >>> 8,
        )
    ];
  // The two sources can't collide, since `printed` is set for stickers only. Without a family,
  // `coat` stays undefined.
  const family = kind === 'dota-loading-screen' ? 'landscape' : printed?.[1];
  return { name: plain, palette, seed, coat: family && { family, palette, seed } };
}

/**
 * Left out when the hash chooses; a colour word can still lead to `sand` or the like only if
 * `colourWords` lists it.
 */
const dull = new Set<PaletteId>(['mono', 'army', 'sand', 'cocoa', 'redline', 'mecha']);

/**
 * `pixels` holds three bytes per pixel, row by row, without alpha.
 */
export interface Paint {
  pixels: Uint8Array;
  metal: number;
  gloss: number;
}

/** The colours that `stops` lead through, in 256 steps. */
function ramp(stops: readonly (readonly [number, string])[]): Uint8Array {
  // `stops` must be in rising order and at least two, since each colour is mixed from a pair.
  const colours = new Uint8Array(256 * 3);
  const points = stops.map(([place, colour]): [number, Rgb] => [place, rgb(colour)]);
  for (let index = 0; index < 256; index += 1) {
    const place = index / 255;
    const found = points.findIndex(([stop]) => stop >= place);
    // At least 1, so that there is a stop before it. Past the last stop the final pair is used and
    // `share` is capped at 1, which holds the last colour.
    const next = found < 0 ? points.length - 1 : Math.max(1, found);
    const [from, low] = points[next - 1]!;
    const [to, high] = points[next]!;
    const share = Math.min(1, Math.max(0, (place - from) / (to - from || 1)));
    for (const channel of [0, 1, 2])
      colours[index * 3 + channel] = low[channel]! + (high[channel]! - low[channel]!) * share;
  }
  return colours;
}

/** Paints a rectangle, `width` x `height` units of the canvas, with a finish. `pattern` moves and turns what is painted. */
export async function paint(
  { family, palette, seed }: Finish,
  width: number,
  height: number,
  unit: number,
  pattern = 0,
): Promise<Paint> {
  const { metal, gloss, ...how } = families[family];
  // Pattern 0 draws no numbers and stays centred and unturned. For others the order of the draws
  // fixes the result: turn, then x, then y.
  const random = dice(seed + pattern * 7919);
  const turn = pattern ? random() * 360 : 0;
  const [moveX, moveY] = pattern ? [random() * 200 - 100, random() * 200 - 100] : [0, 0];
  const [wide, high] = [Math.round(width * unit), Math.round(height * unit)];
  // A blade is smaller than a rifle: it gets a smaller print, so that it shows as much.
  const zoom = Math.max(0.55, Math.min(1, width / 440));

  if ('art' in how) {
    // The art covers a square of 560 units; it is turned by half circles only, so that it never stands on end.
    const flip = pattern % 2 ? ` rotate(180 280 280)` : '';
    // Seeded without `pattern`, so every pattern shows the same drawing, only moved by a fifth of
    // the offset or flipped.
    const inner = how.art(palette.map((colour) => `#${colour}`) as unknown as Palette, dice(seed));
    const svg =
      `<svg xmlns="http://www.w3.org/2000/svg" width="${wide}" height="${high}" viewBox="0 0 ${width} ${height}">` +
      `<rect width="100%" height="100%" fill="#${palette[1]}"/>` +
      `<g transform="translate(${width / 2} ${height / 2}) scale(${zoom}) translate(${moveX * 0.2 - 280} ${moveY * 0.2 - 280})${flip}">${inner}</g>` +
      `</svg>`;
    const pixels = await sharp(Buffer.from(svg)).removeAlpha().raw().toBuffer();
    return { pixels, metal, gloss };
  }

  const colours = ramp(how.ramp(palette));
  const value = how.value({ soft: softClouds(), other: otherClouds(), sample, seed });
  const pixels = new Uint8Array(wide * high * 3);
  const straight = how.straight;
  const [sin, cos] = straight ? [0, 1] : [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  // Steps are in units of the unzoomed print: a width of 330 has a zoom of 0.75, so `u` runs from
  // -220 to 220.
  const step = 1 / (unit * zoom);
  for (let y = 0, out = 0; y < high; y += 1) {
    const v = y * step - height / zoom / 2;
    for (let x = 0; x < wide; x += 1, out += 3) {
      const u = x * step - width / zoom / 2;
      // Straight families are never turned and move only a tenth as far as the rest.
      const raw = value(
        u * cos - v * sin + moveX * (straight ? 0.3 : 3),
        u * sin + v * cos + moveY * (straight ? 0.3 : 3),
        width / zoom,
      );
      // Clamped before the lookup, as a value outside 0 to 1 would read beyond the ramp. 0.5 gives
      // step 127, byte 381.
      const index = (raw <= 0 ? 0 : raw >= 1 ? 255 : (raw * 255) | 0) * 3;
      pixels[out] = colours[index]!;
      pixels[out + 1] = colours[index + 1]!;
      pixels[out + 2] = colours[index + 2]!;
    }
  }
  return { pixels, metal, gloss };
}
