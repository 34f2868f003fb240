import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

/** The round check mark. */
export function Tick({ isOn, isDisabled = false, size = 16 }: { isOn: boolean; isDisabled?: boolean; size?: number }) {
  const colours = useColours();
  return (
    <View
      style={{
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: 1,
        alignItems: 'center',
        justifyContent: 'center',
        borderColor: isOn ? colours.ThemeColor : colours.SubLightGrayTitleColor,
        backgroundColor: isOn ? colours.ThemeColor : isDisabled ? colours.PlateGrayColor : 'transparent',
      }}
    >
      {isOn && <Check size={size * 0.69} strokeWidth={3.5} color={CommonWhite} />}
    </View>
  );
}

interface TickRowProps {
  label: string;
  isOn: boolean;
  isDisabled?: boolean;
  onChange: (isOn: boolean) => void;
}

/** A checkbox with its label. */
export function TickRow({ label, isOn, isDisabled = false, onChange }: TickRowProps) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={isOn}
      disabled={isDisabled}
      onPress={() => onChange(!isOn)}
      style={{
        minHeight: 40,
        flexDirection: 'row',
        alignItems: 'center',
        gap: space.s,
        opacity: isDisabled ? 0.5 : 1,
      }}
    >
      <Tick isOn={isOn} isDisabled={isDisabled} />
      <AppText size="small" tone="sub">
        {label}
      </AppText>
    </Touchable>
  );
}
