import { useState, type ReactNode } from 'react';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getOrdersToDeliver } from '@/core/api/orders';
import { useEvent } from '@/core/events';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { stored } from '@/core/store';
import { GameTabs } from '@/trade/accounts/GameTabs';
import { SellCounterOfferContainer } from '@/trade/offers/SellCounterOfferContainer';
import { OneClickDealButton } from '@/trade/stock/OneClickDealButton';
import { AwaitingDelivery } from './AwaitingDelivery';
import { RentOutSellFilterDataProvider, SellFilterDataProvider } from './filterState';
import { FSBOSaleContainer } from './FSBOSaleContainer';
import { RentOutContainer } from './RentOutContainer';

const titles = {
  sale: 'sell_sale',
  rentOut: 'sell_rent',
  deliveries: 'sell_to_send',
  offers: 'offers_got',
} as const satisfies Record<string, TextKey>;
type SellPage = keyof typeof titles;

/** Only CS2 items can be rented. */
const pagesOf = (game: string): readonly SellPage[] =>
  game === CS2 ? ['sale', 'rentOut', 'deliveries', 'offers'] : ['sale', 'deliveries', 'offers'];
/** The index of a page. Links from the platform contain the index instead of the name. */
function placeOf(page: SellPage | number, game: string): number {
  const pages = pagesOf(game);
  const place = typeof page === 'number' ? page : pages.indexOf(page);
  return pages[place] ? place : 0;
}

/** The lists of the first two pages that an item can be listed in. */
export type ListName = 'listings' | 'preSales' | 'private' | 'packages';

export interface SellTabParams {
  /** The page to open; leave it out to keep the current one. */
  selectPos?: SellPage | number;
  /** The list to show on that page; leave it out to keep the current one. */
  list?: ListName;
  /** The number on the tab's badge: orders that wait for delivery. */
  sellBadge?: number;
}

/** The index of "Sell" in the tab bar. */
const TAB = 2;

/** The Sell tab: what the user sells, has rented out and has to deliver. It remounts for another game. */
export default function Sell() {
  const params = useParams('/Sell') as SellTabParams | undefined;
  const game = useGame();
  const [begun, begin] = useState(() => ({
    game,
    params,
    /** The parameters for the previous game, which don't apply to this one. */
    past: undefined as SellTabParams | undefined,
    first: params?.selectPos ? placeOf(params.selectPos, game) : firstPage(game, params?.sellBadge),
  }));
  // A push notification sets the game and the page at the same time.
  if (begun.game !== game)
    begin({
      game,
      params,
      past: begun.params,
      first: placeOf((params !== begun.params && params?.selectPos) || 'sale', game),
    });
  else if (begun.params !== params) begin({ ...begun, params });
  return (
    <SellFilterDataProvider key={game}>
      <RentOutSellFilterDataProvider>
        <SellPages game={game} first={begun.first} params={params === begun.past ? undefined : params} />
      </RentOutSellFilterDataProvider>
    </SellFilterDataProvider>
  );
}

function firstPage(game: string, badge: SellTabParams['sellBadge'] = 0): number {
  if (badge > 0) return placeOf('deliveries', game);
  return stored.get('SellLastSelectIndexKey') ?? 0;
}

interface SellPagesProps {
  game: string;
  first: number;
  params: SellTabParams | undefined;
}

function SellPages({ game, first, params }: SellPagesProps) {
  const t = useTexts();
  const isCS2 = game === CS2;
  const [index, setIndex] = useState(first);

  const turn = (page: number) => {
    setIndex(page);
    if (isCS2 && page < 2) stored.set('SellLastSelectIndexKey', page);
  };
  const [taken, take] = useState(params);
  if (taken !== params) {
    take(params);
    if (params?.selectPos) setIndex(placeOf(params.selectPos, game));
  }

  // Equal to the badge's query, so that both share one response.
  const query = { SteamGameId: game, PageIndex: 1, PageSize: 20 };
  const isSignedIn = useIsSignedIn();
  const toDeliver = useApiQuery(getOrdersToDeliver, query, { when: isSignedIn, quiet: true, keep: true });
  const count = isSignedIn ? (toDeliver.data?.TotalRecord ?? 0) : 0;
  useEvent('TabBarItemSelectNoti', (tab) => void (tab === TAB && count > 0 && turn(placeOf('deliveries', game))));

  const draw: Record<SellPage, () => ReactNode> = {
    sale: () => <FSBOSaleContainer isCS2={isCS2} isShown={index === 0} params={params} />,
    rentOut: () => <RentOutContainer isShown={index === 1} params={params} />,
    deliveries: () => (
      <AwaitingDelivery
        refreshBadge={(TotalRecord) =>
          void editResponse(getOrdersToDeliver, query, (now) =>
            now.TotalRecord === TotalRecord ? now : { ...now, TotalRecord },
          )
        }
      />
    ),
    offers: () => <SellCounterOfferContainer />,
  };
  const pages = pagesOf(game);
  return (
    <GameTabs
      tabs={pages.map((page) => ({ title: t(titles[page]), count: page === 'deliveries' ? count : 0 }))}
      index={index}
      onChange={turn}
      pages={pages.map((page) => draw[page])}
      buttons={<OneClickDealButton />}
    />
  );
}
