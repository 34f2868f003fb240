import type { ReactElement } from 'react';
// @ts-expect-error The package has no types of its own.
import { unstable_createElement } from 'react-native-web';

/*
 * Replaces react-native-svg for icons in browsers (see metro.config.js):
 * the browser's SVG elements need no library.
 */

/** Lucide hides icons without a name from screen readers with the text "true"; React Native Web knows only the value. */
export const Svg = ({ 'aria-hidden': isHidden, ...props }: { 'aria-hidden'?: unknown }): ReactElement =>
  unstable_createElement('svg', { ...props, 'aria-hidden': !!isHidden });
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
