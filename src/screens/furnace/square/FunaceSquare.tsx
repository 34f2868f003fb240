import { useState } from 'react';
import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { PagedList } from '@/components/lists/PagedList';
import { CS2 } from '@/core/account/selectedGame';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import type { FurnaceListItem } from '@/trade/furnace/records';
import { findFurnaces } from './api';
import { CommonSearchBar } from './CommonSearchBar';
import { type FurnaceFilter, getGotoFurnaceFilter, isFiltered, noFilter } from './filter';
import { FunaceSquareItem } from './FunaceSquareItem';
import { FurnaceRowsSkeleton, furnaceRows, idOfFurnace, listStyle, NewFurnaceButton } from './lists';

/** The public furnaces that any user can add materials to. */
export function FunaceSquare() {
  const t = useTexts();
  const [owner, setOwner] = useState('');
  const [filter, setFilter] = useState<FurnaceFilter>(noFilter);
  const list = usePagedList(findFurnaces, { SteamGameId: CS2, FurnaceMasterName: owner, ...filter }, furnaceRows);
  const renderRow = (item: FurnaceListItem) => <FunaceSquareItem item={item} />;
  const isOn = isFiltered(filter);
  return (
    <View style={{ flex: 1 }}>
      <CommonSearchBar text={owner} submitClick={setOwner}>
        <FilterButton
          isOn={isOn}
          onPress={() =>
            getGotoFurnaceFilter({ ...filter, onSureClick: setFilter, onRestClick: () => setFilter(noFilter) })
          }
        />
      </CommonSearchBar>
      <PagedList
        list={list}
        idOf={idOfFurnace}
        renderRow={renderRow}
        loading={<FurnaceRowsSkeleton />}
        empty={t(owner ? 'nothing_fits' : 'furnace_none_open')}
        onClear={isOn ? () => setFilter(noFilter) : undefined}
        endTip={t('furnace_no_more_data')}
        contentStyle={listStyle}
      />
      <NewFurnaceButton />
    </View>
  );
}
