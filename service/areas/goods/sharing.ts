import { getSeller, type SellerInfo } from '@/core/api/sellers';
import {
  getGoodsOfAsset,
  getSharedThing,
  saveShareOpening,
  type EasyGoods,
  type ShareCodeDetail,
  type SharedGoods,
} from '@/core/api/sharedThings';
import { checkSubsidy, getPnCode, saveShareRecord, type CodeType } from '@/core/api/sharing';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { findListing } from './listings';
import { listingDetail, previewRecord } from '@service/records/listingRecords';
import { fen, iconOf, say, yuan } from '@service/records/records';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { readCode, writeCode } from '@service/records/shareCodes';
import { findPackage } from '../packages/packages';
import { subsidyOf } from '@service/trade/subsidies';
import { teamOf } from '@service/trade/teams';
import { teamName, teamRecord } from '../team/teams';
import { itemsOf, type Asset, type Listing, type User } from '@service/world';
import type { Name } from '@service/world/terms';
import { levelOf } from '@service/world/people';

/** Most sellers have named their shop. */
const shopNames = ['杂货铺', '军火库', '小仓库', '皮肤店', ' Skins', '收藏室'];
const shopName = ({ name, id }: User): string => (Number(id) % 7 ? `${name}${shopNames[(Number(id) % 7) - 1]}` : '');

function sellerRecord(seller: User, visit: Visit): SellerInfo {
  const { user, world } = visit;
  const { fast, automatic, rate, minutes, missed } = seller.delivery;
  // Has delivered nothing in the last week.
  const isResting = seller === world.traders[1];
  const team = teamOf(world, seller);
  return {
    UserID: seller.id,
    UserName: seller.name,
    ShopName: shopName(seller),
    Head: seller.avatar,
    Level: levelOf(seller),
    IsFirst: fast,
    IsAutoShipping: automatic,
    IsCompensation: seller.promises.compensation,
    AvgFahuoRate: isResting ? '暂无' : rate,
    AvgFaHuoTime: isResting ? '暂无' : minutes,
    NotSendGoodsCount: missed,
    TeamInfo: team
      ? { TeamID: team.id, TeamName: teamName(team, visit), IsJoinTeam: !!user && teamOf(world, user) === team }
      : null,
  };
}

serve(getSeller, ({ UserID }, visit) =>
  sellerRecord(visit.world.users.get(UserID) ?? refuse(3002, ['该用户不存在', 'There is no such user']), visit),
);

/** A listing with the facts of its item. For rent the price is 0; a lease offered for transfer has its number in another field. */
const sharedListing = (listing: Listing, visit: Visit): SharedGoods => ({
  ...previewRecord(listing.asset, visit),
  ...listingDetail(listing, visit),
  Price: listing.trade === 'rent' ? 0 : yuan(listing.price),
  ...(listing.trade === 'transfer' && { TradeType: 12 }),
});

const sharedAsset = (asset: Asset, visit: Visit): SharedGoods => {
  const listing = asset.sale ?? asset.rent;
  return listing?.state === 'live' && !listing.secret
    ? sharedListing(listing, visit)
    : { ...previewRecord(asset, visit), SteamGameId: asset.type.game, GoodsNum: '' };
};

const sharedPackage = (listing: Listing, visit: Visit): SharedGoods => {
  const name = say(listing.asset.type.name, visit);
  const { length } = itemsOf(listing);
  return {
    ...sharedListing(listing, visit),
    GoodsName: say([`${name}等${length}件商品`, `${name} and more: ${length} items`], visit),
    IsPackageSelling: true,
  };
};

const everyTrade = ['sale', 'presale', 'rent', 'transfer'] as const;

/**
 * For each kind of share code, finds what it stands for by its number. An area adds its own kinds.
 * A code whose goods are gone still has a response, without them.
 */
export const shared: Partial<Record<CodeType, (word: string, visit: Visit) => Partial<ShareCodeDetail> | undefined>> = {
  0: (word, visit) => {
    const several = findPackage(word, visit);
    if (several) return { GoodsInfo: several.state === 'live' ? sharedPackage(several, visit) : undefined };
    const listing = findListing(word, everyTrade, visit);
    return {
      ShareId: listing?.num ?? word,
      GameId: visit.world.listing(word)?.asset.type.game,
      GoodsInfo: listing && sharedListing(listing, visit),
    };
  },
  1: (word, visit) => {
    const type = visit.world.itemType(word);
    return type && { GameId: type.game, GoodsInfo: itemTypeRecord(type, visit) };
  },
  2: (word, visit) => {
    const seller = visit.world.users.get(word);
    return seller && { ShopInfo: sellerRecord(seller, visit) };
  },
  3: (word, visit) => {
    const TeamInfo = teamRecord(word, visit);
    return TeamInfo && { TeamInfo };
  },
  4: (word, visit) => {
    const asset = visit.world.assets.get(word);
    return asset && { GameId: asset.type.game, GoodsInfo: sharedAsset(asset, visit) };
  },
};

const nothingShared: Name = ['分享的饰品不存在', 'What was shared doesn’t exist'];

serve(getSharedThing, ({ PnCode }, visit): ShareCodeDetail => {
  const code = readCode(PnCode) ?? refuse(3002, nothingShared);
  const found = shared[code.kind]?.(code.word, visit) ?? refuse(3002, nothingShared);
  const { GoodsInfo = null, ShopInfo = null, TeamInfo = null, ReplaceInfo = null, FurnaceInfo = null } = found;
  const { ShareId = code.word, GameId = '730' } = found;
  return { CodeType: code.kind, ShareId, GameId, GoodsInfo, ShopInfo, TeamInfo, ReplaceInfo, FurnaceInfo };
});

serve(getPnCode, ({ CodeType, CodeWord }) => ({
  PnCode: writeCode(Number(CodeType) as CodeType, CodeWord || refuse(3002, nothingShared)),
}));
serve(saveShareRecord, () => true);
serve(saveShareOpening, () => true);

serve(checkSubsidy, ({ Items }, { world }) => ({
  Items: Items.map(({ GoodsNum, GoodsPrice }) => ({
    GoodsNum,
    Amount: yuan(subsidyOf(world.listing(GoodsNum), fen(GoodsPrice))),
  })),
}));

serve(getGoodsOfAsset, ({ AssetId, GameId }, visit): EasyGoods => {
  const asset = visit.world.assets.get(AssetId);
  if (!asset || asset.type.game !== gameOf(GameId)) return refuse(3002, ['该饰品不存在', 'There is no such item']);
  const listing = [asset.sale, asset.rent].find((each) => each?.state === 'live' && !each.secret);
  return {
    GoodsNum: listing?.num ?? '',
    AssetId,
    GoodsImg: iconOf(asset.type),
    GoodsName: say(asset.type.name, visit),
    GoodsId: asset.type.id,
    Type: listing?.trade === 'rent' ? 'rent' : 'buy',
  };
});
