import { StyleSheet, View } from 'react-native';
import { useColours, useIsDark } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { gradient } from './GradientView';

/** A main screen's colour, in the light and in the dark theme. */
export type TintColours = readonly [light: string, dark: string];
const blue: TintColours = ['#D5E0FF', '#222B4A'];

/** Lies behind the top of a page, from the status bar on, and fades into it. `height`: below the status bar. */
export function Tint({ colours: [light, dark] = blue, height = 160 }: { colours?: TintColours; height?: number }) {
  const page = useColours().BackGroundColor;
  const isDark = useIsDark();
  const { insets } = useScreen();
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        { bottom: undefined, height: insets.top + height },
        gradient(`linear-gradient(180deg, ${isDark ? dark : light}, ${page})`),
      ]}
    />
  );
}
