import { CS2 } from '@/core/account/selectedGame';
import { t } from '@/core/i18n/texts';
import { callApi, ifUnanswered } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import { getPackageTotals } from '@/trade/packages/api';
import { noPackageFilter, packageFields } from '@/trade/packages/filter';
import { leaveShelf, leaveUnsure } from '@/trade/shelf/publish';
import { endSelection } from '@/trade/selection/useSelection';
import { publicPackageGoods, setPackageGoodsPrice } from './api';
import type { PackItem } from './packRules';

interface PackageSale {
  /** As it was typed. */
  price: string;
  screen: string;
  /** The package that is on sale already: its price changes. */
  num?: string;
}

/** Whether the user sells a package of so many items at this price. */
async function isOnSale(count: number, price: string): Promise<boolean> {
  const like = { ...noPackageFilter, startNum: count, endNum: count, startPrice: price, endPrice: price };
  const sent = { GameId: CS2, ...packageFields(like), Sort: like.sort, SortType: like.sortType };
  const totals = await callApi(getPackageTotals, sent, { quiet: true });
  return Number(totals?.GoodsCount) > 0;
}

/** Sells items as a package, or changes its price. */
export async function sellPackage(items: readonly PackItem[], { price, screen, num }: PackageSale): Promise<void> {
  const terms = { SellPrice: price.replace(/\.$/, ''), SellDescription: '' as const };
  const shelf = { editPrice: num !== undefined, screen };
  const tell = () => endSelection(items.map(({ AssetId = '' }) => AssetId));
  const sent =
    num === undefined
      ? callApi(publicPackageGoods, { ...terms, Assets: items.map(({ StockId = '' }) => ({ StockId })) })
      : callApi(setPackageGoodsPrice, { ...terms, GoodsNum: num });
  const leave = () => {
    tell();
    const isListed = () => isOnSale(items.length, terms.SellPrice);
    return leaveUnsure({ ...shelf, isListed, place: { selectPos: 'sale', list: 'packages' } });
  };
  await ToastUtil.showLoading(sent).catch(ifUnanswered(leave));
  ToastUtil.showText(t(num === undefined ? 'kc_available_success' : 'kc_change_money_success'));
  leaveShelf(shelf);
  tell();
}
