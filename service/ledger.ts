/* eslint-disable @typescript-eslint/ban-ts-comment */
// @ts-nocheck: it reaches into all parts of the service, and is run, not built.
import { parseArgs } from 'node:util';

/*
 * Six users and the made-up traders act at random, through all calls that the app can send. After each step the local service has to be a
 * bank: one item has one holder, each fen is somewhere, no call throws, and nobody learns of another’s orders.
 *
 *   npm run ledger -- --seed 1 --steps 10000   plays, and lists the breaches by kind, each with its first step
 *   npm run ledger -- --seed 1 --from 740      the same, and prints what is sent and answered from that step on
 *
 * What a bank has to hold to is in `pots`, `checkMoney` and `checkItems`; the rest is how users act.
 */

const { values: options } = parseArgs({
  options: {
    seed: { type: 'string', default: '1' },
    steps: { type: 'string', default: '10000' },
    from: { type: 'string', default: 'Infinity' },
  },
});

// Clock and chance are the test’s own, and set before the service loads: the same seed plays the same game.

const timers = new Set();
const soon = setImmediate;
let now = Date.parse('2026-03-02T12:00:00+08:00');
let ticket = Number(options.seed) + 1;
const start = (run, wait = 0, every = 0) => {
  const timer = { at: now + Math.max(1, wait), run, every, unref: () => timer };
  timers.add(timer);
  return timer;
};
Date.now = () => now;
Math.random = () => (ticket = (ticket * 48_271) % 2_147_483_647) / 2_147_483_647;
globalThis.setTimeout = (run, wait) => start(run, wait);
globalThis.setInterval = (run, wait) => start(run, wait, wait);
globalThis.clearTimeout = (timer) => timers.delete(timer);

/** Everything that doesn’t wait for the clock has been answered. */
const settled = async () => {
  for (let turn = 0; turn < 3; turn++) await new Promise((resolve) => soon(resolve));
};

/** Lets time pass, timer by timer. After many of them the rest is skipped: some start themselves anew for ever. */
async function pass(time) {
  const end = now + time;
  begin(`${time / 1000} s pass`);
  for (let count = 0; ; count++) {
    const next = [...timers].reduce((one, two) => (one && one.at <= two.at ? one : two), undefined);
    if (!next || next.at > end) break;
    now = count < 200 ? Math.max(now, next.at) : end;
    if (next.every) next.at = now + Math.max(next.every, time / 10);
    else timers.delete(next);
    await Promise.resolve().then(next.run).catch(fail);
    await settled();
    if (!next.every) check();
  }
  now = end;
}

// The service: its handlers, which it keeps to itself, by path; and what its modules export, in one.

const handlers = new Map();
const { set } = Map.prototype;
Map.prototype.set = function (key, value) {
  if (value?.call?.path && value.handle) set.call(handlers, value.call.path, value);
  return set.call(this, key, value);
};
require('@service/areas');
Map.prototype.set = set;
const parts =
  `accountRentals/accountRentals bounties/bounties cases/orders cases/owners cases/sets cloudReplaces/cloudReplaces formulas/formulas
  furnaces/furnaces leases/leases leases/traders luckyFurnaces/luckyFurnaces orders/counterOffers orders/delivery orders/orders
  orders/traders payments products/products requests trust wallets`.split(/\s+/);
const s = Object.assign(
  {},
  ...['core/dispatch', 'world', 'world/random', 'areas/purchase/supplies', ...parts.map((part) => `trade/${part}`)].map(
    (name) => require(`@service/${name}`),
  ),
);
const { isFree } = require('@service/world');
const { OrderState: O, TradeType } = require('@/core/api/orders');
const { LeaseState: L } = require('@/core/api/rentOrders');
const world = new s.World();
const players = [0, 2, 3, 4, 5, 6].map((end) => world.userByPhone(`1380013800${end}`));
let random;

// Breaches

const breaches = new Map();
let step = 0;
/** What happens now. */
let doing = '';
const isShown = () => step >= Number(options.from);

