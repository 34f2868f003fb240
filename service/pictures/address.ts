import type { SteamGame } from '../world';

export type View = 'front' | 'back' | 'hand';

export interface Look {
  /** Its folder in `files/items`. */
  kind: string;
  /** The name of the finish or the design. Give the same language every time. */
  name: string;
  /** 0 is factory new, 1 is as scratched as it gets. */
  wear?: number;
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
export function pictureOf({ kind, name, wear = 0, view = 'front' }: Look): string {
  // Steps of 5 % look the same and share a picture.
  const worn = Math.round(Math.min(wear, 1) * 20) * 5;
  return `${root}item/${[kind, spell(name.trim()), worn, view].join('.')}.webp`;
}

/** A face for a person or a shop, always the same for one name. */
export const avatar = (name: string) => `${root}avatar/${spell(name)}.webp`;

/** A QR code for a link. */
export const codeOf = (link: string) => `${root}code/${spell(link)}.webp`;

export const gameIcon = (game: SteamGame) => `${root}game/${game}.webp`;

/** An advert, 1125 x 420. `n` chooses the picture; `lines` are the title, a line below it and the words on the button. */
export const banner = (n: number, lines: string[] = []) => `${root}banner/${[n, ...lines.map(spell)].join('.')}.webp`;

/** The same, 1125 x 562. */
export const poster = (n: number, lines: string[] = []) => banner(n, lines).replace('/banner/', '/poster/');

/** A page of the guide, 1125 x 2436, with a title and a line below it. */
export const guidePage = (n: number, lines: string[] = []) => `${root}guide/${[n, ...lines.map(spell)].join('.')}.webp`;

/** A colourful tile from `files/menu`. */
export const menuIcon = (name: string) => `${root}menu/${name}.webp`;

/** The badge for the years that a platform account exists. */
export const steamAge = (years: number) => `${root}age/${Math.min(22, Math.max(0, Math.floor(years)))}.webp`;
