import type { RentAccountOrder } from '@/core/api/accountRentals';
import { viewRental } from './viewRental';

const view = (Status: number, complaint: number | null | undefined, left: number) => {
  const { phase, canPlay, isDone, refund } = viewRental(
    {
      Status,
      IsOrderComplaint: complaint !== undefined,
      ComplaintStatus: complaint === undefined ? 1 : complaint,
    } as RentAccountOrder,
    left,
  );
  return [phase, canPlay ? 'code' : isDone ? 'others' : '', refund].join(' ');
};

test.each([
  [1, undefined, 0, 'unpaid others none'],
  [2, undefined, 60, 'running code none'],
  [2, undefined, 0, 'updating code none'],
  [2, 0, 60, 'running code none'],
  [2, 1, 60, 'complaining others pending'],
  [2, 2, 60, 'withdrawn others known'],
  [2, 3, 60, 'running code none'],
  [2, 3, 0, 'updating code none'],
  [3, undefined, 0, 'over others none'],
  [4, 2, 60, 'withdrawn others known'],
  // A 0 that was left out.
  [2, null, 60, 'running code none'],
])('a rental with status %s and complaint %s, %i seconds left: %s', (status, complaint, left, expected) =>
  expect(view(status, complaint, left)).toBe(expected),
);
