import { kinds, type Game, type KindId } from './kinds';

export type View = 'side' | 'front' | 'back' | 'hand';

export interface Look {
  kind: KindId;
  /** The name of the finish: it decides pattern and palette. Give the same language every time. */
  name: string;
  /** The colour of the rarity, six hex digits without "#". */
  colour?: string;
  /** 0 is factory new, 1 is as scratched and faded as it gets. */
  wear?: number;
  /** The pattern number: shifts and turns the pattern. */
  pattern?: number;
  view?: View;
}

const root = '//pictures.local/';

/** Text in letters, digits, "-" and "_" only: it survives every round of URL encoding. */
export const spell = (text: string) =>
  text.replace(/[^A-Za-z0-9]/g, (sign) =>
    sign === ' ' ? '-' : `_${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

export const unspell = (text: string) =>
  text.replace(/-|_([0-9a-f]{4})/g, (_, code?: string) => (code ? String.fromCharCode(parseInt(code, 16)) : ' '));

/** The address of an item's picture. It contains everything that the picture depends on. */
export function pictureOf({ kind, name, colour, wear, pattern, view }: Look): string {
  const parts = [spell(name.trim()) || '_'];
  if (colour) parts.push(`c${colour.replace('#', '').toLowerCase()}`);
  // Steps of 2 % look the same and share a picture.
  if (wear) parts.push(`w${Math.round(Math.min(wear, 1) * 50) * 2}`);
  if (pattern) parts.push(`p${Math.round(pattern)}`);
  if (view && view !== 'side') parts.push(view);
  return `${root}item/${kind}/${parts.join('.')}.webp`;
}

/** Reads what `pictureOf` wrote: the part between "item/" and ".webp". */
export function lookOf(path: string): Look | undefined {
  const [, kind, rest] = /^([a-z0-9-]+)\/([\w.-]+)$/.exec(path) ?? [];
  if (!kind || !rest || !Object.hasOwn(kinds, kind)) return undefined;
  const [name = '', ...options] = rest.split('.');
  const look: Look = { kind: kind as KindId, name: name === '_' ? '' : unspell(name) };
  for (const option of options) {
    if (/^c[0-9a-f]{6}$/.test(option)) look.colour = option.slice(1);
    else if (/^w\d{1,3}$/.test(option)) look.wear = Number(option.slice(1)) / 100;
    else if (/^p\d{1,9}$/.test(option)) look.pattern = Number(option.slice(1));
    else if (option === 'front' || option === 'back' || option === 'hand') look.view = option;
    else return undefined;
  }
  return look;
}

/** A face for a person or a shop, always the same for one name. */
export const avatar = (name: string) => `${root}avatar/${spell(name)}.webp`;

/** A QR code for a link. */
export const codeOf = (link: string) => `${root}code/${spell(link)}.webp`;

export const gameIcon = (game: Game) => `${root}game/${game}.webp`;

/** An advert, 1125 x 420. `n` chooses design and item; `lines` are the title, a line below it and the words on the button. */
export const banner = (n: number, lines: string[] = []) => `${root}banner/${[n, ...lines.map(spell)].join('.')}.webp`;

/** The same, 1125 x 562. */
export const poster = (n: number, lines: string[] = []) => banner(n, lines).replace('/banner/', '/poster/');

/** A page of the guide, 1125 x 2436. `n` chooses the design, from 1 on. */
export const guidePage = (n: number, lines: string[] = []) => `${root}guide/${[n, ...lines.map(spell)].join('.')}.webp`;

/** A colourful tile with a glyph; `menuIcons` in `tiles.ts` lists the names, others get a plain glyph. */
export const menuIcon = (name: string) => `${root}menu/${spell(name)}.webp`;

/** The badge for the years that a platform account exists. */
export const steamAge = (years: number) => `${root}age/${Math.max(0, Math.floor(years))}.webp`;
