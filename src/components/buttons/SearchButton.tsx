import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import Search from 'lucide-react-native/icons/search';
import { useColours } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from './Touchable';
import { AppText } from '@/components/text/AppText';

interface SearchButtonProps {
  /** The current search word. */
  text?: string;
  placeholder: string;
  onPress: () => void;
  /** Called by the button that clears the word. Without it, there is no such button. */
  onClear?: () => void;
  /** Other controls at the end of the bar. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Looks like a search field, and opens the page to search on. */
export function SearchButton({ text, placeholder, onPress, onClear, children, style }: SearchButtonProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View
      style={[
        {
          flex: 1,
          height: 36,
          flexDirection: 'row',
          alignItems: 'center',
          borderRadius: 18,
          backgroundColor: colours.searchBarBgColor,
        },
        style,
      ]}
    >
      <Touchable
        label={text || placeholder}
        onPress={onPress}
        style={{
          flex: 1,
          height: 36,
          paddingLeft: 10,
          gap: 6,
          flexDirection: 'row',
          alignItems: 'center',
          borderRadius: 18,
        }}
      >
        <Search size={16} color={colours.LightGrayTitleColor} />
        <AppText size={13} tone={text ? 'main' : 'light'} numberOfLines={1} style={{ flex: 1 }}>
          {text || placeholder}
        </AppText>
      </Touchable>
      {!!text && onClear && (
        <Touchable
          label={t('clear_input')}
          onPress={onClear}
          style={{ width: 40, height: 36, alignItems: 'center', justifyContent: 'center' }}
        >
          <CircleX size={16} color={colours.LightGrayTitleColor} />
        </Touchable>
      )}
      {children}
    </View>
  );
}
