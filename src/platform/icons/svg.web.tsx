import type { ReactElement } from 'react';
// @ts-expect-error The package has no types of its own.
import { unstable_createElement } from 'react-native-web';

/*
 * Replaces react-native-svg for icons in browsers (see metro.config.js), which can render SVG elements without a
 * library.
 */

/** Lucide sets `aria-hidden` to the text "true", but React Native Web only accepts the boolean. */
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
