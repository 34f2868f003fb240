import type { Ref } from 'react';
import { TextInput, View, type StyleProp, type ViewStyle } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import Search from 'lucide-react-native/icons/search';
import { useColours } from '@/core/theme/colours';
import { size, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Touchable } from '@/components/buttons/Touchable';

interface SearchFieldProps {
  text: string;
  onChange: (text: string) => void;
  /** The keyboard's search key. */
  onSearch: () => void;
  onClear: () => void;
  placeholder: string;
  autoFocus?: boolean;
  /** The cursor has left the field. */
  onBlur?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

/** A field for words to look for. It can be emptied while there is something in it. */
export function SearchField({
  text,
  onChange,
  onSearch,
  onClear,
  placeholder,
  autoFocus,
  onBlur,
  style,
  ref,
}: SearchFieldProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View
      style={[
        {
          height: 36,
          paddingLeft: space.m,
          gap: space.s,
          borderRadius: 18,
          flexDirection: 'row',
          alignItems: 'center',
          backgroundColor: colours.TagBackGroundColor,
        },
        style,
      ]}
    >
      <Search size={16} color={colours.LightGrayTitleColor} />
      <TextInput
        ref={ref}
        value={text}
        onChangeText={onChange}
        onSubmitEditing={onSearch}
        placeholder={placeholder}
        placeholderTextColor={colours.LightGrayTitleColor}
        aria-label={placeholder}
        returnKeyType="search"
        enterKeyHint="search"
        autoCapitalize="none"
        autoCorrect={false}
        autoFocus={autoFocus}
        onBlur={onBlur}
        style={{
          flex: 1,
          minWidth: 0,
          height: 36,
          paddingVertical: 0,
          fontSize: size.text,
          color: colours.MainTitleColor,
          outlineWidth: 0,
        }}
      />
      {!!text && (
        <Touchable
          kind="plain"
          label={t('clear_input')}
          onPress={onClear}
          style={{ width: 36, height: 36, alignItems: 'center', justifyContent: 'center' }}
        >
          <CircleX size={16} color={colours.LightGrayTitleColor} />
        </Touchable>
      )}
    </View>
  );
}
