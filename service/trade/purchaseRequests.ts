import { refuse, type SignedVisit } from '../core/dispatch';
import { fen } from '../records/records';
import { demoPhone, type Asset, type ItemType, type SteamAccount, type User, type World } from '../world';
import { fadeOf } from '../world/patterns';
import { randomFrom, type Random } from '../world/random';
import { phases } from '../world/terms';
import { day, never } from '../world/time';
import { canPublish, isCooling } from './stock';
import { advance, Flow, payIn, walletOf, type Reason } from './wallets';
import { unsettledOf } from './orders/delivery';
import { accountUses } from './accountUses';

type Range = readonly [from: number, to: number];

/** What somebody wants to buy. Whoever owns it can supply it. Money in fen. */
export interface PurchaseRequest {
  id: string;
  buyer: User;
  type: ItemType;
  price: number;
  /** How many are still wanted. */
  left: number;
  // what the item has to be like
  wear?: Range;
  phase?: (typeof phases)[number];
  fade?: Range;
  /** Items in their cool-down are taken as well. */
  takesCooling: boolean;
  /** The buyer's side of a supply goes by itself: the app sends the Steam offer. */
  isAutomatic: boolean;
  /** Paid after each supply, and not from the buyer's fund. */
  isPaidLater?: boolean;
  publishedAt: number;
  /** The account that gets the items; the buyer's default one when left out. */
  receiver?: SteamAccount;
  /** It isn't buying: by the buyer's hand, or because the fund no longer covers one item. */
  paused?: { isShort: boolean; since: number };
}

const fadeSteps: Range[] = [
  [0.8, 0.9],
  [0.9, 0.95],
  [0.95, 1],
];

/** Some take any item of the type; others pay more for what few have. */
function demandsOf(
  type: ItemType,
  random: Random,
): Pick<PurchaseRequest, 'wear' | 'phase' | 'fade'> & { worth: number } {
  if (type.wear && random.chance(0.35)) {
    const [from, to] = type.wear;
    const most = Number((from + (to - from) * random.between(0.15, 0.6)).toFixed(2));
    if (most > from) return { wear: [from, most], worth: 1.03 };
  }
  if (type.special === 'phases' && random.chance(0.6)) {
    const phase = random.pick(phases);
    return { phase, worth: phase.worth };
  }
  if (type.special === 'fade' && random.chance(0.6)) {
    const fade = random.pick(fadeSteps);
    return { fade, worth: 0.9 + fade[0] / 5 };
  }
  return { worth: 1 };
}

/** Buyers who have switched all their purchases off. Their requests stay as they are. */
export const restingBuyers = (world: World): Set<User> => world.part('resting buyers', () => new Set());

/** Requests that aren't buying at the moment. Nobody else knows of them. */
const pausedOf = (world: World): Set<PurchaseRequest> => world.part('paused requests', () => new Set());

/** How many items of one kind the first user can give to several buyers. */
const MANY = 4;

/** Requests that fit what a user holds: for several of one kind, for an item in its cool-down, and paid after use. */
function forStock(world: World, user: User, make: (type: ItemType, buyer: User) => PurchaseRequest): PurchaseRequest[] {
  const buyers = world.traders.filter(({ delivery }) => !delivery.automatic);
  const sender = world.traders.find(({ delivery }) => delivery.automatic) ?? buyers[0]!;
  const held = [...(user.accounts[0]?.inventory ?? [])].filter(
    ({ type, sale, rent, pack }) => type.game === '730' && !sale && !rent && !pack,
  );
  const isPlain = ({ wear, charm, tradableAt }: Asset) => wear === undefined && !charm && tradableAt <= Date.now();
  const many = held.find(
    (asset) => isPlain(asset) && held.filter((other) => other.type === asset.type && isPlain(other)).length >= MANY,
  );
  const cooling = held.find(
    ({ tradableAt, type }) => tradableAt > Date.now() && tradableAt !== never && type !== many?.type,
  );
  const single = held.find(({ wear, tradableAt, type }) => wear !== undefined && !tradableAt && type.price > 2000);
  const want = (type: ItemType | undefined, buyer: User, more: Partial<PurchaseRequest>): PurchaseRequest[] =>
    type
      ? [
          {
            ...make(type, buyer),
            price: Math.floor(type.price * 0.97),
            left: 2,
            wear: undefined,
            phase: undefined,
            fade: undefined,
            takesCooling: false,
            isPaidLater: false,
            ...more,
          },
        ]
      : [];
  return [
    ...buyers
      .slice(0, 3)
      .flatMap((buyer, at) =>
        want(many?.type, buyer, { price: Math.floor((many?.type.price ?? 0) * (0.96 - at / 50)) }),
      ),
    ...want(cooling?.type, buyers[3] ?? sender, {
      takesCooling: true,
      price: Math.floor((cooling?.type.price ?? 0) * 1.02),
    }),
    ...want(single?.type, buyers[4] ?? sender, {
      isPaidLater: true,
      price: Math.floor((single?.type.price ?? 0) * 1.05),
    }),
    ...want(single?.type, sender, { isAutomatic: true, price: Math.floor((single?.type.price ?? 0) * 1.01) }),
  ];
}

