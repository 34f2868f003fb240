import { Role } from '@/core/api/orders';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { listingDetail, previewRecord } from '@service/records/listingRecords';
import { iconOf, say, yuan } from '@service/records/records';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { sellerOf } from '@service/trade/orders/orders';

const listingOf = (start: Start) => {
  const listing = start.listing();
  return { ...previewRecord(listing.asset, start), ...listingDetail(listing, start) };
};

testRoutes('offers', {
  '/GoodsBargaining': { params: (start) => ({ goodsInfo: listingOf(start) }) },
  '/SetBasePrice': {
    params: (start) => {
      const { id, order } = counterOffersOf(start.world).find(({ order: each }) => sellerOf(each) === start.user)!;
      const { listing } = order;
      return {
        data: {
          ID: id,
          OrderNo: order.num,
          State: 2,
          CreateTime: '',
          GoodsNo: listing.num,
          AssetId: listing.asset.id,
          GoodsName: say(listing.asset.type.name, start),
          GoodsImg: iconOf(listing.asset.type),
          OriginalPrice: yuan(listing.price),
          Price: yuan(order.price),
          MinPrice: 50,
        },
      };
    },
  },
  '/OrderCounterOfferListController': { params: () => ({ roleType: Role.buyer, orderType: [4] }) },
  '/NegotiatingPrice': { params: (start) => ({ goodsInfo: listingOf(start) }) },
  '/NegotiatingPriceInput': { params: () => ({ role: 'buyer', onPrice: async () => undefined }) },
  '/NegotiatingPriceContainer': { params: () => ({ from: 'sell', sellerUnReadNum: true }) },
});
