import { useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { PagedList } from '@/components/lists/PagedList';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { usePagedList } from '@/core/net/pagedList';
import { TradeUpListSearch } from '@/trade/formulas/TradeUpListSearch';
import { findMarketMaterials, type MarketItemType } from '../api';
import { GridSkeleton, MaterialCard, useGridStyle } from './MaterialCard';
import { headerRow } from './styles';
import { useMaterialFilter } from './useMaterialFilter';

const idOf = ({ HashName }: MarketItemType) => HashName;

const sorts = [
  { key: 'trade_up_filter_hot', Sort: 12, SortType: 2 },
  { key: 'sale_jiage', Sort: 4, SortType: 1 },
] as const;

/** The item types on sale. A tap opens the listings of a type, which can be added as materials. */
export function TradeUpMarket() {
  const page = usePage();
  const t = useTexts();
  const [sort, setSort] = useState(0);
  const [text, setText] = useState('');
  const filter = useMaterialFilter(['GoodsType', 'Property', 'Stickers']);
  const contentStyle = useGridStyle();
  const { Sort, SortType } = sorts[sort]!;
  const list = usePagedList(
    findMarketMaterials,
    { ...filter.conditions, Sort, SortType, ...(text && { GoodsName: text }) },
    { idOf, pageSize: 50 },
  );
  const renderRow = (item: MarketItemType) => (
    <MaterialCard
      item={item}
      price={item.LowestPrice || undefined}
      onPress={() => page.push('/TradeUpSKU', { goodsInfo: item })}
    />
  );
  return (
    <View style={{ flex: 1 }}>
      <View style={[headerRow, { paddingLeft: 15 }]}>
        <TradeUpListSearch text={text} onSearch={setText} />
        <MenuButton
          title={t(sorts[sort]!.key)}
          order={SortType}
          choices={sorts.map(({ key }) => t(key))}
          selected={sort}
          onChoose={setSort}
        />
        <FilterButton isOn={filter.isOn} onPress={filter.open} />
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        columns={2}
        renderRow={renderRow}
        loading={<GridSkeleton />}
        empty={text ? t('trade_up_search_try_again') : undefined}
        onClear={filter.clear}
        contentStyle={{ ...contentStyle, paddingTop: 8 }}
      />
    </View>
  );
}
