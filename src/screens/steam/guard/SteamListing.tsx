import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { emit, useEvent } from '@/core/events';
import { useAction, usePagedList } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useParams } from '@/core/navigation/router';
import { deselect, keepPresent, noSelection, select, selectAll, selectedItems } from '@/trade/selection/selection';
import { useSelectedCount, useSelection } from '@/trade/selection/useSelection';
import { handleConfirmations, queryConfirmations, type ConfirmationRow } from '../api';
import { handleRows, SteamCode } from '../relay/askSteam';
import { ConfirmationCard, ConfirmationContext } from './ConfirmationCard';
import { confirmationRows, needsLogin, settleConfirmations } from './confirmations';
import { GuardedAccount, type Guarded } from './GuardedAccount';
import { ListSummary } from './ListSummary';
import { SignedOut } from './SignedOut';
import { useTabBadge } from './useTabBadge';

const idOf = ({ id }: ConfirmationRow) => id;

/** What Steam wants an account to confirm, besides trade offers: mostly listings on its own market. */
export default function SteamListing() {
  const params = useParams('/SteamListing');
  const t = useTexts();
  return (
    <GuardedAccount title={t('market_sure')} params={params}>
      {(account) => <Confirmations account={account} />}
    </GuardedAccount>
  );
}

function Confirmations({ account: { steamID, info } }: { account: Guarded }) {
  const t = useTexts();
  const DeviceId = info.device_identifier ?? '';
  const sent = { SteamId: steamID, Content: { DeviceId } };
  const list = usePagedList(queryConfirmations, sent, {
    idOf,
    // All come at once.
    paging: () => ({}),
    pageSize: Infinity,
    rowsOf: (answer) => confirmationRows(answer),
    complete: (answer, signal) => settleConfirmations(answer, sent, signal),
  });
  const { rows, first, answeredAt } = list;
  const isSignedOut = needsLogin(first);
  // Without a login nobody knows how many there are by now.
  useTabBadge(isSignedOut && Number(first?.ErrorCode) !== SteamCode.signedOut ? undefined : rows.length);

  const selection = useSelection();
  const count = useSelectedCount(selection);
  /** The row that was tapped last. Only others of its kind can be selected with it, and the bar's buttons say what it says. */
  const [last, setLast] = useState<ConfirmationRow>();
  const chosen = count > 0 ? last : undefined;
  const alike = rows.filter(({ type }) => type === chosen?.type);
  const keepSelected = useEffectEvent(() => selection.set(keepPresent(selection.get(), rows, idOf)));
  useEffect(() => keepSelected(), [answeredAt]);
  useEffect(
    () =>
      emit('TokenListingNoti', {
        selectNum: count,
        totalNum: alike.length,
        cancelText: chosen?.cancel,
        sureText: chosen?.accept,
      }),
    [count, alike.length, chosen],
  );

  const handling = useAction(async (Accept: boolean, ids: readonly string[]) => {
    ToastUtil.showLoading();
    const Confirmations = rows
      .filter(({ id }) => ids.includes(id))
      .map(({ id, nonce, type }) => ({ ConfirmationId: id, ConfirmationKey: nonce, ConfirmType: type }));
    await handleRows(handleConfirmations, { SteamId: steamID, Content: { Accept, DeviceId, Confirmations } }).finally(
      ToastUtil.hideLoading,
    );
    ids.forEach((id) => list.edit(id, null));
    selection.set(noSelection);
  });
  useEvent('TokenListingListNoti', (command) => {
    if (command === 'sale_select_all') selection.set(selectAll(alike, idOf));
    else if (command === 'sale_cancel_select') selection.set(noSelection);
    else void handling.run(command === 'put_on_shelves', selectedItems(selection.get()));
  });

  if (isSignedOut) return <SignedOut steamID={steamID} sendsTokens={false} />;
  return (
    <ConfirmationContext
      value={{
        selection,
        type: chosen?.type,
        toggle: (row) => {
          const now = selection.get();
          setLast(row);
          selection.set(now.has(row.id) ? deselect(now, row.id) : select(now, row.id, [row.id]));
        },
      }}
    >
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        header={
          rows.length ? (
            <ListSummary count={t('bt_totail_deal_listing', { count: rows.length })} note={t('deal_steam_token')} />
          ) : null
        }
        contentStyle={styles.list}
      />
    </ConfirmationContext>
  );
}

const renderRow = (row: ConfirmationRow) => (
  <View style={styles.row}>
    <ConfirmationCard row={row} />
  </View>
);

const styles = StyleSheet.create({ list: { padding: space.m }, row: { paddingBottom: space.m } });
