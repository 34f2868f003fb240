import { getShelfPreference } from '@/core/api/shelving';
import {
  checkFreeDeposits,
  getAssetPriceInfo,
  getGoodsConfig,
  getListingTerms,
  getOneClickPrices,
  getOneClickRule,
  getPreSaleConfig,
  getQueryRentClaimBaseConfig,
  saveOneClickRule,
  type ListingTerms,
  type OneClickPriceConfig,
} from '@/trade/shelf/api';
import { serve, serveSignedIn } from '@service/core/dispatch';
import { asText, yuan } from '@service/records/records';
import { requestFor } from '@service/trade/purchaseRequests';
import { ownLeaseOf, rentOrderOf, type RentOrder } from '@service/trade/leases/leases';
import { ownAsset, preferenceOf } from '@service/trade/shelf';
import type { Asset, User, World } from '@service/world';
import { worthOf } from '@service/world/assets';
import { subletPricesOf } from '@service/world/shelves';

/** What the shelving screens ask before anything is listed. */

serveSignedIn(getShelfPreference, (_sent, { world, user }) => preferenceOf(world, user));
serve(getQueryRentClaimBaseConfig, () => ({ ClaimFreeWithDepositCompensation: 0.9 }));
serve(getPreSaleConfig, () => ({ PreSellConfig: { PreSaleDepositRatio: 10, SellPriceMin: 1 } }));
serve(getGoodsConfig, (ids, { world }) =>
  ids.map((id) => ({ GoodsId: id, SupportRent: world.itemType(id)?.rentable ?? false })),
);

/** New prices for what an item is offered for, and whole terms. Private sales and pre-sales can't be for rent. */
const actionsOf = ({ sale, rent, type }: Asset): string[] => [
  ...(sale ? ['SellPriceParamter'] : []),
  'SellParamter',
  ...(rent ? ['RentPriceParameter'] : type.rentable && sale?.trade === 'sale' && !sale.secret ? ['RentParameter'] : []),
];

function termsOf(asset: Asset): Required<ListingTerms> {
  const { sale, rent, type } = asset;
  return {
    StockId: asset.stockId,
    GoodsNums: [sale, rent].flatMap((listing) => (listing ? [listing.num] : [])),
    TradeTypes: [...(sale ? [1] : []), ...(rent ? [2] : [])],
    Actions: actionsOf(asset),
    SellPrice: sale ? yuan(sale.price) : 0,
    SellDescription: sale?.note ?? '',
    PreSaleDeposit: sale?.trade === 'presale' ? yuan(sale.deposit) : 0,
    RentPrice: rent ? yuan(rent.price) : 0,
    LongRentPrice: yuan(rent?.rent?.longPrice ?? 0),
    RentDeposits: rent ? yuan(rent.deposit) : 0,
    RentMaxDay: rent?.rent?.maxDays ?? 0,
    RentDescription: rent?.note ?? '',
    SupportSublet: rent?.rent?.sublet ? 1 : 0,
    ClaimType: rent?.rent?.claim ?? 2,
    SubletSellerFreeRentDay: asText(rent?.rent?.hasFreeDay ? 1 : 0),
    RentSource: {},
    SourceOrderNum: '',
    ReferencePrice: yuan(type.price),
  };
}

/** On which terms its renter may let an item on. */
function subletTermsOf({ num, asset, price, deposit, maxDays, claim, onward }: RentOrder): Required<ListingTerms> {
  const [short, long] = subletPricesOf(price, onward);
  return {
    ...termsOf(asset),
    GoodsNums: [num],
    TradeTypes: [2],
    Actions: ['RentParameter'],
    RentPrice: yuan(short),
    LongRentPrice: yuan(long),
    // A new lease needs as much as any other.
    RentDeposits: yuan(Math.max(deposit, Math.ceil(asset.type.price * 1.4))),
    RentMaxDay: maxDays,
    SupportSublet: onward?.sublet ? 1 : 0,
    ClaimType: claim,
    SubletSellerFreeRentDay: asText(onward?.hasFreeDay ? 1 : 0),
    SourceOrderNum: num,
  };
}

serveSignedIn(getListingTerms, (ids, visit) =>
  ids.flatMap((id) => {
    const asset = ownAsset(id, visit) ?? visit.world.listing(id)?.asset;
    const lease = asset ? rentOrderOf(asset, visit.world) : ownLeaseOf(id, visit);
    if (lease?.owner === visit.user) return [subletTermsOf(lease)];
    const isListed = asset?.account.owner === visit.user && (asset.sale || asset.rent);
    return isListed ? [termsOf(asset)] : [];
  }),
);

const ruleOf = (world: World, user: User): Required<OneClickPriceConfig> =>
  world.part(`one-click rule ${user.id}`, () => ({
    IsSupportSticker: true,
    SupportWearPrice: false,
    SupportSpecial: true,
  }));

serveSignedIn(getOneClickRule, (_sent, { world, user }) => ruleOf(world, user));
serveSignedIn(saveOneClickRule, (rule, { world, user }) => {
  Object.assign(ruleOf(world, user), rule);
  return true;
});

const isSpecial = ({ phase, type, seed }: Asset) => !!phase || (!!type.special && seed !== undefined);

serveSignedIn(getOneClickPrices, ({ goodsInfos, OneClickConfig: rule }, { world }) =>
  goodsInfos.map(({ GoodsID, AssertID }) => {
    const assets = AssertID.flatMap((id) => world.assets.get(String(id)) ?? []);
    const first = assets[0];
    const type = first?.type ?? world.itemType(GoodsID ?? '');
    const isLeftOut =
      (!rule.SupportSpecial && assets.some(isSpecial)) ||
      (!rule.SupportSticker && assets.some(({ stickers }) => stickers.length));
    const price = !type || isLeftOut ? 0 : Math.max(2, Math.round(first ? worthOf(first) : type.price));
    const rent = type?.rentable ? Math.max(1, Math.round(price * 0.0018)) : 0;
    return {
      AssertsID: [...AssertID],
      GoodsId: type?.id,
      Price: yuan(price),
      ShortRentPrice: yuan(rent),
      LongRentPrice: yuan(Math.round(rent * 0.85)),
    };
  }),
);

/** A dearer day than this share of an item's price is nothing for people who rent without a deposit. */
const HIGHEST_RENT = 0.01;

serveSignedIn(checkFreeDeposits, ({ Assets }, visit) =>
  Assets.map(({ StockId, RentPrice }) => {
    const price = yuan(ownAsset(StockId, visit)?.type.price ?? 0);
    return { StockId, SupportFreeDeposits: Number(RentPrice) <= Math.max(0.5, price * HIGHEST_RENT) };
  }),
);

serveSignedIn(getAssetPriceInfo, ({ AssetIds }, { world, user }) =>
  AssetIds.flatMap((id) => {
    const asset = world.assets.get(String(id));
    if (asset?.account.owner !== user) return [];
    const request = requestFor(asset, world);
    return [
      {
        MaxPurchasePrice: yuan(request?.price ?? 0),
        MinSellPrice: yuan(world.offers(asset.type, 'sale').bottom),
        RefPrice: yuan(asset.type.price),
        PurchaseModel: request ? { Id: request.id, UnitPrice: yuan(request.price) } : null,
      },
    ];
  }),
);
