import { StyleSheet, View } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';

/** Lies behind the top of a screen, up to the status bar. */
export function HeaderPicture() {
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        { bottom: undefined, height: insets.top + topBarHeight + 116 },
        gradient(`linear-gradient(180deg, ${isDark ? '#222B4A' : '#D5E0FF'}, ${colours.BackGroundColor})`),
      ]}
    />
  );
}
