import { blued, brass, gunmetal, hollow, lens, polymer, steel, type Material } from '../materials';
import { part, placed, type Part, type Style } from '../relief';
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
  part(blued, row(count, step, 0, (at) => {
    const [low, high, wide] = [x + at, x + at + lean, step * 0.42];
    return outline(`${high},${y} ${high + wide},${y} ${low + wide},${y + height} ${low},${y + height}`);
  }),
    { up: 6, round: 0.8, paint: true, ...style });

const guardLine = 4.6;
/** Tells the bow around the trigger, from which one knows where the hand goes. */
export const isGuard = (one: Part) => one.line === guardLine;

/** The bow below the receiver and the trigger in it. */
export const trigger = (x: number, y: number, width: number, height: number, material = blued): Part[] => [
  part(material, box(x, y - height, width, height * 2, height * 0.45), { up: 1.5, round: 2.2, line: guardLine }),
  // Drawn for a bow of 10 x 10 below the origin.
  part(gunmetal, '4.8,-1 6.6,-1 6,4~ 4.4,7.4 3.8,7 5,3.6~', { up: 2, round: 2, at: [width / 10, 0, 0, height / 10, x, y] }),
];

/** An opening with the bolt or the barrel in it. */
export const port = (x: number, y: number, width: number, height: number, inside: Material = steel): Part[] => [
  part(hollow, box(x, y, width, height, 2), { up: 5, round: 1 }),
  part(inside, box(x + 1.5, y + height * 0.22, width - 3, height * 0.78 - 1, 1.5), { up: 6, round: height * 0.34 }),
];

/** A telescopic sight above the line `y`, on two rings. */
export function scope(x: number, y: number, length: number, size = 1, painted = false): Part[] {
  const style = { paint: painted };
  // Drawn around y = 0 and 100 long.
  return placed([length / 100, 0, 0, size, x, y - 24 * size], [
    ...[32, 64].map((place) => part(blued, `${place - 1},26 ${place},0 ${place + 7},0 ${place + 8},26`, { up: 9, round: 2 })),
    part(polymer, box(18, -11, 70, 22), { up: 10, round: 11 * size, ...style }),
    part(polymer, '0,-19@2 20,-19@3 30,-11 30,11 20,19@3 0,19@2', { up: 11, round: 18 * size, ...style }),
    part(polymer, '76,-11 84,-15@3 100,-15@2 100,15@2 84,15@3 76,11', { up: 11, round: 14 * size, ...style }),
    part(lens, '-0.5,-17 1.5,-17 1.5,17 -0.5,17 -2.5,0~', { up: 10, round: 8 * size }),
    ...[32, 64].map((place) => part(blued, box(place, -13, 7, 26, 1), { up: 13, round: 12 * size })),
    part(blued, box(46, -22, 10, 14, 1), { up: 12, round: 5 * size }),
    part(blued, disc(51, 0, 4.2, 8.5), { up: 14, round: 4 * size }),
    part(steel, box(46.6, -22, 8.8, 1.6, 0.5), { up: 14, round: 0.8 }),
  ]);
}

/** A straight magazine that leans by `lean` towards the muzzle, with ribs along it. */
export function magazine(x: number, y: number, width: number, height: number, lean: number, material: Material = blued, paint = false): Part[] {
  const [low, left] = [y + height, x - lean];
  const rib = (share: number) => {
    const [from, to] = [width * share, width * (share + 0.09)];
    return `${x + from},${y + 10} ${x + to},${y + 10} ${left + to},${low - 12} ${left + from},${low - 12}`;
  };
  return [
    part(material, `${x},${y} ${x + width},${y} ${left + width},${low}@3 ${left},${low}@3`, { up: 3, round: 6, paint }),
    ...[0.22, 0.46, 0.7].map((share) => part(material, rib(share), { up: 2.2, round: 1.5, paint })),
    part(polymer, `${left - 2},${low - 7}@2 ${left + width + 2},${low - 7}@2 ${left + width + 2},${low + 3}@2 ${left - 2},${low + 3}@2`,
      { up: 4, round: 3 }),
  ];
}

/** Cartridges on their way into a belt-fed gun. */
export const belt = (x: number, y: number, count: number, stepX: number, stepY: number): Part[] => [
  part(brass, row(count, stepX, stepY, (dx, dy) => box(x + dx, y + dy, 8, 36, 3.5)), { up: 11, round: 4 }),
  part(blued, row(count, stepX, stepY, (dx, dy) => box(x + dx - 1, y + dy + 14, 10, 5, 1)), { up: 12, round: 2 }),
];
