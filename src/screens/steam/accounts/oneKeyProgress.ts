/** Steam takes seconds for the settings, and tells nothing meanwhile. So the percentages are made up. */
export interface Progress {
  /** Falls to 0, also when a row is slow. */
  countdown: number;
  rows: readonly number[];
}

export const noProgress: Progress = { countdown: 99, rows: [0, 0, 0, 0, 0] };

export const isOver = ({ countdown, rows }: Progress): boolean => countdown <= 0 || rows.every((row) => row === 100);

/** A row never falls back. */
export const advance = ({ countdown, rows }: Progress, random = Math.random): Progress => ({
  countdown: countdown - 3,
  rows: rows.map((row) => Math.max(row, Math.min(100, 100 - countdown + Math.floor(random() * 8)))),
});
