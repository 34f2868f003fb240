import { isEmpty } from '@/core/helpers/checks';
import { sameId, type Id } from '@/core/helpers/sameId';
import { callApi } from '@/core/net/callApi';
import { mayJoinTeams } from '@/core/account/programme';
import { CS2, openIn } from '@/core/account/selectedGame';
import { savePnCodeParams } from '@/core/shareRecords';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getIntegrityInfo } from '@/core/api/integrity';
import { getSeller } from '@/core/api/sellers';
import { getGoodsOfAsset, getSharedThing, type ShareCodeDetail, type SharedGoods } from '@/core/api/sharedThings';
import { frontPage } from '@/core/navigation/page';
import { openIntegrityInfoStausPage } from '@/trade/actions/integrity';

/** The target of a link, share code or scanned code. `from` tells the listing's page where the visitor comes from. */
export type SharedThing =
  | { kind: 'listing'; goods: SharedGoods; type: 'buy' | 'rent'; from?: string }
  | { kind: 'transfer'; goods: SharedGoods }
  | { kind: 'package'; goodsNum: string }
  | { kind: 'itemType'; goods: SharedGoods }
  | { kind: 'asset'; assetId: string; gameId: string; from: { listed: string; unlisted: string } }
  | { kind: 'store'; userId: string }
  | { kind: 'team'; teamId: string; inviterId: string }
  | { kind: 'formula'; id: string }
  | { kind: 'result'; id: string }
  | { kind: 'furnace'; id: string }
  /** The user's own application for the seller's programme. */
  | { kind: 'integrity' };

async function findAsset({
  assetId: AssetId,
  gameId: SteamGameId,
  from,
}: Extract<SharedThing, { kind: 'asset' }>): Promise<() => void> {
  const {
    GoodsNum,
    GoodsId,
    GoodsName,
    GoodsImg: Icon,
    Type: type,
  } = await callApi(getGoodsOfAsset, { GameId: SteamGameId, AssetId });
  const isListed = !!GoodsNum && GoodsNum !== 'null';
  const goodsInfo = { AssetId, Icon, GoodsName, SteamGameId, ...(isListed ? { GoodsNum } : { GoodsId }) };
  return () => frontPage().push('/GoodsDetail', { goodsInfo, type, from: isListed ? from.listed : from.unlisted });
}

/** Loads the data that the thing's page needs, and returns a function that opens it. */
async function find(thing: SharedThing): Promise<() => void> {
  switch (thing.kind) {
    case 'listing': {
      const { goods: goodsInfo, type, from } = thing;
      return () => frontPage().push('/GoodsDetail', { goodsInfo, type, state: 0, from });
    }
    case 'transfer':
      return () =>
        frontPage().push('/GoodsDetailContainer', {
          datas: [thing.goods],
          type: 'buy',
          from: '租赁过户',
          canLoad: false,
          startPageIndex: 0,
        });
    case 'package':
      return () => frontPage().push('/PackageDetailsView', { goodsNum: thing.goodsNum });
    case 'itemType':
      return () => frontPage().push('/SKUNew', { goodsInfo: thing.goods, type: 'buy' });
    case 'asset':
      return findAsset(thing);
    case 'store': {
      const userInfo = await callApi(getSeller, { UserID: thing.userId });
      return () => frontPage().push('/SellerStoreContainer', { userInfo });
    }
    case 'team':
      // Only members of the programme can open a team. Others see the programme's page first.
      return (await mayJoinTeams())
        ? () => frontPage().push('/IncomePlusView', { teamId: thing.teamId, inviterId: thing.inviterId })
        : () => frontPage().push('/NewGoodsTreasureView');
    case 'formula':
      return () => frontPage().push('/RecipeDetails', { FormulaID: thing.id });
    case 'result':
      return () => frontPage().push('/SimulationResultsDetails', { formulaID: thing.id, type: 2 });
    case 'furnace':
      return () => frontPage().push('/FurnaceInfnDetailView', { FurnaceID: thing.id, type: 2 });
    case 'integrity': {
      const info = await callApi(getIntegrityInfo);
      return () => openIntegrityInfoStausPage(frontPage(), info);
    }
  }
}

