import { useState } from 'react';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { SearchPage } from '@/components/layout/SearchPage';
import { useGame } from '@/core/account/selectedGame';
import { callApi } from '@/core/net/callApi';
import { useSearchHistory, type SearchScope } from '@/core/searchHistory';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { recordSearch } from './api';

export interface PublicSearchParams {
  /** The list that is searched. */
  userName: SearchScope;
  searchName?: string;
  /** The placeholder, where it isn't the usual one. */
  hidden?: string;
  /** Gets the word before the page closes, so that the list loads meanwhile. */
  onSearch: (word: string) => void;
}

/** The name of the list in the reports of searches. */
const sourceOf = (scope: SearchScope): string => (scope.includes('求购') ? '求购市场' : '出租市场');

/** The search page of lists in other areas, with their search history. `ListSearch` opens it. */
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
    params.onSearch(word);
    Router.goBack();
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
