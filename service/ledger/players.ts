import './clock';
import '@service/areas';
import { World, type Asset, type User } from '@service/world';
import { randomFrom } from '@service/world/random';
import { none } from './breaches';
import { options } from './clock';

export const world = new World();

/** The users who act at random. */
export const players: readonly User[] = [0, 2, 3, 4, 5, 6].map((end) => world.userByPhone(`1380013800${end}`));
export const isPlayer = (user: unknown): boolean => players.some((player) => player === user);

export const inventoryOf = (user: User): Asset[] => user.accounts.flatMap(({ inventory }) => [...inventory]);

export const sum = <Row>(rows: Iterable<Row>, of: (row: Row) => number): number =>
  [...rows].reduce((all, row) => all + of(row), 0);

/** Each step has a chance of its own, so that one step can be played again. */
export let random = randomFrom(options.seed);
export const roll = (step: number): void => void (random = randomFrom(`${options.seed} ${step}`));

export function oneOf<Row>(rows: Iterable<Row>, suits: (row: Row) => unknown = () => true): Row {
  const all = [...rows].filter(suits);
  if (!all.length) throw none;
  return random.pick(all);
}
