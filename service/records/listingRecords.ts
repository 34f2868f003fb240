import type { AssetPreview, GemEntry, GoodsListing, InspectionPictures, StickerEntry } from '@/core/api/market';
import type { ListingRecord } from '@/trade/listings/listing';
import type { Visit } from '../core/dispatch';
import { pictureOf, type View } from '../pictures/address';
import { iconOf, isEnglish, propertiesOf, say, yuan } from './records';
import type { Asset, ItemType, Lease, Listing, User } from '../world';
import { fadeOf, tierOf } from '../world/patterns';
import type { Name } from '../world/terms';
import { CLAIM_FEE, LONG_RENT, RENT_FEE, takesOffers } from '../world/shelves';
import { day, never, timeLeft } from '../world/time';
import { levelOf } from '../world/people';

/** API records of single items and their listings. */

/** The picture of one item, with its own wear. */
export const portraitOf = ({ type, wear, phase }: Asset, view: View) =>
  pictureOf({
    kind: type.kind,
    // A gem phase has its own colour, which the finish's name decides.
    name: phase && phase.index > 3 ? `${type.look} ${phase.label[1]}` : type.look,
    wear,
    view,
  });

/** Weapons and knives are inspected in the game. */
const isInspected = ({ type }: Asset) => !!type.wear && type.typeKey !== 'Type_Hands';

/** Every third item has inspection pictures; for others people request them. */
const hasSides = (asset: Asset) => isInspected(asset) && (Number(asset.id) % 3 === 0 || !!asset.views?.has('sides'));

const shotOf = (asset: Asset, view: View) => portraitOf(asset, view).replace('/item/', '/shot/');

const sidesOf = (asset: Asset): InspectionPictures | null =>
  hasSides(asset)
    ? { Front: shotOf(asset, 'front'), Back: shotOf(asset, 'back'), View: portraitOf(asset, 'front') }
    : null;

const sticker = (
  type: ItemType,
  visit: Visit,
  more: Pick<StickerEntry, 'Wear' | 'Slot'> & Partial<StickerEntry>,
): StickerEntry => ({
  Id: type.id,
  Name: say(type.name, visit),
  HashName: type.hashName,
  GameId: type.game,
  Icon: iconOf(type),
  Price: yuan(type.price),
  ...more,
});

/** The colour that a charm's template has on its scale. */
export function charmColour(type: ItemType, pattern: number): { R: number; G: number; B: number } {
  const scale = type.charm!.scale;
  const place = (pattern / 100_000) * (scale.length - 1);
  const from = scale[Math.floor(place)]!;
  const to = scale[Math.ceil(place)]!;
  const [R, G, B] = from.map((part, at) => Math.round(part + (to[at]! - part) * (place % 1))) as [
    number,
    number,
    number,
  ];
  return { R, G, B };
}

const gem = (type: ItemType, visit: Visit): GemEntry => ({
  Name: say(type.name, visit),
  HashName: type.hashName,
  GameId: type.game,
  Icon: iconOf(type),
  Attribute: say(type.name, visit),
  Type: say(type.typeName, visit),
  Price: yuan(type.price),
});

/** "Tier1", or how far a fade runs with the app's word for fade, which some places take out again. */
function patternLabel({ type, seed = 0 }: Asset, visit: Visit): string {
  if (type.special === 'fade') return `${Math.floor(fadeOf(seed) * 1000) / 10}%${say(['渐变', ' Fade'], visit)}`;
  const tier = type.special === 'temper' && tierOf(seed);
  return tier ? `Tier${tier}` : '';
}

