import type { ListingJobResult } from '@/core/api/listingJobs';
import { payCalls } from '@/screens/cashdesk/api';
import { delistForSupply, publishGoods, publishRents, setGoodsPrices } from '@/trade/shelf/api';
import type { RentParameter, SaleParameter } from '@/trade/shelf/terms';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import { ownLeaseOf } from '@service/trade/leases/leases';
import { payable } from '@service/trade/payments';
import {
  endListing,
  failed,
  isAlwaysRefused,
  listed,
  needFreeAssets,
  offerItem,
  ownAsset,
  refusalOf,
  rentOffer,
  type SaleOffer,
} from '@service/trade/shelf';
import { beginOlderJob, runJob } from '@service/trade/shelfJobs';
import { canPublish, isCooling } from '@service/trade/stock';
import { Flow, heldIn, passOn, settle } from '@service/trade/wallets';
import type { Asset, Listing } from '@service/world';
import { randomFrom } from '@service/world/random';
import { subletPricesOf } from '@service/world/shelves';

/** Putting items on sale, for rent and on pre-sale, and changing their terms. */

const random = randomFrom(`pre-sales ${Date.now()}`);

const saleOffer = ({ SellPrice, SellDescription, IsSecret }: SaleParameter): SaleOffer => ({
  price: fen(SellPrice),
  note: SellDescription,
  secret: IsSecret,
});

serveSignedIn(publishGoods, ({ Assets }, visit) =>
  runJob(visit, Assets.length, () =>
    Assets.map(({ StockId, SellParamter, RentParameter }): ListingJobResult => {
      const { world, user } = visit;
      const asset = ownAsset(StockId, visit);
      // A repeated request succeeds, too: the first response may have got lost.
      if ([asset?.sale, asset?.rent].some((listing) => listing?.seller === user))
        return failed(
          StockId,
          ['该饰品已上架，请在出售列表查看', 'It is listed already: please see your listings'],
          visit,
        );
      if (!asset || !canPublish(asset) || isCooling(asset))
        return failed(StockId, ['该饰品当前无法上架', 'This item can’t be listed now'], visit);
      if (isAlwaysRefused(asset, world))
        return failed(StockId, ['Steam 暂不允许交易该饰品', 'Steam doesn’t allow this item to be traded'], visit);
      const offer = {
        sale: SellParamter ? saleOffer(SellParamter) : undefined,
        rent: RentParameter ? rentOffer(RentParameter) : undefined,
      };
      const reason = refusalOf(offer);
      if (reason) return failed(StockId, reason, visit);
      offerItem(asset, offer, world);
      return listed(asset);
    }),
  ),
);

/** Gives a side of an item new terms, offers it anew, or ends it. */
function change(asset: Asset, side: 'sale' | 'rent', offer: SaleOffer | undefined, visit: SignedVisit): void {
  const now = asset[side];
  if (!offer) {
    if (now) endListing(now, visit.world);
    return;
  }
  if (!now) return offerItem(asset, { [side]: offer }, visit.world);
  // Other terms don't show a private listing to everybody.
  const { terms, secret: _, ...changes } = offer as ReturnType<typeof rentOffer>;
  visit.world.change(now, { ...changes, ...(terms && { rent: { ...terms, isInstant: now.rent?.isInstant } }) });
}

/** The terms on which a renter may let an item on: they are named with the lease. */
function changeSublet(StockId: string, sent: RentParameter, visit: SignedVisit): ListingJobResult {
  const lease = ownLeaseOf(sent.SourceOrderNum ?? '', visit);
  if (lease?.asset.stockId !== StockId) return failed(StockId, ['该租赁单已结束', 'This lease has ended'], visit);
  const rent = rentOffer(sent);
  const reason = refusalOf({ rent });
  if (reason) return failed(StockId, reason, visit);
  const { sublet, longPrice, hasFreeDay } = rent.terms;
  lease.onward = { sublet, longPrice, hasFreeDay, subletPrices: subletPricesOf(rent.price, rent.terms) };
  return { StockId, Success: true, Items: [{ GoodsNum: lease.num, PnCode: '' }] };
}

serveSignedIn(setGoodsPrices, ({ Assets }, visit) =>
  runJob(visit, Assets.length, () =>
    Assets.map((sent): ListingJobResult => {
      const { StockId } = sent;
      if (sent.RentParameter?.SourceOrderNum) return changeSublet(StockId, sent.RentParameter, visit);
      const asset = ownAsset(StockId, visit);
      // A buyer who resells the item before it has arrived has a listing of their own.
      const sides = [asset?.sale, asset?.rent].filter((listing) => listing?.seller === visit.user);
      if (!asset || !sides.length)
        return failed(StockId, ['该饰品已售出或已下架', 'It was sold or taken off sale'], visit);
      if (sides.some((listing) => listing?.state === 'ordered'))
        return failed(StockId, ['该饰品已有买家下单，暂不能改价', 'Somebody is buying it right now'], visit);
      const sale = sent.SellPriceParamter ?? sent.SellParamter;
      const rent = sent.RentPriceParameter ?? sent.RentParameter;
      const offer = { sale: sale ? saleOffer(sale) : undefined, rent: rent ? rentOffer(rent) : undefined };
      const reason = refusalOf(offer);
      if (reason) return failed(StockId, reason, visit);
      change(asset, 'sale', offer.sale, visit);
      change(asset, 'rent', offer.rent, visit);
      return listed(asset);
    }),
  ),
);

