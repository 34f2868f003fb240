import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from './Touchable';

/** Opens a list's filter. Highlighted while a filter is on. */
export function FilterButton({ isOn = false, onPress }: { isOn?: boolean; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      label={t('filter')}
      accessibilityState={{ selected: isOn }}
      onPress={onPress}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <SlidersHorizontal
        size={20}
        strokeWidth={isOn ? 2.4 : 2}
        color={isOn ? colours.ThemeColor : colours.MainTitleColor}
      />
    </Touchable>
  );
}
