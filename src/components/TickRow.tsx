import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import { CommonWhite, useColours } from '@/core/colours';
import { space } from '@/core/design';
import { Touchable } from './Touchable';
import { Words } from './Words';

interface TickRowProps {
  label: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** A choice that is ticked or not, with its words beside it. */
export function TickRow({ label, isOn, onChange }: TickRowProps) {
  const colours = useColours();
  return (
    <Touchable
      kind="plain"
      role="checkbox"
      aria-checked={isOn}
      onPress={() => onChange(!isOn)}
      style={{ minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: space.s }}
    >
      <View
        style={{
          width: 16,
          height: 16,
          borderRadius: 8,
          borderWidth: 1,
          alignItems: 'center',
          justifyContent: 'center',
          borderColor: isOn ? colours.ThemeColor : colours.SubLightGrayTitleColor,
          backgroundColor: isOn ? colours.ThemeColor : 'transparent',
        }}
      >
        {isOn && <Check size={11} strokeWidth={3.5} color={CommonWhite} />}
      </View>
      <Words size="small" tone="sub">
        {label}
      </Words>
    </Touchable>
  );
}
