import sharp from 'sharp';
import { air, rgb, type Material } from './materials';
import { fineClouds, sample, softClouds } from './noise';
import { apply, multiply, outline, type Matrix, type Shape } from './shapes';

export const canvas = { width: 512, height: 384 };

/** One piece of an item. Later pieces cover earlier ones; light and shadow follow from `up`, `round` and `tilt`. */
export interface Part {
  shape: Shape;
  material: Material;
  /** How far the surface stands out. A higher one throws its shadow on a lower one, a lower one looks engraved. */
  up: number;
  /** The width of the rounded edge. Half the thickness of a tube makes it a cylinder. */
  round: number;
  /** Leans a flat surface: to the right and downwards, -1..1. */
  tilt: readonly [number, number];
  /** Whether the finish covers it. */
  paint: boolean;
  /** Draws the outline itself, this wide, instead of the area. */
  line?: number;
  at?: Matrix;
}

export type Style = Partial<Omit<Part, 'shape' | 'material'>>;

export const part = (material: Material, shape: Shape | string, style: Style = {}): Part =>
  ({ up: 4, round: 2.5, tilt: [0, 0], paint: false, material, shape: typeof shape === 'string' ? outline(shape) : shape, ...style });

/** Parts as a group: moved, turned or mirrored together. */
export const placed = (matrix: Matrix, parts: Part[]): Part[] => parts.map((one) => ({ ...one, at: one.at ? multiply(matrix, one.at) : matrix }));

/** What light does to an item, kept apart from its colours, so that all finishes share it. All maps have `width` x `height` pixels. */
export interface Relief {
  /** The place on the canvas. */
  left: number;
  top: number;
  width: number;
  height: number;
  /** The pixels of the canvas per unit. */
  unit: number;
  /** Red, green and blue of the item without paint, lit. */
  bare: Uint8Array;
  alpha: Uint8Array;
  /** A soft border around the item. */
  halo: Uint8Array;
  /** How much of the pixel takes paint. */
  paint: Uint8Array;
  /** The rectangle that holds all paint, within this one. */
  canvas: { left: number; top: number; width: number; height: number };
  /** Light on matt paint and on metallic paint: 128 leaves a colour as it is. */
  light: Uint8Array;
  shine: Uint8Array;
  /** White highlights on top of the paint. */
  gloss: Uint8Array;
  /** The wear from which the paint is gone. */
  hold: Uint8Array;
}

const matrixText = (matrix: Matrix) => `matrix(${matrix.map((value) => Number(value.toFixed(4))).join(' ')})`;

export function bounds(parts: Part[]) {
  let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { shape, at, line = 0 } of parts) {
    for (const point of shape.points) {
      const [x, y] = at ? apply(at, point) : point;
      left = Math.min(left, x - line / 2);
      right = Math.max(right, x + line / 2);
      top = Math.min(top, y - line / 2);
      bottom = Math.max(bottom, y + line / 2);
    }
  }
  return { left, top, right, bottom };
}

/** Brightness of the surroundings that polished metal mirrors, from straight above to straight below. */
const surroundings = (() => {
  const stops = [
    [0, 1.15], [0.12, 1.5], [0.3, 1.32], [0.42, 1.0], [0.5, 0.86], [0.6, 0.62], [0.74, 0.36], [0.86, 0.34], [0.95, 0.62], [1, 0.5],
  ] as const;
  return Float32Array.from({ length: 256 }, (_, index) => {
    const place = index / 255;
    const next = Math.max(1, stops.findIndex(([stop]) => stop >= place));
    const [from, low] = stops[next - 1]!;
    const [to, high] = stops[next]!;
    const share = (place - from) / (to - from);
    return low + (high - low) * share * share * (3 - 2 * share);
  });
})();

