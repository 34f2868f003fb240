import { View, type StyleProp, type ViewStyle } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { SortButton } from '@/components/buttons/SortButton';
import { useTexts } from '@/core/i18n/texts';
import type { SearchScope } from '@/core/searchHistory';
import { space } from '@/core/theme/design';

/** 0: unsorted, 1: the lowest first, 2: the highest first. */
export type PriceSort = 0 | 1 | 2;
const next: Record<PriceSort, PriceSort> = { 0: 2, 2: 1, 1: 0 };

interface PublishAskBuySearchViewProps {
  searchText: string;
  business: SearchScope;
  onSearch: (word: string) => void;
  /** Leave it out to hide the sort. */
  onPriceSort?: (sort: PriceSort) => void;
  priceSort?: PriceSort;
  /** Leave it out to hide the filter. */
  onPressFilter?: () => void;
  filterState?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The bar over the pages of the Buy tab: search, sort and filter. */
export function PublishAskBuySearchView({
  searchText,
  business,
  onSearch,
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
      <ListSearch scope={business} word={searchText} onSearch={onSearch} />
      {onPriceSort && (
        <SortButton title={t('sale_jiage')} order={priceSort} onPress={() => onPriceSort(next[priceSort])} />
      )}
      {onPressFilter && <FilterButton isOn={filterState} onPress={onPressFilter} />}
    </View>
  );
}
