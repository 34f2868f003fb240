import { Role } from '@/core/api/orders';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { listingDetail, previewRecord } from '@service/records/listingRecords';
import { iconOf, say, yuan } from '@service/records/records';
import { bargainOn } from '@service/areas/offers/bargains';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { sellerOf } from '@service/trade/orders/orders';

const listingOf = (start: Start, listing = start.listing()) => {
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
  '/NegotiatingPrice': {
    params: (start) => {
      const { world, user } = start;
      const listing = [...world.listings.values()].find((each) => bargainOn(world, each, user))!;
      return { goodsInfo: listingOf(start, listing) };
    },
  },
  '/NegotiatingPriceInput': { params: () => ({ role: 'buyer', onPrice: async () => undefined }) },
  '/NegotiatingPriceContainer': { params: () => ({ from: 'sell', sellerUnReadNum: true }) },
});
