import type { MarketType } from './marketParams';

/** Parameters of "/HomeSearch". */
export interface HomeSearchParams {
  type?: MarketType;
  /** The current search word of the opener. */
  searchText?: string;
  /** The screen that opened the search, as listed in `sources`. */
  from?: string;
  /** Called with the search word. Not used from home, where the market opens with it. */
  onSearch?: (word: string) => void;
  /** Whether the opener lists items that are still in their cool-down. */
  is0Cd?: boolean;
}

const bySide: Record<MarketType, string> = { buy: '出售市场', rent: '出租市场' };

/** The names of the openers in search statistics. */
const sources: Record<string, string | typeof bySide> = {
  '/HomeContainer': bySide,
  '/HomeMarket': bySide,
  '/SKUMarketContainer': bySide,
  AskingBuy: '求购市场',
  PackageZoneView: '打包市场',
  '/FreeDepositPage': '免租专区',
};

/** How the search page behaves for its opener. */
export function openerOf({ type = 'buy', from = '' }: HomeSearchParams) {
  const source = sources[from] ?? '';
  const isFreeDeposit = from === '/FreeDepositPage';
  return {
    source: typeof source === 'string' ? source : source[type],
    searchType: isFreeDeposit ? 10 : type === 'rent' ? 2 : 1,
    history: `${isFreeDeposit ? 'FreeDeposit' : type}SearchHistory`,
    isFreeDeposit,
    /** Whether to search by word only, without suggestions of item types. */
    takesWords: from === 'PackageZoneView',
  } as const;
}