function begin(what) {
  doing = what;
  if (isShown()) console.log(`${step}  ${what}`);
}

function breach(kind, detail = '') {
  const known = breaches.get(kind) ?? { count: 0, first: step, detail: `${doing} ${detail}` };
  known.count++;
  if (step) breaches.set(kind, known);
}

const none = Symbol('there is nothing to choose from');
const placeOf = ({ message, stack }) =>
  `${message} (${/service\/((?:areas|trade|core|world|records|outside|pictures)\/\S+?\.ts:\d+)/.exec(stack)?.[1] ?? '?'})`;
/** A refusal is no failure. */
const errors = [];
console.error = (...said) => void errors.push(said);
function checkReports() {
  for (const said of errors.splice(0)) {
    const error = said.find((one) => one instanceof Error);
    const path = typeof said[0] === 'string' ? said[0].replace(/:$/, '') : '';
    if (!error) breach(`says ${said.join(' ').slice(0, 200)}`);
    else if (!path || movesThings(path, error)) breach(`throws ${path ? '' : 'by itself '}${placeOf(error)}`);
  }
}
const fail = (error) => void (error === none || error instanceof s.Refusal || breach(`throws ${placeOf(error)}`));

// Money

const sum = (rows, of) => [...rows].reduce((all, row) => all + of(row), 0);
const isPlayer = (user) => players.includes(user);

/** What has been paid for a thing, and what has come out of it. The platform pays vouchers and the like, and keeps what is left. */
class Pot {
  players = 0;
  all = 0;
  constructor(state) {
    this.state = state;
  }
  paid(user, fen) {
    this.all += fen;
    if (isPlayer(user)) this.players += fen;
    return this;
  }
  got = (user, fen) => this.paid(user, -fen);
}

