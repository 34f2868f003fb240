import { useState } from 'react';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { SearchPage } from '@/components/layout/SearchPage';
import { useGame } from '@/core/account/selectedGame';
import { callApi } from '@/core/net/callApi';
import { useSearchHistory } from '@/core/searchHistory';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { recordSearch } from './api';
import { answerSearch, sourceOf } from './searchScopes';

/** The search page of lists in other areas. It keeps a history, and returns the word to the list. */
export default function PublicSearch() {
  const params = useParams('/PublicSearch');
  const t = useTexts();
  const gameId = useGame();
  const [text, setText] = useState(params.searchName ?? '');
  const [hasSearched, setSearched] = useState(false);
  const history = useSearchHistory<string>(`${Number(gameId)}${params.userName}`, (word) => word);

  const field = useFocusOnOpen();

  const search = (word: string) => {
    if (!word) return;
    setText(word);
    setSearched(true);
    history.add(word);
    answerSearch(params, word);
    callApi(recordSearch, { SearchTerms: word, SearchSource: sourceOf(params.userName) }, { quiet: true }).catch(
      () => undefined,
    );
  };

  return (
    <SearchPage
      field={field}
      text={text}
      placeholder={params.hidden || t('sy_input_key')}
      onChange={setText}
      onSearch={() => search(text.trim())}
      onClear={() => {
        setText('');
        setSearched(false);
      }}
      history={hasSearched ? [] : history.entries}
      onHistory={(index) => search(history.entries[index]!)}
      onClearHistory={history.clear}
    />
  );
}