const isLive = (listing: Listing | undefined): listing is Listing => listing?.state === 'live';

/** The listings on pre-sale that a request changes. */
const preSalesOf = (stockIds: readonly string[], visit: SignedVisit): Listing[] =>
  stockIds.map((stockId, at) => {
    const sale = ownAsset(stockId, visit)?.sale;
    const isMeant = isLive(sale) && sale.trade === 'presale' && sale.seller === visit.user;
    if (isMeant && stockIds.indexOf(stockId) === at) return sale;
    return refuse(3002, ['部分饰品已下架或已有买家下单', 'Some of these are off sale, or being bought right now']);
  });

// The purchase fund pays the bond at once, the payment app minutes later.
payable(payCalls.payAndPublishOrEdit, ({ Assets, PublishType }, visit) => {
  const { world, user } = visit;
  const offers = Assets.map(({ SellPrice, Deposit, Description }) => ({
    price: fen(SellPrice),
    deposit: fen(Deposit),
    note: Description,
  }));
  if (!offers.length || offers.some(({ price, deposit }) => !(price >= 2) || !(deposit > 0)))
    refuse(500, ['价格或保证金有误', 'The price or the bond is wrong']);
  const ids = Assets.map(({ StockId }) => StockId);
  const isChange = Number(PublishType) === 2;
  const old = isChange ? preSalesOf(ids, visit) : [];
  const free = isChange ? [] : needFreeAssets(ids, visit);
  if (free.some((asset) => !isCooling(asset)))
    refuse(500, ['仅冷却期内的饰品可以预售', 'Only items in their cool-down go on pre-sale']);
  const sum = (all: readonly { deposit: number }[]) => all.reduce((total, { deposit }) => total + deposit, 0);
  /** Gathers the bonds, and what is paid for them now. */
  const bonds = {};
  const put = (assets: readonly Asset[]) =>
    assets.forEach((asset, at) => passOn(world, bonds, asset, offers[at]!.deposit));
  // The payment's state is asked for by this number.
  const id = random.digits(20);
  return {
    amount: [[bonds, Math.max(0, sum(offers) - sum(old))]],
    reason: { flow: Flow.deposit },
    id,
    response: { PublishPreGoodsResponse: [{ GoodsNum: id }] },
    goesOn: () => {
      if (ids.length < 2) return;
      const results = ids.map((StockId) => ({ StockId, Success: true }));
      beginOlderJob(
        visit,
        () => results,
        (flow) => ({ PublishPreGoodsResponse: [{ GoodsNum: flow }] }),
        'PreSaleSuccessCount',
      );
    },
    paid: () => {
      if (isChange) {
        const listings = preSalesOf(ids, visit);
        const assets = listings.map(({ asset }) => asset);
        // Somebody may have changed them while this was being paid.
        if (assets.reduce((all, asset) => all + heldIn(world, asset), heldIn(world, bonds)) < sum(offers))
          refuse(300201, ['保证金已变动，请重新修改', 'The bonds have changed. Please try again.']);
        for (const asset of assets) passOn(world, asset, bonds);
        put(assets);
        settle(world, bonds, [[user, heldIn(world, bonds), { flow: Flow.refund, purse: 'fund' }]]);
        listings.forEach((listing, at) => world.change(listing, offers[at]!));
      } else {
        const assets = needFreeAssets(ids, visit);
        put(assets);
        assets.forEach((asset, at) =>
          world.offer(asset, 'presale', { ...offers[at]!, bargain: true, secret: false, listedAt: Date.now() }),
        );
      }
    },
  };
});

serveSignedIn(publishRents, ({ Assets, PublishType }, visit) => {
  const isChange = Number(PublishType) === 2;
  const run = (): ListingJobResult[] =>
    Assets.map((sent) => {
      const asset = ownAsset(sent.StockId, visit);
      const offer = rentOffer(sent);
      const reason = refusalOf({ rent: offer });
      if (reason) return failed(sent.StockId, reason, visit);
      if (!asset || (isChange ? !isLive(asset.rent) : !canPublish(asset)))
        return failed(sent.StockId, ['该饰品当前无法出租', 'This item can’t be rented out now'], visit);
      change(asset, 'rent', offer, visit);
      return listed(asset);
    });
  if (Assets.length > 1) return beginOlderJob(visit, run, (flow) => [{ GoodsNum: flow }], 'RentSuccessCount');
  const [result] = run();
  if (!result?.Success) return refuse(500, result?.Error ?? '');
  const { stockId: StockId, type, sale, rent } = ownAsset(Assets[0]!.StockId, visit)!;
  return [sale, rent].flatMap((listing) =>
    listing ? [{ StockId, GoodsId: type.id, GoodsNum: listing.num, TradeType: listing === sale ? 1 : 2 }] : [],
  );
});

serveSignedIn(delistForSupply, (numbers, { world, user }) => {
  const listings = numbers.map((num) => world.listing(num)).filter((listing) => listing?.seller === user);
  const live = listings.filter(isLive);
  if (!live.length) return refuse(3002, ['该饰品已售出或已下架', 'It was sold or taken off sale']);
  live.forEach((listing) => endListing(listing, world));
  return true;
});
