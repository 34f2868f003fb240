import type { MarketType } from './marketParams';

/** The parameters of "/HomeSearch". */
export interface HomeSearchParams {
  type?: MarketType;
  /** The word that the opener is searched for. */
  searchText?: string;
  /** Who asks: see the table below. */
  from?: string;
  /** The opener lists items that are still in their cool-down. */
  is0Cd?: boolean;
}

type Answer = 'HomeMarketSearchContent' | 'PackageSearchContent' | 'FreeDepositSearchContent';

const bySide: Record<MarketType, string> = { buy: '出售市场', rent: '出租市场' };

/** How the keyword search answers each of its openers, and what it calls them when it tells the platform of a search. */
const openers: Record<string, { answer: Answer; source: string | typeof bySide }> = {
  '/HomeContainer': { answer: 'HomeMarketSearchContent', source: bySide },
  '/HomeMarket': { answer: 'HomeMarketSearchContent', source: bySide },
  '/SKUMarketContainer': { answer: 'HomeMarketSearchContent', source: bySide },
  AskingBuy: { answer: 'HomeMarketSearchContent', source: '求购市场' },
  PackageZoneView: { answer: 'PackageSearchContent', source: '打包市场' },
  '/FreeDepositPage': { answer: 'FreeDepositSearchContent', source: '免租专区' },
};

/** What the search does for whoever opened it. */
export function openerOf({ type = 'buy', from = '' }: HomeSearchParams) {
  const { answer, source } = openers[from] ?? { answer: 'HomeMarketSearchContent' as const, source: '' };
  const isFreeDeposit = from === '/FreeDepositPage';
  return {
    answer,
    source: typeof source === 'string' ? source : source[type],
    searchType: isFreeDeposit ? 10 : type === 'rent' ? 2 : 1,
    history: `${isFreeDeposit ? 'FreeDeposit' : type}SearchHistory`,
    isFreeDeposit,
    /** Packages are found by a word, never by an item type. */
    takesWords: from === 'PackageZoneView',
  } as const;
}
