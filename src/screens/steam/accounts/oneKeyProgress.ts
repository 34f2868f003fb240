/** The made-up progress of the settings: Steam takes seconds to make them, and reports nothing in between. */
export interface Progress {
  /** The countdown in seconds. It falls to 0 even if a row is slow. */
  countdown: number;
  rows: readonly number[];
}

export const noProgress: Progress = { countdown: 99, rows: [0, 0, 0, 0, 0] };

export const isOver = ({ countdown, rows }: Progress): boolean => countdown <= 0 || rows.every((row) => row === 100);

/** The next step of the progress. No row ever goes back. */
export const advance = ({ countdown, rows }: Progress, random = Math.random): Progress => ({
  countdown: countdown - 3,
  rows: rows.map((row) => Math.max(row, Math.min(100, 100 - countdown + Math.floor(random() * 8)))),
});
