import { blued, brass, gunmetal, hollow, lens, polymer, steel, type Material } from '../materials';
import { part, type Part, type Style } from '../relief';
import { box, disc, outline, row } from '../shapes';

// Guns are drawn from their left side: the muzzle points to the left, the bore lies on y = 0, lengths are millimetres.

/** A tube around the line `y`, from `x` on. */
export const tube = (material: Material, x: number, y: number, length: number, radius: number, style: Style = {}): Part =>
  part(material, box(x, y - radius, length, radius * 2, Math.min(1.5, radius / 3)), { up: 3, round: radius, ...style });

export const screws = (radius: number, ...places: [number, number][]): Part[] =>
  places.map(([x, y]) => part(steel, disc(x, y, radius), { up: 12, round: radius * 0.8 }));

/** A rail for sights, standing on the line `y`. */
export const rail = (x: number, y: number, length: number, style: Style = {}): Part[] => [
  part(blued, box(x, y - 5, length, 6), { up: 9, round: 1.5, ...style }),
  part(blued, row(Math.floor(length / 10), 10, 0, (step) => box(x + 2 + step, y - 9, 5.5, 6, 0.8)), { up: 10, round: 1.2, ...style }),
];

/** Slanted grooves that fingers find hold on. */
export const grooves = (x: number, y: number, count: number, step: number, height: number, lean = 0, style: Style = {}): Part =>
  part(blued, row(count, step, 0, (at) => outline(`${x + at + lean},${y} ${x + at + lean + step * 0.42},${y} ${x + at + step * 0.42},${y + height} ${x + at},${y + height}`)),
    { up: 6, round: 0.8, paint: true, ...style });

/** The bow below the receiver and the trigger in it. */
export const trigger = (x: number, y: number, width: number, height: number, material = blued): Part[] => [
  part(material, box(x, y - height, width, height * 2, height * 0.45), { up: 1.5, round: 2.2, line: 4.6 }),
  part(gunmetal, `${x + width * 0.48},${y - 4} ${x + width * 0.66},${y - 4} ${x + width * 0.6},${y + height * 0.4}~ ${x + width * 0.44},${y + height * 0.74} ${x + width * 0.38},${y + height * 0.7} ${x + width * 0.5},${y + height * 0.36}~`,
    { up: 2, round: 2 }),
];

/** An opening with the bolt or the barrel in it. */
export const port = (x: number, y: number, width: number, height: number, inside: Material = steel): Part[] => [
  part(hollow, box(x, y, width, height, 2), { up: 5, round: 1 }),
  part(inside, box(x + 1.5, y + height * 0.22, width - 3, height * 0.78 - 1, 1.5), { up: 6, round: height * 0.34 }),
];

/** A telescopic sight above the line `y`, on two rings. */
export function scope(x: number, y: number, length: number, size = 1, painted = false): Part[] {
  const axis = y - 24 * size;
  const [front, back] = [x + length * 0.3, x + length * 0.72];
  const style = { paint: painted };
  return [
    ...[front + 4, back - 16].map((place) => part(blued, `${place - 2},${y + 2} ${place},${axis} ${place + 14},${axis} ${place + 16},${y + 2}`, { up: 9, round: 2 })),
    tube(polymer, x + length * 0.18, axis, length * 0.7, 11 * size, { up: 10, ...style }),
    part(polymer, `${x},${axis - 19 * size}@2 ${x + length * 0.2},${axis - 19 * size}@3 ${x + length * 0.3},${axis - 11 * size} ${x + length * 0.3},${axis + 11 * size} ${x + length * 0.2},${axis + 19 * size}@3 ${x},${axis + 19 * size}@2`,
      { up: 11, round: 18 * size, ...style }),
    part(polymer, `${x + length * 0.76},${axis - 11 * size} ${x + length * 0.84},${axis - 15 * size}@3 ${x + length},${axis - 15 * size}@2 ${x + length},${axis + 15 * size}@2 ${x + length * 0.84},${axis + 15 * size}@3 ${x + length * 0.76},${axis + 11 * size}`,
      { up: 11, round: 14 * size, ...style }),
    part(lens, `${x - 1},${axis - 17 * size} ${x + 3},${axis - 17 * size} ${x + 3},${axis + 17 * size} ${x - 1},${axis + 17 * size} ${x - 5},${axis}~`, { up: 10, round: 8 * size }),
    ...[front + 4, back - 16].map((place) => part(blued, box(place, axis - 13 * size, 14, 26 * size, 2), { up: 13, round: 12 * size })),
    part(blued, box(x + length * 0.46, axis - 22 * size, 20 * size, 14 * size, 2), { up: 12, round: 5 * size }),
    part(blued, disc(x + length * 0.46 + 10 * size, axis, 8.5 * size), { up: 14, round: 4 * size }),
    part(steel, box(x + length * 0.46 + 1.5, axis - 22 * size, 20 * size - 3, 1.6, 0.5), { up: 14, round: 0.8 }),
  ];
}

/** A straight magazine that leans by `lean` towards the muzzle, with ribs along it. */
export function magazine(x: number, y: number, width: number, height: number, lean: number, material: Material = blued, paint = false): Part[] {
  const [low, left] = [y + height, x - lean];
  const rib = (share: number) => `${x + width * share},${y + 10} ${x + width * (share + 0.09)},${y + 10} ${left + width * (share + 0.09)},${low - 12} ${left + width * share},${low - 12}`;
  return [
    part(material, `${x},${y} ${x + width},${y} ${left + width},${low}@3 ${left},${low}@3`, { up: 3, round: 6, paint }),
    ...[0.22, 0.46, 0.7].map((share) => part(material, rib(share), { up: 2.2, round: 1.5, paint })),
    part(polymer, `${left - 2},${low - 7}@2 ${left + width + 2},${low - 7}@2 ${left + width + 2},${low + 3}@2 ${left - 2},${low + 3}@2`, { up: 4, round: 3 }),
  ];
}

/** Cartridges on their way into a belt-fed gun. */
export const belt = (x: number, y: number, count: number, stepX: number, stepY: number): Part[] => [
  part(brass, row(count, stepX, stepY, (dx, dy) => box(x + dx, y + dy, 8, 36, 3.5)), { up: 11, round: 4 }),
  part(blued, row(count, stepX, stepY, (dx, dy) => box(x + dx - 1, y + dy + 14, 10, 5, 1)), { up: 12, round: 2 }),
];
