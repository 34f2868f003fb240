import { StyleSheet, View } from 'react-native';
import { useColours } from '@/core/theme/colours';

interface CommonSeparatorProps {
  leftMargin?: number;
  rightMargin?: number;
  topMargin?: number;
  bottomMargin?: number;
  color?: string;
  /** The colour in the margins. */
  bgColor?: string;
}

/** The line between two rows. */
export function CommonSeparator({
  leftMargin = 12,
  rightMargin = 0,
  topMargin = 0,
  bottomMargin = 0,
  color,
  bgColor,
}: CommonSeparatorProps) {
  const colours = useColours();
  return (
    <View style={{ backgroundColor: bgColor ?? colours.whiteBgColor }}>
      <View
        style={{
          height: StyleSheet.hairlineWidth,
          marginLeft: leftMargin,
          marginRight: rightMargin,
          marginTop: topMargin,
          marginBottom: bottomMargin,
          backgroundColor: color ?? colours.separatorColor,
        }}
      />
    </View>
  );
}