/** What Steam writes about a kind of item. */
const intros: Partial<Record<string, Name>> = {
  CSGO_Tool_Sticker: [
    '可贴在任意武器上，每把最多五枚。刮擦会让它逐渐磨损，直至脱落。',
    'Goes on any weapon, up to five on each. Scraping wears it down until it comes off.',
  ],
  CSGO_Tool_Keychain: [
    '可挂在任意武器上。取下它需要一次挂件摘取机会。',
    'Hangs on any weapon. Taking it off again costs a charm detachment.',
  ],
  Type_CustomPlayer: [
    '装备后，您将以这名探员的形象出场。最多可佩戴三枚布章。',
    'Equip this agent to enter the match as them. They wear up to three patches.',
  ],
  Type_Hands: [
    '装备后，双方阵营的所有探员都会戴上这副手套。',
    'Once equipped, agents of both sides wear these gloves.',
  ],
  socket_gem: ['可镶嵌到带有插槽的饰品中。', 'Can be set into any item with a free socket.'],
  wearable: ['由社区创作者设计，经投票进入游戏。', 'Designed by the community, and voted into the game.'],
};

/** Some charms hold a scene of a match. */
const hasFilm = ({ type, charm }: Asset) => !!type.charm && charm!.pattern % 5 === 0;

/** An item's Steam facts. */
export function previewRecord(asset: Asset, visit: Visit): AssetPreview & { FrauDwarnings: string } {
  const { type, account, seed, wear, phase, charm } = asset;
  const left = asset.tradableAt === never ? 0 : Math.max(0, asset.tradableAt - Date.now());
  const mine = account.owner === visit.user;
  const intro = intros[type.typeKey];
  const film = hasFilm(asset);
  return {
    AssetId: asset.id,
    GoodsId: type.id,
    GoodsName: say(type.name, visit),
    HashName: type.hashName,
    GameId: type.game,
    Icon: phase ? portraitOf(asset, 'front') : iconOf(type),
    TypeKey: type.typeKey,
    Property: propertiesOf(type, visit),
    PaintWear: wear === undefined ? '' : String(wear),
    PaintSeed: seed ?? -1,
    PaintIndex: type.paintIndex + (phase?.index ?? 0),
    PaintLabel: phase ? say(phase.label, visit) : '',
    PaintSeedLabel: patternLabel(asset, visit),
    Fade: type.special === 'fade' ? fadeOf(seed ?? 0) : 0,
    Stickers: asset.stickers.map((applied) => sticker(applied.type, visit, { Wear: applied.wear, Slot: applied.slot })),
    Keychains: charm
      ? [
          sticker(charm.type, visit, {
            Wear: -1,
            Slot: 0,
            Pattern: charm.pattern,
            KeyColorInfo: charmColour(charm.type, charm.pattern),
          }),
        ]
      : [],
    Gems: asset.gems.map((type) => gem(type, visit)),
    CDTime: timeLeft(left, isEnglish(visit)),
    CDTimeSec: Math.ceil(left / 1000),
    StockStatus: asset.sale || asset.rent ? 2 : 1,
    FrauDwarnings: asset.nameTag ? say([`名称标签：“${asset.nameTag}”`, `Name tag: “${asset.nameTag}”`], visit) : '',
    View: sidesOf(asset),
    AnimationView: asset.views?.has('hand') ? { Animation: shotOf(asset, 'hand') } : null,
    Support2DInspect: isInspected(asset),
    Support3DInspect: isInspected(asset),
    SupportAnimationInspect: isInspected(asset),
    SupportInGameInspect: wear !== undefined,
    Intro: intro ? [say(intro, visit)] : [],
    IntroColor: intro ? [''] : [],
    SteamNickName: mine ? account.name : '',
    SteamIMG: mine ? account.avatar : '',
    Memo: mine ? (asset.memo ?? '') : '',
    HighlightReel: film ? asset.id : null,
    Video: film ? `${visit.origin}/films/highlight.mp4` : '',
  };
}

const tradeTypes = { sale: 1, rent: 2, transfer: 3, presale: 6, package: 1 };

/** The rent of all days, in fen. */
const wholeRent = ({ days, renewed, dayPrice }: Lease) => dayPrice * (days + 2 * renewed);

