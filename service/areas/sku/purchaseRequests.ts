import { findPurchaseRequests, type PurchaseRequestRecord, type SKUPurchaseQuery } from '@/core/api/purchases';
import { serve, type Visit } from '@service/core/dispatch';
import { gameOf } from '@service/records/games';
import { iconOf, yuan } from '@service/records/records';
import { requirementsOf, wantedNow, type PurchaseRequest } from '@service/trade/purchaseRequests';
import { page } from '../home/market';

/** What traders pay for an item type. */

type Bound = number | string | undefined;

/** Without bounds everything fits; else a request has to name a range, and that range has to overlap them. */
function overlaps(range: readonly [number, number] | undefined, from: Bound, to: Bound): boolean {
  if (from === undefined && to === undefined) return true;
  return !!range && range[1] >= Number(from ?? 0) && range[0] <= Number(to ?? 1);
}

function fits({ wear, phase, fade }: PurchaseRequest, query: SKUPurchaseQuery): boolean {
  const { WearSearch, WearMin, WearMax, PaintIndexLabel, FadeMin, FadeMax } = query;
  const isUnlimited = WearSearch && WearMin === undefined && WearMax === undefined;
  return (
    (isUnlimited ? !wear : !WearSearch || overlaps(wear, WearMin, WearMax)) &&
    (!PaintIndexLabel || phase?.label[0] === PaintIndexLabel) &&
    overlaps(fade, FadeMin, FadeMax)
  );
}

function record(request: PurchaseRequest, { user }: Visit): PurchaseRequestRecord {
  const { id, buyer, type, price, left, takesCooling, isAutomatic } = request;
  return {
    Id: id,
    Icon: iconOf(type),
    UnitPrice: yuan(price),
    CurCount: left,
    ...requirementsOf(request),
    IsSupportPreSale: takesCooling,
    UserID: buyer.id,
    HeadImg: buyer.avatar,
    NickName: buyer.name,
    AutoReceive: isAutomatic ? 1 : 0,
    IsMyPurchase: buyer === user,
    IsBuyerSendOffer: isAutomatic,
  };
}

serve(findPurchaseRequests, (query, visit) => {
  const type = visit.world.itemTypeNamed(gameOf(query.GameId), query.HashName);
  const found = type ? wantedNow(type, visit.world).filter((request) => fits(request, query)) : [];
  return { PageResult: page(found, query).map((request) => record(request, visit)), TotalRecord: found.length };
});
