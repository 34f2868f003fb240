import { listingRecord } from '@service/records/listingRecords';
import { packageDetail } from '@service/records/packageRecords';
import { canPublish, isCooling, merge, stockOf, stockRecord } from '@service/trade/stock';
import type { StockItem } from '@/core/api/stock';
import { testRoutes, type Start } from '@/testing/testRoutes';

const owner = { SteamGameId: '730', SteamId: '-1', SteamGroups: [] };

/** Rows of the user's inventory that can be listed now, or are cooling down. */
const stock = (start: Start, cooling = false): StockItem[] =>
  merge(stockOf(start, owner).filter((asset) => canPublish(asset) && isCooling(asset) === cooling)).map((group) =>
    stockRecord(group, start),
  );

const own = (start: Start, trade: 'presale' | 'package') =>
  [...start.world.listings.values()].find((listing) => listing.seller === start.user && listing.trade === trade)!;

testRoutes('shelf', {
  '/RentAndSaleListView': { params: (start) => ({ data: stock(start).slice(0, 3), editPrice: false }) },
  '/PreSaleShelvesView': {
    params: (start) => ({ editData: [listingRecord(own(start, 'presale'), start)], editPrice: true }),
  },
  '/ProductPreSaleView': {
    params: (start) => ({
      type: 3,
      data: stock(start)
        .slice(0, 2)
        .map(({ AssetId, GoodsId, GoodsName, Icon, Property, ReferencePrice }) => ({
          Id: AssetId,
          AssetId,
          GoodsId,
          SPName: GoodsName,
          Icon,
          Property,
          RefPrice: ReferencePrice,
        })),
    }),
  },
  '/PackSaleShelvesView': {
    params: (start) => {
      const { Assets, GoodsNum, SellPrice } = packageDetail(own(start, 'package'), start);
      return { data: Assets, editPrice: true, goodsData: { GoodsNum, SellPrice } };
    },
  },
  '/MergeGoodsDetailView': {
    params: (start) => {
      const data = stock(start).find(({ Items }) => Items.length > 1)!;
      return {
        data,
        index: 0,
        selectedIndexes: [{ index: 0, items: [data.Items[0]!.AssetId] }],
        onChosen: () => true,
      };
    },
  },
  '/ShelfChangePriceFailView': {
    params: (start) => ({
      results: stock(start)
        .slice(0, 2)
        .map(({ StockId, AssetId, GoodsName, Icon, Property }) => ({
          StockId,
          AssetId,
          GoodsName,
          GoodsImg: Icon,
          Property,
          Error: 'Steam 暂不允许交易该饰品',
        })),
    }),
  },
});
