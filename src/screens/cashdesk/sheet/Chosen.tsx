import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { CommonWhite, useColours } from '@/core/colours';

/** The mark at the end of a row that can be chosen. */
export function Chosen({ isOn, size = 20 }: { isOn: boolean; size?: number }) {
  const colours = useColours();
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: isOn ? 0 : 1.5,
        borderColor: colours.PlateGrayColor,
        backgroundColor: isOn ? colours.ThemeColor : 'transparent',
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      {isOn && <Check size={size * 0.62} strokeWidth={3.2} color={CommonWhite} />}
    </View>
  );
}
