import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { sameId } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { callApi } from '@/core/net/callApi';
import { useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { usePoll } from '@/core/net/queries';
import { reload, reloadAndWait } from '@/core/net/reload';
import { corner, space } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { type FurnaceListItem } from '@/trade/furnace/records';
import { ReplaceResultRevealModal, type RevealHandle } from '@/trade/furnace/ReplaceResultRevealModal';
import { FunaceSquareItem, type FunaceSquareItemProps } from '../square/FunaceSquareItem';
import { FurnaceRowsSkeleton, furnaceRows, idOfFurnace, listStyle, NewFurnaceButton } from '../square/lists';
import { confirmResult } from '../finish/api';
import { cancelFurnace, findOwnFurnaces } from './api';
import { payDeposit } from './deposits';
import { ToastUtil } from '@/core/ToastUtil';

export type OwnFurnaceState = '100' | '200' | '300' | '400';

interface MyFurnaceListProps {
  type: OwnFurnaceState;
  /** Searches for a part of the owner's name. */
  searchText: string;
  /** Whether this tab is selected. */
  isInFront: boolean;
}

/** How often the list reloads while the server calculates a deposit, in milliseconds. */
const POLL = 5000;
const BUTTON = 80;

interface RowProps extends FunaceSquareItemProps {
  isCancelling: boolean;
  isOpen: boolean;
  onChange: (isOpen: boolean) => void;
  onCancel: () => void;
}

/** A row that can be swiped to cancel the furnace, as long as it has no materials. */
function Row({ isCancelling, isOpen, onChange, onCancel, ...card }: RowProps) {
  const t = useTexts();
  return (
    <View style={[styles.row, isCancelling && { opacity: 0.5 }]}>
      <SwipeRow
        actions={[{ label: t('cancel'), colour: '#E24D47', onPress: onCancel }]}
        buttonWidth={BUTTON}
        isOpen={isOpen}
        onChange={onChange}
        isLocked={!card.item.CanCancel}
      >
        <FunaceSquareItem
          {...card}
          isBusy={card.isBusy || isCancelling}
          style={{ marginHorizontal: 0, marginBottom: 0 }}
        />
      </SwipeRow>
    </View>
  );
}

/** The user's furnaces in one state. */
export function MyFurnaceList({ type, searchText, isInFront }: MyFurnaceListProps) {
  const page = usePage();
  const t = useTexts();
  const reveal = useRef<RevealHandle>(null);
  const [opened, setOpened] = useState('');
  const isScreenInFront = useIsInFront();
  const list = usePagedList(
    findOwnFurnaces,
    { GameId: CS2, HL_FurnaceState: type, FurnaceMasterName: searchText },
    furnaceRows,
  );

  usePoll(
    () => reloadAndWait([findOwnFurnaces]),
    POLL,
    isScreenInFront && isInFront && list.rows.some(({ IsCalculate }) => IsCalculate),
  );

  const cancel = useRowAction(async (furnaceId) => {
    await callApi(cancelFurnace, { furnaceId });
    list.edit(furnaceId, null);
  });
  const confirm = useRowAction(async (FuranceID) => {
    await callApi(confirmResult, { FuranceID });
    list.edit(FuranceID, { IsConfirm: true });
  });
  const pay = useRowAction(async (id) => {
    if (!(await ToastUtil.showLoading(payDeposit(page, id)))) reload();
  });

  const renderRow = (item: FurnaceListItem) => (
    <Row
      item={item}
      isMyFunace
      type={type}
      // When the display ends, the furnace moves to the tab of completed ones.
      timerClose={(id) => (type === '300' ? reload() : list.edit(id, null))}
      checkFurnaceResult={(row) => void reveal.current?.showModal(row)}
      furnaceConfirm={(id) => void confirm.run(id)}
      payDeposit={({ FurnaceID }) => void pay.run(FurnaceID)}
      isBusy={confirm.isBusy(item.FurnaceID) || pay.isBusy(item.FurnaceID)}
      isCancelling={cancel.isBusy(item.FurnaceID)}
      isOpen={sameId(opened, item.FurnaceID)}
      onChange={(isOpen) => setOpened(isOpen ? item.FurnaceID : '')}
      onCancel={() => {
        setOpened('');
        void cancel.run(item.FurnaceID);
      }}
    />
  );
  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOfFurnace}
        renderRow={renderRow}
        loading={<FurnaceRowsSkeleton />}
        empty={t(searchText ? 'nothing_fits' : 'furnace_none_here')}
        endTip={t('furnace_no_more_data')}
        contentStyle={listStyle}
      />
      <NewFurnaceButton />
      <ReplaceResultRevealModal
        ref={reveal}
        onClosed={(isSeen, { FurnaceID = '' }) => isSeen && list.edit(FurnaceID, { Checked: true })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: space.m, marginBottom: space.s, borderRadius: corner.m, overflow: 'hidden' },
});
