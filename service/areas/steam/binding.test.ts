import '..';
import { dispatch } from '@service/core/dispatch';
import { makeBounty, moveBounty, storeBounty, termsOf } from '@service/trade/bounties/bounties';
import { BountyState } from '@/screens/bounty/records';
import { formulasOf } from '@service/trade/formulas/formulas';
import { openRequest, pauseRequest, requestsOf } from '@service/trade/purchaseRequests';
import { World, type SteamAccount, type User } from '@service/world';

const world = new World();
const user = world.userByPhone('13800138005');

const bounty = (employer: User, receiver?: SteamAccount) => {
  const formula = [...formulasOf(world).values()].find(({ materials }) => materials.every(({ type }) => type.wear))!;
  const made = makeBounty(world, termsOf(formula, world), { employer, rate: 5, receiver });
  storeBounty(world, made);
  return made;
};
const [wanted] = [...requestsOf(world).values()].flat();
const request = (receiver: SteamAccount) => ({ ...wanted!, id: receiver.steamId, buyer: user, receiver });

test.each<[string, number, (account: SteamAccount) => unknown]>([
  ['nothing', 0, () => undefined],
  ['the result of a bounty', 500, (account) => moveBounty(world, bounty(user, account), BountyState.waiting)],
  [
    'the result of a trade-up for somebody else',
    500,
    (account) => {
      const work = Object.assign(bounty(world.traders[0]!), { worker: { user, account } });
      moveBounty(world, work, BountyState.onDisplay);
    },
  ],
  ['what was asked for', 500, (account) => openRequest(request(account), world)],
  ['what is asked for again later', 500, (account) => pauseRequest(request(account), world)],
])('an account that waits for %s: unbinding it answers %i', async (_what, code, use) => {
  const account = world.bind(user, `7656119800000000${world.accounts.size}`);
  use(account);
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const answer = await dispatch('main', 'POST', 'User/UnBindSteam', { SteamID: account.steamId }, visit);
  expect([answer!.StatusData.ResultCode, user.accounts.includes(account)]).toEqual([code, !!code]);
});

test('what is asked for doesn’t go to another account than the one that was chosen, and unbound since', async () => {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const PurchaseGoodsList = [{ PresettingGoodsId: world.types.at(-1)!.id, UnitPrice: '0.01' }];
  const body = { PurchaseGoodsList, PurchaseCount: '1', WearMin: 0, WearMax: 0, SteamID: '76561198000000000' };
  const answer = await dispatch('main', 'POST', 'Purchase/BoxPurchasePublish', body, visit);
  expect(answer!.StatusData.ResultCode).toBe(300107);
});
