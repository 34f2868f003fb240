import { useState } from 'react';
import { Router } from '@/core/navigation/router';

/** The lists that "/TradeUpSearch" searches for. Furnaces hear of the result by an event, the others by their screen's parameters. */
export type TradeUpSearchScope =
  | 'TradeUpInventory'
  | 'TradeUpMarket'
  | 'TradeUpUserResults'
  | 'TradeUpUserFormula'
  | 'FunaceSquare'
  | 'FurnaceRecord'
  | 'MyCombinedsquare';

/** What a search adds to the parameters of its list's screen. */
export interface SearchResultParams {
  /** The list's scope, followed by the text. */
  searchText?: string;
  from?: TradeUpSearchScope;
}

/** The parameters of "/TradeUpSearch": those of the list's screen, which go back with the text. */
export interface TradeUpSearchParams extends SearchResultParams {
  from: TradeUpSearchScope;
  defIndex?: number;
  [field: string]: unknown;
}

/** The search text of one list. `params` are those of its screen: they are another object after each search. */
export function useTradeUpSearch(scope: TradeUpSearchScope, params: SearchResultParams) {
  const [text, setText] = useState('');
  const [seen, see] = useState<SearchResultParams>();
  if (seen !== params) {
    see(params);
    if (params.from === scope) setText((params.searchText ?? '').slice(scope.length));
  }
  return {
    text,
    open: () => Router.push('/TradeUpSearch', { ...params, searchText: text, from: scope }),
    clear: () => setText(''),
  };
}
