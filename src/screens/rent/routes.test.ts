import { LeaseState, LeaseStep } from '@/core/api/rentOrders';
import { listingDetail, listingRecord } from '@service/records/listingRecords';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { rentOrdersOf } from '@service/trade/leases/leases';
import { testRoutes, type Start } from '@/testing/testRoutes';

/** One of the user's leases, as its renter or as its owner. */
const lease = ({ world, user }: Start, role: 'renter' | 'owner', state: LeaseState) =>
  [...rentOrdersOf(world).values()].find(
    (order) =>
      order[role] === user &&
      order.state === state &&
      order.step !== LeaseStep.protected &&
      (state !== LeaseState.handOver || !!order.signBy) &&
      !order.asset.rent,
  )!;

testRoutes('rent', {
  '/ConfirmRentOrder': { params: (start) => ({ goodsInfo: listingRecord(start.listing('rent'), start) }) },
  '/SignatureConfirmView': {
    params: (start) => ({
      orderInfo: { OrderId: lease(start, 'renter', LeaseState.handOver).num },
      expireTime: 65,
    }),
  },
  '/FreeDepositPage': { isGuest: true },
  '/FreeDepositSKU': {
    isGuest: true,
    params: (start) => ({ skuInfo: itemTypeRecord(start.listing('rent').asset.type, start) }),
  },
  '/FreeDepositCenter': {},
  '/ConfirmTransferOrder': {
    // The lease has a bar of its own.
    isWaiting: true,
    params: (start) => ({ goodsInfo: listingDetail(start.listing('transfer'), start) }),
  },
  '/ShelfRentTransferGoodsView': {
    params: (start) => {
      const { asset, num } = lease(start, 'owner', LeaseState.running);
      return { data: [{ AssetId: asset.id, OrderId: num }] };
    },
  },
  '/SubletChangePrice': {
    params: (start) => ({
      editData: start.user.accounts
        .flatMap(({ inventory }) => [...inventory])
        .flatMap(({ rent }) => (rent?.trade === 'rent' ? [listingRecord(rent, start)] : []))
        .slice(0, 1),
    }),
  },
  '/AddedService': {},
});
