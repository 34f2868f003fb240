import type { Ref } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from './Touchable';
import { AppText } from '@/components/text/AppText';

interface SortButtonProps {
  title: string;
  /** 2: the highest first, 1: the lowest first, 0: not sorted by this. */
  order: 0 | 1 | 2;
  /** Whether the button is highlighted; by default while it sorts. Set it where the title itself names the condition or direction. */
  isOn?: boolean;
  onPress: () => void;
  ref?: Ref<View>;
}

/** Sorts a list. Two arrows show the direction. */
export function SortButton({ title, order, isOn: isSet, onPress, ref }: SortButtonProps) {
  const isOn = isSet ?? order > 0;
  const colours = useColours();
  const t = useTexts();
  const colour = (lit: boolean) => (lit ? colours.ThemeColor : colours.SubLightGrayTitleColor);
  return (
    <Touchable
      label={order && isSet === undefined ? t(order === 2 ? 'sort_down' : 'sort_up', { name: title }) : title}
      accessibilityState={{ selected: isOn }}
      ref={ref}
      onPress={onPress}
      style={{ height: 40, paddingHorizontal: 6, gap: 1, flexDirection: 'row', alignItems: 'center' }}
    >
      <AppText size={13} bold={isOn} tone={isOn ? 'theme' : 'main'}>
        {title}
      </AppText>
      <View>
        <ChevronUp size={11} strokeWidth={3} color={colour(order === 1)} style={{ marginBottom: -4 }} />
        <ChevronDown size={11} strokeWidth={3} color={colour(order === 2)} />
      </View>
    </Touchable>
  );
}
