import {
  findStoreLeases,
  findStoreListings,
  type StoreLease,
  type StoreListing,
  type StoreQuery,
} from '@/screens/store/api';
import type { Page } from '@/core/contract';
import { serve, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { listingRecord } from '@service/records/listingRecords';
import { isEnglish, yuan } from '@service/records/records';
import { isOnMarket, type Listing, type Trade } from '@service/world';
import { timeLeft } from '@service/world/time';
import { listingTest, matchesType, page, within } from '../home/market';

/** The listings of one seller: searched, filtered, sorted and cut into pages. */

type Values = Record<number, (listing: Listing) => number>;

const newest = ({ listedAt }: Listing) => listedAt;
const price = ({ price: amount }: Listing) => amount;
const wear = ({ asset }: Listing) => asset.wear ?? 1;
/** What is in demand comes first, but not all of one type together. */
const demand = ({ asset }: Listing) => asset.type.heat / 4 + (Number(asset.id) % 100) / 100;

/** By `Sort`. */
const byListing: Values = { 0: demand, 1: newest, 2: price, 3: price, 4: wear };
const byLease: Values = { 0: newest, 1: newest, 2: price, 5: wear };

function find<Row>(
  trades: readonly Trade[],
  values: Values,
  query: StoreQuery,
  visit: Visit,
  recordOf: (listing: Listing, visit: Visit) => Row,
): Page<Row> {
  const game = gameOf(query.GameId);
  const test = listingTest(query);
  const valueOf = values[query.Sort] ?? values[0]!;
  const down = query.SortType === 1 ? 1 : -1;
  const found = [...visit.world.listings.values()]
    .filter(
      (listing) =>
        listing.seller.id === query.UserID &&
        isOnMarket(listing) &&
        trades.includes(listing.trade) &&
        listing.asset.type.game === game &&
        matchesType(listing.asset.type, query) &&
        within(yuan(listing.price), query.StartPice, query.EndPice) &&
        within(listing.asset.wear, query.StartPaintWear, query.EndPaintWear) &&
        (!test || test(listing)),
    )
    .sort((one, other) => (valueOf(one) - valueOf(other)) * down || one.num.localeCompare(other.num));
  return { PageResult: page(found, query).map((listing) => recordOf(listing, visit)), TotalRecord: found.length };
}

/** The kinds of listings that are sold during their cool-down. */
const preSales = [6, 7];

/** What an item is on sale or for rent by, if it is. A lease to take over is neither. */
const live = (listing: Listing | undefined) =>
  listing?.state === 'live' && !listing.secret && listing.trade !== 'transfer' ? listing : undefined;

function storeListing({ asset, seller }: Listing, visit: Visit): StoreListing {
  const [onSale, forRent] = [live(asset.sale), live(asset.rent)].map(
    (listing) => listing && listingRecord(listing, visit),
  );
  const { GoodsName, GoodsImg, Property, TypeKey } = (onSale ?? forRent)!;
  const left = Math.max(0, asset.tradableAt - Date.now());
  return {
    StockId: asset.stockId,
    AssetId: asset.id,
    GoodsName,
    GoodsImg,
    Property,
    TypeKey,
    IsSelfGoods: seller === visit.user,
    IsCompensation: seller.promises.compensation,
    SellGoodsNum: onSale?.GoodsNum ?? '',
    SellPrice: onSale?.SellingPrice ?? 0,
    SellDescription: onSale?.SellerDescription ?? '',
    TradeType: onSale?.TradeType ?? 0,
    Deposit: onSale?.Deposit ?? 0,
    TransferFee: onSale?.TransferFee ?? 0,
    BuyAmount: onSale?.BuyAmount ?? 0,
    IsBelong: onSale?.IsBelong ?? false,
    CDTime: preSales.includes(onSale?.TradeType ?? 0) ? timeLeft(left, isEnglish(visit)) : '',
    RentGoodsNum: forRent?.GoodsNum ?? '',
    RentPrice: forRent?.Price ?? 0,
    LongRentPrice: forRent?.LongRentPrice ?? 0,
    RentDeposits: forRent?.Deposits ?? 0,
    RentDescription: forRent?.SellerDescription ?? '',
    RentMinDay: forRent?.RentMinDay ?? 0,
    DeliveryTime: forRent?.DeliveryTime ?? 0,
    SupportSublet: forRent?.SupportSublet ?? 0,
    SubletSellerFreeRentDay: forRent?.SubletSellerFreeRentDay ?? 0,
    Source: forRent?.Source ?? 0,
    IsDeliverer: forRent?.IsDeliverer ?? false,
  };
}

function storeLease(listing: Listing, visit: Visit): StoreLease {
  const { AssetId, GoodsImg, TypeKey, GoodsNum, ...terms } = listingRecord(listing, visit);
  const { isBooked, endsAt, renewed } = listing.lease!;
  return {
    GoodsNum,
    AssetId,
    GoodsImg,
    TypeKey,
    RentTotalAmount: terms.RentTotalAmount!,
    Deposits: terms.Deposits!,
    RentDay: terms.RentDay!,
    LeasedDay: terms.LeasedDay!,
    SellPrice: terms.SellPrice!,
    ClaimType: terms.ClaimType!,
    IsSeller: !!terms.IsSeller,
    IsBuyer: !!terms.IsBuyer,
    SupportSublet: renewed ? 1 : 0,
    DeliveryTime: isBooked ? Math.ceil(endsAt / 1000) : 0,
  };
}

serve(findStoreListings, (query, visit) =>
  find(query.Type === 1 ? ['sale', 'presale'] : ['rent'], byListing, query, visit, storeListing),
);
serve(findStoreLeases, (query, visit) => find(['transfer'], byLease, query, visit, storeLease));