/** Every thing that is bought, let, pledged or played for. */
function pots() {
  const all = new Map();
  const pot = (thing, state) => all.set(thing, new Pot(state)).get(thing);

  const stages = new Map(s.counterOffersOf(world).map(({ order, stage }) => [order, stage]));
  for (const order of new Set([...s.ordersOf(world).values(), ...stages.keys()])) {
    const { num, state, preSale, price, discount = 0, fault, penalty = 0, listing, tradeType, buyer } = order;
    const stage = stages.get(order) ?? 'agreed';
    if (state === O.unpaid ? stage === 'agreed' || stage === 'unpaid' : order.isUnpaid) continue;
    if (stage === 'unpaid' && !reported.has(num)) breach('a counter-offer is bought without its seller’s consent', num);
    if (stage === 'unpaid') reported.add(num);
    const { deposit = 0, fee = 0, isRestPaid = true } = preSale ?? {};
    const paid = isRestPaid ? price : deposit + fee;
    const isDone = state === O.completed;
    const isOff = state === O.cancelled || stage === 'refused' || stage === 'cancelled';
    // The payment app pays some supplies by itself.
    const payer = tradeType === TradeType.supply && order.way !== 8 ? 'platform' : buyer;
    const one = pot(`order ${num}`, isOff ? O.cancelled : state).paid(payer, paid);
    one.paid('platform', discount).paid(listing.seller, fault === 'seller' ? penalty : 0);
    if (isDone)
      one.got(
        listing.seller,
        price + discount - (tradeType === TradeType.rentTransfer ? 0 : s.feeOf(price + discount)),
      );
    if (isOff)
      one
        .got(buyer, fault === 'buyer' ? paid - deposit - fee : paid)
        .got(fault === 'buyer' ? listing.seller : buyer, penalty);
  }
  for (const { listing } of s.ordersOf(world).values()) followBond(listing);
  for (const asset of new Set([...presales].map(({ asset }) => asset)))
    pot(`bond ${asset.id}`, '').paid(asset.account.owner, s.heldIn(world, asset));

  for (const lease of s.rentOrdersOf(world).values()) {
    const { num, state, security, deposit, discount, penalty, renter, owner, isFree, price, days, renewals } = lease;
    if (state === L.unpaid || state === L.cancelled || state === L.transferred) continue;
    const { waived = 0 } = lease;
    const isCredit = security === '301';
    // On credit, only what is added later is paid at once.
    const renewed = isCredit ? sum(renewals, ({ amount }) => amount) : 0;
    const isKept = state === L.boughtOut || state === L.defaulted;
    const one = pot(`lease ${num}`, state).paid(
      renter,
      s.paidFor(lease) + renewed + (penalty?.recovered ?? 0) + (isKept && !isCredit ? -waived : 0),
    );
    one.paid(
      'platform',
      isCredit ? s.rentOf(lease) - renewed - waived + (isKept ? deposit : 0) : discount + (isFree ? price * days : 0),
    );
    if (state === L.returned) one.got(renter, lease.refund ?? 0).got(owner, s.incomeFrom(lease));
    if (isKept) one.got(owner, s.incomeFrom(lease) + s.compensationFor(lease));
  }

  for (const furnace of s.furnacesOf(world).values()) {
    const { id, state, owner, deposit, extra, takeResult } = furnace;
    const fen = takeResult || state === 'unpaid' || state === 'calculating' ? 0 : deposit + extra;
    const shares = state === '400' ? s.sharesOf(furnace).filter(({ user }) => user !== owner) : [];
    const one = pot(`furnace ${id}`, state).paid(owner, fen);
    for (const { user, income } of shares) one.got(user, income);
    if (['400', '401', '402'].includes(state) && fen) one.got(owner, fen - sum(shares, ({ income }) => income));
  }
  for (const { id, furnace, result, runsAsFurnace } of s.cloudReplacesOf(world).values())
    for (const { by, value } of result && !runsAsFurnace ? furnace.slots : [])
      if (by !== furnace.owner)
        (all.get(`cloud ${id}`) ?? pot(`cloud ${id}`, 'done')).paid(furnace.owner, value).got(by, value);
  for (const { id, state, cost, reward, deposit, employer, worker, receiver, result } of s.bountiesOf(world).values()) {
    if (state <= 101) continue;
    const one = pot(`bounty ${id}`, state).paid(employer, cost + reward);
    if (worker) one.paid(worker.user, deposit);
    if (state < 400) continue;
    // What isn’t delivered is paid for.
    if (!owed.has(id)) {
      const { movements } = s.walletOf(world, employer);
      const compensation = movements.findLast(
        (movement) => movement.flow === s.Flow.compensation && movement.amount === result.value && !known.has(movement),
      );
      known.add(compensation);
      owed.set(id, !receiver || compensation ? result.value : 0);
    }
    one.got(worker.user, deposit - owed.get(id) + cost + reward).got(employer, owed.get(id));
  }
  for (const { num, state, price, count, items, buyer, set } of s.caseOrdersOf(world).values()) {
    if (state <= 0) continue;
    const isIn = (...states) => items.filter((item) => states.includes(item.state)).length * price;
    const lost = isIn(401);
    const one = pot(`cases ${num}`, state)
      .paid(buyer, price * count)
      .got(set.owner, isIn(300, 400));
    one.got(buyer, lost);
    // Its owner pays as much again, out of the deposit.
    if (isPlayer(set.owner)) one.paid(set.owner, lost).got(buyer, lost);
  }
  for (const { num, state, paid, deposit, refund, renter } of s.accountRentalsOf(world).values())
    if (state > 1)
      pot(`account ${num}`, state)
        .paid(renter, paid)
        .got(renter, Math.min(paid, refund || (state === 3 ? deposit : 0)));
  for (const { id, state, price = 0, buyer, owner, order } of s.productsOf(world).values())
    if (state === 4 && !order)
      pot(`product ${id}`, state)
        .paid(buyer, price)
        .got(owner, price - s.feeOf(price));
  return all;
}

