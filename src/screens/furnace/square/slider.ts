export interface SliderRange {
  minValue: number;
  maxValue: number;
}

const between = (value: number, from: number, to: number) => Math.min(to, Math.max(from, value));

/** The handle's position for a value. `travel` is the distance between both ends. */
export const offsetOf = (value: number, { minValue, maxValue }: SliderRange, travel: number): number =>
  Math.round((between(value - minValue, 0, maxValue - minValue) / (maxValue - minValue)) * travel);

/** The position and value after dragging the handle, limited to the slider's range. */
export function moved(to: number, { minValue, maxValue }: SliderRange, travel: number) {
  const offset = between(Math.round(to), 0, travel);
  const share = travel ? offset / travel : 0;
  return { offset, value: between(Math.round(minValue + share * (maxValue - minValue)), minValue, maxValue) };
}