/** Averages over a square around each pixel, by running sums. */
function blur(source: Float32Array, width: number, height: number, radius: number): Float32Array {
  const across = new Float32Array(source.length);
  const result = new Float32Array(source.length);
  const share = 1 / (2 * radius + 1);
  for (let y = 0; y < height; y += 1) {
    const start = y * width;
    let sum = 0;
    for (let x = -radius; x < width; x += 1) {
      if (x + radius < width) sum += source[start + x + radius]!;
      if (x - radius - 1 >= 0) sum -= source[start + x - radius - 1]!;
      if (x >= 0) across[start + x] = sum * share;
    }
  }
  const sums = new Float32Array(width);
  for (let y = -radius; y < height; y += 1) {
    const enter = y + radius < height ? (y + radius) * width : -1;
    const leave = y - radius - 1 >= 0 ? (y - radius - 1) * width : -1;
    const out = y * width;
    for (let x = 0; x < width; x += 1) {
      let sum = sums[x]!;
      if (enter >= 0) sum += across[enter + x]!;
      if (leave >= 0) sum -= across[leave + x]!;
      sums[x] = sum;
      if (y >= 0) result[out + x] = sum * share;
    }
  }
  return result;
}

/**
 * Finds, for each pixel, the way to the nearest edge of its own part: `dx` and `dy` in pixels, `far` is its square.
 * Where a higher part lies on top, the surface goes on below it and has no edge. Distances beyond `reach` aren't needed.
 */
function edges(ids: Uint8Array, up: Float32Array, reach: Float32Array, width: number, height: number) {
  const dx = new Float32Array(ids.length);
  const dy = new Float32Array(ids.length);
  const far = new Float32Array(ids.length).fill(1e9);
  const limit = reach.map((one) => one * one);
  const border = (index: number, id: number, step: number) => {
    const other = ids[index + step]!;
    return other !== id && up[other]! <= up[id]! ? 1 : 0;
  };
  for (let y = 1; y < height - 1; y += 1) {
    for (let x = 1, index = y * width + 1; x < width - 1; x += 1, index += 1) {
      const id = ids[index]!;
      if (!id || (ids[index - 1] === id && ids[index + 1] === id && ids[index - width] === id && ids[index + width] === id)) continue;
      const [left, right, top, bottom] = [border(index, id, -1), border(index, id, 1), border(index, id, -width), border(index, id, width)];
      if (!(left || right || top || bottom)) continue;
      dx[index] = (right - left || 0.01) * 0.5;
      dy[index] = (bottom - top || 0.01) * 0.5;
      far[index] = 0.25;
    }
  }
  const carry = (index: number, other: number, stepX: number, stepY: number) => {
    const id = ids[index]!;
    if (ids[other] !== id || far[other]! > limit[id]!) return;
    const x = dx[other]! + stepX;
    const y = dy[other]! + stepY;
    const distance = x * x + y * y;
    if (distance >= far[index]!) return;
    far[index] = distance;
    dx[index] = x;
    dy[index] = y;
  };
  // Two sweeps carry the nearest edge from neighbour to neighbour.
  for (const down of [1, -1]) {
    const behind = -down * width;
    for (let count = 1, y = down > 0 ? 1 : height - 2; count < height - 1; count += 1, y += down) {
      const start = y * width;
      for (let index = start + 1; index < start + width - 1; index += 1) {
        if (!ids[index] || far[index]! < 0.3) continue;
        carry(index, index - 1, -1, 0);
        carry(index, index + behind, 0, -down);
        carry(index, index + behind + 1, 1, -down);
      }
      for (let index = start + width - 2; index > start; index -= 1) {
        if (!ids[index] || far[index]! < 0.3) continue;
        carry(index, index + 1, 1, 0);
        carry(index, index + behind - 1, -1, -down);
      }
    }
  }
  return { dx, dy, far };
}

const byte = (value: number) => (value < 0 ? 0 : value > 255 ? 255 : value);

/** Draws an item of at most 254 parts as large as the frame allows, and lights it from the upper left. */
export async function relief(parts: Part[], unit = 1, frame = canvas): Promise<Relief> {
  const fill = 0.95;
  const area = bounds(parts);
  const scale = Math.min((frame.width * fill) / (area.right - area.left), (frame.height * fill) / (area.bottom - area.top)) * unit;
  const margin = Math.ceil(4 * unit);
  const width = Math.min(Math.ceil((area.right - area.left) * scale) + 2 * margin, frame.width * unit);
  const height = Math.min(Math.ceil((area.bottom - area.top) * scale) + 2 * margin, frame.height * unit);
  const left = Math.round((frame.width * unit - width) / 2);
  const top = Math.round((frame.height * unit - height) / 2);
  const move: Matrix = [scale, 0, 0, scale, margin - area.left * scale, margin - area.top * scale];

  const paths = parts.map(({ shape, at, line, material }, index) => {
    const colour = `#${(material === air ? 0 : index + 1).toString(16).padStart(2, '0')}0000`;
    const look = line
      ? `fill="none" stroke-linecap="round" stroke-linejoin="round" stroke-width="${line}" stroke="${colour}"`
      : `fill="${colour}" fill-rule="evenodd"`;
    return `<path d="${shape.d}" ${look}${at ? ` transform="${matrixText(at)}"` : ''}/>`;
  });
  const svg = (zoom: number, crisp: string) => Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width * zoom}" height="${height * zoom}" viewBox="0 0 ${width} ${height}">`
    + `<g ${crisp} transform="${matrixText(move)}">${paths.join('')}</g></svg>`,
  );
  const [ids, outer] = await Promise.all([
    sharp(svg(fine, 'shape-rendering="crispEdges"')).extractChannel(0).raw().toBuffer(),
    sharp(svg(1, '')).extractChannel(3).raw().toBuffer(),
  ]);
  return light(parts, ids, outer, { left, top, width, height, unit }, scale * fine);
}