/** Players’ listings in advance, for which they leave a bond. */
const presales = new Set();
function followBond(listing) {
  if (listing.trade === 'presale' && !listing.resale && isPlayer(listing.seller)) presales.add(listing);
  return listing;
}
/** Orders and things that have been reported. */
const reported = new Set();
/** What ended bounties have brought their employers, and the lines in their wallets that say so. */
const owed = new Map();
const known = new Set();
/** The most that the items of each player have been worth. */
const dearest = new Map();
/** What users have paid by the payment app. */
let outside = 0;
let before;
let total = 0;
/** Payments that the platform keeps whole. */
const kept = /Buyout|IntegrityRevokePay|RealNameRecharge/;
const kindOf = (thing) => thing.split(' ')[0];

function checkMoney() {
  const next = pots();
  let all = sum(next.values(), (pot) => pot.players) - outside;
  for (const [thing, pot] of next)
    if (pot.all < 0 && pot.players && !reported.has(thing)) {
      breach(`more comes out than went in: ${kindOf(thing)}, ${pot.state}`, `${thing} ¥${pot.all / 100}`);
      reported.add(thing);
    }
  for (const user of players) {
    const { balance, fund, advanced, movements } = s.walletOf(world, user);
    const purses = [balance, fund, s.depositOf(world, user), advanced];
    if (!purses.every((fen) => fen >= 0 && Number.isInteger(fen)))
      breach('a purse below 0, or without whole fen', String(purses));
    const { total: unsettled, used } = s.settlementOf(world, user);
    if (used > unsettled && balance > 0)
      breach('money is used before it is settled, and then paid out again', `¥${(used - unsettled) / 100}`);
    // Withdrawals have left. What the platform gives, and advances, comes from outside.
    const moved = movements.filter(
      ({ flow, amount }) => flow === s.Flow.withdrawal || (flow === s.Flow.adjusted && amount > 0),
    );
    const worth = sum(
      user.accounts.flatMap(({ inventory }) => [...inventory]),
      ({ type }) => type.price,
    );
    dearest.set(user, Math.max(worth, dearest.get(user) ?? 0));
    // A day brings 4.3 % of a price that is half above the reference price at most.
    const most = (dearest.get(user) * 0.065 * (now - world.start + 86_400_000)) / 86_400_000;
    if (moved.some(({ amount }) => amount > most)) breach('somebody earns too much for what they have on sale');
    all += sum(purses, (fen) => fen) - 2 * advanced - sum(moved, ({ amount }) => amount);
  }
  const more = all - total;
  if (before && more && !(more < 0 && kept.test(doing))) {
    const changed = [...new Set([...next.keys(), ...before.keys()])].filter(
      (thing) => (next.get(thing)?.players ?? 0) !== (before.get(thing)?.players ?? 0),
    );
    const kinds = changed.map((thing) => `${kindOf(thing)} ${before.get(thing)?.state} → ${next.get(thing)?.state}`);
    const what = [...new Set(kinds)].sort().slice(0, 3).join(', ') || 'with nothing changed';
    breach(
      `money ${more > 0 ? 'from nowhere' : 'vanishes'}: ${what}`,
      `¥${more / 100} ${changed.slice(0, 3).join(', ')}`,
    );
  }
  [before, total] = [next, all];
}

// Items

/** What has been reported, or was so at the start. */
const told = new Set();
/** The accounts that each item has been in. Only those count that players or orders have had to do with. */
const homes = new Map();
let owners = new Map();

