import sharp from 'sharp';
import { rgb, type Rgb } from './materials';
import { dice, hash, otherClouds, sample, softClouds } from './noise';
import { palettes, type Palette, type PaletteId } from './palettes';
import { families, type Family } from './patterns';

export interface Finish {
  family: Family;
  palette: Palette;
  seed: number;
}

/** What words in a name promise: a pattern, a palette or both. The first match of each counts. */
const words: [RegExp, Family | undefined, PaletteId?][] = [
  [/ruby|红宝石/i, 'doppler', 'ruby'],
  [/sapphire|蓝宝石/i, 'doppler', 'sapphire'],
  [/emerald|绿宝石|翡翠/i, 'doppler', 'emerald'],
  [/black pearl|黑珍珠/i, 'doppler', 'pearl'],
  [/gamma doppler|伽玛/i, 'doppler', 'aurora'],
  [/doppler|多普勒/i, 'doppler'],
  [/marble|大理石/i, 'marble', 'candy'],
  [/tiger tooth|虎牙/i, 'tiger', 'gold'],
  [/tiger|虎|zebra|slaughter|屠夫|stripe|条纹/i, 'tiger'],
  [/case harden|淬火|heat treat/i, 'hardened'],
  [/damascus|大马士革/i, 'damascus', 'mono'],
  [/web|spider|蛛网|蜘蛛/i, 'web'],
  [/dragon|龙|scale|鳞|serpent|蛇|lizard|hydra|viper/i, 'scales'],
  [/circuit|电路|motherboard|chip|cyber|digital world|matrix/i, 'circuit'],
  [/neon|霓虹|rider|骑士|hyper|electric|laser|glow/i, 'neon'],
  [/gold|金|lore|传说|ornament|filigree|royal|king|王/i, 'filigree', 'gold'],
  [/ice|冰|frost|snow|雪|crystal|晶|diamond/i, 'crystal', 'ice'],
  [/lava|熔岩|magma|volcan|molten|inferno|hell|地狱/i, 'lava', 'ember'],
  [/carbon|碳/i, 'carbon', 'mono'],
  [/sakura|樱|flower|花|bloom|blossom|petal|lotus|莲|garden/i, 'flowers'],
  [/galaxy|星|cosmo|nebula|space|宇宙|night sky|stellar/i, 'galaxy'],
  [/pixel|digital|数码|ddpat/i, 'pixels', 'army'],
  [/camo|迷彩|forest|森林|jungle|丛林|boreal|safari|desert|woodland|stained/i, 'camo', 'army'],
  [/graffiti|涂鸦|street|spray|punk|vandal|riot|暴/i, 'graffiti'],
  [/redline|红线/i, 'panels', 'redline'],
  [/asiimov|二西莫夫|mecha|机甲|robot|机械/i, 'panels', 'mecha'],
  [/geo|几何|prism|棱|poly|triangle|facet|origami/i, 'facets'],
  [/hydro|水|water|wave|浪|ocean|海|topo|liquid/i, 'waves', 'ocean'],
  [/fade|渐变|rainbow|彩虹/i, 'fade'],
  [/comic|漫画|pop|cartoon|kami|anime|dots/i, 'comic'],
  [/eye|beast|兽|fang|牙|shark|鲨|monster|wolf|狼|demon|鬼|skull|骷髅|ghost/i, 'jaws'],
  [/rust|锈|scorch|焦/i, 'rust', 'cocoa'],
  [/anodi|阳极|solid|candy|cobalt|chrome|violet|ultraviolet|night|夜|slate|blue steel|蓝钢/i, 'anodised'],
  [/blood|血|crimson|深红|red|红/i, undefined, 'blood'],
  [/blue|蓝|azure|cobalt/i, undefined, 'sapphire'],
  [/green|绿|jade|emerald|toxic|毒/i, undefined, 'jade'],
  [/purple|紫|violet/i, undefined, 'violet'],
  [/yellow|黄|bumble|amber/i, undefined, 'signal'],
  [/pink|粉|candy/i, undefined, 'sakura'],
  [/white|白|arctic/i, undefined, 'arctic'],
  [/black|黑|night|夜|dark|暗|slate/i, undefined, 'mono'],
  [/orange|橙|sunset|落日|flame|火|fire/i, undefined, 'ember'],
];

