import { View, type StyleProp, type ViewStyle } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { SearchButton } from '@/components/buttons/SearchButton';
import { SortButton } from '@/components/buttons/SortButton';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import type { SearchScope } from '@/core/searchHistory';
import { space } from '@/core/theme/design';

/** 1: the lowest first, 2: the highest first. */
export type PriceSort = 0 | 1 | 2;
const next: Record<PriceSort, PriceSort> = { 0: 2, 2: 1, 1: 0 };

interface PublishAskBuySearchViewProps {
  searchText: string;
  /** The list that is searched. Its event brings the word. */
  business: SearchScope;
  onCleanText: () => void;
  /** Without it, there is no sort. */
  onPriceSort?: (sort: PriceSort) => void;
  priceSort?: PriceSort;
  /** Without it, there is no filter. */
  onPressFilter?: () => void;
  filterState?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The bar over the pages of the Buy tab: search, sort and filter. */
export function PublishAskBuySearchView({
  searchText,
  business,
  onCleanText,
  onPriceSort,
  priceSort = 0,
  onPressFilter,
  filterState,
  style,
}: PublishAskBuySearchViewProps) {
  const t = useTexts();
  return (
    <View
      style={[
        { height: 44, paddingLeft: 15, paddingRight: onPressFilter ? 4 : 15, gap: space.s },
        { flexDirection: 'row', alignItems: 'center' },
        style,
      ]}
    >
      <SearchButton
        text={searchText}
        placeholder={t('sy_input_key')}
        onPress={() => Router.push('/PublicSearch', { userName: business, searchName: searchText })}
        onClear={onCleanText}
      />
      {onPriceSort && (
        <SortButton title={t('sale_jiage')} order={priceSort} onPress={() => onPriceSort(next[priceSort])} />
      )}
      {onPressFilter && <FilterButton isOn={filterState} onPress={onPressFilter} />}
    </View>
  );
}