/** The days that a lease has lasted, with the one that has begun. */
export const leasedDays = ({ days, endsAt }: Pick<Lease, 'days' | 'endsAt'>): number =>
  Math.min(days, Math.max(0, days - Math.floor((endsAt - Date.now()) / day)));

/** What the renter owes for the days so far: at the plain rent, and at three times that. */
export function rentOwed(lease: Lease) {
  const leased = leasedDays(lease);
  const plain = Math.min(leased, lease.days - lease.renewed);
  return { plain: lease.dayPrice * plain, renewed: 3 * lease.dayPrice * (leased - plain) };
}

const seconds = (moment: number) => Math.ceil(moment / 1000);

/** Whoever still has a sold item can't buy it back from its buyer. */
export const isSoldOnFrom = ({ resale, asset }: Listing, user: User | undefined): boolean =>
  !!resale && asset.account.owner === user;

/** The prices and terms of each kind of listing. */
function termsOf(listing: Listing, visit: Visit): Partial<GoodsListing> {
  const { asset, seller, price, deposit, rent, lease } = listing;
  if (rent) {
    return {
      Price: yuan(price),
      LongRentPrice: yuan(rent.longPrice),
      Deposits: yuan(deposit),
      RentMinDay: rent.minDays,
      RentMaxDay: rent.maxDays,
      LongRentDay: LONG_RENT,
      Source: rent.isInstant ? 1 : 0,
      IsDeliverer: false,
      DeliveryTime: seconds(asset.tradableAt),
      SupportSublet: rent.sublet ? 1 : 0,
      SubletSellerFreeRentDay: rent.sublet && (rent.hasFreeDay ?? Number(asset.id) % 2) ? 1 : 0,
    };
  }
  if (lease) {
    const owed = rentOwed(lease);
    return {
      SellPrice: yuan(price),
      RentAmount: yuan(owed.plain),
      ReletAmount: yuan(owed.renewed),
      SellerId: seller.id,
      SellerName: seller.name,
      SellerAvatar: seller.avatar,
      IsSeller: seller === visit.user,
      IsBuyer: lease.renter === visit.user,
      Deposits: yuan(deposit),
      RentDay: lease.days,
      LeasedDay: leasedDays(lease),
      MaxRentDay: lease.days - lease.renewed,
      ReletDay3Multiple: lease.renewed,
      RentPrice: yuan(lease.dayPrice),
      RentTotalAmount: yuan(wholeRent(lease)),
      RentFeeRate: RENT_FEE,
      ClaimFeeRate: CLAIM_FEE,
      RentExpire: seconds(lease.endsAt),
      ClaimType: lease.claim,
      PreOrders: lease.isBooked
        ? [{ RentPrice: yuan(lease.dayPrice), RentDay: 30, Deposits: yuan(deposit), ClaimType: lease.claim }]
        : [],
    };
  }
  return {
    SellingPrice: yuan(price),
    ...(listing.trade === 'presale' && {
      Deposit: yuan(deposit),
      TransferFee: 0,
      IsBelong: isSoldOnFrom(listing, visit.user),
    }),
  };
}

