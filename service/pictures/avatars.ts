import type { Sharp } from 'sharp';
import { composed } from './compose';
import { head } from './drawings/agents';
import { emblem, type MotifId } from './drawings/motifs';
import { enamel, fabric, plastic } from './materials';
import { hash } from './noise';
import { palettes, type PaletteId } from './palettes';
import { figure, part } from './relief';

const faces = [
  'cat',
  'wolf',
  'owl',
  'chick',
  'ghost',
  'mask',
  'shark',
  'skull',
  'mushroom',
  'tiger',
  'rabbit',
  'dragon',
  'ox',
  'monkey',
  'dog',
  'pig',
  'bear',
  'crab',
  'planet',
  'rocket',
  'cup',
  'dumpling',
  'cactus',
  'cloud',
  'tv',
] satisfies MotifId[];
const bright = [
  'ocean',
  'violet',
  'candy',
  'mint',
  'sakura',
  'royal',
  'coral',
  'lagoon',
  'plum',
  'sunset',
  'jade',
  'signal',
  'aurora',
  'ice',
  'ember',
] satisfies PaletteId[];
const skins = ['e8b994', 'c98f66', '8d5a3b', 'f0cbab'];
const hairs = ['2a211c', '5b3a22', '8e8a86', 'b5773a'];
const side = 240;

/** A face on a coloured background: a third are people, the others animals and things. */
export async function avatar(name: string): Promise<Sharp> {
  const seed = hash(name);
  const [, , main, accent, light] = palettes[bright[seed % bright.length]!];
  const colours = palettes[bright[(seed >>> 5) % bright.length]!];
  const person = (seed >>> 9) % 3 === 0;
  const parts = person
    ? [
        part(fabric(colours[1]), '-86,112 -70,74~ -24,50 24,50 70,74~ 86,112', { up: 2, round: 20 }),
        part(plastic(skins[(seed >>> 12) % 4]!), '-16,34 16,34 20,62 -20,62', { up: 3, round: 12 }),
        ...head((seed >>> 14) % 6, skins[(seed >>> 12) % 4]!, hairs[(seed >>> 17) % 4]!, colours[1], colours[3]),
      ]
    : emblem(faces[(seed >>> 12) % faces.length]!, enamel, colours);
  const turn = seed % 360;
  const ground =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}"><defs><linearGradient id="a" x2=".5" y2="1">` +
    `<stop stop-color="#${light}"/><stop offset="1" stop-color="#${accent}"/></linearGradient></defs>` +
    `<rect width="${side}" height="${side}" fill="url(#a)"/><g transform="rotate(${turn} 120 120)" fill="#${main}" fill-opacity=".22">` +
    `<path d="M-80 150C0 90 80 210 160 140S300 90 340 140V400H-80Z"/><circle cx="58" cy="52" r="26"/></g></svg>`;
  const inner = Math.round(side * (person ? 0.92 : 0.7));
  const picture = await figure(parts, inner, inner);
  const place = Math.round((side - inner) / 2);
  return composed(ground, [{ input: picture, left: place, top: person ? side - inner : place }]);
}
