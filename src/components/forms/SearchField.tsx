import type { Ref } from 'react';
import { StyleSheet, type StyleProp, type TextInput, type ViewStyle } from 'react-native';
import Search from 'lucide-react-native/icons/search';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { TextField } from './TextField';

interface SearchFieldProps {
  text: string;
  onChange: (text: string) => void;
  /** Called by the keyboard's search key. */
  onSearch: () => void;
  onClear: () => void;
  placeholder: string;
  autoFocus?: boolean;
  /** The cursor has left the field. */
  onBlur?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

/** A search field with a button to clear it. */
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
  return (
    <TextField
      ref={ref}
      kind="plain"
      value={text}
      onChangeText={onChange}
      onClear={onClear}
      onSubmitEditing={onSearch}
      placeholder={placeholder}
      isSearch
      autoCapitalize="none"
      autoCorrect={false}
      autoFocus={autoFocus}
      onBlur={onBlur}
      start={<Search size={16} color={colours.LightGrayTitleColor} />}
      style={[styles.field, { backgroundColor: colours.TagBackGroundColor }, style]}
    />
  );
}

const styles = StyleSheet.create({
  field: { height: 36, paddingLeft: space.m, gap: space.s, borderRadius: 18 },
});
