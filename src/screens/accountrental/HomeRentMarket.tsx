import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { ListSearch } from '@/components/buttons/ListSearch';
import { SortButton } from '@/components/buttons/SortButton';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { useTexts } from '@/core/i18n/texts';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { noSelection, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import {
  getAccountFilters,
  getRentableAccounts,
  type ChosenFilterGroup,
  type RentAccountFilterGroup,
  type RentAccountListing,
  type RentMarketQuery,
} from './api';
import { filterGroups, noAccountFilter, usableGroups } from './filter';
import { AccountSkeletons, RentAccountCard } from './RentAccountCard';
import { RentMarketFilterModal } from './RentMarketFilterModal';

const renderAccount = (item: RentAccountListing) => <RentAccountCard item={item} />;
const idOf = ({ KLVId }: RentAccountListing) => KLVId;

/** The next `SortType` after a tap: unsorted, highest price first, lowest first. */
const nextSort = { 0: 2, 2: 1, 1: 0 } as const;

/** The groups of account filters from the server; the stored ones until they have loaded, or when loading fails. */
function useAccountGroups() {
  const { data, isLoading, failure, refresh } = useApiQuery(getAccountFilters, undefined, { quiet: true });
  useEffect(() => {
    if (data) stored.set('RentMarketFilterData', usableGroups(data));
  }, [data]);
  const kept = useStored('RentMarketFilterData') as RentAccountFilterGroup[] | undefined;
  return { groups: data ? usableGroups(data) : (kept ?? []), isLoading, failure, refresh };
}

/** Game accounts for rent by the hour. */
export default function HomeRentMarket() {
  const colours = useColours();
  const t = useTexts();
  const [search, setSearch] = useState('');
  const [sort, setSort] = useState<RentMarketQuery['SortType']>(0);

  const source = useAccountGroups();
  const [isOpen, setOpen] = useState(false);
  const [draft, setDraft] = useState(noAccountFilter);
  const [applied, setApplied] = useState<readonly ChosenFilterGroup[]>();
  /** The item filter at the time when the account filter was last applied. `FilterType` tells the server which of the two was used last. */
  const [lastSet, setLastSet] = useState<GoodsFilterSelection>();

  const goods = useGoodsFilter('14', ['GoodsType', 'Property', 'Stickers', 'Color', 'SkinId'], {
    title: t('ra_precise_search'),
    onReset: () => setLastSet((last) => (last === goods.selection ? noSelection : undefined)),
  });
  const list = usePagedList(
    getRentableAccounts,
    {
      SortValue: 1,
      SortType: sort,
      FilterType: lastSet === goods.selection ? 2 : 1,
      SearchValue: search,
      ...goods.conditions,
      ...(applied && { GetKLVFilters: applied }),
    },
    { idOf, pageSize: 10 },
  );

  useHeader({ right: <HeaderLink title={t('ra_precise_search')} onPress={goods.open} /> });

  const close = () => {
    setOpen(false);
    if (!applied) setDraft(noAccountFilter);
  };
  const apply = () => {
    setOpen(false);
    setApplied(filterGroups(source.groups, draft));
    setLastSet(goods.selection);
  };
  const reset = () => {
    setOpen(false);
    setDraft(noAccountFilter);
    setApplied(undefined);
    setLastSet(undefined);
  };
  return (
    <View style={{ flex: 1 }}>
      <View
        style={{
          paddingLeft: space.m,
          paddingRight: space.xs,
          gap: space.xs,
          flexDirection: 'row',
          alignItems: 'center',
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <ListSearch
          scope="租号专区搜索"
          word={search}
          onSearch={setSearch}
          style={{ backgroundColor: colours.TagBackGroundColor }}
        />
        <SortButton
          title={t('sy_market_sortbyprice')}
          order={sort}
          onPress={() => {
            setSort(nextSort[sort]);
            setLastSet(undefined);
          }}
        />
        <FilterButton isOn={!!applied} onPress={() => setOpen(true)} />
      </View>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderAccount}
        loading={<AccountSkeletons />}
        onClear={
          applied || goods.isOn
            ? () => {
                goods.reset();
                reset();
              }
            : undefined
        }
        contentStyle={{ paddingTop: space.s }}
      />
      {isOpen && (
        <RentMarketFilterModal
          {...source}
          filter={draft}
          onChange={setDraft}
          closeClick={close}
          sureClick={apply}
          resetClick={reset}
        />
      )}
    </View>
  );
}
