import type { ReactElement } from 'react';
// @ts-expect-error The package has no types of its own.
import { unstable_createElement } from 'react-native-web';

/*
 * What the icons draw with in a browser, in place of react-native-svg (see metro.config.js):
 * the browser's own elements do it without any code.
 */
export const Svg = (props: object): ReactElement => unstable_createElement('svg', props);
export const [Circle, Ellipse, G, Line, Path, Polygon, Polyline, Rect] = [
  'circle',
  'ellipse',
  'g',
  'line',
  'path',
  'polygon',
  'polyline',
  'rect',
];
