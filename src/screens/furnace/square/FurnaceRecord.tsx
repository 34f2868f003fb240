import { useState } from 'react';
import { View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { CS2 } from '@/core/account/selectedGame';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { FurnaceState, type FurnaceListItem } from '@/trade/furnace/records';
import { getFurnaceRecords } from './api';
import { CommonSearchBar } from './CommonSearchBar';
import { FunaceSquareItem } from './FunaceSquareItem';
import { FurnaceRowsSkeleton, furnaceRows, idOfFurnace } from './lists';

/** The completed furnaces of all users, with their results. */
export function FurnaceRecord() {
  const t = useTexts();
  const [owner, setOwner] = useState('');
  const list = usePagedList(getFurnaceRecords, { GameId: CS2, FurnaceMasterName: owner }, furnaceRows);
  const renderRow = (item: FurnaceListItem) => (
    <FunaceSquareItem item={{ ...item, FurnaceState: FurnaceState.completed }} />
  );
  return (
    <View style={{ flex: 1 }}>
      <CommonSearchBar text={owner} submitClick={setOwner} />
      <PagedList
        list={list}
        idOf={idOfFurnace}
        renderRow={renderRow}
        loading={<FurnaceRowsSkeleton />}
        empty={owner ? t('nothing_fits') : undefined}
        endTip={t('furnace_no_more_data')}
        contentStyle={{ paddingVertical: 4 }}
      />
    </View>
  );
}