/** Edges are found on a grid twice as fine as the picture. */
const fine = 2;

const grains = [undefined, 'brushed', 'stipple', 'wood', 'cloth', 'leather'] as const;

/** Averages neighbours within one part, along rows (`step` 1) or columns (`step` = width). */
function smooth(values: Float32Array, ids: Uint8Array, lines: number, length: number, jump: number, step: number, radii: Float32Array): Float32Array {
  const result = new Float32Array(values.length);
  for (let line = 0; line < lines; line += 1) {
    const start = line * jump;
    for (let from = 0; from < length;) {
      const id = ids[start + from * step]!;
      let to = from + 1;
      while (to < length && ids[start + to * step] === id) to += 1;
      if (id) {
        const radius = radii[id]!;
        let sum = 0;
        let low = from;
        let high = from;
        for (let place = from; place < to; place += 1) {
          while (high < to && high <= place + radius) sum += values[start + high++ * step]!;
          while (low < place - radius) sum -= values[start + low++ * step]!;
          result[start + place * step] = sum / (high - low);
        }
      }
      from = to;
    }
  }
  return result;
}

function halo(alpha: Uint8Array, width: number, height: number, unit: number): Uint8Array {
  const radius = Math.max(1, Math.round(unit));
  const soft = blur(blur(new Float32Array(alpha), width, height, radius), width, height, radius);
  const result = new Uint8Array(alpha.length);
  for (let index = 0; index < soft.length; index += 1) result[index] = byte(soft[index]! * 1.6);
  return result;
}

