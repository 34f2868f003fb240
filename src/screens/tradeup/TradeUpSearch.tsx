import { useState } from 'react';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { SearchPage } from '@/components/layout/SearchPage';
import { emit } from '@/core/events';
import { useSearchHistory } from '@/core/searchHistory';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import type { TradeUpSearchParams } from '@/trade/formulas/search';

const isFurnace = (from: TradeUpSearchParams['from']) =>
  from === 'FunaceSquare' || from === 'FurnaceRecord' || from === 'MyCombinedsquare';

/** Takes the text back to the list that has opened the search. */
function answer({ defIndex = 0, ...params }: TradeUpSearchParams, value: string): void {
  const { from } = params;
  if (from === 'FunaceSquare' || from === 'FurnaceRecord' || from === 'MyCombinedsquare') {
    Router.pop();
    emit('SearchBarTextChangeNoti', { value, from, ...(from === 'MyCombinedsquare' && { index: defIndex }) });
    return;
  }
  const isUserPage = from === 'TradeUpUserResults' || from === 'TradeUpUserFormula';
  Router.getStackRefreshGoTo(isUserPage ? '/TradeUpUserPage' : '/TradeUpSimulateContainer', {
    ...params,
    searchText: `${from}${value}`,
  } as never);
}

/** The search page of the simulator, of users' trade-up pages and of furnaces. An empty text ends a search. */
export default function TradeUpSearch() {
  const params = useParams('/TradeUpSearch');
  const t = useTexts();
  const [text, setText] = useState(params.searchText ?? '');
  const [key, kept] = isFurnace(params.from)
    ? (['FunaceHistory', 20] as const)
    : (['TradeUpSearchHistory', 10] as const);
  const history = useSearchHistory<string>(key, (word) => word, kept);
  const field = useFocusOnOpen();
  const search = (word: string) => {
    if (word) history.add(word);
    answer(params, word);
  };
  const hasOwnHint = params.from === 'FunaceSquare' || params.from === 'FurnaceRecord';
  return (
    <SearchPage
      field={field}
      text={text}
      placeholder={t(hasOwnHint ? 'furnace_search_placeholder' : 'sy_input_key')}
      onChange={setText}
      onSearch={() => search(text)}
      onClear={() => setText('')}
      history={history.entries}
      onHistory={(index) => search(history.entries[index]!)}
      onClearHistory={history.clear}
    />
  );
}
