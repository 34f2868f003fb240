import { useState, type ReactElement } from 'react';
import { View } from 'react-native';
import { GoodsRowsSkeleton } from '@/components/goods/GoodsCard';
import { SearchField } from '@/components/forms/SearchField';
import { PagedList } from '@/components/lists/PagedList';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import type { PagedResult } from '@/core/net/pagedList';
import { space } from '@/core/theme/design';
import { NEW_FORMULA_ROOM, NewFormulaButton } from '@/trade/formulas/NewFormulaButton';
import type { BountyRow } from './records';

const idOf = ({ ID }: BountyRow) => ID;

interface BountyListProps<Row> {
  list: PagedResult<Row>;
  renderRow: (item: Row) => ReactElement;
  searchText: string;
  empty: TextKey;
}

export function BountyList<Row extends BountyRow>({ list, renderRow, searchText, empty }: BountyListProps<Row>) {
  const page = usePage();
  const t = useTexts();
  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        loading={<GoodsRowsSkeleton rows={6} pictureWidth={139} pictureHeight={87} rowHeight={115} />}
        empty={t(searchText ? 'bounty_none_found' : empty)}
        endTip={t('bounty_no_more')}
        contentStyle={{ paddingTop: 4, paddingBottom: NEW_FORMULA_ROOM }}
      />
      {/* Creating a bounty starts with one of the user's formulas. */}
      <NewFormulaButton
        title={t('bounty_create_entry')}
        onPress={() => page.navigate('/TradeUPContainer', { selectIndex: 1 })}
      />
    </View>
  );
}

interface BountySearchViewProps {
  content: string;
  search: (text: string) => void;
}

/** The search field above the lists. Searches on submit, and when it is cleared. */
export function BountySearchView({ content, search }: BountySearchViewProps) {
  const t = useTexts();
  const [text, setText] = useState(content);
  const [followed, setFollowed] = useState(content);
  if (followed !== content) {
    setFollowed(content);
    setText(content);
  }
  return (
    <SearchField
      text={text}
      onChange={setText}
      onSearch={() => search(text)}
      onClear={() => {
        setText('');
        search('');
      }}
      placeholder={t('bounty_search_placeholder')}
      style={{ marginHorizontal: space.m, marginBottom: space.xs }}
    />
  );
}
