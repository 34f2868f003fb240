import { emit } from '@/core/events';
import { Router } from '@/core/navigation/router';
import type { SearchScope } from '@/core/searchHistory';

/** The parameters of "/PublicSearch". */
export interface PublicSearchParams {
  /** The list that opened the search. */
  userName: SearchScope;
  searchName?: string;
  /** The placeholder, where it isn't the usual one. */
  hidden?: string;
  /** Furnace materials only: 0 the user's own, else the market's. */
  type?: number;
}

type PlainSearch =
  | 'StockSearchNoti'
  | 'SecondSearchNoti'
  | 'SellSearchNoti'
  | 'SellWaitSearchNoti'
  | 'PublishSearch'
  | 'PurchasingSearch'
  | 'PurchaseRecordsSearch'
  | 'FormulaSquareSearch'
  | 'MyFormulaSearch'
  | 'MyClolltionFormulaSearch'
  | 'AIFormulaSearch'
  | 'ReplaceProductSearch'
  | 'ReplaceProductSellSearch'
  | 'ReplaceProductSellRecordSearch'
  | 'LuckyReplaceStockSearch'
  | 'HomeRentMarketSearch'
  | 'SellerRentGoods'
  | 'RentOutContainerSearch';

type Tab = '/StockContainer' | '/Sell' | '/Buy' | '/TradeUPContainer';

/** The event that each list listens to, and its tab. A list without a tab is the screen below. */
const plain: Partial<Record<SearchScope, [event: PlainSearch, tab?: Tab]>> = {
  库存: ['StockSearchNoti', '/StockContainer'],
  秒出货: ['SecondSearchNoti', '/StockContainer'],
  出售: ['SellSearchNoti', '/Sell'],
  待发货: ['SellWaitSearchNoti', '/Sell'],
  发布求购: ['PublishSearch', '/Buy'],
  正在求购: ['PurchasingSearch', '/Buy'],
  求购记录: ['PurchaseRecordsSearch', '/Buy'],
  配方广场: ['FormulaSquareSearch', '/TradeUPContainer'],
  我的配方: ['MyFormulaSearch', '/TradeUPContainer'],
  我的收藏: ['MyClolltionFormulaSearch', '/TradeUPContainer'],
  AI推荐: ['AIFormulaSearch', '/TradeUPContainer'],
  云汰换产物: ['ReplaceProductSearch'],
  云汰换产物出售: ['ReplaceProductSellSearch'],
  云汰换产物出售记录: ['ReplaceProductSellRecordSearch'],
  租号专区搜索: ['HomeRentMarketSearch'],
  已出租: ['SellerRentGoods'],
  出租: ['RentOutContainerSearch'],
};

/** Sends the word to the list, which starts to load while still covered, and returns to it. */
export function answerSearch({ userName, type = 0 }: PublicSearchParams, text: string): void {
  const [event, tab] = plain[userName] ?? [];
  if (event) emit(event, text);
  else if (userName === '幸运合炉') emit(type === 0 ? 'LuckyReplaceStockSearch' : 'LuckyReplaceMarketSearch', text);
  else if (userName === '全部汰换' || userName === '我的汰换')
    emit('AllReplaceListSearch', { type: userName === '全部汰换' ? 1 : 0, text });
  else return;
  if (tab) Router.navigate(tab);
  else Router.goBack();
}

/** The name of the list in the reports of searches. */
export const sourceOf = (scope: string): string => (scope.includes('求购') ? '求购市场' : '出租市场');
