import Inbox from 'lucide-react-native/icons/inbox';
import { CommonLoadingEmptyView, Placeholder } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import type { SellFilter } from './filterState';

interface NoListingsProps {
  filter: SellFilter;
  isFiltered?: boolean;
}

/**
 * Replaces an empty list of own listings: nothing matches the filter, or there is no listing yet. In that case it links
 * to the inventory.
 */
export function NoListings({ filter, isFiltered }: NoListingsProps) {
  const page = usePage();
  const t = useTexts();
  if (isFiltered ?? (filter.goodsFilter.isOn || filter.searchContent))
    return <CommonLoadingEmptyView onClear={filter.goodsFilter.clear} title={t('nothing_fits')} />;
  return (
    <Placeholder
      icon={Inbox}
      title={t('no_own_listing')}
      button={t('to_inventory')}
      onPress={() => page.navigate('/StockContainer')}
    />
  );
}
