import { publicPackageGoods, setPackageGoodsPrice } from '@/screens/shelf/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import { needFreeAssets } from '@service/trade/shelf';
import { isCooling } from '@service/trade/stock';
import { findPackage } from '../packages/packages';

/** Selling several items as one. */

const priceIn = (sent: string): number => {
  const price = fen(sent);
  return price > 0 ? price : refuse(500, ['价格有误', 'The price is missing']);
};

serveSignedIn(publicPackageGoods, ({ SellPrice, Assets }, visit) => {
  const price = priceIn(SellPrice);
  const items = needFreeAssets(
    Assets.map(({ StockId }) => StockId),
    visit,
  );
  if (!items.length || items.some(isCooling))
    refuse(500, ['预售期的饰品不支持打包', 'Items in their cool-down can’t be in a package']);
  visit.world.offer(items[0]!, 'package', {
    items,
    price,
    deposit: 0,
    note: '',
    bargain: false,
    secret: false,
    listedAt: Date.now(),
  });
  return true;
});

serveSignedIn(setPackageGoodsPrice, ({ SellPrice, GoodsNum }, visit) => {
  const listing = findPackage(GoodsNum, visit);
  if (listing?.seller !== visit.user || listing.state !== 'live')
    return refuse(3002, ['该打包商品已下架或已有买家下单', 'This package is off sale, or being bought right now']);
  visit.world.change(listing, { price: priceIn(SellPrice) });
  return true;
});
