import type { ReactElement } from 'react';
// @ts-expect-error The package has no types of its own.
import { unstable_createElement } from 'react-native-web';

/*
 * Replaces react-native-svg for icons in browsers (see metro.config.js):
 * the browser's SVG elements need no library. Screen readers get the name of what they stand in.
 */
export const Svg = (props: object): ReactElement => unstable_createElement('svg', { 'aria-hidden': true, ...props });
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
