/**
 * The heights of a list's lines. Lines that haven't rendered yet are assumed to be as high as the last rendered one.
 */
export class Lines {
  private heights: number[] = [];
  private usual = 120;

  measured(line: number, height: number): void {
    // Skipped lines keep their assumed height, so that the lines below don't move.
    while (this.heights.length < line) this.heights.push(this.usual);
    this.heights[line] = height;
    if (height > 0) this.usual = height;
  }

  /** The total height of the lines from `from` up to `to`. */
  between(from: number, to: number): number {
    let sum = 0;
    for (let line = from; line < to; line++) sum += this.heights[line] ?? this.usual;
    return sum;
  }

  /** The line at an offset from the top of the first one, as a decimal: 2.5 is the middle of the third line. */
  at(offset: number): number {
    let left = Math.max(offset, 0);
    for (const [line, height] of this.heights.entries()) {
      if (left < height) return line + left / height;
      left -= height;
    }
    return this.heights.length + left / this.usual;
  }
}

export interface RowPlace {
  key: string;
  type: string;
  index: number;
}

/** Recycled cells, each of which shows different rows over time. */
export class Cells {
  private cells: (RowPlace & { id: number })[] = [];
  private made = 0;

  /**
   * Assigns rows to cells. A row keeps its cell, and a new row gets a free cell of its type. The cells keep their
   * order, so that no DOM element moves.
   */
  showing(rows: readonly RowPlace[]): readonly (RowPlace & { id: number })[] {
    const waiting = [...rows];
    const take = (fits: (row: RowPlace) => boolean) => {
      const place = waiting.findIndex(fits);
      return place < 0 ? undefined : waiting.splice(place, 1)[0];
    };
    const staying = this.cells.map((cell) => take(({ key, type }) => key === cell.key && type === cell.type));
    const used = this.cells.flatMap((cell, place) => {
      const row = staying[place] ?? take(({ type }) => type === cell.type);
      return row ? [{ ...row, id: cell.id }] : [];
    });
    this.cells = [...used, ...waiting.map((row) => ({ ...row, id: this.made++ }))];
    return this.cells;
  }
}
