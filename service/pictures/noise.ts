/** A number from a text, the same one every time. */
export function hash(text: string): number {
  let value = 2166136261;
  for (let index = 0; index < text.length; index += 1) value = Math.imul(value ^ text.charCodeAt(index), 16777619);
  value = Math.imul(value ^ (value >>> 15), 2246822507);
  return (value ^ (value >>> 13)) >>> 0;
}

/** A row of random numbers 0..1 that a seed decides. */
export function dice(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let value = Math.imul(state ^ (state >>> 15), state | 1);
    value ^= value + Math.imul(value ^ (value >>> 7), value | 61);
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
}

const tileSize = 256;

/** Clouds that repeat every 256 pixels without a seam: octaves of smooth random values, 0..1. */
function clouds(seed: number, cells: number, octaves: number): Float32Array {
  const tile = new Float32Array(tileSize * tileSize);
  const random = dice(seed);
  let weight = 1;
  for (let octave = 0, count = cells; octave < octaves && count <= tileSize; octave += 1, count *= 2, weight *= 0.5) {
    const grid = Float32Array.from({ length: count * count }, random);
    const step = count / tileSize;
    for (let y = 0; y < tileSize; y += 1) {
      const row = Math.floor(y * step);
      const fy = y * step - row;
      const sy = fy * fy * (3 - 2 * fy);
      const top = row * count;
      const bottom = ((row + 1) % count) * count;
      for (let x = 0; x < tileSize; x += 1) {
        const column = Math.floor(x * step);
        const fx = x * step - column;
        const sx = fx * fx * (3 - 2 * fx);
        const next = (column + 1) % count;
        const above = grid[top + column]! + (grid[top + next]! - grid[top + column]!) * sx;
        const below = grid[bottom + column]! + (grid[bottom + next]! - grid[bottom + column]!) * sx;
        tile[y * tileSize + x]! += (above + (below - above) * sy) * weight;
      }
    }
  }
  // Sums of random values crowd around the middle: spread them over the whole range.
  let low = Infinity;
  let high = -Infinity;
  for (const value of tile) {
    if (value < low) low = value;
    if (value > high) high = value;
  }
  return tile.map((value) => (value - low) / (high - low));
}

const once = <Value>(make: () => Value) => {
  let value: Value | undefined;
  return () => (value ??= make());
};

export const softClouds = once(() => clouds(7, 4, 4));
export const otherClouds = once(() => clouds(23, 4, 4));
export const fineClouds = once(() => clouds(41, 32, 3));

/** The value of a tile between its pixels; the tile repeats in every direction. */
export function sample(tile: Float32Array, x: number, y: number): number {
  const left = Math.floor(x);
  const top = Math.floor(y);
  const fx = x - left;
  const fy = y - top;
  const x0 = left & 255;
  const x1 = (left + 1) & 255;
  const y0 = (top & 255) << 8;
  const y1 = ((top + 1) & 255) << 8;
  const above = tile[y0 | x0]! + (tile[y0 | x1]! - tile[y0 | x0]!) * fx;
  const below = tile[y1 | x0]! + (tile[y1 | x1]! - tile[y1 | x0]!) * fx;
  return above + (below - above) * fy;
}