interface Opening {
  gameId?: Id;
  /** Whether the user is still on the screen where they have asked for it. */
  isWanted?: () => boolean;
}

/** Opens a shared thing from any source, and selects its game if that is known. */
export async function openShared(
  thing: SharedThing,
  { gameId = thing.kind === 'asset' ? thing.gameId : undefined, isWanted }: Opening = {},
): Promise<void> {
  const open = await find(thing);
  if (isWanted?.() === false) return;
  openIn(gameId, open);
}

/** Converts the response for a share code. `undefined` for kinds that the app can't open. */
function thingOf({
  CodeType,
  ShareId,
  GameId,
  GoodsInfo,
  ShopInfo,
  TeamInfo,
  ReplaceInfo,
  FurnaceInfo,
}: ShareCodeDetail): SharedThing | undefined {
  // A listing for rent has a price of 0, which some servers leave out.
  const type = GoodsInfo?.Price ? 'buy' : 'rent';
  switch (CodeType) {
    case 0:
      if (!GoodsInfo) return undefined;
      if (GoodsInfo.IsPackageSelling) return { kind: 'package', goodsNum: ShareId };
      if (GoodsInfo.TradeType === 12 && sameId(GameId, CS2))
        return { kind: 'transfer', goods: { ...GoodsInfo, GoodsNum: ShareId } };
      return { kind: 'listing', goods: { ...GoodsInfo, GoodsNum: ShareId }, type };
    case 1:
      return GoodsInfo ? { kind: 'itemType', goods: { ...GoodsInfo, GoodsId: ShareId } } : undefined;
    case 2:
      return ShopInfo ? { kind: 'store', userId: ShareId } : undefined;
    case 3:
      return TeamInfo ? { kind: 'team', teamId: TeamInfo.TeamId, inviterId: TeamInfo.InviterId } : undefined;
    case 4:
      return GoodsInfo
        ? {
            kind: 'listing',
            goods: { ...GoodsInfo, AssetId: GoodsInfo.AssetId || ShareId },
            ...(GoodsInfo.GoodsNum ? { type, from: '分享1' } : { type: 'buy', from: '订单' }),
          }
        : undefined;
    case 6:
      return ReplaceInfo ? { kind: 'formula', id: ReplaceInfo.FormulaID } : undefined;
    case 7:
      return ReplaceInfo ? { kind: 'result', id: ReplaceInfo.FormulaID } : undefined;
    case 8:
      return FurnaceInfo ? { kind: 'furnace', id: FurnaceInfo.FornaceID } : undefined;
    default:
      return undefined;
  }
}

/** The kinds that aren't items, and so don't expire with one. */
const withoutGoods = [2, 3, 6, 7, 8];

/** Looks up a share code. If its target is gone, shows a message and returns `undefined`. */
export async function findShared(PnCode: string): Promise<ShareCodeDetail | undefined> {
  const read = await callApi(getSharedThing, { PnCode });
  if (!read) return undefined;
  const found = { ...read, CodeType: read.CodeType ?? 0 };
  if (!withoutGoods.includes(found.CodeType) && isEmpty(found.GoodsInfo)) {
    ToastUtil.showText(t('shared_expired'));
    return undefined;
  }
  return found;
}

/** Opens the target of a share code in its game, and stores the code. Returns whether the app can open its kind. */
export async function openSharedCode(
  PnCode: string,
  found: ShareCodeDetail,
  { save = savePnCodeParams, isWanted }: Pick<Opening, 'isWanted'> & { save?: typeof savePnCodeParams } = {},
): Promise<boolean> {
  save(found.ShareId || undefined, PnCode);
  const thing = thingOf(found);
  if (thing) await openShared(thing, { gameId: found.GameId, isWanted });
  return !!thing;
}
