import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import {
  getRentOrderTotals,
  getSellerRentOrders,
  hasTransferableOrder,
  type OwnGoodsQuery,
  type SellerRentOrder,
} from '@/screens/sell/api';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { previewRecord } from '@service/records/listingRecords';
import { yuan } from '@service/records/records';
import { isLet, rentOrdersOf, transferListingOf, type RentOrder } from '@service/trade/leases/leases';
import { page } from '../home/market';
import { fitsOwn, sortOwn } from './ownListings';

/** What a user has let, and what is with its renter now. */

const find = (query: Partial<OwnGoodsQuery>, { world, user }: SignedVisit): RentOrder[] =>
  sortOwn(
    [...rentOrdersOf(world).values()].filter(
      (order) => order.owner === user && isLet(order) && fitsOwn(order.asset, order.price, query),
    ),
    query,
    ({ price }) => price,
    ({ since }) => since,
  );

function record(order: RentOrder, visit: SignedVisit): SellerRentOrder {
  const { asset, step, mark } = order;
  const facts = previewRecord(asset, visit);
  return {
    ...facts,
    GoodsImg: facts.Icon,
    OrderId: order.num,
    GoodsNum: order.num,
    SupportSublet: order.onward?.sublet ? 1 : 0,
    TransferGoodsNum: transferListingOf(order)?.num ?? '',
    SourceOrderNum: '',
    Status: order.state,
    ProgressStatus: step,
    Source: 0,
    ExtensionTab: mark,
    SubletOrder: null,
    Price: yuan(order.price),
    RefPrice: yuan(asset.type.price),
    RentDay: order.days,
    RentExpire: Math.ceil(order.endsAt / 1000),
  };
}

serveSignedIn(getSellerRentOrders, (query, visit) => {
  const orders = find(query, visit);
  return { PageResult: page(orders, query).map((order) => record(order, visit)), TotalRecord: orders.length };
});

serveSignedIn(getRentOrderTotals, (query, visit) => {
  const orders = find(query, visit);
  const total = (of: (order: RentOrder) => number) => yuan(orders.reduce((sum, order) => sum + of(order), 0));
  return { TotalPrice: total(({ price }) => price), TotalRefPrice: total(({ asset }) => asset.type.price) };
});

serveSignedIn(hasTransferableOrder, ({ gameId }, { world, user }) =>
  [...rentOrdersOf(world).values()].some(
    (order) =>
      order.owner === user &&
      order.asset.type.game === gameOf(gameId) &&
      order.state === LeaseState.running &&
      order.step !== LeaseStep.protected &&
      !transferListingOf(order),
  ),
);
