import type { View } from '../address';
import { air, darkLeather, fabric, polymer, tinted } from '../materials';
import { bounds, part, placed, type Part } from '../relief';
import { limb, multiply, row, scaled, shifted, turned, type Matrix } from '../shapes';
import { isGuard } from './gunParts';

/** Tubes look the same from every side. */
function isRound({ shape, round }: Part) {
  const heights = shape.points.map(([, y]) => y);
  return round * 2.2 >= Math.max(...heights) - Math.min(...heights);
}

/** A gloved hand around an upright grip at 0,0: what lies behind the grip and what lies before it. */
function fist(place: Matrix): [behind: Part[], before: Part[]] {
  const glove = tinted(darkLeather, '#3b3f47');
  const fingers = [0, 18, 36, 53];
  return [
    placed(place, [
      part(fabric('#2f4a6b'), limb(62, 44, 27, 136, 116, 34), { up: -4, round: 26 }),
      part(polymer, limb(50, 32, 27, 66, 48, 28), { up: -2, round: 12 }),
      part(glove, '4,-30~ 38,-26~ 56,4~ 54,44~ 26,66~ -4,62~', { up: 0, round: 20 }),
    ]),
    placed(place, [
      ...fingers.map((y, index) =>
        part(glove, limb(24, y, 9.6 - index * 0.5, -19 + index * 1.5, y + 4, 8.8 - index * 0.5), { up: 26 + index, round: 8.5 })),
      part(glove, limb(34, -16, 11, -14, -24, 8.6), { up: 32, round: 9 }),
      part(polymer, row(4, 0, 18, (_, y) => limb(6, y + 1, 4.6, -1, y + 1.6, 4.6)), { up: 36, round: 3.4 }),
    ]),
  ];
}

/** Where a hand goes: on the grip behind the trigger's bow, in the opening of a gun without one, or around the handle of a knife. */
function held(parts: Part[]): Part[] {
  const guard = parts.find(isGuard);
  const { left, right, top, bottom } = bounds(guard ? [guard] : parts);
  const place = guard
    ? multiply(shifted(right + 26, (top + bottom) / 2 + 22), turned(-8))
    : right - left > 450
      ? multiply(shifted(left + (right - left) * 0.455, top + (bottom - top) * 0.76), turned(-8))
      : multiply(shifted(left + (right - left) * 0.84, (top + bottom) / 2), multiply(turned(84), scaled(0.9)));
  const [behind, before] = fist(place);
  return [...behind, ...parts, ...before];
}

/**
 * Shows a gun or a knife as if one stood a little before and above its tip: shorter than it is, leaning, with some of its far side.
 * From the front and from the back it lies straight.
 */
export function posed(parts: Part[], lean: number, view: View = 'side'): Part[] {
  const { left, right, top, bottom } = bounds(parts);
  const [length, height] = [right - left, bottom - top];
  const squeeze = Math.max(0.74, Math.min(1, (height * 2.3) / length));
  const depth = Math.hypot(length * squeeze, height) * 0.011;
  const turn = view === 'side' ? lean : view === 'hand' ? lean + 8 : 0;
  const pose = multiply(turned(turn), scaled(view === 'back' ? -squeeze : squeeze, 1));
  // Grooves and holes have no far side.
  const far = parts.filter((one) => one.material !== air && one.up >= 3 && one.round > 1.2 && !one.line && !isRound(one))
    .map((one): Part => ({ ...one, up: one.up - 20, round: one.round / 2 }));
  return [...placed(multiply(shifted(depth * 0.5, -depth), pose), far), ...placed(pose, view === 'hand' ? held(parts) : parts)];
}
