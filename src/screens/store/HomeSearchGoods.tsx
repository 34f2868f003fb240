import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { SortButton } from '@/components/buttons/SortButton';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { SearchPage } from '@/components/layout/SearchPage';
import { AppText } from '@/components/text/AppText';
import { CS2, useGameInfo } from '@/core/account/selectedGame';
import { space, tabularNums } from '@/core/theme/design';
import { useSearchHistory } from '@/core/searchHistory';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { filterOf } from './list/query';
import { SellerStoreSellingList, storeLists } from './list/settings';
import { StoreRows } from './list/StoreRows';

/** A tap on the price sort cycles through: unsorted, descending, ascending. */
const nextOrder = { 0: 2, 2: 1, 1: 0 } as const;

const MOST = 1000;

/** Searches a shop by name. All shops share one search history. */
export default function HomeSearchGoods() {
  const { userId, type, game: shopGame } = useParams('/HomeSearchGoods');
  const settings = storeLists[type];
  const t = useTexts();
  const selectedGame = useGameInfo();
  const game = shopGame ?? selectedGame;
  const field = useFocusOnOpen();
  const [text, setText] = useState('');
  /** The submitted search text. Typing doesn't change it until the next search. */
  const [word, setWord] = useState('');
  const [order, setOrder] = useState<0 | 1 | 2>(0);
  const filter = useGoodsFilter('8', SellerStoreSellingList.filterFields, {
    onReset: () => setOrder(0),
  });
  const history = useSearchHistory<string>('SellStoreSearchHistory', (entry) => entry);

  const search = (next: string) => {
    setText(next);
    setWord(next);
    setOrder(0);
    if (next) {
      history.add(next);
      Keyboard.dismiss();
    } else filter.reset();
  };

  return (
    <SearchPage
      field={field}
      text={text}
      placeholder={t('sy_input_key')}
      onChange={setText}
      onSearch={() => search(text.trim())}
      onClear={() => search('')}
      history={history.entries}
      onHistory={(index) => search(history.entries[index]!)}
      onClearHistory={history.clear}
    >
      {word ? (
        <StoreRows
          settings={settings}
          userId={userId}
          game={game?.SteamGameID ?? CS2}
          conditions={{
            GoodsName: word,
            Sort: settings.searchSort.Sort,
            SortType: order === 1 ? 1 : 2,
            ...filterOf({ hasZeroBounds: true }, filter.conditions),
          }}
          isSearch
          onClear={filter.clear}
          header={(total) => (
            <View style={styles.bar}>
              <AppText size={13} tone="sub" numberOfLines={1} style={[tabularNums, styles.count]}>
                {t(settings.count)}
                {total !== undefined && ` ${total > MOST ? `${MOST}+` : total}`}
              </AppText>
              <SortButton
                title={t(settings.searchSort.title)}
                order={order}
                onPress={() => setOrder(nextOrder[order])}
              />
              <FilterButton isOn={filter.isOn} onPress={filter.open} />
            </View>
          )}
        />
      ) : undefined}
    </SearchPage>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, paddingLeft: space.l, flexDirection: 'row', alignItems: 'center' },
  count: { flex: 1 },
});