function checkItems() {
  const places = new Map();
  const claims = new Map();
  const note = (notes, asset, what) => void notes.set(asset, [...(notes.get(asset) ?? []), what].sort());
  const wrong = (asset, kind) => {
    if (!told.has(`${asset.id} ${kind}`) && step) breach(kind, `${asset.type.name[1]} ${asset.id}`);
    told.add(`${asset.id} ${kind}`);
  };

  const orders = [...s.ordersOf(world).values()];
  const offers = new Set(s.counterOffersOf(world).flatMap(({ stage, order }) => (stage === 'agreed' ? [] : [order])));
  const soldOn = new Set(
    orders.flatMap(({ listing, state }) => (listing.resale && state !== O.cancelled ? [listing.num] : [])),
  );
  const held = new Set();
  for (const order of orders) {
    const { listing, state, tradeType, resale } = order;
    if (state === O.cancelled || state === O.completed || state === O.settling || offers.has(order)) continue;
    held.add(listing);
    if (tradeType === TradeType.rentTransfer || soldOn.has(resale?.num ?? '')) continue;
    const items = new Set(s.itemsOf(listing));
    if (items.size < s.itemsOf(listing).length) wrong(listing.asset, 'a package holds one item twice');
    for (const asset of items) note(claims, asset, state === O.unpaid ? 'an unpaid order' : 'a paid order');
  }
  for (const { asset, listing, state, source } of s.rentOrdersOf(world).values()) {
    if (listing && state <= L.handOver) held.add(listing);
    const isAway = state >= L.running && state <= L.arbitration;
    if (isAway || (!source && state <= L.handOver))
      note(claims, asset, state === L.unpaid ? 'an unpaid lease' : 'a paid lease');
  }
  const furnaces = [
    ...s.furnacesOf(world).values(),
    ...[...s.cloudReplacesOf(world).values()].map(({ furnace }) => furnace),
  ];
  const slots = new Set([
    ...furnaces.filter(({ state }) => state === '100' || state === '200').flatMap((furnace) => furnace.slots),
    ...[...s.luckyOf(world).furnaces.values()].filter(({ result }) => !result).flatMap((furnace) => furnace.slots),
  ]);
  for (const { asset, order } of slots) if (asset && !order) note(claims, asset, 'a furnace');

  const next = new Map();
  for (const user of players)
    for (const { inventory } of user.accounts) for (const asset of inventory) next.set(asset, user);
  for (const asset of [...claims.keys(), ...next.keys()])
    homes.set(asset, (homes.get(asset) ?? new Set()).add(asset.account));
  for (const [asset, seen] of homes) {
    seen.add(asset.account);
    for (const { inventory } of seen) if (inventory.has(asset)) note(places, asset, 'an inventory');
    if (asset.heldBy && !asset.account.inventory.has(asset)) note(places, asset, 'its holder');
    const claimed = claims.get(asset) ?? [];
    const lies = places.get(asset) ?? [];
    const isThere = world.assets.get(asset.id) === asset;
    // Traded up, or put into a set of cases.
    if (!isThere && !lies.length && !claimed.length) {
      homes.delete(asset);
      continue;
    }
    if (lies.length !== 1) wrong(asset, `an item lies in ${lies.join(' and ') || 'nothing'}`);
    if (!isThere) wrong(asset, `an item that was used up is ${claimed[0] ? `for ${claimed[0]}` : 'back'}`);
    if (claimed.length > 1) wrong(asset, `one item is for ${claimed.join(' and ')}`);
    const taken = claimed.find((claim) => !claim.includes('unpaid'));
    for (const listing of [asset.sale, asset.rent, asset.pack]) {
      if (!listing || listing.resale || listing.trade === 'transfer') continue;
      if (![listing.price, listing.deposit, listing.rent?.longPrice ?? 0].every((fen) => fen >= 0))
        wrong(asset, 'a listing asks for less than nothing');
      if (listing.state === 'live' && taken && isFree(listing))
        wrong(asset, `an item is on offer (${listing.trade}), and for ${taken}`);
      if (listing.state === 'ordered' && !held.has(listing) && !listing.secret)
        wrong(asset, `a listing (${listing.trade}) is held for nobody`);
      if (listing.seller !== asset.account.owner) wrong(asset, 'somebody offers what is another’s');
    }
    // Nobody loses an item but by a sale, a lease or a game of their own.
    const user = owners.get(asset);
    if (!user || asset.account.owner === user || !isThere) continue;
    const isOwn =
      orders.some(
        ({ listing, state }) =>
          listing.seller === user &&
          s.itemsOf(listing).includes(asset) &&
          (state === O.settling || state === O.completed),
      ) ||
      [...s.rentOrdersOf(world).values()].some(
        (lease) => lease.asset === asset && lease.owner === user && lease.state >= L.boughtOut,
      );
    if (
      !isOwn &&
      !claimed.includes('a furnace') &&
      !furnaces.some((furnace) => furnace.slots.some((slot) => slot.asset === asset))
    )
      wrong(asset, 'an item leaves its owner without a trade of theirs');
  }
  owners = next;
}

