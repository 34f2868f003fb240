import { getMatchingRequest, queryShipmentStock, queryStockForSupply } from '@/core/api/stock';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { propertiesOf, yuan } from '@service/records/records';
import { keptFor } from '@service/trade/products/products';
import { bondFor, isTaken, requestFor, requestWithId, requirementsOf } from '@service/trade/purchaseRequests';
import { canPublish, isCooling, merge, stockOf, stockRecord } from '@service/trade/stock';
import type { Asset } from '@service/world';
import { timeLeft } from '@service/world/time';
import { page } from '../home/market';
import { fits } from './inventory';

const bestPrice = (asset: Asset, { world }: SignedVisit) => requestFor(asset, world)?.price ?? 0;

serveSignedIn(queryShipmentStock, (query, visit) => {
  const { Tradable, SortType, ShowType } = query;
  const wanted = stockOf(visit, query)
    .filter((asset) => bestPrice(asset, visit) && canPublish(asset) && fits(asset, { ...query, AssetStatus: Tradable }))
    .sort((one, other) =>
      SortType < 0 ? 0 : (bestPrice(one, visit) - bestPrice(other, visit)) * (SortType === 0 ? 1 : -1),
    );
  const groups = ShowType === '1' ? merge(wanted) : wanted.map((asset) => [asset]);
  return {
    PageResult: page(groups, query).map((group) => {
      const price = yuan(bestPrice(group[0]!, visit));
      return { ...stockRecord(group, visit), QGMaxPrice: price, MaxPrice: price };
    }),
    TotalRecord: groups.length,
  };
});

serveSignedIn(getMatchingRequest, ({ AssetId }, { world, user }) => {
  const asset = world.assets.get(AssetId);
  if (asset?.account.owner !== user) return refuse(3002, ['该饰品不属于您', 'This item isn’t yours']);
  const request = requestFor(asset, world);
  if (!request) return refuse(3002, ['求购已结束', 'This purchase request has ended']);
  return {
    Id: request.id,
    SteamId: asset.account.steamId,
    UnitPrice: yuan(request.price),
    ...requirementsOf(request),
    IsBuyerSendOffer: request.isAutomatic,
  };
});

serveSignedIn(queryStockForSupply, ({ PurchaseId, SteamID, IsYunResult, YunAssetId, PageIndex, PageSize }, visit) => {
  const request = requestWithId(PurchaseId, visit.world);
  if (!request) return { PageResult: [], TotalRecord: 0 };
  const own = IsYunResult
    ? keptFor(visit).filter(({ id }) => !YunAssetId || id === YunAssetId)
    : visit.user.accounts
        .filter(({ steamId }) => !SteamID || steamId === SteamID)
        .flatMap(({ inventory }) => [...inventory])
        .filter(canPublish);
  const fitting = own.filter((asset) => isTaken(request, asset));
  return {
    PageResult: page(fitting, { PageIndex, PageSize }).map((asset) => {
      const { Items: _, ...item } = stockRecord([asset], visit);
      return {
        ...item,
        Propertys: propertiesOf(asset.type, visit),
        CDTime: isCooling(asset) ? timeLeft(asset.tradableAt - Date.now(), visit.language === '1') : '',
        Bond: yuan(bondFor(request, asset)),
        SteamHead: asset.account.avatar,
      };
    }),
    TotalRecord: fitting.length,
  };
});
