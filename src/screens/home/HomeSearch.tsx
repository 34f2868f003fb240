import { useState } from 'react';
import { SearchPage } from '@/components/layout/SearchPage';
import { useGame } from '@/core/account/selectedGame';
import type { SKUInfo } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { useSearchHistory } from '@/core/searchHistory';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { markWord } from '@/trade/goodsFilter/searchWord';
import { readCommand } from '@/trade/links/readCommand';
import { Suggestions } from '@/trade/listings/Suggestions';
import { recordSearch } from './api';
import { openerOf } from './searchOpeners';
import { useCursor } from './useCursor';

/** A search word, or an item type that was selected from the suggestions. */
type SearchHistoryEntry =
  { GoodsName: string; Business?: 'KeyboardSearch' } | (SKUInfo & { Business?: 'AssociationWordsSearch' });

const isItemType = (entry: SearchHistoryEntry): entry is SKUInfo => entry.Business === 'AssociationWordsSearch';

/** Searches a market by word or item type. */
export default function HomeSearch() {
  const page = usePage();
  const params = useParams('/HomeSearch') ?? {};
  const { type = 'buy', from, is0Cd } = params;
  const opener = openerOf(params);
  const t = useTexts();
  const gameId = useGame();
  const [text, setText] = useState(params.searchText ?? '');
  // After a search, suggestions stay hidden until the word changes.
  const [isTyping, setTyping] = useState(false);
  const history = useSearchHistory<SearchHistoryEntry>(
    `${Number(gameId)}${opener.history}`,
    ({ GoodsName }) => GoodsName,
  );
  const field = useCursor();

  const remember = (entry: SearchHistoryEntry) => {
    history.add(entry);
    callApi(recordSearch, { SearchTerms: entry.GoodsName, SearchSource: opener.source }, { quiet: true }).catch(
      () => undefined,
    );
  };

  const answer = (word: string) => {
    // A search from home replaces this page with the market, so that "back" returns to home.
    if (word && from === '/HomeContainer') return Router.replace('/HomeMarket', { searchText: markWord(word), type });
    params.onSearch?.(word);
    return Router.goBack();
  };

  const openItemType = (item: SKUInfo) =>
    opener.isFreeDeposit
      ? page.push('/FreeDepositSKU', { skuInfo: item })
      : page.push('/SKUNew', { goodsInfo: item, type, ...(is0Cd && { from: 'preSell' }) });

  const choose = (entry: SearchHistoryEntry) => {
    remember(entry);
    if (isItemType(entry) && !opener.takesWords) openItemType(entry);
    else answer(entry.GoodsName);
  };

  const change = (next: string) => {
    setText(next);
    setTyping(true);
  };

  return (
    <SearchPage
      field={field}
      text={text}
      placeholder={t('sy_input_key_pncode')}
      onChange={change}
      onPaste={(pasted) => (readCommand(pasted) ? emit('handlePastedCode', pasted) : change(pasted))}
      onSearch={() => {
        const word = text.trim();
        if (readCommand(word)) emit('handlePastedCode', word);
        else if (word) choose({ GoodsName: word, Business: 'KeyboardSearch' });
        else answer('');
      }}
      onClear={() => setText('')}
      history={history.entries.map(({ GoodsName }) => GoodsName)}
      onHistory={(index) => {
        const entry = history.entries[index]!;
        setText(entry.GoodsName);
        setTyping(false);
        choose(entry);
      }}
      onClearHistory={history.clear}
    >
      {isTyping && text.trim() && !readCommand(text) ? (
        <Suggestions
          text={text}
          searchType={opener.searchType}
          gameId={gameId}
          onChoose={(item) => choose(opener.takesWords ? item : { ...item, Business: 'AssociationWordsSearch' })}
        />
      ) : undefined}
    </SearchPage>
  );
}
