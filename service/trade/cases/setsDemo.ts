import type { World } from '@service/world';
import { rollAsset } from '@service/world/assets';
import { demoAccount, demoBelongings } from '@service/world/demoAccounts';
import { randomFrom } from '@service/world/random';
import { stockCases } from '@service/world/stocking';
import { day, hour } from '@service/world/time';
import { boxesOf } from './boxes';
import { caseOwnerOf, DEPOSIT, noteDeposit } from './owners';
import type { CaseSet } from './sets';
import { levels, trustOf } from '../trust';
import { payIn } from '../wallets';

export const caseOwnerPhone = demoAccount('13800138006', [
  '武器箱箱主：两个 Steam 账号，有在售套箱和待发货的饰品',
  'offers weapon cases from two Steam accounts, and has items to deliver',
]);

demoBelongings.set(caseOwnerPhone, (world, user) => {
  const second = world.bind(user, '76561199100000001');
  second.name = '箱子仓库';
  for (const account of user.accounts) {
    account.guarded = true;
    stockCases(world, account, randomFrom(`${world.seed} cases ${account.steamId}`));
  }
  trustOf(world, user).level = levels[2]!;
  const owner = caseOwnerOf(world, user);
  owner.isOwner = true;
  payIn(world, owner, user, DEPOSIT);
  noteDeposit(world, user, DEPOSIT, ['缴纳保证金', 'Paid in']);
  owner.movements[0]!.at = world.start - 12 * day;
});

/** What the demo owner offers. */
export function demoCaseSets(world: World): CaseSet[] {
  const owner = world.userByPhone(caseOwnerPhone);
  const random = randomFrom(`${world.seed} own case sets`);
  const boxes = boxesOf(world).filter(({ kind }) => kind === 'case');
  return [2, 1, 0].map((place, at): CaseSet => {
    const box = boxes[place]!;
    const account = owner.accounts[at % 2]!;
    const stock = [46, 80, 7][at]!;
    const set: CaseSet = {
      num: random.digits(12),
      owner,
      account,
      box,
      price: Math.round(box.type!.price * 1.03),
      minimum: [1, 5, 10][at]!,
      stock,
      cases: Array.from({ length: stock }, () => rollAsset(box.type!, account, random, world.extras)),
      since: world.start - (at + 2) * 7 * hour,
    };
    for (const asset of set.cases!) world.keep(asset, set);
    return set;
  });
}