/** Nobody pays more than for what is on sale. */
function belowMarket(request: PurchaseRequest, world: World): number {
  const offered = [
    ...world.offered(request.type, 'sale'),
    ...(request.takesCooling ? world.offered(request.type, 'presale') : []),
  ].filter(({ asset }) => isWanted(request, asset));
  return Math.max(1, Math.min(request.price, ...offered.map(({ price }) => Math.floor(price * 0.99))));
}

/** The open requests by item type, the best price first. */
export const requestsOf = (world: World): Map<ItemType, PurchaseRequest[]> =>
  world.part('purchase requests', () => {
    const random = randomFrom(`${world.seed} purchase requests`);
    const make = (type: ItemType, buyer: User): PurchaseRequest => {
      const { worth, ...demands } = demandsOf(type, random);
      return {
        id: random.digits(12),
        buyer,
        type,
        price: Math.max(1, Math.floor(type.price * worth * random.between(0.8, 0.96))),
        left: random.whole(1, 9),
        ...demands,
        takesCooling: type.game === '730' && random.chance(0.3),
        isAutomatic: buyer.delivery.automatic,
        isPaidLater: random.chance(0.15),
        publishedAt: world.start - random.whole(1, 20) * day,
      };
    };
    const all = new Map(
      world.types.flatMap((type) => {
        const count = Math.round(random.between(0.2, 1) * type.heat ** 2 * (type.heat > 0.99 ? 60 : 9));
        return count
          ? [[type, Array.from({ length: count }, () => make(type, random.pick(world.traders)))] as const]
          : [];
      }),
    );
    // The first user wants two things that stand high up in the market, and are sold in packages, too. Others pay more for them.
    const user = world.userByPhone(demoPhone);
    const own = (type: ItemType, share: number): PurchaseRequest => ({
      ...make(type, user),
      price: Math.floor(type.price * share),
      isPaidLater: false,
      receiver: user.accounts[0],
      wear: undefined,
      phase: undefined,
      fade: undefined,
    });
    const popular = world.types.filter((each) => world.offers(each, 'package').count > 0);
    for (const type of popular.slice(0, 2)) all.get(type)?.push(own(type, 0.75));
    // Two more are paused: one by hand, and one that costs more than there is in the fund.
    const dear = world.types.find(({ game, price }) => game === '730' && price > 70_000 && price < 200_000);
    const cheap = popular.slice(2).find(({ price }) => price < 20_000);
    const rests = pausedOf(world);
    if (cheap) rests.add({ ...own(cheap, 0.85), paused: { isShort: false, since: world.start - day } });
    if (dear) rests.add({ ...own(dear, 0.85), paused: { isShort: true, since: world.start } });
    for (const request of forStock(world, user, make))
      all.set(request.type, [...(all.get(request.type) ?? []), request]);
    for (const requests of all.values()) {
      for (const request of requests) request.price = belowMarket(request, world);
      requests.sort((one, other) => other.price - one.price);
    }
    return all;
  });

/** Phases are 1 to 4. The gems' numbers leave a place for an emerald, which this world doesn't have. */
const styles = [1, 2, 3, 4, 5, 7, 8];
export const phaseOfStyle = (style: number): PurchaseRequest['phase'] => phases[styles.indexOf(Number(style))];

/** What the item has to be like, as the app knows it. */
export const requirementsOf = ({ wear, phase, fade }: PurchaseRequest) => ({
  WearMin: wear?.[0] ?? 0,
  WearMax: wear?.[1] ?? 0,
  Style: phase ? styles[phases.indexOf(phase)]! : 0,
  FadeMin: fade?.[0] ?? 0,
  FadeMax: fade?.[1] ?? 0,
});

/** What a seller leaves for an item in its cool-down, in fen. */
export const bondFor = ({ price }: PurchaseRequest, asset: Asset): number =>
  asset.tradableAt > Date.now() ? Math.max(100, Math.round(price / 10)) : 0;

const within = (value: number | undefined, range: Range | undefined) =>
  !range || (value !== undefined && value >= range[0] && value <= range[1]);

/** Whether an item is what the buyer wants. */
export const isWanted = ({ type, wear, phase, fade }: PurchaseRequest, asset: Asset): boolean =>
  asset.type === type &&
  within(asset.wear, wear) &&
  (!phase || asset.phase === phase) &&
  within(fade && asset.seed !== undefined ? fadeOf(asset.seed) : undefined, fade);

/** The same, as it is now: few buyers wait for the end of a cool-down. */
export const isTaken = (request: PurchaseRequest, asset: Asset): boolean =>
  isWanted(request, asset) && (request.takesCooling || !isCooling(asset));

export const canSupply = (request: PurchaseRequest, asset: Asset): boolean =>
  canPublish(asset) && isTaken(request, asset);

/** What can be supplied now for a type, the best price first. */
export const wantedNow = (type: ItemType, world: World): PurchaseRequest[] =>
  (requestsOf(world).get(type) ?? []).filter(({ buyer }) => !restingBuyers(world).has(buyer));

