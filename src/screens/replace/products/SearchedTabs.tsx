import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchButton } from '@/components/buttons/SearchButton';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { Router, type ParamsOf } from '@/core/navigation/router';

interface SearchedTabsProps {
  /** The scope of the search page. */
  scope: ParamsOf<'/PublicSearch'>['userName'];
  text: string;
  onClear: () => void;
  tabs: readonly TextKey[];
  /** Renders a page. `isInFront`: its tab is the chosen one. */
  page: (index: number, isInFront: boolean) => ReactNode;
}

/** A search field over several lists, which all follow it. */
export function SearchedTabs({ scope, text, onClear, tabs, page }: SearchedTabsProps) {
  const t = useTexts();
  const [index, setIndex] = useState(0);
  return (
    <View style={{ flex: 1 }}>
      <View style={styles.search}>
        <SearchButton
          text={text}
          placeholder={t('sy_input_key')}
          onPress={() => Router.push('/PublicSearch', { userName: scope, searchName: text })}
          onClear={onClear}
        />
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
