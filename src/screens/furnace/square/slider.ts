export interface SliderRange {
  minValue: number;
  maxValue: number;
}

const between = (value: number, from: number, to: number) => Math.min(to, Math.max(from, value));

/** Where the handle stands for a value; `travel` is the way from one end to the other. */
export const offsetOf = (value: number, { minValue, maxValue }: SliderRange, travel: number): number =>
  Math.round((between(value - minValue, 0, maxValue - minValue) / (maxValue - minValue)) * travel);

/** What a handle that was dragged to an offset comes to. It stops at both ends. */
export function moved(to: number, { minValue, maxValue }: SliderRange, travel: number) {
  const offset = between(Math.round(to), 0, travel);
  const share = travel ? offset / travel : 0;
  return { offset, value: between(Math.round(minValue + share * (maxValue - minValue)), minValue, maxValue) };
}
