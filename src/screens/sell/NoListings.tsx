import Inbox from 'lucide-react-native/icons/inbox';
import { CommonLoadingEmptyView, Placeholder } from '@/components/states/placeholders';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import type { SellFilter } from './filterState';

interface NoListingsProps {
  filter: SellFilter;
  isFiltered?: boolean;
}

/** In place of own listings: none fits the filter, or there is none yet, and the inventory has what could be listed. */
export function NoListings({ filter, isFiltered }: NoListingsProps) {
  const t = useTexts();
  if (isFiltered ?? (filter.goodsFilter.isOn || filter.searchContent))
    return <CommonLoadingEmptyView onClear={filter.goodsFilter.clear} title={t('nothing_fits')} />;
  return (
    <Placeholder
      icon={Inbox}
      title={t('no_own_listing')}
      button={t('to_inventory')}
      onPress={() => Router.navigate('/StockContainer')}
    />
  );
}
