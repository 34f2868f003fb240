import { useEffect } from 'react';
import { View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { SelectBar } from '@/trade/selection/SelectBar';
import { keepPresent, noSelection, selectAll } from '@/trade/selection/selection';
import { useRowSelection, useSelectedIds, useSelection, type SelectionStore } from '@/trade/selection/useSelection';
import { delistSets, getCasesInStock, getSetsOnSale, type OwnerCaseSet } from '../api';
import { EmptyCases } from '../widgets/Empty';
import { NoticeBanner } from '../widgets/NoticeBanner';
import { isAll } from './accounts';
import { OwnerCaseCell } from './OwnerCaseCell';
import { casesIn, idsOf, type OwnerListType } from './sets';

const BAR = 60;

interface WeaponBoxListProps {
  type: OwnerListType;
  /** The selected account, or all accounts. */
  steamInfo: SteamAccount;
  /** Whether to say that the sets are hidden from buyers, since the deposit is too small. */
  isHidden: boolean;
  onScroll: (offset: number) => void;
}

/** The sets on sale, or the cases in the inventory. */
export function WeaponBoxList({ type, steamInfo, isHidden, onScroll }: WeaponBoxListProps) {
  const t = useTexts();
  const selection = useSelection();
  const { SteamId } = steamInfo;
  const idOf = idsOf[type];
  const list = usePagedList(type === 0 ? getSetsOnSale : getCasesInStock, { SteamId }, { idOf, scope: SteamId });
  const { rows, key } = list;

  useEffect(() => selection.set(noSelection), [selection, key]);
  useEffect(() => selection.set(keepPresent(selection.get(), rows, idOf)), [selection, rows, idOf]);

  const renderRow = (item: OwnerCaseSet, index: number) => (
    <Cell key={idOf(item)} id={idOf(item)} item={item} index={index} type={type} selection={selection} />
  );
  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOf}
        columns={2}
        renderRow={renderRow}
        header={isHidden ? <NoticeBanner text={t('box_deposit_short')} /> : null}
        empty={<EmptyCases title={t(type === 0 ? 'box_no_sets' : 'box_no_cases')} />}
        onScroll={({ contentOffset }) => onScroll(contentOffset.y)}
        contentStyle={{ paddingTop: isHidden ? 0 : 14, paddingBottom: BAR }}
      />
      <CaseSelectionBar type={type} selection={selection} rows={rows} steamInfo={steamInfo} />
    </View>
  );
}

interface CellProps {
  id: string;
  item: OwnerCaseSet;
  index: number;
  type: OwnerListType;
  selection: SelectionStore;
}

function Cell({ id, item, index, type, selection }: CellProps) {
  const [isSelected, toggle] = useRowSelection(selection, id);
  return <OwnerCaseCell item={item} index={index} type={type} isSelected={isSelected} onPress={toggle} />;
}

interface CaseSelectionBarProps {
  type: OwnerListType;
  selection: SelectionStore;
  rows: readonly OwnerCaseSet[];
  steamInfo: SteamAccount;
}

/** The actions for the selected rows, with the number of their cases. */
function CaseSelectionBar({ type, selection, rows, steamInfo }: CaseSelectionBarProps) {
  const page = usePage();
  const t = useTexts();
  const { isNarrow } = useScreen();
  const idOf = idsOf[type];
  const selected = useSelectedIds(selection).flatMap((id) => rows.find((row) => idOf(row) === id) ?? []);

  const delist = useAction(() =>
    callApi(
      delistSets,
      selected.flatMap(({ GoodsNum }) => GoodsNum ?? []),
    ),
  );
  const publish = () => {
    if (isAll(steamInfo)) ToastUtil.showText(t(type === 0 ? 'box_choose_account_to_add' : 'box_choose_account'));
    else
      page.push('/WeaponBoxAddInventory', {
        type,
        dataSource: selected,
        SteamId: steamInfo.SteamId,
      });
  };
  if (!selected.length) return null;
  return (
    <SelectBar
      floatsCount={isNarrow && type === 0}
      count={casesIn(selected, type)}
      total={casesIn(rows, type)}
      onSelectAll={() => selection.set(selectAll(rows, idOf, undefined, Infinity))}
      onClear={() => selection.set(noSelection)}
      buttons={[
        ...(type === 0
          ? [
              {
                title: t('os_off_shelf'),
                kind: 'second' as const,
                isBusy: delist.isBusy,
                onPress: () => void delist.run(),
              },
            ]
          : []),
        { title: t(type === 0 ? 'box_add_stock' : 'box_publish'), isDisabled: delist.isBusy, onPress: publish },
      ]}
    />
  );
}
