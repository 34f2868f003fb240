import { Cells, Lines } from './places';

describe('the lines of a list', () => {
  it('keeps the rows on the screen in place when lines above them were jumped over', () => {
    const lines = new Lines();
    lines.measured(0, 100);
    const top = lines.between(0, 50);
    lines.measured(50, 140);
    expect(lines.between(0, 50)).toBe(top);
    expect(lines.at(top + 70)).toBe(50.5);
  });

  it('finds a line beyond all that were measured, also after one without height', () => {
    const lines = new Lines();
    lines.measured(0, 100);
    lines.measured(1, 0);
    expect([-40, 100, 350].map((offset) => lines.at(offset))).toEqual([0, 2, 4.5]);
  });
});

describe('the cells of a list', () => {
  /** A small letter is a row of one kind, a capital one of another. */
  const rows = (keys: string) =>
    [...keys].map((key, index) => ({ key: key.toLowerCase(), type: key < 'a' ? 'tile' : 'row', index }));

  it.each([
    ['scrolling on', 'abc', 'cde', '0d 1e 2c'],
    ['a row that is taken away', 'abc', 'ac', '0a 2c'],
    ['more rows than cells', 'ab', 'bcd', '0c 1b 2d'],
    ['rows of another kind', 'ab', 'Ab', '1b 2a'],
  ])('%s', (_, before, after, shown) => {
    const cells = new Cells();
    cells.showing(rows(before));
    expect(
      cells
        .showing(rows(after))
        .map(({ id, key }) => `${id}${key}`)
        .join(' '),
    ).toBe(shown);
  });
});
