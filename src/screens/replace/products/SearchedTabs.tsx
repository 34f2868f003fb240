import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListSearch } from '@/components/buttons/ListSearch';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import type { SearchScope } from '@/core/searchHistory';

interface SearchedTabsProps {
  scope: SearchScope;
  text: string;
  onSearch: (text: string) => void;
  tabs: readonly TextKey[];
  /** Renders the page of a tab. `isInFront`: the tab is selected. */
  page: (index: number, isInFront: boolean) => ReactNode;
}

/** Tabs with a common search field. */
export function SearchedTabs({ scope, text, onSearch, tabs, page }: SearchedTabsProps) {
  const t = useTexts();
  const [index, setIndex] = useState(0);
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.search}>
        <ListSearch scope={scope} word={text} onSearch={onSearch} />
      </View>
      <View style={styles.tabs}>
        <PageTabs tabs={tabs.map((key) => ({ title: t(key) }))} index={index} onPress={setIndex} height={40} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={false}
        pages={tabs.map((_, at) => () => page(at, at === index))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  search: { height: 48, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center' },
  tabs: { height: 40 },
});
