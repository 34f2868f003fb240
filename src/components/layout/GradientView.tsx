import { Platform, View, type ViewProps, type ViewStyle } from 'react-native';

/**
 * The background of a view in CSS notation: `gradient('linear-gradient(90deg, #5474F4, #3959DC)')`. The first of several is on top. Android
 * draws none behind a text.
 */
export const gradient = (css: string): ViewStyle =>
  Platform.OS === 'web' ? ({ backgroundImage: css } as ViewStyle) : { experimental_backgroundImage: css };

interface Point {
  x: number;
  y: number;
}

interface GradientViewProps extends ViewProps {
  colors?: readonly string[];
  /** In fractions of the view's size. */
  start?: Point;
  end?: Point;
  /** One fraction for each colour; by default evenly spaced. */
  locations?: readonly number[];
  /** The whole gradient in CSS notation, instead of the other four props. */
  gradientString?: string;
}

/** Converts a gradient to CSS notation. */
export function linearGradient(
  colors: readonly string[],
  locations?: readonly number[],
  start: Point = { x: 0, y: 0.5 },
  end: Point = { x: 1, y: 0.5 },
): string {
  const [across, down] = [end.x - start.x, end.y - start.y];
  const isDiagonal = across !== 0 && down !== 0;
  const direction = [down > 0 ? 'bottom' : down < 0 ? 'top' : '', across > 0 ? 'right' : across < 0 ? 'left' : '']
    .join(' ')
    .trim();
  const length = isDiagonal ? 1 : Math.abs(across || down);
  const first = isDiagonal ? 0 : across > 0 ? start.x : across < 0 ? 1 - start.x : down > 0 ? start.y : 1 - start.y;
  const stops = colors.map((colour, index) => {
    const place = locations?.[index] ?? index / Math.max(colors.length - 1, 1);
    return `${colour} ${Math.round((first + place * length) * 10000) / 100}%`;
  });
  return `linear-gradient(to ${direction || 'right'}, ${stops.join(', ')})`;
}

/** A view with a gradient background, by default from left to right. */
export function GradientView({
  colors = [],
  start,
  end,
  locations,
  gradientString,
  style,
  ...others
}: GradientViewProps) {
  return (
    <View {...others} style={[gradient(gradientString ?? linearGradient(colors, locations, start, end)), style]} />
  );
}
