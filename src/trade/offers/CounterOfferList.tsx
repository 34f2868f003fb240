import type { ReactElement, ReactNode } from 'react';
import { useCounts, waiting } from '@/core/account/counts';
import { useGame } from '@/core/account/selectedGame';
import type { CounterOfferRecord } from '@/core/api/counterOffers';
import { Role } from '@/core/api/orders';
import { useTexts } from '@/core/i18n/texts';
import { OrderList, OrderTabs } from '@/trade/orders/list/OrderList';
import { CounterOfferItem, type OfferRow } from './CounterOfferItem';
import { isUndecided } from './rules';
import { OfferTab, offersQuery, sourceOf } from './source';
import { useCounterOfferActions } from './useCounterOfferActions';

interface CounterOfferTabsProps {
  role: Role;
  /** A value of `OfferTab`. By default, the agreed offers if the buyer has items to receive, otherwise the waiting ones. */
  tab?: string;
}

/** The counter-offers that a user has made or received, in tabs: waiting, agreed and refused. */
export function CounterOfferTabs({ role, tab: start }: CounterOfferTabsProps) {
  const t = useTexts();
  const game = useGame();
  const { counts, isChanging } = useCounts();
  // Opens the tab with the items to receive, since the badge that leads here counts them.
  const toReceive = role === Role.buyer && !!counts && !isChanging && waiting.offersMade(counts) > 0;
  const { ask, running } = useCounterOfferActions();
  const renderRow = (offer: OfferRow, follow: (offer: CounterOfferRecord) => void): ReactElement => (
    <CounterOfferItem offer={offer} role={role} ask={ask} running={running(offer.ID)} onEnd={() => follow(offer)} />
  );
  const draw = (tab: string): ReactNode => (
    <OrderList
      source={sourceOf(role, tab)}
      scope={`${game} ${tab}`}
      conditions={offersQuery(role, game, tab)}
      belongs={(offer) => tab !== OfferTab.waiting || isUndecided(offer)}
      renderRow={renderRow}
      empty={t('no_counter_offer')}
    />
  );
  return (
    <>
      <OrderTabs
        key={game}
        start={start ?? (toReceive ? OfferTab.agreed : OfferTab.waiting)}
        tabs={[
          { name: OfferTab.waiting, title: t('co_wait_deal') },
          { name: OfferTab.agreed, title: t('co_agreed'), ...(toReceive && { news: t('os_wait_receive') }) },
          { name: OfferTab.refused, title: t('co_refused') },
        ]}
        draw={draw}
      />
    </>
  );
}
