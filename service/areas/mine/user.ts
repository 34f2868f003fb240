/*
 * Builds the record that describes a user to the app, and answers the request for it. `userRecord`
 * gathers settings, preferences and the default account, while the `getUser` handler adds what is
 * owed on rent. Push tokens and the cost price switch are held in weak collections keyed by the
 * user object, so they last only as long as that object.
 */
import { getUser, type UserInfo } from '@/core/api/user';
import { switchBasePrices } from '@/screens/mine/api';
import { serveSignedIn } from '@service/core/dispatch';
import { defaultAccount } from '../steam/accounts';
import { spbOf } from '../team/teams';
import { preferencesOf } from './settings';
import { hasOwnContact } from './tab';
import { makeToken } from '@service/core/tokens';
import { owesPenalty, rentOrdersOf } from '@service/trade/leases/leases';
import { preferenceOf } from '@service/trade/shelf';
import type { User, World } from '@service/world';
import { phoneOf } from '@service/world/people';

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
  // `delete` tells whether the user was in the set, so one call switches off and the next on
  // again.
  if (!withoutBasePrices.delete(user)) withoutBasePrices.add(user);
  return true;
});

/**
 * Says that no rent order is in default, whatever the truth; only the `getUser` handler looks that
 * up. Fields named here win over those of the same name from `spbOf`.
 */
export const userRecord = (world: World, user: User): UserInfo => ({
  ...spbOf(world, user),
  DefaultTradeType: Number(preferenceOf(world, user).DefaultTradeType?.[0] ?? 1),
  DefaultRentDay: (preferenceOf(world, user).DefaultRentDay ?? []).map(Number),
  UserId: user.id,
  UserName: user.name,
  UserHead: user.avatar,
  BindMobile: phoneOf(user),
  UserToken: pushKeyOf(user),
  HasDefaultedRentOrder: false,
  DefaultedRentOrderNum: '',
  CardCert: user.certified,
  IsBuyerBargain: user.takesOffers,
  DefaultSteamId: defaultAccount(user)?.steamId ?? '',
  AutoFillBasePrice: !withoutBasePrices.has(user),
  IsTradeMsgInfo: user.record.open,
  IsExclusiveKeFu: hasOwnContact(user),
  IsTokenConfirmShow: preferencesOf(world, user).tokenConfirm,
});

serveSignedIn(getUser, (_sent, { user, world }) => {
  // Finds the first order with a penalty owed, if there are several. Its fields are spread last,
  // to replace the defaults of `userRecord`; without such an order nothing is spread.
  const unpaid = [...rentOrdersOf(world).values()].find((order) => order.renter === user && owesPenalty(order));
  return {
    ...userRecord(world, user),
    ...(unpaid && { HasDefaultedRentOrder: true, DefaultedRentOrderNum: unpaid.num }),
  };
});
