import type { MarketType } from './marketParams';

/** The parameters of "/HomeSearch". */
export interface HomeSearchParams {
  type?: MarketType;
  /** The opener's current search word. */
  searchText?: string;
  /** The opener: see the table below. */
  from?: string;
  /** Gets the word. From home, a market opens with it. */
  onSearch?: (word: string) => void;
  /** The opener lists items that are still in their cool-down. */
  is0Cd?: boolean;
}

const bySide: Record<MarketType, string> = { buy: '出售市场', rent: '出租市场' };

/** The name of each opener in the reports of searches. */
const sources: Record<string, string | typeof bySide> = {
  '/HomeContainer': bySide,
  '/HomeMarket': bySide,
  '/SKUMarketContainer': bySide,
  AskingBuy: '求购市场',
  PackageZoneView: '打包市场',
  '/FreeDepositPage': '免租专区',
};

/** The search page's behaviour for its opener. */
export function openerOf({ type = 'buy', from = '' }: HomeSearchParams) {
  const source = sources[from] ?? '';
  const isFreeDeposit = from === '/FreeDepositPage';
  return {
    source: typeof source === 'string' ? source : source[type],
    searchType: isFreeDeposit ? 10 : type === 'rent' ? 2 : 1,
    history: `${isFreeDeposit ? 'FreeDeposit' : type}SearchHistory`,
    isFreeDeposit,
    /** Packages are searched by word only, never by item type. */
    takesWords: from === 'PackageZoneView',
  } as const;
}
