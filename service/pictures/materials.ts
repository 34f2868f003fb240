/**
 * Describes surfaces by colour, metal, gloss and grain, as plain data that holds no drawing code.
 * Fixed materials and the functions that take a colour go through `material`, which leaves `glow`
 * unset; `glowing` adds it afterwards. `rgb` turns a colour text into numbers.
 */
export interface Material {
  /**
   * Written here as '#' and six hex digits.
   */
  colour: string;
  /** 0 is cloth or plastic, 1 mirrors its surroundings. */
  metal: number;
  /** 0 is matt, 1 has small bright highlights. */
  gloss: number;
  grain?: 'brushed' | 'stipple' | 'wood' | 'cloth' | 'leather';
  /** 1 shines by itself: no shadow falls on it. */
  glow?: number;
}

const material = (colour: string, metal: number, gloss: number, grain?: Material['grain']): Material => ({
  colour,
  metal,
  gloss,
  grain,
});

export const steel = material('#a9b0b8', 1, 0.9, 'brushed');
export const gunmetal = material('#4b5058', 0.75, 0.6, 'brushed');
export const blued = material('#3e434c', 0.6, 0.7);
export const chrome = material('#d5dbe2', 1, 1);
export const brass = material('#d9a441', 0.9, 0.9);
export const gold = material('#f2bf45', 1, 1);
export const polymer = material('#373b43', 0.05, 0.35, 'stipple');
export const greyPolymer = material('#565b64', 0.05, 0.35, 'stipple');
export const olive = material('#5d6147', 0.05, 0.3, 'stipple');
export const tan = material('#b39a73', 0.05, 0.3, 'stipple');
export const rubber = material('#282b30', 0, 0.15, 'stipple');
export const wood = material('#a45f2f', 0, 0.55, 'wood');
export const darkWood = material('#6b3d22', 0, 0.5, 'wood');
export const leather = material('#7a4a2b', 0, 0.35, 'leather');
export const darkLeather = material('#363130', 0, 0.35, 'leather');
export const bone = material('#e3d7bd', 0, 0.5);
/**
 * Almost black and nearly without highlights, but still painted, unlike `air`.
 */
export const hollow = material('#0c0d10', 0, 0.05);
/** Not a material at all: cuts a hole through everything drawn before. */
export const air = material('#000000', 0, 0);
export const lens = material('#1e4a72', 0.7, 1);

/**
 * Makes a copy, so the shared base keeps its own colour; metal, gloss, grain and glow carry over.
 */
export const tinted = (base: Material, colour: string): Material => ({ ...base, colour });
export const plastic = (colour: string) => material(colour, 0, 0.6);
export const enamel = (colour: string) => material(colour, 0.15, 0.9);
export const fabric = (colour: string) => material(colour, 0, 0.05, 'cloth');
/** Magic, lamps, embers. */
export const glowing = (colour: string): Material => ({ ...material(colour, 0.1, 0.9), glow: 0.75 });
export const metal = (colour: string) => material(colour, 0.9, 0.85);

/** Red, green and blue, 0..255. */
export type Rgb = readonly [number, number, number];

/**
 * Works with or without '#', but needs six digits: '#d9a441' gives 217, 164, 65, whereas '#fff'
 * would be read as 000fff and give 0, 15, 255.
 */
export function rgb(hex: string): Rgb {
  const value = parseInt(hex.replace('#', ''), 16);
  // A text that is no hex number parses to NaN, which the bit operations turn into black.
  return [value >> 16, (value >> 8) & 255, value & 255];
}
