/** A source of chance that gives the same series for the same seed. */
export interface Random {
  /** From 0 to just below 1. */
  (): number;
  between(from: number, to: number): number;
  whole(from: number, to: number): number;
  chance(share: number): boolean;
  pick<Item>(items: readonly Item[]): Item;
  /** So many digits, the first one not 0. */
  digits(count: number): string;
}

/** A number for a text (FNV-1a). */
export const hash = (text: string): number => {
  let value = 0x811c9dc5;
  for (let at = 0; at < text.length; at++) value = Math.imul(value ^ text.charCodeAt(at), 0x01000193);
  return value >>> 0;
};

/** Mulberry32, with what the world asks for most. */
export function randomFrom(seed: string): Random {
  let state = hash(seed);
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let value = Math.imul(state ^ (state >>> 15), state | 1);
    value ^= value + Math.imul(value ^ (value >>> 7), value | 61);
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
  const whole = (from: number, to: number) => from + Math.floor(next() * (to - from + 1));
  return Object.assign(next, {
    between: (from: number, to: number) => from + next() * (to - from),
    whole,
    chance: (share: number) => next() < share,
    pick: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)]!,
    digits: (count: number) => {
      let text = String(whole(1, 9));
      while (text.length < count) text += whole(0, 9);
      return text;
    },
  });
}
