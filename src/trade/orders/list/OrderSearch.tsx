import { useState, type ReactNode } from 'react';
import { Keyboard, View } from 'react-native';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { SearchPage } from '@/components/layout/SearchPage';
import { useSearchHistory, type SearchHistoryKey } from '@/core/searchHistory';
import { useColours } from '@/core/theme/colours';

interface OrderSearchProps {
  placeholder: string;
  historyKey: SearchHistoryKey;
  /** Called when the user searches the same text again. */
  onRepeat?: () => void;
  /** Renders the results for the searched text. */
  children: (word: string) => ReactNode;
}

/** A search page for orders. It shows the search history while the field is empty. */
export function OrderSearch({ placeholder, historyKey, onRepeat, children }: OrderSearchProps) {
  const colours = useColours();
  const field = useFocusOnOpen();
  const [text, setText] = useState('');
  const [word, setWord] = useState('');
  const history = useSearchHistory<string>(historyKey, (entry) => entry);

  const search = (next: string) => {
    setText(next);
    setWord(next);
    if (!next) return;
    if (next === word) onRepeat?.();
    history.add(next);
    Keyboard.dismiss();
  };
  return (
    <SearchPage
      field={field}
      text={text}
      placeholder={placeholder}
      onChange={(typed) => (typed.trim() ? setText(typed) : search(''))}
      onSearch={() => search(text.trim())}
      onClear={() => search('')}
      history={history.entries}
      onHistory={(index) => search(history.entries[index]!.trim())}
      onClearHistory={history.clear}
    >
      {word ? <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>{children(word)}</View> : undefined}
    </SearchPage>
  );
}
