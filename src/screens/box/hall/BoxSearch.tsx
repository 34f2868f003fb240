import { useState } from 'react';
import { View } from 'react-native';
import { SearchHistory, SearchPage } from '@/components/layout/SearchPage';
import { Touchable } from '@/components/buttons/Touchable';
import { Picture } from '@/components/images/Picture';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useSearchHistory } from '@/core/searchHistory';
import { useColours } from '@/core/theme/colours';
import { corner, useScreen } from '@/core/theme/design';
import { Suggestions } from '@/trade/listings/Suggestions';
import { getCaseNames, type CaseName } from '../api';

const idOf = ({ Name }: CaseName): string => Name;

/** Searches sets by the name of the case, which is typed, or selected from earlier searches or from all cases. */
export default function BoxSearch() {
  const page = usePage();
  const { searchText = '' } = useParams('/BoxSearch') ?? {};
  const t = useTexts();
  const [text, setText] = useState(searchText);
  // After a search, suggestions stay hidden until the word changes.
  const [isTyping, setTyping] = useState(false);
  const history = useSearchHistory<{ GoodsName: string }>('BoxSearch_HISTORY_KEY', ({ GoodsName }) => GoodsName);
  const cases = usePagedList(getCaseNames, {}, { idOf, pageSize: 30 });

  const open = (entry: { GoodsName: string }) => {
    history.add(entry);
    page.push('/BoxHallSearchList', { searchContent: entry.GoodsName });
  };
  const search = (entry: { GoodsName: string }) => {
    setText(entry.GoodsName);
    setTyping(false);
    open(entry);
  };
  const renderRow = (item: CaseName) => <CaseCell item={item} onPress={() => search({ GoodsName: item.Name })} />;
  const words = history.entries.map(({ GoodsName }) => GoodsName);
  const past = {
    history: words,
    onHistory: (index: number) => search(history.entries[index]!),
    onClearHistory: history.clear,
  };

  return (
    <SearchPage
      {...past}
      text={text}
      placeholder={t('box_search_weapon_case')}
      onChange={(next) => {
        setText(next);
        setTyping(true);
      }}
      onSearch={() => {
        if (text.trim()) search({ GoodsName: text.trim() });
      }}
      onClear={() => setText('')}
    >
      {isTyping && text.trim() ? (
        <Suggestions text={text} searchType={6} gameId={CS2} onChoose={open} />
      ) : (
        <PagedList
          list={cases}
          idOf={idOf}
          columns={3}
          renderRow={renderRow}
          contentStyle={{ paddingHorizontal: 10 }}
          header={
            <View style={{ paddingHorizontal: 5 }}>
              {words.length > 0 && <SearchHistory {...past} />}
              <AppText bold accessibilityRole="header" style={{ marginTop: 16, marginBottom: 12 }}>
                {t('box_all_cases')}
              </AppText>
            </View>
          }
        />
      )}
    </SearchPage>
  );
}

function CaseCell({ item, onPress }: { item: CaseName; onPress: () => void }) {
  const colours = useColours();
  const width = (useScreen().width - 50) / 3;
  return (
    <View style={{ paddingHorizontal: 5, paddingBottom: 10 }}>
      <Touchable
        hitSlop={0}
        onPress={onPress}
        style={{
          height: 100,
          alignItems: 'center',
          justifyContent: 'center',
          gap: 6,
          borderRadius: corner.m,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <Picture address={item.Image} width={width * 0.8} height={48} />
        <AppText size="small" tone="sub" align="center" numberOfLines={2} style={{ maxWidth: '94%', lineHeight: 14 }}>
          {item.Name}
        </AppText>
      </Touchable>
    </View>
  );
}