function check() {
  checkReports();
  try {
    checkMoney();
    checkItems();
  } catch (error) {
    breach(`the service fails for everybody: ${placeOf(error)}`);
    // So that the game can go on: so far only a furnace has done it.
    const { furnaces } = s.luckyOf(world);
    for (const [id, { fullAt, result }] of furnaces) if (fullAt && !result) furnaces.delete(id);
  }
}

// Play

const { any, write, roll } = require('./ledgerRequests')(s, world, players, { O, L, none });

/** Controllers whose calls move money or items, and what the names of those among them have that only read. */
const trading =
  /^(Order|OrderV2|ReSell|Counter|Rent|Credit|Purchase|UserStock|GoodsV2|SteamUserP|Furnace|Yun|Lucky|SJ|OpenBox|Kolv|UserFund|Integrity|SPBIn|CDK|User.UnB)|OneKey|MultiHandle/;
const reading =
  /Query(?!OneTo|Listing|Publish)|Get|List|Detail|Info|Statisti|State|Hall|Expiration|Checked|Record|Tip|Config|Exist|Goods\w*For|Judge|Total|Animation|Tops|Analysis|Page|Msg|Sign$|Free|Color|Base|Refresh|Another|Finish|Check$|Apply$/;
const calls = [...handlers.keys()].filter((path) => trading.test(path) && !reading.test(path));

const sentBefore = [];
/** Payments that the payment app may still report. */
const waiting = new Map();
const done = new Set();
/** Handlers may throw at a field of the wrong type, which the app never sends, but not once they have got as far as money and items. */
const movesThings = (path, error) => trading.test(path) && !placeOf(error).includes('(areas/');

