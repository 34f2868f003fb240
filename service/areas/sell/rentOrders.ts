import { LeaseState } from '@/core/api/rentOrders';
import {
  getRentOrderTotals,
  getSellerRentOrders,
  hasTransferableOrder,
  type OwnGoodsQuery,
  type SellerRentOrder,
} from '@/screens/sell/api';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { yuan } from '@service/records/records';
import { isLet, isTransferable, rentOrdersOf, transferListingOf, type RentOrder } from '@service/trade/leases/leases';
import { rentRow } from '@service/trade/leases/records';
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

const record = (order: RentOrder, visit: SignedVisit): SellerRentOrder => ({
  ...rentRow(order, visit),
  AssetId: order.asset.id,
  SubletGoodsNum: order.num,
  TransferGoodsNum: transferListingOf(order)?.num ?? '',
  SourceOrderNum: order.source?.num ?? '',
  RefPrice: yuan(order.asset.type.price),
  RentExpire: Math.ceil(order.endsAt / 1000),
  SupportSublet: order.onward?.sublet ? 1 : 0,
  IsFreeWithdrawal: false,
  IsShowSubSidy: false,
});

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
      isTransferable(order),
  ),
);
