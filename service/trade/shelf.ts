import type { ListingJobResult } from '@/core/api/listingJobs';
import type { ShelfPreference } from '@/core/api/shelving';
import type { RentParameter } from '@/trade/shelf/terms';
import { refuse, type SignedVisit } from '../core/dispatch';
import { fen } from '../records/records';
import { writeCode } from '../records/shareCodes';
import { demoPhone, type Asset, type Listing, type User, type World } from '../world';
import type { Name } from '../world/terms';
import { say } from '../records/records';
import { canPublish, isCooling } from './stock';
import { returnBond } from './wallets';

/** How a user usually lists items. */
export const preferenceOf = (world: World, user: User): ShelfPreference =>
  world.part(`shelf preference ${user.id}`, () => ({
    DefaultTradeType: [1],
    DefaultRentDay: [30],
    FillDeposits: false,
    DepositsRate: 1.2,
    FillLongRent: true,
    LongRentRate: 0.8,
    IsCanDescription: true,
  }));

/** Terms of one side of an item, in fen. */
export interface SaleOffer {
  price: number;
  note: string;
  secret?: boolean;
}
interface RentOffer extends SaleOffer {
  deposit: number;
  terms: NonNullable<Listing['rent']>;
}

export const rentOffer = (sent: Omit<RentParameter, 'RentSource'>): RentOffer => ({
  price: fen(sent.RentPrice),
  note: sent.RentDescription,
  deposit: fen(sent.RentDeposits),
  terms: {
    minDays: 8,
    maxDays: Number(sent.RentMaxDay),
    longPrice: fen(sent.LongRentPrice),
    sublet: Number(sent.SupportSublet) === 1,
    claim: Number(sent.ClaimType) === 1 ? 1 : 2,
    hasFreeDay: Number(sent.SubletSellerFreeRentDay) === 1,
  },
});

/** One item of the first user is always refused, so that a refusal can be seen. */
export function isAlwaysRefused(asset: Asset, world: World): boolean {
  const user = world.userByPhone(demoPhone);
  const refused = world.part('always refused', () => {
    const held = [...(user.accounts[0]?.inventory ?? [])].filter((each) => each.type.game === '730' && each.type.wear);
    return held.find((each) => canPublish(each) && !isCooling(each))?.id;
  });
  return asset.id === refused;
}

export const ownAsset = (stockId: string, { world, user }: SignedVisit): Asset | undefined => {
  const ids = world.part('assets by stock id', () => new Map<string, Asset>());
  const known = ids.get(stockId);
  // What is with a renter is in no inventory.
  const asset = known ?? [...world.assets.values()].find((each) => each.stockId === stockId);
  if (asset) ids.set(stockId, asset);
  return asset?.account.owner === user ? asset : undefined;
};

export const failed = (StockId: string, reason: Name, visit: SignedVisit): ListingJobResult => ({
  StockId,
  Success: false,
  Error: say(reason, visit),
});

/** What an item is offered for now. */
export const listed = ({ stockId, sale, rent }: Asset): ListingJobResult => ({
  StockId: stockId,
  Success: true,
  Items: [sale, rent].flatMap((listing) =>
    listing ? [{ GoodsNum: listing.num, PnCode: writeCode(0, listing.num) }] : [],
  ),
});

const fresh = { bargain: true, secret: false, deposit: 0 };

/** Offers an item for sale, for rent, or both. Prices were checked before. */
export function offerItem(asset: Asset, { sale, rent }: { sale?: SaleOffer; rent?: RentOffer }, world: World): void {
  const listedAt = Date.now();
  if (sale) world.offer(asset, 'sale', { ...fresh, ...sale, secret: !!sale.secret, listedAt });
  if (rent) {
    const { terms, ...offer } = rent;
    world.offer(asset, 'rent', { ...fresh, ...offer, secret: !!rent.secret, rent: terms, listedAt });
  }
}

/** Why a listing can't be taken off the market: somebody is buying it, or it isn't there any more. */
export const offRefusalOf = ({ state }: Listing): Name | undefined => {
  if (state === 'live') return undefined;
  return state === 'ordered'
    ? ['该饰品已有买家下单，暂不能下架', 'Somebody is buying this item']
    : ['该饰品已售出或已下架', 'It was sold or taken off sale'];
};

/** Takes a listing off the market. The bond of a pre-sale goes back. */
export function endListing(listing: Listing, world: World): void {
  if (listing.state !== 'live') return;
  returnBond(world, listing);
  world.withdraw(listing, 'off');
}

const least = 2;

/** Why an offer can't be made. */
export function refusalOf({ sale, rent }: { sale?: SaleOffer; rent?: RentOffer }): Name | undefined {
  if (!sale && !rent) return ['未提交出售或租赁条款', 'It came without any terms'];
  if (sale && !(sale.price >= least)) return ['出售价格不能低于0.02元', 'The price is below ¥0.02'];
  if (rent && !(rent.price > 0)) return ['租金有误', 'The rent is missing'];
  if (rent && !(rent.terms.maxDays >= rent.terms.minDays)) return ['租期有误', 'The lease is missing'];
  return undefined;
}

/** Refuses items that can't be listed, before any money moves. */
export function needFreeAssets(stockIds: readonly string[], visit: SignedVisit): Asset[] {
  return stockIds.map((stockId, at) => {
    const asset = ownAsset(stockId, visit);
    if (!asset || !canPublish(asset) || stockIds.indexOf(stockId) < at)
      return refuse(3002, [
        '部分饰品无法上架，请刷新库存',
        'Some of these can’t be listed. Please reload your inventory.',
      ]);
    return asset;
  });
}