async function send(user, path, sent) {
  const { call } = handlers.get(path);
  begin(`${user.name} ${path}`);
  const visit = { world, user, language: '2', origin: '', headers: {} };
  // Some calls name their whole path.
  const action = path.replace(/^\/api\//i, '');
  const answer = s.dispatch(call.service, call.method, action, sent, visit).then(
    ({ StatusData: { ResultCode, ResultMsg, ResultData } }) => {
      const text = JSON.stringify(ResultData ?? null);
      if (isShown()) console.log(`    ${JSON.stringify(sent)}\n    → ${ResultCode} ${ResultMsg} ${text.slice(0, 200)}`);
      if (ResultCode !== 0) return;
      done.add(path);
      const isCredit = path === 'Rent/PayOrders' && s.rentOrdersOf(world).get(sent.OrderIds[0])?.security === '301';
      if (ResultData?.ActionParam && ResultData.OrderId) waiting.set(ResultData.OrderId, { path, isCredit });
      checkSecrets(user, path, text);
    },
    (error) => {
      if (isShown()) console.log(`    ${JSON.stringify(sent)}\n    throws ${placeOf(error)}`);
      if (movesThings(path, error)) breach(`throws ${placeOf(error)}`, JSON.stringify(sent));
    },
  );
  await Promise.race([answer, settled()]);
  doing = `${user.name} ${path} ${JSON.stringify(sent)}`;
}

/** The numbers of orders are for their own people alone, and so are phone numbers. */
function checkSecrets(user, path, text) {
  for (const num of new Set(text.match(/\b\d{18}\b/g))) {
    const [order, lease] = [s.ordersOf(world).get(num), s.rentOrdersOf(world).get(num)];
    const people = order
      ? [order.buyer, order.listing.seller, order.receiver?.owner]
      : [lease?.renter, lease?.owner, lease?.source?.renter];
    if ((order ?? lease) && !people.includes(user)) breach(`${path} shows another’s order`, num);
  }
  if (players.some((other) => other !== user && text.includes(other.phone)))
    breach(`${path} shows another’s phone number`);
}

function payOutside() {
  const [num, { path, isCredit }] = any(waiting);
  const { state, amount } = world.part('payments').get(num);
  begin(`the payment app reports ${path} ${num}`);
  if (state === '等待支付' && !isCredit) outside += amount;
  s.receive(world, num);
  // It may report it again.
  if (random.chance(0.8)) waiting.delete(num);
}

async function act() {
  const me = random.pick(players);
  const chance = random() * 100;
  if (chance < 7) return pass(random.pick([1, 5, 40, 60, 360]) * 1000);
  if (chance < 7.5) return pass(random.pick([16, 16, 16, 70, 70, 70, 750, 750, 12_000]) * 60_000);
  if (chance < 15) return payOutside();
  if (chance < 20) {
    const [what, run] = random.pick([
      ['the traders send and accept their offers', () => [s.hurry(world), s.hurryRents(world)]],
      [`a trader buys from ${me.name}`, () => s.buyFrom(world, me)],
      [`a trader rents from ${me.name}`, () => s.rentFrom(world, me)],
      [`a trader supplies to ${me.name}`, () => s.supplyTo(world, me)],
      ['the deadline of a lease passes', () => s.endRentTime(world, any(s.rentOrdersOf(world).values()))],
    ]);
    begin(what);
    return void run();
  }
  // The same request again, by its user or by another.
  if (chance < 27 && sentBefore.length) {
    const { user, path, sent } = random.pick(sentBefore.slice(-30));
    return send(random.chance(0.5) ? user : me, path, structuredClone(sent));
  }
  const path = any(chance < 92 ? calls : handlers.keys());
  if (path.includes('UnBind') && random.chance(0.98)) return;
  const sent = write(me, path, handlers.get(path).call.method === 'GET');
  await send(me, path, sent);
  sentBefore.push({ user: me, path, sent: JSON.parse(JSON.stringify(sent)) });
}

async function main() {
  for (const user of players) {
    Object.assign(s.walletOf(world, user), { balance: 300_000, fund: 100_000 });
    s.trustOf(world, user).level = s.levels[2];
  }
  const { offer } = world;
  world.listings.forEach(followBond);
  world.offer = (...terms) => followBond(offer.apply(world, terms));
  await pass(1000);
  check();
  check();
  const steps = Number(options.steps);
  for (step = 1; step <= steps; step++) {
    roll((random = s.randomFrom(`${options.seed} ${step}`)));
    await act().catch(fail);
    check();
    if (step % Math.ceil(steps / 10) === 0)
      console.log(`${step} of ${steps} steps, ${breaches.size || 'no'} kinds of breaches`);
  }
  const missing = calls.filter((path) => !done.has(path));
  console.log(
    `\nSeed ${options.seed} did ${calls.length - missing.length} of ${calls.length} calls that move money or items, and ${done.size} of all ${handlers.size}.`,
  );
  if (missing.length) console.log(`Not done: ${missing.join(' ')}`);
  for (const [kind, { count, first, detail }] of [...breaches].sort(([one], [other]) => one.localeCompare(other)))
    console.log(`${String(count).padStart(5)} × ${kind}\n        step ${first}: ${detail.slice(0, 330)}`);
  console.log(
    breaches.size
      ? `\nThe books don’t balance: ${breaches.size} kinds of breaches. Add --from and a step to see what led to one.`
      : '\nThe books balance: every item has one holder, and no money was made or lost.',
  );
  process.exit(breaches.size ? 1 : 0);
}
void main();
