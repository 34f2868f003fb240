import { View, type StyleProp, type ViewStyle } from 'react-native';

interface ProgressBarProps {
  /** From 0 to 1. */
  progress: number;
  height: number;
  /** The colour of the whole bar. */
  barColor: string;
  fillColor: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A horizontal bar, filled from the left. It is as wide as its parent. */
export function ProgressBar({ progress, height, barColor, fillColor, containerStyle }: ProgressBarProps) {
  const share = Math.min(1, Math.max(0, progress || 0));
  const round = { height, borderRadius: height / 2 };
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(share * 100)}
      style={[round, { overflow: 'hidden', backgroundColor: barColor }, containerStyle]}
    >
      <View style={[round, { width: `${share * 100}%`, backgroundColor: fillColor }]} />
    </View>
  );
}
