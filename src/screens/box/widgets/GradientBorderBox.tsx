import { useId, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

interface GradientBorderBoxProps {
  width: number;
  height: number;
  borderRadius?: number;
  borderWidth?: number;
  /** The colours of the gradient, from left to right. */
  colors?: readonly string[];
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const corners: ViewStyle[] = [
  { top: 0, left: 0 },
  { top: 0, right: 0 },
  { bottom: 0, left: 0 },
  { bottom: 0, right: 0 },
];

/** A box with a gradient border, and a bright dot in each corner. */
export function GradientBorderBox({
  width,
  height,
  borderRadius = 12,
  borderWidth = 3,
  colors = ['#FF0000', '#00FF00'],
  backgroundColor = 'transparent',
  style,
  children,
}: GradientBorderBoxProps) {
  // Unique, since SVG gradients are found by their id in the whole document.
  const id = `border${useId().replace(/\W/g, '')}`;
  return (
    <View style={[{ width, height }, style]}>
      <Svg width={width} height={height} style={{ position: 'absolute', top: 0, left: 0 }}>
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
            {colors.map((colour, at) => (
              <Stop key={at} offset={at / Math.max(1, colors.length - 1)} stopColor={colour} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect
          x={borderWidth}
          y={borderWidth}
          width={width - 2 * borderWidth}
          height={height - 2 * borderWidth}
          rx={Math.max(0, borderRadius - borderWidth)}
          fill={backgroundColor}
        />
        <Rect
          x={borderWidth / 2}
          y={borderWidth / 2}
          width={width - borderWidth}
          height={height - borderWidth}
          rx={borderRadius}
          fill="none"
          stroke={`url(#${id})`}
          strokeWidth={borderWidth}
        />
      </Svg>
      {corners.map((corner, at) => (
        <View
          key={at}
          style={[{ position: 'absolute', width: 2, height: 2, backgroundColor: 'rgba(255, 188, 72, 1)' }, corner]}
        />
      ))}
      {children}
    </View>
  );
}
