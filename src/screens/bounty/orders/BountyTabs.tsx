import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { BountySearchView } from '../lists';

interface BountyTabsProps {
  /** The titles of the tabs, one for each state. */
  titles: readonly TextKey[];
  renderList: (type: number, searchText: string) => ReactNode;
  canSwipe: boolean;
}

const TABS = 40;

/** A search field above tabs with a list for each state. */
export function BountyTabs({ titles, renderList, canSwipe }: BountyTabsProps) {
  const t = useTexts();
  const [index, setIndex] = useState(0);
  const [searchText, setSearchText] = useState('');
  return (
    <View style={{ flex: 1 }}>
      <BountySearchView content={searchText} search={setSearchText} />
      <View style={{ height: TABS }}>
        <PageTabs tabs={titles.map((key) => ({ title: t(key) }))} index={index} onPress={setIndex} height={TABS} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        canSwipe={canSwipe}
        pages={titles.map((_, at) => () => renderList(at + 1, searchText))}
      />
    </View>
  );
}
