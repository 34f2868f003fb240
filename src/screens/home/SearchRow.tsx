import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { gridGap } from '@/components/goods/GoodsCard';
import { SearchButton } from '@/components/buttons/SearchButton';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ScanButton } from '@/trade/links/ScanButton';
import { openFilter } from './openMenu';
import type { MarketType } from './marketParams';

/** The row with home's search field, scan button and filter button. */
export function SearchRow({ type }: { type: MarketType }) {
  const page = usePage();
  const t = useTexts();
  return (
    <View style={{ height: 48, flexDirection: 'row', alignItems: 'center', paddingLeft: gridGap, paddingRight: 5 }}>
      <SearchButton
        placeholder={t('sy_input_key_pncode')}
        onPress={() => page.navigate('/HomeSearch', { type, from: '/HomeContainer' })}
      >
        <ScanButton />
      </SearchButton>
      <FilterButton onPress={() => openFilter(type)} />
    </View>
  );
}
