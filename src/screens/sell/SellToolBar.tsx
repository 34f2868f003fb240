import { usePage } from '@/core/navigation/page';
import { stored, useStored } from '@/core/store';
import { StockSearchView } from '@/trade/stock/StockSearchView';
import type { SellFilter } from './filterState';
import { useShop } from './useShop';

/** Whether pictures are large. All lists of the Sell tab share the setting. */
export const useLargePictures = (): boolean => useStored('SellBigImgView') !== false;

interface SellToolBarProps {
  fromType: 'Sell' | '出租';
  filter: SellFilter;
  /** The content of the page in front, which decides the controls. */
  shows: 'listings' | 'transfers' | 'rows' | 'packages';
}

/** The tool bar above the lists of the Sell tab: the shop, the search, and the view settings. */
export function SellToolBar({ fromType, filter, shows }: SellToolBarProps) {
  const page = usePage();
  const isLarge = useLargePictures();
  const shop = useShop();
  const hasPackages = shows === 'packages';
  const ownFilter = hasPackages ? filter.packageFilter : filter.goodsFilter;
  return (
    <StockSearchView
      fromType={fromType}
      searchText={filter.searchContent}
      onSearch={filter.setSearchContent}
      priceSort={filter.priceSort}
      onPriceSort={hasPackages ? undefined : filter.setPriceSort}
      showBigImg={isLarge}
      onPressSelectView={
        shows === 'listings' || shows === 'transfers' ? () => stored.set('SellBigImgView', !isLarge) : undefined
      }
      merageStatus={filter.merage}
      onPressMergeView={shows === 'listings' ? filter.setMerage : undefined}
      filterState={ownFilter.isOn || (hasPackages && filter.packageFilter.selection.sort !== 0)}
      onPressFilter={ownFilter.open}
      onliseState={shop.data?.ShopIsOnLine ?? false}
      onlineStateChange={() => page.push('/StoreManagement', { shopInfo: shop.data })}
    />
  );
}
