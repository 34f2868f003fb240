import type { TeamSeller } from './api';
import { recipientsOf, topThree } from './ranking';

const row = (UserId: string, Amount: number, UserRole = 2) => ({ UserId, Amount, UserRole }) as TeamSeller;
const ids = (rows: readonly TeamSeller[]) => rows.map(({ UserId }) => UserId).join('');

test('a ranking leaves out who has nothing, and keeps the order', () => {
  expect(
    ids(
      topThree(
        [0, 9, 7, 0, 5, 3].map((amount, at) => row(String(at), amount)),
        ({ Amount }) => Amount,
      ),
    ),
  ).toBe('124');
});

test('the leader comes first, also with nothing on sale', () => {
  const rows = [row('a', 9), row('b', 0), row('c', 5), row('L', 0, 1), row('d', 4), row('e', 3)];
  expect(ids(recipientsOf(rows))).toBe('Lacd');
});
