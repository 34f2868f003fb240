import { sameId } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { getPackage, getSelfPackages } from '@/trade/packages/api';
import { noPackageFilter, packageFields } from '@/trade/packages/filter';
import { leaveShelf, leaveUnsure } from '@/trade/shelf/publish';
import { endSelection } from '@/trade/selection/useSelection';
import { publicPackageGoods, setPackageGoodsPrice } from './api';
import type { PackItem } from './packRules';

interface PackageSale {
  /** The price as typed. */
  price: string;
  page: OpenPage;
  /** The number of an existing package whose price is edited. */
  num?: string;
}

const NEWEST = { ...packageFields(noPackageFilter), Sort: '1', SortType: '2', PageIndex: 1, PageSize: 1 };

/** Whether the user's newest package contains this item. It compares ids, since another package may look the same. */
async function isOnSale(AssetId: string): Promise<boolean> {
  const newest = (await callApi(getSelfPackages, { GameId: CS2, ...NEWEST }, { quiet: true }))?.PageResult?.[0];
  const detail = newest && (await callApi(getPackage, { goodsNum: newest.GoodsNum }, { quiet: true }));
  return !!detail?.Assets.some((item) => sameId(item.AssetId, AssetId));
}

/** Sells items as a package, or edits the price of an existing one. */
export async function sellPackage(items: readonly PackItem[], { price, page, num }: PackageSale): Promise<void> {
  const terms = { SellPrice: price, SellDescription: '' as const };
  const shelf = { editPrice: num !== undefined, page };
  const tell = () => endSelection(items.map(({ AssetId = '' }) => AssetId));
  const wayOut = {
    ifUnanswered: () => {
      tell();
      const isListed = () => isOnSale(String(items[0]?.AssetId));
      return leaveUnsure({ ...shelf, isListed, place: { selectPos: 'sale', list: 'packages' } });
    },
  };
  await ToastUtil.showLoading(
    num === undefined
      ? callApi(publicPackageGoods, { ...terms, Assets: items.map(({ StockId = '' }) => ({ StockId })) }, wayOut)
      : callApi(setPackageGoodsPrice, { ...terms, GoodsNum: num }, wayOut),
  );
  ToastUtil.showText(t(num === undefined ? 'kc_available_success' : 'kc_change_money_success'));
  leaveShelf(shelf);
  tell();
}
