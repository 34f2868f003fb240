import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SearchButton } from '@/components/buttons/SearchButton';
import { useEvent, type SearchTextChange } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

interface CommonSearchBarProps {
  /** The list that is searched: the search page sends the text back to it. */
  from: SearchTextChange['from'];
  text: string;
  submitClick: (text: string) => void;
  children?: ReactNode;
}

/** Above a list of furnaces: searches for their owners. */
export function CommonSearchBar({ from, text, submitClick, children }: CommonSearchBarProps) {
  const t = useTexts();
  useEvent('SearchBarTextChangeNoti', (found) => {
    if (found.from === from) submitClick(found.value);
  });
  return (
    <View
      style={{
        height: 44,
        paddingLeft: space.m,
        paddingRight: children ? space.xs : space.m,
        flexDirection: 'row',
        alignItems: 'center',
      }}
    >
      <SearchButton
        text={text}
        placeholder={t('furnace_search_placeholder')}
        onPress={() => Router.push('/TradeUpSearch', { searchText: text, from })}
        onClear={() => submitClick('')}
      />
      {children}
    </View>
  );
}
