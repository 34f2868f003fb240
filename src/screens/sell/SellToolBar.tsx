import { Router } from '@/core/navigation/router';
import { stored, useStored } from '@/core/store';
import { StockSearchView } from '@/trade/stock/StockSearchView';
import type { SellFilter } from './filterState';
import { useShop } from './useShop';

/** Large pictures or small ones: one choice for all lists of the Sell tab. */
export const useLargePictures = (): boolean => useStored('SellBigImgView') !== false;

interface SellToolBarProps {
  fromType: 'Sell' | '出租';
  filter: SellFilter;
  /** The page in front shows packages, which have a filter of their own and nothing to merge. */
  hasPackages?: boolean;
}

/** The bar above the lists of the Sell tab: the shop, the search, and how the lists show what they find. */
export function SellToolBar({ fromType, filter, hasPackages = false }: SellToolBarProps) {
  const isLarge = useLargePictures();
  const shop = useShop();
  const inUse = hasPackages ? filter.packageFilter : filter.goodsFilter;
  return (
    <StockSearchView
      fromType={fromType}
      searchText={filter.searchContent}
      clearSearchConentText={() => filter.setSearchContent('')}
      selectIndex={hasPackages ? 5 : 0}
      priceSort={filter.priceSort}
      onPriceSort={filter.setPriceSort}
      showBigImg={isLarge}
      onPressSelectView={() => stored.set('SellBigImgView', !isLarge)}
      merageStatus={filter.merage}
      onPressMergeView={filter.setMerage}
      filterState={inUse.isOn || (hasPackages && filter.packageFilter.selection.sort !== 0)}
      onPressFilter={inUse.open}
      onliseState={shop.data?.ShopIsOnLine ?? false}
      onlineStateChange={() => Router.push('/StoreManagement', { shopInfo: shop.data })}
    />
  );
}
