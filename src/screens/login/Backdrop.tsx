import { StyleSheet, View } from 'react-native';
import { LinearGradient } from 'expo-linear-gradient';
import { useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';

/** The background of the login: a gradient and two rings. */
export function Backdrop() {
  const colours = useColours();
  const { width } = useScreen();
  const ring = (size: number, top: number, right: number) =>
    ({
      position: 'absolute',
      width: size,
      height: size,
      borderRadius: size / 2,
      top,
      right,
      borderWidth: size / 8,
      borderColor: colours.SubBackGroundColor,
      opacity: 0.7,
    }) as const;
  return (
    <View
      style={[
        StyleSheet.absoluteFill,
        { overflow: 'hidden', pointerEvents: 'none', backgroundColor: colours.ItemBackGroundColor },
      ]}
    >
      <LinearGradient colors={[colours.SubBackGroundColor, colours.ItemBackGroundColor]} style={{ height: 320 }} />
      <View style={ring(width * 0.62, -width * 0.2, -width * 0.22)} />
      <View style={ring(width * 0.2, width * 0.34, width * 0.3)} />
    </View>
  );
}
