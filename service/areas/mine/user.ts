import { getUser, type UserInfo } from '@/core/api/user';
import { switchBasePrices } from '@/screens/mine/api';
import { serveSignedIn } from '@service/core/dispatch';
import { defaultAccount } from '../steam/accounts';
import { spbOf } from '../team/teams';
import { hasOwnContact } from './tab';
import { makeToken } from '@service/core/tokens';
import type { User, World } from '@service/world';
import { demoAccount } from '@service/world/demoAccounts';
import { randomFrom } from '@service/world/random';

/** A user's token for the push hub. It stays the same, since a new one makes open apps reconnect. */
const pushKeys = new WeakMap<User, string>();
function pushKeyOf(user: User): string {
  const key = pushKeys.get(user) ?? makeToken('push', user.id, 30 * 24 * 3600);
  pushKeys.set(user, key);
  return key;
}

/** Users who have turned off cost prices and remarks. */
const withoutBasePrices = new WeakSet<User>();
serveSignedIn(switchBasePrices, (_sent, { user }) => {
  if (!withoutBasePrices.delete(user)) withoutBasePrices.add(user);
  return true;
});

export const userRecord = (user: User): UserInfo => ({
  UserId: user.id,
  UserName: user.name,
  UserHead: user.avatar,
  BindMobile: user.phone.startsWith('100') ? '' : user.phone,
  UserToken: pushKeyOf(user),
  ...spbOf(user),
  HasDefaultedRentOrder: false,
  DefaultedRentOrderNum: '',
  CardCert: user.certified,
  // Whoever has the authenticator in the app looks at the other party there.
  IsTokenConfirmShow: user.accounts.some(({ guarded }) => guarded),
  DefaultSteamId: defaultAccount(user)?.steamId ?? '',
  AutoFillBasePrice: !withoutBasePrices.has(user),
  IsTradeMsgInfo: user.record.open,
  IsExclusiveKeFu: hasOwnContact(user),
});

const overduePhone = demoAccount('13800138002', [
  '有一件租赁饰品逾期未还',
  'has a rented item that is overdue, and is reminded of it at each start',
]);

/** The orders of rented items that are overdue, by the renter's id. Whoever settles such an order removes it here. */
export const overdueRents = (world: World): Map<string, string> =>
  world.part(
    'overdue rents',
    () => new Map([[world.userByPhone(overduePhone).id, randomFrom(`${world.seed} overdue rents`).digits(18)]]),
  );

serveSignedIn(getUser, (_sent, { user, world }) => {
  const overdue = overdueRents(world).get(user.id);
  return { ...userRecord(user), ...(overdue && { HasDefaultedRentOrder: true, DefaultedRentOrderNum: overdue }) };
});
