/*
 * Serves a user's own purchase requests: listing, publishing, changing, pausing and ending them,
 * and raising their prices to the first place. Calls find requests only among the visitor's own,
 * and check all that they need before changing any. A request to be paid later waits in a map
 * until its agreement is signed on a page; other requests take effect at once. Raising prices is a
 * job whose steps are carried out when its progress is asked for.
 */
import { getQgFreezeMoneyFirst, flipQgFreezeMoneyFirst } from '@/core/api/user';
import { stopPurchase } from '@/core/api/purchases';
import {
  changeCounts,
  checkPublishing,
  editRequest,
  getOwnRequests,
  getPricingList,
  getPricingProgress,
  getPurchaseInfo,
  getPurchasePriceInfo,
  getPurchaseState,
  getSignStates,
  getWearSeedIndexModel,
  openRequests,
  pauseRequests,
  priceAtOnce,
  publishRequest,
  RequestState,
  stopRequests,
  switchPurchases,
  type OutbidRequest,
  type OwnRequest,
  type OwnRequestQuery,
  type Published,
  type PurchaseTerms,
  type RequestDetail,
  type RequestOfItem,
} from '@/screens/purchase/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { drawChoices, pages } from '@service/core/pages';
import { gameOf } from '@service/records/games';
import { fen, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import {
  endRequest,
  openRequest,
  pauseRequest,
  phaseOfStyle,
  requestsBy,
  requestsOf,
  requirementsOf,
  restingBuyers,
  unsettledFirst,
  type PurchaseRequest,
} from '@service/trade/purchaseRequests';
import type { ItemType, User, World } from '@service/world';
import { chosenAccount } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import { exteriors, phases, wearEnds, type ExteriorId } from '@service/world/terms';
import { hour, minute, serverTime } from '@service/world/time';
import { matchesType, page } from '../home/market';
import { tips } from '../shell/tips';
import { followFund, isCovered } from './supplies';

/** The user's own purchase requests. */

const random = randomFrom(`own requests ${Date.now()}`);

tips[30] = [
  '<p>1. 求购价格高于其他买家时，优先被供应。</p><p>2. 饰品被供应后自动从求购资金扣款，订单可在求购记录中查看。</p><p>3. 求购资金不足以购买一件饰品时，求购会自动暂停。</p>',
  '<p>1. Sellers supply the highest price first.</p><p>2. The fund pays for each item that is supplied. Its order is in the records.</p><p>3. A request pauses when the fund no longer covers one item.</p>',
];

/** How long the fund may be recharged for a request to go on by itself. */
const RECHARGE = 24 * hour;

/**
 * The best request comes first; prices, ranks and suggestions here all rely on that order. A type
 * without requests gives an empty list.
 */
const openOnes = (world: World, type: ItemType) => requestsOf(world).get(type) ?? [];

/** The next price that the platform takes, in fen. */
function nextPrice(price: number): number {
  // The step grows with the price, and the result is the next multiple of it: 99 becomes 100, 123
  // becomes 130, 4,990 becomes 5,000 and 5,050 becomes 5,100.
  const step = price < 100 ? 1 : price < 5_000 ? 10 : price < 100_000 ? 100 : 1_000;
  return (Math.floor(price / step) + 1) * step;
}

/**
 * The request itself is skipped, so it never bids against itself. Over a best rival of 4,990 it
 * needs 5,000; without a rival its own price is enough.
 */
function firstPrice(world: World, request: PurchaseRequest): number {
  const best = openOnes(world, request.type).find((each) => each !== request);
  return best ? nextPrice(best.price) : request.price;
}

/**
 * Without a chosen receiver, the buyer's first account takes the items. A buyer without accounts
 * gives undefined, which the records show as empty fields.
 */
const receiverOf = ({ buyer, receiver = buyer.accounts[0] }: PurchaseRequest) => receiver;

/** What all records of a request hold. */
const shared = (request: PurchaseRequest, visit: SignedVisit) => ({
  Id: request.id,
  GoodsName: say(request.type.name, visit),
  Icon: iconOf(request.type),
  UnitPrice: yuan(request.price),
  ...requirementsOf(request),
  SteamNickName: receiverOf(request)?.name ?? '',
  SteamHead: receiverOf(request)?.avatar ?? '',
});

/**
 * Ranks start at 1. A request that isn't among the open ones gets 0, as `indexOf` gives -1.
 */
const rankOf = (request: PurchaseRequest, world: World) => openOnes(world, request.type).indexOf(request) + 1;

const rowOfItem = (request: PurchaseRequest, visit: SignedVisit): RequestOfItem => ({
  ...shared(request, visit),
  PresettingGoodsId: request.type.id,
  CurCount: request.left,
  CurMaxPrice: yuan(openOnes(visit.world, request.type)[0]?.price ?? request.price),
  State: request.paused ? RequestState.paused : RequestState.buying,
  IsFreePurchase: !!request.isPaidLater,
  CreateDate: serverTime(request.publishedAt),
});

/**
 * The countdown runs only for requests that paused for lack of money. One that paused 23 hours ago
 * has 3,600 seconds left; after 24 hours it stays at 0.
 */
const listRow = (request: PurchaseRequest, visit: SignedVisit): OwnRequest => {
  const { takesCooling, paused } = request;
  return {
    ...rowOfItem(request, visit),
    PriceRank: rankOf(request, visit.world),
    IsSupportPreSale: takesCooling,
    IsRemainingAmountPause: !!paused?.isShort,
    RechargeSecond: paused?.isShort ? Math.max(0, Math.round((paused.since + RECHARGE - Date.now()) / 1000)) : 0,
  };
};

const outbidRow = (request: PurchaseRequest, visit: SignedVisit): OutbidRequest => ({
  ...shared(request, visit),
  PriceRank: rankOf(request, visit.world),
  SuggestPrice: yuan(firstPrice(visit.world, request)),
  IsSupportPreSale: request.takesCooling,
  CreateDate: serverTime(request.publishedAt),
});

const detail = (request: PurchaseRequest, visit: SignedVisit): RequestDetail => ({
  ...shared(request, visit),
  PresettingGoodsId: request.type.id,
  Propertys: propertiesOf(request.type, visit),
  CurCount: request.left,
  IsFreePurchase: !!request.isPaidLater,
  RemainingAmount: request.isPaidLater ? 20_000 : 0,
  IsSupportPreSale: request.takesCooling,
  SteamID: receiverOf(request)?.steamId ?? '',
  AutoReceive: 1,
});

const tell = (user: User) => hub.push(user.id, { type: 10 });

// The set holds the users who have switched purchases off, so a user who isn't in it counts as on.
serveSignedIn(getPurchaseState, (_sent, { world, user }) => !restingBuyers(world).has(user));
serveSignedIn(switchPurchases, ({ IsOpen }, { world, user }) => {
  const isOn = IsOpen === 'true';
  // `IsOpen` arrives as text: only `'true'` switches on, which means leaving the set.
  restingBuyers(world)[isOn ? 'delete' : 'add'](user);
  hub.push(user.id, { type: 16, content: { IsOpen: isOn } });
  return isOn;
});

/**
 * A bound of 0 or none at all sets no limit; `Number(undefined)` is NaN, which isn't greater than
 * 0.
 */
const isSet = (bound: number | string | undefined) => Number(bound) > 0;

function fits(request: PurchaseRequest, query: OwnRequestQuery): boolean {
  const { GoodName, GameId, GoodsType, Property, ArrColorKey: Color, SkinId } = query;
  const { StartPice, EndPice, StartPaintWear, EndPaintWear } = query;
  // The wear range comes from the request, or else from its item type, or else is 0 to 1.
  const { type, price, wear = type.wear ?? [0, 1], paused } = request;
  // Any state other than paused asks for the requests that aren't paused. Wear ranges only have to
  // overlap: a request for 0.10 to 0.20 fits a search from 0.15 to 0.30, since 0.20 ≥ 0.15 and
  // 0.10 ≤ 0.30.
  return (
    type.game === gameOf(GameId) &&
    (query.State === RequestState.paused) === !!paused &&
    matchesType(type, { GoodsName: GoodName, GoodsType, Property, Color, SkinId }) &&
    (!isSet(StartPice) || yuan(price) >= Number(StartPice)) &&
    (!isSet(EndPice) || yuan(price) <= Number(EndPice)) &&
    (!isSet(StartPaintWear) || wear[1] >= Number(StartPaintWear)) &&
    (!isSet(EndPaintWear) || wear[0] <= Number(EndPaintWear))
  );
}

serveSignedIn(getOwnRequests, (query, visit) => {
  // Comes before the requests are read, so that the rows show the state it leaves behind.
  followFund(visit.world, visit.user);
  const found = requestsBy(visit.user, visit.world).filter((request) => fits(request, query));
  return { PageResult: page(found, query).map((request) => listRow(request, visit)), TotalRecord: found.length };
});

const gone = (): never => refuse(3002, ['求购已结束', 'This purchase request has ended']);
/**
 * Another user's request gets the same refusal as one that has ended.
 */
const own = (id: unknown, { world, user }: SignedVisit): PurchaseRequest =>
  requestsBy(user, world).find((request) => request.id === String(id)) ?? gone();
/**
 * All ids are resolved before the caller acts on any, so a single wrong id refuses the whole call.
 * A missing or empty list is refused as well.
 */
const owned = (ids: readonly string[], visit: SignedVisit) =>
  ids?.length ? ids.map((id) => own(id, visit)) : refuse(3002, ['请选择求购', 'Choose a request']);

serveSignedIn(stopPurchase, ({ Id }, visit) => {
  endRequest(own(Id, visit), visit.world);
  return true;
});
serveSignedIn(stopRequests, (ids, visit) => {
  for (const request of owned(ids, visit)) endRequest(request, visit.world);
  return true;
});
serveSignedIn(pauseRequests, (ids, visit) => {
  for (const request of owned(ids, visit)) pauseRequest(request, visit.world);
  return true;
});
serveSignedIn(openRequests, (ids, visit) => {
  const requests = owned(ids, visit);
  // A request with nothing left to buy can't go on, so its count has to be changed first. Both
  // checks cover all requests before the first one opens.
  if (requests.some(({ left }) => left <= 0)) refuse(3002, ['请先修改求购数量', 'Change the count first']);
  if (!requests.every((request) => isCovered(visit.world, request)))
    refuse(2006, ['求购资金不足，请先充值', 'Your purchase fund is too small. Top it up first.']);
  for (const request of requests) openRequest(request, visit.world);
  return true;
});
serveSignedIn(changeCounts, ({ PurchaseIds, Count }, visit) => {
  const count = countOf(Count);
  for (const request of owned(PurchaseIds, visit)) request.left = count;
  followFund(visit.world, visit.user);
  return true;
});

/**
 * Takes whole numbers from 1 to 999, also as text: `'3'` becomes 3, while 0, 1.5, 1,000 and
 * anything that isn't a number are refused.
 */
const countOf = (text: unknown): number => {
  const count = Number(text);
  return Number.isInteger(count) && count > 0 && count <= 999
    ? count
    : refuse(3002, ['求购数量有误', 'This count isn’t possible']);
};

/** So many different requests for one item type are allowed. */
const MOST = 5;

serveSignedIn(checkPublishing, ({ PresettingGoodsId }, visit) => {
  followFund(visit.world, visit.user);
  const requests = requestsBy(visit.user, visit.world).filter(({ type }) => type.id === String(PresettingGoodsId));
  // Paused requests count too if `requestsBy` lists them, for only the item type is compared. With
  // four requests a fifth is still allowed; with five, `CanPurchase` turns false.
  const isFull = requests.length >= MOST;
  return {
    IsJumpMiddlePage: requests.length > 0,
    PurchaseList: requests.map((request) => rowOfItem(request, visit)),
    TopMessage: say(
      isFull
        ? ['该饰品的求购数量已达上限', 'You can’t publish more requests for this item']
        : [
            '您已发布过该饰品的求购，不同条件可以再次发布',
            'You ask for this item already. You can ask again on other terms.',
          ],
      visit,
    ),
    IsShowAddCredit: requests.some((request) => !isCovered(visit.world, request)),
    CanPurchase: !isFull,
  };
});

const typeWith = (id: unknown, { world }: Pick<SignedVisit, 'world'>): ItemType =>
  world.itemType(String(id)) ?? refuse(3002, ['饰品不存在', 'There is no such item']);

serve(getWearSeedIndexModel, ({ Id }, visit) => {
  const type = typeWith(Id, visit);
  const [from = 0, to = 0] = type.wear ?? [];
  const start = type.exterior ? wearStart(type.exterior.id) : 0;
  // Splits the wear range into quarters, rounded to two decimals: 0 to 0.08 ends at 0.02, 0.04,
  // 0.06 and 0.08. In a narrow range rounded ends can coincide, as with 0.06 to 0.07, whose first
  // quarter ends at 0.06 again; the filter below drops such empty parts.
  const ends = [0.25, 0.5, 0.75, 1].map((share) => Number((from + (to - from) * share).toFixed(2)));
  const isFade = type.special === 'fade';
  return {
    CanPaintWear: !!type.wear,
    CanPaintLabel: type.special === 'phases',
    CanFade: isFade,
    Wears: type.wear
      ? ends
          .map((end, at) => ({ StartValue: at ? ends[at - 1]! : Math.max(from, start), EndValue: end }))
          .filter(({ StartValue, EndValue }) => EndValue > StartValue)
      : [],
    MinFloatValue: from,
    MaxFloatValue: to,
    Filter: type.special === 'phases' ? phases.map(({ label }) => ({ PaintIndexLabelName: say(label, visit) })) : [],
  };
});

/**
 * An exterior starts where the one before it ends, so this depends on the key order of
 * `exteriors`. The first one starts at 0.
 */
const wearStart = (id: ExteriorId): number => {
  const order = Object.keys(exteriors) as ExteriorId[];
  const at = order.indexOf(id);
  return at ? wearEnds[order[at - 1]!] : 0;
};

/** What an item type may be asked for at: a tenth to one and a half of its value. */
const boundsOf = ({ price }: ItemType): [number, number] => [
  Math.max(1, Math.ceil(price / 10)),
  Math.floor(price * 1.5),
];

serve(getPurchasePriceInfo, ({ PresettingGoodsId, Style, FadeMin }, visit) => {
  const type = typeWith(PresettingGoodsId, visit);
  // A phase sets the factor if the style names one. Otherwise a smallest fade above 0.8 raises the
  // value: a fade of 1 gives 0.9 + 0.2 = 1.1, so an item of 1,000 fen counts as 1,100 and may be
  // asked for at 110 to 1,650.
  const worth =
    type.price * (phaseOfStyle(Style ?? 0)?.worth ?? (Number(FadeMin) > 0.8 ? 0.9 + Number(FadeMin) / 5 : 1));
  const [least, most] = boundsOf({ ...type, price: worth });
  return {
    BottomPrice: yuan(visit.world.offers(type, 'sale').bottom),
    QGTopPrice: yuan(openOnes(visit.world, type)[0]?.price ?? 0),
    MinPrice: yuan(least),
    MaxPrice: yuan(most),
    CurrentPrice: yuan(worth),
    CKPrice: yuan(worth),
  };
});

serveSignedIn(getPurchaseInfo, ({ Id }, visit) => detail(own(Id, visit), visit));

serveSignedIn(getQgFreezeMoneyFirst, (_sent, { world, user }) => ({ IsFreezeMoney: unsettledFirst(world, user).isOn }));
serveSignedIn(flipQgFreezeMoneyFirst, (_sent, { world, user }) => {
  const state = unsettledFirst(world, user);
  // Changes the state object in place; `getQgFreezeMoneyFirst` reads the same state.
  state.isOn = !state.isOn;
  return true;
});

/** What waits for the signature of its agreement: `apply` publishes or changes the request. */
interface Unsigned {
  user: User;
  /**
   * In milliseconds, like `Date.now()`: two minutes after the signature was asked for.
   */
  until: number;
  apply: () => void;
}
const SIGNING = 2 * minute;
/**
 * Keyed by the request's id, so each request has at most one change waiting, and a newer one
 * replaces it.
 */
const unsignedOf = (world: World): Map<string, Unsigned> => world.part('unsigned requests', () => new Map());

const range = (from: unknown, to: unknown): [number, number] | undefined =>
  Number(to) > 0 ? [Number(from), Number(to)] : undefined;

/** What a body says about a request, checked. */
function termsOf(body: PurchaseTerms, type: ItemType, { user }: SignedVisit) {
  const price = fen(body.UnitPrice);
  const phase = phaseOfStyle(body.Style);
  // A phase can widen the bounds upwards but never lower them. For a type of 1,000 fen, a worth of
  // 2 allows 200 to 3,000, while a worth of 0.5 leaves 100 to 1,500.
  const [least, most] = boundsOf({ ...type, price: type.price * Math.max(1, phase?.worth ?? 1) });
  // Written as a negation so that a price of NaN is refused too.
  if (!(price >= least && price <= most)) refuse(3002, ['求购价格超出范围', 'This price is out of bounds']);
  return {
    price,
    left: countOf(body.Count),
    wear: range(body.WearMin, body.WearMax),
    phase,
    fade: range(body.FadeMin, body.FadeMax),
    takesCooling: !!body.IsSupportPreSale,
    isPaidLater: !!body.IsFreePay,
    receiver: chosenAccount(user, body.SteamID),
  };
}

/**
 * Compares by value through text: a wear of 0.1 to 0.2 with neither phase nor fade reads
 * `0.1,0.2,,` on both sides. Price, count and receiver are left out, so another price alone
 * doesn't make a different request.
 */
const sameTerms = (one: PurchaseRequest, other: Pick<PurchaseRequest, 'wear' | 'phase' | 'fade'>) =>
  String([one.wear, one.phase?.label, one.fade]) === String([other.wear, other.phase?.label, other.fade]);

const needFund = (visit: SignedVisit, price: number) => {
  // A partial request, just enough for the fund check. If `isCovered` comes to read another field,
  // it must be added here, for the cast hides that it is missing.
  const probe = { buyer: visit.user, price, isPaidLater: false } as PurchaseRequest;
  if (!isCovered(visit.world, probe)) refuse(2006, ['余额不足，请充值', 'Your purchase fund is too small']);
};

/** Publishes or changes a request now, or once its agreement is signed. */
function confirm(
  id: string,
  needsSignature: boolean,
  apply: () => void,
  { world, user, origin }: SignedVisit,
): Published {
  // Nothing changes yet: the caller gets the address of the signing page, and `apply` stays in the
  // map until the end page runs it.
  if (needsSignature) {
    const until = Date.now() + SIGNING;
    unsignedOf(world).set(id, { user, until, apply });
    return { ID: id, IsFreePay: true, ActionParam: `${origin}/play/sign?request=${id}` };
  }
  apply();
  tell(user);
  return { ID: id, IsFreePay: false, ActionParam: '' };
}

serveSignedIn(publishRequest, (body, visit) => {
  const { world, user } = visit;
  const type = typeWith(body.PresettingGoodsId, visit);
  const terms = termsOf(body, type, visit);
  const same = requestsBy(user, world).find((request) => request.type === type && sameTerms(request, terms));
  // The answer carries the id of the existing request along with the refusal.
  if (same) refuse(1, ['您已发布过该饰品的求购', 'You ask for this item already'], { ID: same.id });
  if (!terms.isPaidLater) needFund(visit, terms.price);
  const id = random.digits(12);
  const request: PurchaseRequest = { ...terms, id, buyer: user, type, isAutomatic: false, publishedAt: Date.now() };
  return confirm(
    id,
    terms.isPaidLater,
    () => {
      // Signing may come later than this call, so the time is set again when the request really
      // opens.
      request.publishedAt = Date.now();
      openRequest(request, world);
    },
    visit,
  );
});

serveSignedIn(editRequest, (body, visit) => {
  const request = own(body.Id, visit);
  if (request.paused && request.isPaidLater)
    refuse(3002, ['暂停中的先享后付求购不支持修改', 'A paused request that is paid after use can’t be changed']);
  const terms = termsOf(body, request.type, visit);
  if (!terms.isPaidLater) needFund(visit, terms.price);
  // A signature is needed only when the request changes to being paid later. One that already was
  // has its agreement.
  return confirm(
    request.id,
    terms.isPaidLater && !request.isPaidLater,
    () => {
      // Read when the change is applied, not when it is sent, because signing may lie in between.
      // `Object.assign` keeps the same object, so lists that hold the request see the new terms.
      const isOpen = openOnes(visit.world, request.type).includes(request);
      Object.assign(request, terms);
      // It keeps its state, at the place of its new price. It may have been stopped before the agreement was signed.
      if (isOpen) openRequest(request, visit.world);
    },
    visit,
  );
});

serveSignedIn(getSignStates, ({ PurchaseIds }, { world, user }) =>
  PurchaseIds.map((id) => {
    // 1 means that the signature is awaited, 2 that the request exists and is paid later, and 0
    // neither. An entry past its time is removed here and reported as 0.
    const waiting = unsignedOf(world).get(id);
    if (waiting?.user === user) {
      if (waiting.until > Date.now()) return { SignState: 1 };
      unsignedOf(world).delete(id);
      return { SignState: 0 };
    }
    return { SignState: requestsBy(user, world).some((request) => request.id === id && request.isPaidLater) ? 2 : 0 };
  }),
);

pages.push({
  path: '/play/sign',
  plays: ['支付宝先享后付签约', 'Alipay’s agreement to pay after use'],
  isOpenedByApp: true,
  // Signing leads on to the end page with the request's id. Cancelling has no such address, so the
  // entry stays until a state query finds that its time is over.
  draw: (query) =>
    drawChoices(
      query,
      ['先享后付', 'Pay after use'],
      ['签约后，求购被供应时自动扣款', 'Once you have signed, each supply is paid automatically'],
      [
        {
          name: ['签约', 'Sign'],
          says: { resultStatus: '9000' },
          tells: `/play/sign/end?request=${encodeURIComponent(query.request ?? '')}`,
        },
        { name: ['取消', 'Cancel'], says: { resultStatus: '6001' } },
      ],
    ),
});
pages.push({
  path: '/play/sign/end',
  draw: ({ request = '' }, { world }) => {
    const waiting = unsignedOf(world).get(request);
    // Removed before it is applied, so that loading the page again finds nothing and can't apply
    // the change twice.
    unsignedOf(world).delete(request);
    waiting?.apply();
    if (waiting) tell(waiting.user);
    return '';
  },
});

// Lists the requests that others outbid. Rank 1 needs no new price, and rank 0 belongs to a
// request that isn't open; the last filter drops both.
serveSignedIn(getPricingList, ({ GameId }, visit) => {
  followFund(visit.world, visit.user);
  return requestsBy(visit.user, visit.world)
    .filter((request) => !request.paused && request.type.game === gameOf(GameId))
    .map((request) => outbidRow(request, visit))
    .filter(({ PriceRank }) => PriceRank > 1);
});

/**
 * The sum of `done` and `failed` is also the index of the next request to handle.
 */
interface Pricing {
  requests: PurchaseRequest[];
  done: number;
  failed: number;
  startedAt: number;
}
const pricingsOf = (world: World): Map<string, Pricing> => world.part('pricings', () => new Map());

serveSignedIn(priceAtOnce, (ids, visit) => {
  const MarkID = random.digits(12);
  // Only records the job; no price changes until its progress is asked for. The ids are resolved
  // now, so a wrong one refuses the whole job.
  pricingsOf(visit.world).set(MarkID, { requests: owned(ids, visit), done: 0, failed: 0, startedAt: Date.now() });
  return { MarkID };
});

/** Takes the first place, if price bounds and fund allow it. */
function lift(world: World, request: PurchaseRequest): boolean {
  const price = firstPrice(world, request);
  const isOpen = openOnes(world, request.type).includes(request);
  // The request may have been paused or ended since the job began. The fund is checked on a copy
  // with the new price, so a failure leaves the request as it was.
  if (!isOpen || price > boundsOf(request.type)[1] || !isCovered(world, { ...request, price })) return false;
  request.price = price;
  // Opened again so that it moves to the place of its new price.
  openRequest(request, world);
  return true;
}

/** Half a second for each request. */
serveSignedIn(getPricingProgress, ({ markId }, { world }) => {
  const job = pricingsOf(world).get(markId) ?? gone();
  // With three requests, two are due after 1,200 ms, as 2.4 is rounded down, and all three from
  // 1,500 ms on.
  const due = Math.min(job.requests.length, Math.floor((Date.now() - job.startedAt) / 500));
  // No timer does the work: each query catches up with what has come due since the last one.
  // Handled requests are counted, failed ones too, so none is tried twice.
  while (job.done + job.failed < due) {
    if (lift(world, job.requests[job.done + job.failed]!)) job.done += 1;
    else job.failed += 1;
  }
  return { Total: job.requests.length, SuccessCount: job.done, FailCount: job.failed };
});