/** The best request of somebody else that an item can be supplied to. */
export const requestFor = (asset: Asset, world: World): PurchaseRequest | undefined =>
  wantedNow(asset.type, world).find((request) => request.buyer !== asset.account.owner && isTaken(request, asset));

/** A request that can be supplied now. */
export const requestWithId = (id: string, world: World): PurchaseRequest | undefined =>
  [...requestsOf(world).keys()].flatMap((type) => wantedNow(type, world)).find((request) => request.id === id);

/** Puts a request where its price belongs. */
export function openRequest(request: PurchaseRequest, world: World): void {
  endRequest(request, world);
  request.paused = undefined;
  const open = [...(requestsOf(world).get(request.type) ?? []), request];
  requestsOf(world).set(
    request.type,
    open.sort((one, other) => other.price - one.price),
  );
}

export function pauseRequest(request: PurchaseRequest, world: World, isShort = false): void {
  endRequest(request, world);
  request.paused = { isShort, since: Date.now() };
  pausedOf(world).add(request);
}

/** A user's own requests, the latest first. */
export const requestsBy = (user: User, world: World): PurchaseRequest[] =>
  [...[...requestsOf(world).values()].flat(), ...pausedOf(world)]
    .filter(({ buyer }) => buyer === user)
    .sort((one, other) => other.publishedAt - one.publishedAt);

/** Ends a request: it was stopped, or has been supplied whole. */
export function endRequest(request: PurchaseRequest, world: World): void {
  const all = requestsOf(world);
  pausedOf(world).delete(request);
  all.set(
    request.type,
    (all.get(request.type) ?? []).filter((each) => each !== request),
  );
}

/** How many items of a type are wanted, and the best price for one. */
export const demandFor = (type: ItemType, world: World): { count: number; best: number } => {
  const requests = wantedNow(type, world);
  return { count: requests.reduce((sum, { left }) => sum + left, 0), best: requests[0]?.price ?? 0 };
};

export const requestEnded = (): never => refuse(300201, ['求购已结束', 'This purchase request has ended']);

/** The request that a user supplies so many items to, at the price that they have seen. */
export function requestToSupply(
  { PurchaseId, UnitPrice }: { PurchaseId: unknown; UnitPrice: unknown },
  count: number,
  { world, user }: SignedVisit,
): PurchaseRequest {
  const request = requestWithId(String(PurchaseId), world) ?? requestEnded();
  if (request.buyer === user) refuse(3002, ['不能供应自己的求购', 'You can’t supply your own request']);
  if (fen(UnitPrice) !== request.price) refuse(300201, ['求购价格已变更', 'This request has a new price']);
  if (!(count > 0) || count > request.left) refuse(3002, ['超出买家可接收数量', 'The buyer doesn’t take that many']);
  return request;
}

/** What somebody supplies to a request. */
export interface Supply {
  request: PurchaseRequest;
  assets: readonly Asset[];
}

/** Whether all that is supplied is still wanted, and covered by the buyers' funds. Traders always pay. */
export function areOpen(world: World, supplies: readonly Supply[]): boolean {
  const owedBy = (buyer: User) =>
    supplies.reduce(
      (sum, { request, assets }) =>
        request.buyer === buyer && !request.isPaidLater ? sum + request.price * assets.length : sum,
      0,
    );
  return supplies.every(
    ({ request, assets }) =>
      wantedNow(request.type, world).includes(request) &&
      request.left >= assets.length &&
      assets.every((asset) => isWanted(request, asset)) &&
      (world.traders.includes(request.buyer) || walletOf(world, request.buyer).fund >= owedBy(request.buyer)),
  );
}

/** Whether money of the buyer's unsettled sales pays first. */
export const unsettledFirst = (world: World, buyer: User): { isOn: boolean } =>
  world.part(`unsettled first ${buyer.id}`, () => ({ isOn: false }));

/** The buyer pays for one item: out of the fund, or by the payment app afterwards. */
export function payForItem(
  world: World,
  request: PurchaseRequest,
  thing: object,
  order: Reason['order'],
  isPreSale = false,
): void {
  const { buyer, price, isPaidLater, receiver = buyer.accounts[0] } = request;
  const isFromFund = !isPaidLater && !world.traders.includes(buyer);
  if (isFromFund && !isPreSale && receiver && unsettledFirst(world, buyer).isOn) {
    const unsettled = Math.min(price, unsettledOf(world, buyer, receiver.steamId));
    advance(world, buyer, unsettled, { flow: Flow.transferIn, purse: 'fund' });
  }
  payIn(world, thing, buyer, price, isFromFund ? { flow: Flow.purchaseRequest, purse: 'fund', order } : undefined);
  request.left -= 1;
  if (request.left > 0) return;
  if (world.traders.includes(buyer)) endRequest(request, world);
  else pauseRequest(request, world);
}

accountUses.push((world) =>
  [...[...requestsOf(world).values()].flat(), ...pausedOf(world)]
    .filter(({ left }) => left > 0)
    .map(({ receiver }) => receiver),
);