/** What the platform also says of a listing, whatever it is offered for: its other offers, and fields of other kinds. */
function othersOf({ asset, seller, price }: Listing, visit: Visit): ListingRecord {
  const { sale, rent } = asset;
  const isOwn = seller === visit.user;
  return {
    SellGoodsNum: sale?.num ?? '',
    RentGoodsNum: rent?.num ?? '',
    SellingPrice: yuan(sale?.price ?? 0),
    SellPrice: yuan(sale?.price ?? price),
    Price: yuan(rent?.price ?? 0),
    LongRentPrice: yuan(rent?.rent?.longPrice ?? 0),
    ShortPrice: yuan(rent?.price ?? 0),
    LongPrice: yuan(rent?.rent?.longPrice ?? 0),
    RentPrice: yuan(rent?.price ?? 0),
    Deposits: yuan(rent?.deposit ?? 0),
    RentMinDay: rent?.rent?.minDays ?? 0,
    RentMaxDay: rent?.rent?.maxDays ?? 0,
    LongRentDay: 0,
    Source: 0,
    IsDeliverer: isOwn,
    DeliveryTime: seconds(asset.tradableAt === never ? 0 : asset.tradableAt),
    SupportSublet: rent?.rent?.sublet ? 1 : 0,
    SubletSellerFreeRentDay: 0,
    SellerId: seller.id,
    SellerName: seller.name,
    SellerAvatar: seller.avatar,
    IsSeller: isOwn,
    IsBuyer: false,
    IsBelong: false,
    Deposit: 0,
    TransferFee: 0,
    BuyAmount: 0,
    OrderStatus: 0,
    RentAmount: 0,
    ReletAmount: 0,
    RentDay: 0,
    LeasedDay: 0,
    MaxRentDay: 0,
    ReletDay3Multiple: 0,
    RentTotalAmount: 0,
    RentFeeRate: 0,
    ClaimFeeRate: 0,
    RentExpire: 0,
    ClaimType: 0,
    PreOrders: [],
  };
}

/** A listing as lists show it; its Steam facts are a separate call. */
export function listingRecord(listing: Listing, visit: Visit): GoodsListing {
  const { asset, seller, trade } = listing;
  const { type } = asset;
  const portrait = sidesOf(asset)?.Front ?? '';
  return {
    ...othersOf(listing, visit),
    GoodsNum: listing.num,
    AssetId: asset.id,
    StockId: asset.stockId,
    GoodsId: type.id,
    GoodsName: say(type.name, visit),
    HashName: type.hashName,
    GameId: type.game,
    SteamGameId: type.game,
    GoodsImg: asset.phase ? portraitOf(asset, 'front') : iconOf(type),
    GoodsImg2D: portrait,
    IsTwoDView: Boolean(portrait),
    TypeKey: type.typeKey,
    Property: propertiesOf(type, visit),
    TradeType: listing.resale ? 7 : tradeTypes[trade],
    UserID: seller.id,
    UserName: seller.name,
    SteamHard: seller.avatar,
    SteamHead: seller.avatar,
    Level: levelOf(seller),
    SellerDescription: listing.note,
    IsMyGood: seller === visit.user,
    IsTradeMsgInfo: seller.record.open,
    IsFirst: seller.delivery.fast,
    IsAutoShipping: seller.delivery.automatic,
    IsCompensation: seller.promises.compensation,
    IsAnXInBuy: trade === 'sale' && seller.promises.safeBuy,
    SaveReturn: trade === 'sale' && seller.promises.saveReturn,
    IsAllowCounterOffer: takesOffers(listing),
    ...(listing.resale && seller === visit.user && { BuyAmount: yuan(listing.resale.paid) }),
    ...termsOf(listing, visit),
  };
}

/** A listing as its own page shows it. */
export function listingDetail(listing: Listing, visit: Visit): GoodsListing {
  const { asset, seller, state, secret } = listing;
  const record = listingRecord(listing, visit);
  return {
    ...record,
    Icon: record.GoodsImg,
    // Only rents carry the item's id in here.
    ...(listing.trade === 'rent' ? { AssetId: '', Asset: { AssetId: asset.id } } : { Asset: null }),
    // Leases aren't counted.
    Total: state === 'live' && listing.trade !== 'transfer' ? 1 : 0,
    IsShopOnline: seller.shop.online,
    IsVisible: !secret,
    IsSecret: secret,
    Tradeable: state === 'live',
    IsSelfGoods: seller === visit.user,
    IsFavorite: visit.user?.favourites.listings.has(listing.num) ?? false,
    // The user's own item, which is for rent too.
    ...(listing.trade === 'sale' &&
      seller === visit.user &&
      asset.rent?.rent && {
        ShortPrice: yuan(asset.rent.price),
        LongPrice: yuan(asset.rent.rent.longPrice),
        Deposits: yuan(asset.rent.deposit),
      }),
    IsInvolved: false,
  };
}
