import type { MarketType } from './marketParams';

/** The parameters of "/HomeSearch". */
export interface HomeSearchParams {
  type?: MarketType;
  /** The opener's current search word. */
  searchText?: string;
  /** The opener: see the table below. */
  from?: string;
  /** The key of a market's screen: several may be open, and only this one takes the word. */
  screen?: string;
  /** The opener lists items that are still in their cool-down. */
  is0Cd?: boolean;
}

type ResultEvent = 'HomeMarketSearchContent' | 'PackageSearchContent' | 'FreeDepositSearchContent';

const bySide: Record<MarketType, string> = { buy: '出售市场', rent: '出租市场' };

/** The event that returns the word to each opener, and the name of the opener in the reports of searches. */
const openers: Record<string, { answer: ResultEvent; source: string | typeof bySide }> = {
  '/HomeContainer': { answer: 'HomeMarketSearchContent', source: bySide },
  '/HomeMarket': { answer: 'HomeMarketSearchContent', source: bySide },
  '/SKUMarketContainer': { answer: 'HomeMarketSearchContent', source: bySide },
  AskingBuy: { answer: 'HomeMarketSearchContent', source: '求购市场' },
  PackageZoneView: { answer: 'PackageSearchContent', source: '打包市场' },
  '/FreeDepositPage': { answer: 'FreeDepositSearchContent', source: '免租专区' },
};

/** The search page's behaviour for its opener. */
export function openerOf({ type = 'buy', from = '' }: HomeSearchParams) {
  const { answer, source } = openers[from] ?? { answer: 'HomeMarketSearchContent' as const, source: '' };
  const isFreeDeposit = from === '/FreeDepositPage';
  return {
    answer,
    source: typeof source === 'string' ? source : source[type],
    searchType: isFreeDeposit ? 10 : type === 'rent' ? 2 : 1,
    history: `${isFreeDeposit ? 'FreeDeposit' : type}SearchHistory`,
    isFreeDeposit,
    /** Packages are searched by word only, never by item type. */
    takesWords: from === 'PackageZoneView',
  } as const;
}
