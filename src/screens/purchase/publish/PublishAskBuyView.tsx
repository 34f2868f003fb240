import { useState } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CS2, useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { PublishAskBuySearchView, type PriceSort } from '../PublishAskBuySearchView';
import { PublishCollectionPurchase, PublishNormalPurchase } from './grids';

const fields = ['GoodsType', 'Property', 'StartPice', 'EndPice', 'Stickers', 'Keychains', 'Color', 'SkinId'] as const;

/** Searches the items that can be requested, and the cases that they come from. */
export function PublishAskBuyView() {
  const t = useTexts();
  const game = useGame();
  const [search, setSearch] = useState('');
  const [sort, setSort] = useState<PriceSort>(0);
  const filter = useGoodsFilter('7', fields);
  return (
    <View style={{ flex: 1 }}>
      <PublishAskBuySearchView
        searchText={search}
        business="发布求购"
        onSearch={setSearch}
        priceSort={sort}
        onPriceSort={setSort}
        onPressFilter={filter.open}
        filterState={filter.isOn}
      />
      <Grids
        key={game}
        onClear={filter.clear}
        titles={game === CS2 ? [t('ask_goods'), t('ask_collections')] : []}
        query={{
          GameId: game,
          GoodsName: search,
          ...filter.conditions,
          Sort: sort ? 4 : 1,
          SortType: sort === 1 ? 1 : 2,
        }}
      />
    </View>
  );
}

type GridsProps = Parameters<typeof PublishNormalPurchase>[0] & {
  /** Empty where the game has no cases. */
  titles: readonly string[];
};

function Grids({ titles, ...grid }: GridsProps) {
  const [index, setIndex] = useState(0);
  if (!titles.length) return <PublishNormalPurchase {...grid} />;
  return (
    <>
      <View>
        <PageTabs tabs={titles.map((title) => ({ title }))} index={index} onPress={setIndex} height={40} />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={[() => <PublishNormalPurchase {...grid} />, () => <PublishCollectionPurchase {...grid} />]}
      />
    </>
  );
}
