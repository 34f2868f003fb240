import { BountyState } from '@/screens/bounty/records';
import { inYuan } from '@service/records/records';
import { demoPhone, World } from '@service/world';
import {
  bountiesOf,
  cancelBounty,
  confirmResult,
  follow,
  makeBounty,
  matchSlots,
  moveBounty,
  showOutcome,
  storeBounty,
  takeBounty,
  termsOf,
} from './bounties';
import { formulasOf } from '../formulas/formulas';
import { onNews } from '../news';
import { offerSources } from '../steamOffers';
import { payIn, walletOf } from '../wallets';
import './demo';

beforeAll(() => void jest.useFakeTimers());
afterAll(() => void jest.useRealTimers());

const world = new World();
const user = world.userByPhone(demoPhone);
const [trader] = world.traders;
const account = user.accounts[0]!;
const balance = () => walletOf(world, user).balance;

test('the first user has bounties in each state, on both sides, and the first account fits one in full', () => {
  const all = [...bountiesOf(world).values()];
  const states = (isOwn: boolean) =>
    new Set(all.filter(({ employer, worker }) => (isOwn ? employer : worker?.user) === user).map(({ state }) => state));
  expect([...states(true)].sort()).toEqual([101, 102, 200, 301, 303, 400]);
  expect([...states(false)].sort()).toEqual([200, 301, 303, 400]);
  const matches = all
    .filter(({ state, employer }) => state === BountyState.waiting && employer !== user)
    .map((bounty) => matchSlots(bounty, account).size);
  expect(matches).toContain(10);
  expect(matches.some((count) => count > 0 && count < 10)).toBe(true);
});

/** One of the user's formulas, traded up by a trader, or a trader's by the user. The others are gone. */
function traded(isEmployer: boolean, retrieves: boolean) {
  bountiesOf(world).clear();
  const formula = [...formulasOf(world).values()].find(
    ({ owner, materials }) =>
      (owner === user) === isEmployer && materials.every(({ wear }) => wear !== undefined) && materials.length === 10,
  )!;
  const [employer, worker] = isEmployer ? [user, trader!] : [formula.owner, user];
  const receiver = retrieves ? employer.accounts[0] : undefined;
  const bounty = makeBounty(world, termsOf(formula, world), { employer, rate: 7, receiver });
  storeBounty(world, bounty);
  payIn(world, bounty, employer, bounty.cost + bounty.reward + bounty.deposit);
  takeBounty(world, bounty, { user: worker, account: worker.accounts[0]! });
  showOutcome(world, bounty);
  return bounty;
}

test('a worker who delivers gets deposit, fee and bounty; one who doesn’t, pays for the item and keeps it', () => {
  const told: string[] = [];
  onNews((_world, _user, { content: [zh] }) => void told.push(zh));
  for (const isDelivered of [true, false]) {
    const bounty = traded(false, true);
    confirmResult(world, bounty);
    moveBounty(world, bounty, BountyState.confirming);
    const [before, items] = [balance(), account.inventory.size];
    if (isDelivered)
      offerSources
        .flatMap((source) => source(world, account))
        .find(({ id }) => id === bounty.id)!
        .agree();
    else {
      bounty.endsAt = Date.now() + 1000;
      follow(world, bounty);
      jest.advanceTimersByTime(1000);
    }
    // What the employer wanted stays as it was.
    expect([bounty.state, !!bounty.receiver]).toEqual([BountyState.completed, true]);
    const owed = isDelivered ? 0 : bounty.result!.value;
    expect(told).toEqual(isDelivered ? [] : [expect.stringContaining(inYuan(owed))]);
    expect(balance() - before).toBe(bounty.deposit - owed + bounty.cost + Math.floor(bounty.cost * 0.07));
    expect(account.inventory.size - items).toBe(isDelivered ? 0 : 1);
  }
});

test('a worker who declines the trade offer gets no more time to deliver', () => {
  const bounty = traded(false, true);
  confirmResult(world, bounty);
  const { endsAt } = bounty;
  jest.advanceTimersByTime(5000);
  const offer = offerSources.flatMap((source) => source(world, account)).find(({ id }) => id === bounty.id)!;
  offer.decline();
  jest.advanceTimersByTime(5000);
  expect(bounty).toMatchObject({ state: BountyState.confirming, endsAt });
});

test('an employer gets the item, or its price', () => {
  for (const retrieves of [true, false]) {
    const bounty = traded(true, retrieves);
    const [before, items] = [balance(), account.inventory.size];
    confirmResult(world, bounty);
    if (retrieves) {
      // The platform sends the offer, and the trader confirms it.
      for (const state of [BountyState.confirming, BountyState.completed]) {
        jest.advanceTimersByTime(bounty.goesOnAt - Date.now());
        expect(bounty.state).toBe(state);
      }
    }
    expect(bounty.state).toBe(BountyState.completed);
    expect([balance() - before, account.inventory.size - items]).toEqual(
      retrieves ? [0, 1] : [bounty.result!.value, 0],
    );
  }
});

test('a bounty that nobody has taken gives everything back', () => {
  const terms = traded(true, true);
  const [paid, unpaid] = [0, 1].map(() => makeBounty(world, terms, { employer: user, rate: 5 }));
  for (const bounty of [paid!, unpaid!]) storeBounty(world, bounty);
  payIn(world, paid!, user, paid!.cost + paid!.reward);
  moveBounty(world, paid!, BountyState.waiting);
  const before = balance();
  for (const bounty of [paid!, unpaid!]) cancelBounty(world, bounty);
  expect(bountiesOf(world).has(paid!.id)).toBe(false);
  expect(balance() - before).toBe(paid!.cost + paid!.reward);
});
