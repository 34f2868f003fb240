import { linearGradient } from './GradientView';

it.each([
  [undefined, undefined, undefined, 'linear-gradient(to right, #000 0%, #888 50%, #FFF 100%)'],
  [[0.04, 0.42, 0.96], { x: 0.5, y: 0 }, { x: 0.5, y: 1 }, 'linear-gradient(to bottom, #000 4%, #888 42%, #FFF 96%)'],
  [undefined, { x: 1, y: 0.5 }, { x: 0.5, y: 0.5 }, 'linear-gradient(to left, #000 0%, #888 25%, #FFF 50%)'],
  [undefined, { x: 0, y: 0 }, { x: 1, y: 1 }, 'linear-gradient(to bottom right, #000 0%, #888 50%, #FFF 100%)'],
])('with stops %j from %j to %j: %s', (locations, start, end, css) => {
  expect(linearGradient(['#000', '#888', '#FFF'], locations, start, end)).toBe(css);
});