function light(
  parts: Part[], ids: Uint8Array, outer: Uint8Array, place: Pick<Relief, 'left' | 'top' | 'width' | 'height' | 'unit'>, scale: number,
): Relief {
  const { width, height, unit } = place;
  const wide = width * fine;
  const high = height * fine;
  const pixels = width * height;
  const dot = unit * fine;
  // By the number of the part, where 0 is the background.
  const table = (value: (one: Part) => number) => Float32Array.from([0, ...parts.map(value)]);
  const up = table((one) => one.up);
  const reach = table((one) => one.round * scale);
  const tiltX = table((one) => one.tilt[0]);
  const tiltY = table((one) => one.tilt[1]);
  const paint = table((one) => (one.paint ? 1 : 0));
  const metal = table(({ material }) => material.metal);
  const shiny = table(({ material }) => material.gloss * 150);
  const glow = table(({ material }) => material.glow ?? 0);
  const grain = table(({ material }) => grains.indexOf(material.grain));
  const [red, green, blue] = [0, 1, 2].map((channel) => table(({ material }) => rgb(material.colour)[channel]!)) as [
    Float32Array, Float32Array, Float32Array,
  ];
  // Wide curves are smoothed more: their ridges would look folded.
  const calm = reach.map((one) => Math.round(Math.max(1.5 * unit, Math.min(one * 0.11, 9 * unit))));
  const hold = 5 * dot;

  const { dx, dy, far } = edges(ids, up, reach.map((one) => Math.max(one, hold) + 1), wide, high);

  // The way to the edge becomes the slope of the rounded surface.
  const lows = new Float32Array(parts.length + 1).fill(1e9);
  const highs = new Float32Array(parts.length + 1);
  const levels = new Float32Array(pixels);
  for (let y = 0, index = 0; y < high; y += 1) {
    for (let x = 0; x < wide; x += 1, index += 1) {
      const id = ids[index]!;
      if (!id) continue;
      if (y < lows[id]!) lows[id] = y;
      highs[id] = y;
      const width2 = reach[id]!;
      if (far[index]! >= width2 * width2) {
        dx[index] = 0;
        dy[index] = 0;
        continue;
      }
      const distance = Math.sqrt(far[index]!);
      const slope = ((1 - distance / width2) / (distance < 0.5 ? 0.5 : distance)) * 0.95;
      dx[index]! *= slope;
      dy[index]! *= slope;
    }
  }

  // Pixels that lie within one part know its number and their slope.
  const whole = new Uint8Array(pixels);
  const slopeX = new Float32Array(pixels);
  const slopeY = new Float32Array(pixels);
  for (let y = 0, out = 0; y < height; y += 1) {
    for (let x = 0, index = y * fine * wide; x < width; x += 1, out += 1, index += fine) {
      const id = ids[index]!;
      levels[out] = up[id]!;
      if (!id || ids[index + 1] !== id || ids[index + wide] !== id || ids[index + wide + 1] !== id) continue;
      whole[out] = id;
      slopeX[out] = (dx[index]! + dx[index + 1]! + dx[index + wide]! + dx[index + wide + 1]!) / 4;
      slopeY[out] = (dy[index]! + dy[index + 1]! + dy[index + wide]! + dy[index + wide + 1]!) / 4;
    }
  }
  const [smoothX, smoothY] = [slopeX, slopeY].map((slope) =>
    smooth(smooth(slope, whole, height, width, width, 1, calm), whole, width, height, 1, width, calm)) as [Float32Array, Float32Array];

  // Higher surroundings shade a surface, most of all from above.
  const around = blur(blur(levels, width, height, Math.max(1, Math.round(2 * unit))), width, height, Math.max(1, Math.round(1.5 * unit)));
  const above = Math.round(2.2 * unit) * width;

  const clouds = softClouds();
  const dust = fineClouds();
  let [reds, greens, blues, painted, lights, shines, glosses, holds] = [0, 0, 0, 0, 0, 0, 0, 0];

  /** Adds the light on one fine pixel, which counts `weight` times and has the slope of the pixel `near`, or its own. */
  const look = (x: number, y: number, index: number, id: number, out: number, near: number, weight: number) => {
    // Every surface is a little bulged as a whole.
    let nx = tiltX[id]! + (near < 0 ? dx[index]! : smoothX[near]!);
    let ny = tiltY[id]! + (near < 0 ? dy[index]! : smoothY[near]!) + 0.16 * ((2 * (y - lows[id]!)) / (highs[id]! - lows[id]! + 1) - 1);
    const square = nx * nx + ny * ny;
    if (square > 0.94) {
      const shrink = Math.sqrt(0.94 / square);
      nx *= shrink;
      ny *= shrink;
    }
    const nz = Math.sqrt(1 - nx * nx - ny * ny);
    const px = x / dot;
    const py = y / dot;

    const facing = -0.38 * nx - 0.66 * ny + 0.65 * nz;
    const soft = 0.4 + 0.78 * (facing > 0 ? facing : 0) - 0.1 * ny;
    const streak = sample(clouds, px * 0.35 + py * 0.5, py * 0.25 - px * 0.1) - 0.5;
    const mirrored = surroundings[byte((ny * 0.92 + nx * 0.25 + streak * 0.3 + 1) * 127.5) | 0]!;
    // Highlights sit where the surface faces halfway between the eye and the light.
    const half = -0.209 * nx - 0.363 * ny + 0.908 * nz;
    const half2 = half * half;
    const half8 = half2 * half2 * half2 * half2;
    const bright = half > 0.8 ? half8 * half8 * half8 * half8 * half8 : 0;

    const shadow = (around[out < above ? out : out - above]! + around[out]!) * 0.5 - up[id]!;
    const shade = shadow > 0 ? 1 / (1 + shadow * 0.42) : 1;

    let texture = 1;
    switch (grain[id]) {
      case 1: texture = 0.95 + 0.1 * sample(dust, px * 0.18, py * 2.2); break;
      case 2: texture = 0.9 + 0.2 * sample(dust, px * 1.9, py * 1.9); break;
      case 3:
        texture = 0.8 + 0.16 * Math.sin((py * 0.55 + sample(clouds, px * 0.28, py * 0.9) * 13) * 1.7) + 0.16 * sample(dust, px * 0.16, py * 1.6);
        break;
      case 4: texture = 0.9 + 0.1 * Math.sin(px * 2.6 + py * 1.3) * Math.sin(py * 2.6 - px * 1.3) + 0.1 * sample(dust, px, py); break;
      case 5: texture = 0.82 + 0.34 * sample(dust, px * 1.3, py * 1.3); break;
    }

    const plain = (soft + (mirrored - soft) * metal[id]!) * shade * texture;
    const lit = (plain + (1.15 - plain) * glow[id]!) * weight;
    const white = bright * shiny[id]! * shade * weight;
    reds += red[id]! * lit + white;
    greens += green[id]! * lit + white;
    blues += blue[id]! * lit + white;
    if (!paint[id]) return;
    painted += weight;
    lights += soft * shade * weight;
    shines += mirrored * shade * weight;
    glosses += bright * shade * weight;
    holds += (far[index]! > hold * hold ? 1 : Math.sqrt(far[index]!) / hold) * weight;
  };

  const result: Relief = {
    ...place,
    canvas: { left: 0, top: 0, width: 0, height: 0 },
    halo: new Uint8Array(0),
    bare: new Uint8Array(pixels * 3), alpha: new Uint8Array(pixels), paint: new Uint8Array(pixels),
    light: new Uint8Array(pixels), shine: new Uint8Array(pixels), gloss: new Uint8Array(pixels), hold: new Uint8Array(pixels),
  };
  let [left, top, right, bottom] = [width, height, 0, 0];
  for (let y = 0, out = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1, out += 1) {
      const index = y * fine * wide + x * fine;
      const [a, b, c, d] = [ids[index]!, ids[index + 1]!, ids[index + wide]!, ids[index + wide + 1]!];
      if (!(a || b || c || d)) continue;
      reds = greens = blues = painted = lights = shines = glosses = holds = 0;
      let cover = 4;
      if (a === b && a === c && a === d) look(x * 2, y * 2, index, a, out, out, 4);
      else {
        cover = 0;
        for (let corner = 0; corner < 4; corner += 1) {
          const [right, below] = [corner & 1, corner >> 1];
          const place2 = index + below * wide + right;
          const id = ids[place2]!;
          if (!id) continue;
          const [beside, over] = [out + (right ? 1 : -1), out + (below ? width : -width)];
          const near = whole[beside] === id ? beside : whole[over] === id ? over : -1;
          look(x * 2 + right, y * 2 + below, place2, id, out, near, 1);
          cover += 1;
        }
      }
      result.bare[out * 3] = byte(reds / cover);
      result.bare[out * 3 + 1] = byte(greens / cover);
      result.bare[out * 3 + 2] = byte(blues / cover);
      // At the rim of a hole only the count of covered pixels knows how much one sees.
      result.alpha[out] = cover === 4 ? 255 : outer[out]! < 255 ? outer[out]! : (255 * cover) / 4;
      if (!painted) continue;
      if (x < left) left = x;
      if (x >= right) right = x + 1;
      if (y < top) top = y;
      bottom = y + 1;
      result.paint[out] = (255 * painted) / cover;
      result.light[out] = byte((lights / painted) * 128);
      result.shine[out] = byte((shines / painted) * 128);
      result.gloss[out] = byte((glosses / painted) * 255);
      result.hold[out] = byte((holds / painted) * 255);
    }
  }
  result.halo = halo(result.alpha, width, height, unit);
  if (right) result.canvas = { left, top, width: right - left, height: bottom - top };
  return result;
}

/** The plain thing, without paint, on its frame. */
export async function figure(parts: Part[], width: number, height: number): Promise<Buffer> {
  const shape = await relief(parts, 1, { width, height });
  const out = Buffer.alloc(width * height * 4);
  for (let y = 0, index = 0; y < shape.height; y += 1) {
    for (let x = 0, to = ((y + shape.top) * width + shape.left) * 4; x < shape.width; x += 1, index += 1, to += 4) {
      out.set(shape.bare.subarray(index * 3, index * 3 + 3), to);
      out[to + 3] = shape.alpha[index]!;
    }
  }
  return sharp(out, { raw: { width, height, channels: 4 } }).png({ compressionLevel: 1 }).toBuffer();
}
