import { useState } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { useApiQuery } from '@/core/net/queries';
import { CommonE6432D } from '@/core/theme/colours';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { CommonSearchBar } from '../square/CommonSearchBar';
import { getFurnaceNews } from './api';
import { MyFurnaceList, type OwnFurnaceState } from './MyFurnaceList';

const TABS = 40;

const tabs = [
  { state: '100', title: 'furnace_carpool', news: 'ListA' },
  { state: '200', title: 'furnace_trade_up', news: 'ListB' },
  { state: '300', title: 'furnace_publicly', news: 'ListC' },
  { state: '400', title: 'spb_over', news: 'ListD' },
] as const satisfies { state: OwnFurnaceState; title: TextKey; news: string }[];

const dot = (
  <View
    style={{
      alignSelf: 'flex-start',
      marginTop: 10,
      width: 8,
      height: 8,
      borderRadius: 4,
      backgroundColor: CommonE6432D,
    }}
  />
);

/** The furnaces that the user has opened or added materials to, by state. */
export function MyCombinedsquare() {
  const t = useTexts();
  const [index, setIndex] = useState(0);
  const [owner, setOwner] = useState('');
  const [seen, setSeen] = useState<readonly number[]>([]);
  const { data: news } = useApiQuery(getFurnaceNews, undefined, { quiet: true });
  // The dot of the initial tab stays until the user returns to that tab.
  const choose = (chosen: number) => {
    if (chosen !== index) setSeen([...seen, chosen]);
    setIndex(chosen);
  };
  return (
    <View style={{ flex: 1 }}>
      <View style={{ height: TABS }}>
        <PageTabs
          tabs={tabs.map(({ title, news: name }, at) => {
            const isNew = !!news?.[name] && !seen.includes(at);
            return { title: t(title), ...(isNew && { more: dot, note: t('furnace_has_news') }) };
          })}
          index={index}
          onPress={choose}
          height={TABS}
        />
      </View>
      <CommonSearchBar text={owner} submitClick={setOwner} />
      <Pager
        index={index}
        onChange={choose}
        canSwipe={false}
        pages={tabs.map(({ state }, at) => () => (
          <MyFurnaceList type={state} searchText={owner} isInFront={at === index} />
        ))}
      />
    </View>
  );
}