const pick = <Value>(list: readonly Value[], seed: number) => list[seed % list.length]!;

/** The finish that a name stands for; no name or "Vanilla" leaves the item as it was made. */
export function finishOf(name: string): Finish | undefined {
  if (!name || /^(vanilla|原版|无涂装|\*|★)$/i.test(name)) return undefined;
  const seed = hash(name.toLowerCase());
  const found = words.filter(([pattern]) => pattern.test(name));
  const family = found.find(([, one]) => one)?.[1] ?? pick(Object.keys(families) as Family[], seed);
  const colours = found.find(([, , one]) => one)?.[2];
  const suited = families[family].palettes;
  return { family, palette: palettes[colours ?? pick(suited ?? (Object.keys(palettes) as PaletteId[]), seed >>> 8)], seed };
}

export interface Paint {
  pixels: Uint8Array;
  metal: number;
  gloss: number;
}

/** The colours that `stops` lead through, in 256 steps. */
function ramp(stops: readonly (readonly [number, string])[]): Uint8Array {
  const colours = new Uint8Array(256 * 3);
  const points = stops.map(([place, colour]): [number, Rgb] => [place, rgb(colour)]);
  for (let index = 0; index < 256; index += 1) {
    const place = index / 255;
    const found = points.findIndex(([stop]) => stop >= place);
    const next = found < 0 ? points.length - 1 : Math.max(1, found);
    const [from, low] = points[next - 1]!;
    const [to, high] = points[next]!;
    const share = Math.min(1, Math.max(0, (place - from) / (to - from || 1)));
    for (const channel of [0, 1, 2]) colours[index * 3 + channel] = low[channel]! + (high[channel]! - low[channel]!) * share;
  }
  return colours;
}

/** Paints a rectangle, `width` x `height` units of the canvas, with a finish. `pattern` moves and turns what is painted. */
export async function paint({ family, palette, seed }: Finish, width: number, height: number, unit: number, pattern = 0): Promise<Paint> {
  const { metal, gloss, ...how } = families[family];
  const random = dice(seed + pattern * 7919);
  const turn = pattern ? random() * 360 : 0;
  const [moveX, moveY] = pattern ? [random() * 200 - 100, random() * 200 - 100] : [0, 0];
  const [wide, high] = [Math.round(width * unit), Math.round(height * unit)];

  if ('art' in how) {
    // The art covers a square of 560 units; it is turned by half circles only, so that it never stands on end.
    const flip = pattern % 2 ? ` rotate(180 280 280)` : '';
    const inner = how.art(palette.map((colour) => `#${colour}`) as unknown as Palette, dice(seed));
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${wide}" height="${high}" viewBox="0 0 ${width} ${height}">`
      + `<rect width="100%" height="100%" fill="#${palette[1]}"/>`
      + `<g transform="translate(${width / 2 - 280 + moveX * 0.2} ${height / 2 - 280 + moveY * 0.2})${flip}">${inner}</g></svg>`;
    const pixels = await sharp(Buffer.from(svg)).removeAlpha().raw().toBuffer();
    return { pixels, metal, gloss };
  }

  const colours = ramp(how.ramp(palette));
  const value = how.value({ soft: softClouds(), other: otherClouds(), sample, seed });
  const pixels = new Uint8Array(wide * high * 3);
  const straight = how.straight;
  const [sin, cos] = straight ? [0, 1] : [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  const step = 1 / unit;
  for (let y = 0, out = 0; y < high; y += 1) {
    const v = y * step - height / 2;
    for (let x = 0; x < wide; x += 1, out += 3) {
      const u = x * step - width / 2;
      const raw = value(u * cos - v * sin + moveX * (straight ? 0.3 : 3), u * sin + v * cos + moveY * (straight ? 0.3 : 3), width);
      const index = (raw <= 0 ? 0 : raw >= 1 ? 255 : (raw * 255) | 0) * 3;
      pixels[out] = colours[index]!;
      pixels[out + 1] = colours[index + 1]!;
      pixels[out + 2] = colours[index + 2]!;
    }
  }
  return { pixels, metal, gloss };
}
