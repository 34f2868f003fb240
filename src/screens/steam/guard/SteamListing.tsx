import { useState } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useBarCommands, useBarNotice } from '@/trade/selection/useBar';
import { handleConfirmations, queryConfirmations, type ConfirmationRow } from '../api';
import { handleRows, SteamCode } from '../relay/askSteam';
import { ConfirmationCard, ConfirmationContext } from './ConfirmationCard';
import { confirmationRows, needsLogin, settleConfirmations } from './confirmations';
import { GuardedAccount, type Guarded } from './GuardedAccount';
import { GuardList, GuardRow, useGuardList } from './GuardList';
import { SignedOut } from './SignedOut';
import { useTabBadge } from './useTabBadge';

const idOf = ({ id }: ConfirmationRow) => id;

/** The open confirmations of an account, except trade offers. Most are listings on Steam's own market. */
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
  const confirmations = useGuardList(queryConfirmations, sent, {
    idOf,
    rowsOf: confirmationRows,
    enrich: (answer, signal) => settleConfirmations(answer, sent, signal),
    send: (Accept, rows) => {
      const Confirmations = rows.map(({ id, nonce, type }) => ({
        ConfirmationId: id,
        ConfirmationKey: nonce,
        ConfirmType: type,
      }));
      return handleRows(handleConfirmations, { SteamId: steamID, Content: { Accept, DeviceId, Confirmations } });
    },
  });
  const { list, selection, count } = confirmations;
  const { rows, first } = list;
  const isSignedOut = needsLogin(first);
  // Without a Steam login the number isn't known, so the badge stays unchanged.
  useTabBadge(isSignedOut && first?.ErrorCode !== SteamCode.signedOut ? undefined : rows.length);

  /**
   * The row that was tapped last. Only rows of its type can be selected with it, and the bar's buttons have its titles.
   */
  const [last, setLast] = useState<ConfirmationRow>();
  const chosen = count > 0 ? last : undefined;
  const alike = rows.filter(({ type }) => type === chosen?.type);
  useBarNotice('TokenListingNoti', {
    selectNum: count,
    totalNum: alike.length,
    cancelText: chosen?.cancel,
    sureText: chosen?.accept,
  });
  useBarCommands('TokenListingListNoti', (command) => {
    if (command === 'sale_select_all') confirmations.selectAll(alike);
    else if (command === 'sale_cancel_select') confirmations.deselectAll();
    else confirmations.handle(command === 'put_on_shelves');
  });

  if (isSignedOut) return <SignedOut steamID={steamID} sendsTokens={false} />;
  return (
    <ConfirmationContext
      value={{
        selection,
        type: chosen?.type,
        toggle: (row) => {
          setLast(row);
          confirmations.toggle(row.id);
        },
      }}
    >
      <GuardList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        count={t('bt_totail_deal_listing', { count: rows.length })}
        note={t('deal_steam_token')}
      />
    </ConfirmationContext>
  );
}

const renderRow = (row: ConfirmationRow) => (
  <GuardRow>
    <ConfirmationCard row={row} />
  </GuardRow>
);
