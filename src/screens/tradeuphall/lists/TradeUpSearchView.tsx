import type { ReactNode, Ref } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { ListSearch } from '@/components/buttons/ListSearch';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import type { SearchScope } from '@/core/searchHistory';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

const HEADER_HEIGHT = 48;

interface TradeUpSearchViewProps {
  scope: SearchScope;
  word: string;
  onSearch: (word: string) => void;
  /** Sort and filter controls at the end of the row. */
  children?: ReactNode;
}

/** The row above each list of the hall, with its search, sort and filters. */
export function TradeUpSearchView({ children, ...search }: TradeUpSearchViewProps) {
  return (
    <View
      style={{
        height: HEADER_HEIGHT,
        paddingLeft: 15,
        paddingRight: space.s,
        gap: space.xs,
        flexDirection: 'row',
        alignItems: 'center',
      }}
    >
      <ListSearch {...search} />
      {children}
    </View>
  );
}

interface SelectButtonProps {
  isOpen: boolean;
  /** A limit is set, so the button is highlighted. */
  isOn: boolean;
  onPress: () => void;
  ref?: Ref<View>;
}

/** Opens the sheet that filters formulas. */
export function SelectButton({ isOpen, isOn, onPress, ref }: SelectButtonProps) {
  const t = useTexts();
  const colours = useColours();
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <Touchable
      ref={ref}
      label={t('trade_filter_figures')}
      accessibilityState={{ selected: isOn, expanded: isOpen }}
      onPress={onPress}
      style={{ height: 40, paddingHorizontal: 6, gap: 2, flexDirection: 'row', alignItems: 'center' }}
    >
      <AppText size={13} bold={isOn} tone={isOn ? 'theme' : 'main'}>
        {t('screen')}
      </AppText>
      <Arrow size={14} strokeWidth={2.6} color={isOn ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
    </Touchable>
  );
}
