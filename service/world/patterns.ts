import { hash } from './random';

/** How far the colours of a fade run, 0.8 to 1, by the pattern number. */
export const fadeOf = (seed: number): number => 0.8 + (hash(`fade ${seed}`) % 2001) / 10000;

/** The tier of a tempered finish, 1 the best to 4; most patterns have none (0). */
export function tierOf(seed: number): 0 | 1 | 2 | 3 | 4 {
  const place = hash(`temper ${seed}`) % 100;
  return place < 2 ? 1 : place < 6 ? 2 : place < 13 ? 3 : place < 24 ? 4 : 0;
}

/** All pattern numbers of a tier. */
export const seedsOfTier = (tier: number): number[] =>
  Array.from({ length: 1001 }, (_, seed) => seed).filter((seed) => tierOf(seed) === tier);
