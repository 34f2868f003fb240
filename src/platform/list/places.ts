/** The heights of a list's lines. A line that hasn't been drawn yet is taken to be as high as the last one that was. */
export class Lines {
  private heights: number[] = [];
  private usual = 120;

  measured(line: number, height: number): void {
    // Lines that were jumped over keep what was assumed of them, or all below them would move.
    while (this.heights.length < line) this.heights.push(this.usual);
    this.heights[line] = height;
    if (height > 0) this.usual = height;
  }

  /** How high the lines from one up to another are together. */
  between(from: number, to: number): number {
    let sum = 0;
    for (let line = from; line < to; line++) sum += this.heights[line] ?? this.usual;
    return sum;
  }

  /** Which line lies so far below the first one's top: 2.5 is the middle of the third. */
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

/** Drawings that show one row after another. */
export class Cells {
  private cells: (RowPlace & { id: number })[] = [];
  private made = 0;

  /** A row keeps its cell, and a new one takes a cell of its kind that has become free. Cells keep their order, so that none is moved in the page. */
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
