import { TipStrip } from '@/components/text/TipStrip';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useBarCommands, useBarNotice } from '@/trade/selection/useBar';
import { handleOffers, queryOffers } from '../api';
import { handleRows, readAnswer, SteamCode, steamFailure } from '../relay/askSteam';
import { GuardedAccount } from './GuardedAccount';
import { GuardList, GuardRow, useGuardList } from './GuardList';
import { OfferCard, OfferContext } from './OfferCard';
import { offerRows, type TradeOfferRow } from './offers';
import { SignedOut } from './SignedOut';
import { useSteamLevels } from './useSteamLevels';
import { useTabBadge } from './useTabBadge';

const idOf = ({ offer }: TradeOfferRow) => offer.tradeofferid;

/** The open trade offers of an account. */
export default function SteamPriceDeal() {
  const params = useParams('/SteamPriceDeal');
  const t = useTexts();
  return (
    <GuardedAccount title={t('offer_handle')} params={params} isOptional>
      {({ steamID }) => <Offers steamID={steamID} />}
    </GuardedAccount>
  );
}

function Offers({ steamID }: { steamID: string }) {
  const t = useTexts();
  const offers = useGuardList(
    queryOffers,
    { SteamId: steamID, Content: {} },
    {
      idOf,
      rowsOf: (answer) => (answer?.Body ? offerRows(answer.Body, steamID) : undefined),
      enrich: async (answer) => {
        const isSignedOut = answer.ErrorCode === SteamCode.signedOut;
        if (!isSignedOut && !offerRows(readAnswer(answer, { other: 'steam_error_tip' }), steamID))
          throw steamFailure('steam_error_tip');
        return answer;
      },
      send: (Accept, rows) => {
        const Offers = rows.map(({ offer }) => ({
          OfferId: offer.tradeofferid,
          IsOurOffer: offer.is_our_offer,
          OfferState: offer.trade_offer_state,
        }));
        return handleRows(handleOffers, { SteamId: steamID, Content: { Accept, Offers } });
      },
    },
  );
  const { list, selection, count } = offers;
  const { rows, first } = list;
  const levels = useSteamLevels(steamID, rows);
  useTabBadge(rows.length);
  useBarNotice('TokenPriceNoti', { selectNum: count, totalNum: rows.length });
  useBarCommands('TokenPriceDealListNoti', (command) => {
    if (command === 'sale_select_all') offers.selectAll(rows);
    else if (command === 'put_on_shelves') offers.handle(true);
    else offers.deselectAll();
  });

  if (first?.ErrorCode === SteamCode.signedOut) return <SignedOut steamID={steamID} sendsTokens />;
  return (
    <OfferContext
      value={{
        levels,
        badges: first?.Body?.SteamSeniorityIcons ?? [],
        selection,
        isSelecting: count > 0,
        toggle: offers.toggle,
        handle: (accept, id) => offers.handle(accept, [id]),
      }}
    >
      <TipStrip>{t('accept_offer_check_time')}</TipStrip>
      <GuardList
        list={list}
        idOf={idOf}
        renderRow={renderRow}
        count={t('bt_totail_deal_price', { count: rows.length })}
        note={t('offer_may_delay')}
      />
    </OfferContext>
  );
}

const renderRow = (row: TradeOfferRow) => (
  <GuardRow>
    <OfferCard row={row} />
  </GuardRow>
);
