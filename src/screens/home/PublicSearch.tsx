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
  /** The list in which to search. */
  userName: SearchScope;
  searchName?: string;
  /** The placeholder of the field, if it isn't the default one. */
  hidden?: string;
  /** Called with the search word before the page closes, so that the list is already loading then. */
  onSearch: (word: string) => void;
}

/** The name of the list in search statistics. */
const sourceOf = (scope: SearchScope): string => (scope.includes('求购') ? '求购市场' : '出租市场');

/** The search page for lists of other areas, with their search history. Opened by `ListSearch`. */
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
