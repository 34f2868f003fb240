import { useState } from 'react';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { SearchPage } from '@/components/layout/SearchPage';
import { useSearchHistory } from '@/core/searchHistory';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';

/** The search page of the simulator, of users' trade-up pages and of furnaces. An empty text clears the search. */
export default function TradeUpSearch() {
  const params = useParams('/TradeUpSearch');
  const t = useTexts();
  const [text, setText] = useState(params.text);
  const [key, kept] = params.isForFurnaces ? (['FunaceHistory', 20] as const) : (['TradeUpSearchHistory', 10] as const);
  const history = useSearchHistory<string>(key, (word) => word, kept);
  const field = useFocusOnOpen();
  const search = (word: string) => {
    if (word) history.add(word);
    params.onSearch(word);
    Router.goBack();
  };
  return (
    <SearchPage
      field={field}
      text={text}
      placeholder={t(params.isForFurnaces ? 'furnace_search_placeholder' : 'sy_input_key')}
      onChange={setText}
      onSearch={() => search(text)}
      onClear={() => setText('')}
      history={history.entries}
      onHistory={(index) => search(history.entries[index]!)}
      onClearHistory={history.clear}
    />
  );
}
