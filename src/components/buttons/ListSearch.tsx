import type { StyleProp, ViewStyle } from 'react-native';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import type { SearchScope } from '@/core/searchHistory';
import { SearchButton } from './SearchButton';

interface ListSearchProps {
  /** Each list has a search history of its own. */
  scope: SearchScope;
  word: string;
  /** Gets the new word, or an empty one when it is cleared. */
  onSearch: (word: string) => void;
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
}

/** The search of a list, on a page of its own. */
export function ListSearch({ scope, word, onSearch, placeholder, style }: ListSearchProps) {
  const t = useTexts();
  const hint = placeholder ?? t('sy_input_key');
  return (
    <SearchButton
      text={word}
      placeholder={hint}
      onPress={() => Router.push('/PublicSearch', { userName: scope, searchName: word, hidden: hint, onSearch })}
      onClear={() => onSearch('')}
      style={style}
    />
  );
}
