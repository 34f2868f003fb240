/*
 * Lets a user ask at once for the items of one rarity in a weapon case. One call shows price
 * ranges per exterior, the next lists the items of the chosen exterior with a suggested price, and
 * the last publishes the requests. The first two turn case, rarity and quality into item types in
 * the same way. The choice can also be derived from a trade-up formula.
 */
import { getBoxPurchasePage, preConfirmBox, publishBox } from '@/screens/purchase/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { openRequest, requestsBy, requestsOf } from '@service/trade/purchaseRequests';
import type { ItemType, World } from '@service/world';
import { chosenAccount } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import { exteriors, rarities, type ExteriorId, type RarityId } from '@service/world/terms';
import { boxesOf } from '@service/trade/cases/boxes';
import { aiFormulasOf, formulasOf, gradeOf } from '@service/trade/formulas/formulas';
import { followFund, isCovered } from './supplies';

/** Requests for all items of one rarity in a weapon case. */

const random = randomFrom(`case requests ${Date.now()}`);

/** The rarities in the order of their numbers, from 1. */
const ranks: RarityId[] = ['consumer', 'industrial', 'milspec', 'restricted', 'classified', 'covert'];
/**
 * The position in this list is the `Exterior` number that calls send and receive, so the order of
 * the keys matters.
 */
const exteriorIds = Object.keys(exteriors) as ExteriorId[];

interface Choice {
  BoxHashName: string;
  Rarity: number;
  Quality: number;
}

/** The item types of a case, in each exterior that they have. */
function typesOf(world: World, { BoxHashName, Rarity, Quality }: Choice): ItemType[] {
  // Rarity numbers start at 1: 3 reads `ranks[2]`, which is `milspec`. A number outside the list
  // gives `milspec` too. Rarity is checked on the case's own items, quality on the members of
  // their families. An unknown case yields an empty list.
  const box = boxesOf(world).find(({ hashName }) => hashName === BoxHashName);
  const rarity = rarities[ranks[Rarity - 1] ?? 'milspec'];
  const quality = Number(Quality) === 1 ? 'strange' : 'normal';
  return (box?.items ?? [])
    .filter((type) => type.rarity.key === rarity.key)
    .flatMap((type) => world.family(type))
    .filter((type) => type.quality.key === quality);
}

/** What a trade-up needs of a case. */
function choiceFor(world: World, formulaId: string, hashName: string) {
  const formula = formulasOf(world).get(formulaId) ?? aiFormulasOf(world).get(formulaId);
  const items = boxesOf(world).find((box) => box.hashName === hashName)?.items ?? [];
  // The first material whose type belongs to the family of one of the case's items decides. If
  // there is none, rarity 3 with normal quality and the first exterior is the default.
  const type = formula?.materials.find((each) => items.some((item) => world.family(item).includes(each.type)))?.type;
  if (!type) return { Rarity: 3, Quality: 0, Exterior: 0 };
  return {
    Rarity: gradeOf(type),
    Quality: type.quality.key === 'strange' ? 1 : 0,
    Exterior: type.exterior ? exteriorIds.indexOf(type.exterior.id) : 0,
  };
}

/** What the platform asks an item for: what takes the first place, at most its value. */
const priceFor = (world: World, type: ItemType): number =>
  Math.min(type.price, Math.max(Math.ceil(type.price * 0.85), (requestsOf(world).get(type)?.[0]?.price ?? 0) + 10));

serveSignedIn(getBoxPurchasePage, (sent, visit) => {
  const { world } = visit;
  const choice = 'FormulaId' in sent ? choiceFor(world, String(sent.FormulaId), sent.BoxHashName) : sent;
  const types = typesOf(world, { ...choice, BoxHashName: sent.BoxHashName });
  // For an item worth 1,000 fen, `priceFor` gives 850 without other requests, 910 over a best
  // request of 900, and 1,000 over one of 995, where the cap applies. The lists stand in the order
  // of `exteriorIds`, so the answer can read them by index.
  const prices = exteriorIds.map((id) =>
    types.filter(({ exterior }) => exterior?.id === id).map((type) => priceFor(world, type)),
  );
  // An exterior without items shows 0, because `Math.min` and `Math.max` of nothing are infinite.
  return {
    BoxHashName: sent.BoxHashName,
    Rarity: choice.Rarity,
    Quality: choice.Quality,
    Exterior: choice.Exterior,
    PriceList: types.length
      ? exteriorIds.map((id, at) => ({
          WearName: say(exteriors[id].name, visit),
          MinPrice: yuan(prices[at]!.length ? Math.min(...prices[at]!) : 0),
          MaxPrice: yuan(prices[at]!.length ? Math.max(...prices[at]!) : 0),
        }))
      : [],
  };
});

const asksFor = ({ world, user }: SignedVisit, type: ItemType) =>
  requestsBy(user, world).some((request) => request.type === type);

// Items that the user already asks for stay in the list, but are marked; publishing skips them.
serveSignedIn(preConfirmBox, (sent, visit) => ({
  BoxPurchaseGoodsList: typesOf(visit.world, sent)
    .filter(({ exterior }) => exterior?.id === exteriorIds[sent.Exterior])
    .map((type) => ({
      PurchaseId: type.id,
      PurchaseUnitPrice: yuan(priceFor(visit.world, type)),
      Name: say(type.name, visit),
      Icon: iconOf(type),
      Propertys: propertiesOf(type, visit),
      IsAlreadyPurchase: asksFor(visit, type),
    })),
}));

serveSignedIn(publishBox, ({ PurchaseGoodsList, PurchaseCount, WearMin, WearMax, SteamID }, visit) => {
  const { world, user } = visit;
  const count = Number(PurchaseCount);
  if (!(Number.isInteger(count) && count > 0 && count <= 999))
    refuse(3002, ['求购数量有误', 'This count isn’t possible']);
  // Unknown items, prices of 0 or less and items already asked for are dropped without a refusal.
  const wanted = PurchaseGoodsList.flatMap(({ PresettingGoodsId, UnitPrice }) => {
    const type = world.itemType(PresettingGoodsId);
    return type && fen(UnitPrice) > 0 && !asksFor(visit, type) ? [{ type, price: fen(UnitPrice) }] : [];
  });
  // The requests are only built here. A largest wear of 0 means no wear condition.
  const requests = wanted.map(({ type, price }) => ({
    id: random.digits(12),
    buyer: user,
    type,
    price,
    left: count,
    wear: Number(WearMax) > 0 ? ([Number(WearMin), Number(WearMax)] as const) : undefined,
    takesCooling: false,
    isAutomatic: false,
    publishedAt: Date.now(),
    receiver: chosenAccount(user, SteamID),
  }));
  // All requests are checked before the first one opens, so a refusal publishes none of them.
  if (!requests.every((request) => isCovered(world, request)))
    refuse(2006, ['余额不足，请充值', 'Your purchase fund is too small']);
  for (const request of requests) openRequest(request, world);
  followFund(world, user);
  return true;
});
