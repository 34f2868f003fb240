import { getMatchingRequest, queryShipmentStock, queryStockForSupply } from '@/core/api/stock';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { yuan } from '@service/records/records';
import { requestsOf } from '@service/trade/requests';
import { canPublish, merge, stockOf, stockRecord } from '@service/trade/stock';
import type { Asset } from '@service/world';
import { page } from '../home/market';
import { fits } from './inventory';

const bestPrice = ({ type }: Asset, { world }: SignedVisit) => requestsOf(world).get(type)?.[0]?.price ?? 0;

serveSignedIn(queryShipmentStock, (query, visit) => {
  const { Tradable, SortType, ShowType } = query;
  const wanted = stockOf(visit, query)
    .filter(
      (asset) =>
        bestPrice(asset, visit) &&
        canPublish(asset, visit.world) &&
        fits(asset, visit.world, { ...query, AssetStatus: Tradable }),
    )
    .sort((one, other) =>
      SortType < 0 ? 0 : (bestPrice(one, visit) - bestPrice(other, visit)) * (SortType === 0 ? 1 : -1),
    );
  const groups = ShowType === '1' ? merge(wanted) : wanted.map((asset) => [asset]);
  return {
    PageResult: page(groups, query).map((group) => ({
      ...stockRecord(group, visit),
      QGMaxPrice: yuan(bestPrice(group[0]!, visit)),
    })),
    TotalRecord: groups.length,
  };
});

serveSignedIn(getMatchingRequest, ({ AssetId }, { world, user }) => {
  const asset = world.assets.get(AssetId);
  if (asset?.account.owner !== user) return refuse(3002, ['该饰品不属于您', 'This item isn’t yours']);
  const [request] = requestsOf(world).get(asset.type) ?? [];
  if (!request) return refuse(3002, ['求购已结束', 'This purchase request has ended']);
  return {
    Id: request.id,
    SteamId: request.buyer.accounts[0]!.steamId,
    UnitPrice: yuan(request.price),
    IsBuyerSendOffer: request.buyer.delivery.automatic,
  };
});

serveSignedIn(queryStockForSupply, ({ PurchaseId, PageIndex, PageSize }, visit) => {
  const request = [...requestsOf(visit.world).values()].flat().find(({ id }) => id === PurchaseId);
  const fitting = visit.user.accounts
    .flatMap(({ inventory }) => [...inventory])
    .filter((asset) => asset.type === request?.type && canPublish(asset, visit.world));
  return {
    PageResult: page(fitting, { PageIndex, PageSize }).map((asset) => stockRecord([asset], visit)),
    TotalRecord: fitting.length,
  };
});
