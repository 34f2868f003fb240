import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { TipStrip } from '@/components/text/TipStrip';
import { emit, useEvent } from '@/core/events';
import { useAction, usePagedList } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useParams } from '@/core/navigation/router';
import { deselect, keepPresent, noSelection, select, selectAll, selectedItems } from '@/trade/selection/selection';
import { useSelectedCount, useSelection } from '@/trade/selection/useSelection';
import { handleOffers, queryOffers } from '../api';
import { handleRows, readAnswer, SteamCode, steamFailure } from '../relay/askSteam';
import { GuardedAccount } from './GuardedAccount';
import { ListSummary } from './ListSummary';
import { OfferCard, OfferContext } from './OfferCard';
import { offerRows, type TradeOfferRow } from './offers';
import { SignedOut } from './SignedOut';
import { useSteamLevels } from './useSteamLevels';
import { useTabBadge } from './useTabBadge';

const idOf = ({ offer }: TradeOfferRow) => offer.tradeofferid;

/** The trade offers that wait for an account. */
export default function SteamPriceDeal() {
  const params = useParams('/SteamPriceDeal');
  const t = useTexts();
  return (
    <GuardedAccount title={t('offer_handle')} params={params}>
      {({ steamID }) => <Offers steamID={steamID} />}
    </GuardedAccount>
  );
}

function Offers({ steamID }: { steamID: string }) {
  const t = useTexts();
  const list = usePagedList(
    queryOffers,
    { SteamId: steamID, Content: {} },
    {
      idOf,
      // All offers come at once.
      paging: () => ({}),
      pageSize: Infinity,
      rowsOf: (answer) => answer?.Body && offerRows(answer.Body, steamID),
      complete: async (answer) => {
        const isSignedOut = Number(answer.ErrorCode) === SteamCode.signedOut;
        if (!isSignedOut && !offerRows(readAnswer(answer, { other: 'steam_error_tip' }), steamID))
          throw steamFailure('steam_error_tip');
        return answer;
      },
    },
  );
  const { rows, first, answeredAt } = list;
  const isSignedOut = Number(first?.ErrorCode) === SteamCode.signedOut;
  const levels = useSteamLevels(steamID, rows);
  useTabBadge(rows.length);

  const selection = useSelection();
  const count = useSelectedCount(selection);
  const keepSelected = useEffectEvent(() => selection.set(keepPresent(selection.get(), rows, idOf)));
  useEffect(() => keepSelected(), [answeredAt]);
  useEffect(() => emit('TokenPriceNoti', { selectNum: count, totalNum: rows.length }), [count, rows.length]);

  const handling = useAction(async (Accept: boolean, ids: readonly string[]) => {
    ToastUtil.showLoading();
    const Offers = rows
      .filter((row) => ids.includes(idOf(row)))
      .map(({ offer }) => ({
        OfferId: offer.tradeofferid,
        IsOurOffer: offer.is_our_offer,
        OfferState: offer.trade_offer_state,
      }));
    const sent = { SteamId: steamID, Content: { Accept, Offers } };
    await handleRows(handleOffers, sent).finally(ToastUtil.hideLoading);
    ids.forEach((id) => list.edit(id, null));
    selection.set(noSelection);
  });
  useEvent('TokenPriceDealListNoti', (command) => {
    if (command === 'sale_select_all') selection.set(selectAll(rows, idOf));
    else if (command === 'put_on_shelves') void handling.run(true, selectedItems(selection.get()));
    else selection.set(noSelection);
  });

  if (isSignedOut) return <SignedOut steamID={steamID} sendsTokens />;
  return (
    <OfferContext
      value={{
        levels,
        badges: first?.Body?.SteamSeniorityIcons ?? [],
        selection,
        isSelecting: count > 0,
        toggle: (id) =>
          selection.set(selection.get().has(id) ? deselect(selection.get(), id) : select(selection.get(), id, [id])),
        handle: (accept, id) => void handling.run(accept, [id]),
      }}
    >
      <TipStrip>{t('accept_offer_check_time')}</TipStrip>
      <PagedList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        header={
          rows.length ? (
            <ListSummary count={t('bt_totail_deal_price', { count: rows.length })} note={t('offer_may_delay')} />
          ) : null
        }
        contentStyle={styles.list}
      />
    </OfferContext>
  );
}

const renderRow = (row: TradeOfferRow) => (
  <View style={styles.row}>
    <OfferCard row={row} />
  </View>
);

const styles = StyleSheet.create({
  list: { padding: space.m },
  row: { paddingBottom: space.m },
});
