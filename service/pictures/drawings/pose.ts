import { air } from '../materials';
import { bounds, placed, type Part } from '../relief';
import { multiply, scaled, shifted, turned } from '../shapes';

/** Tubes look the same from every side. */
function isRound({ shape, round }: Part) {
  const heights = shape.points.map(([, y]) => y);
  return round * 2.2 >= Math.max(...heights) - Math.min(...heights);
}

/** Shows a gun as if one stood a little before and above its muzzle: shorter than it is, leaning, with some of its far side. */
export function posed(parts: Part[], lean = 10): Part[] {
  const { left, right, top, bottom } = bounds(parts);
  const [length, height] = [right - left, bottom - top];
  const squeeze = Math.max(0.74, Math.min(1, (height * 2.3) / length));
  const depth = Math.hypot(length * squeeze, height) * (Number(process.env.DEPTH ?? 0.011));
  const pose = multiply(turned(lean), scaled(squeeze, 1));
  const far = parts.filter((one) => one.material !== air && one.up >= 3 && !one.line && !isRound(one)).map((one): Part => ({ ...one, up: one.up - 20, round: one.round / 2 }));
  return [...placed(multiply(shifted(depth * 0.5, -depth), pose), far), ...placed(pose, parts)];
}
