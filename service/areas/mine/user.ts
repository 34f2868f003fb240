import { getUser, type UserInfo } from '@/core/api/user';
import {
  checkAllCookies,
  checkAllSteamInfo,
  checkSteamCookie,
  checkSteamCookiePost,
  checkSteamInfo,
  checkTradeState,
  getCurrentSteamAccount,
  getSteamAccounts,
  getSteamGroups,
  refreshInventories,
  type SteamAccount as SteamRecord,
  type SteamAccountGroup,
  type SteamCheckResult,
} from '@/core/api/steam';
import { getOrderCounts, getOrdersToDeliver } from '@/core/api/orders';
import { serveSignedIn, refuse } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { countBought, countToDeliver, madeUpSales, tellSeller } from '@service/trade/orders';
import { spbOf } from '../team/teams';
import { makeToken } from '@service/core/tokens';
import type { SteamAccount, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute, serverTime } from '@service/world/time';

/** A user's key to the push hub: another one would make the open apps connect again. */
const pushKeys = new WeakMap<User, string>();
function pushKeyOf(user: User): string {
  const key = pushKeys.get(user) ?? makeToken('push', user.id, 30 * 24 * 3600);
  pushKeys.set(user, key);
  return key;
}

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
  DefaultSteamId: defaultAccount(user)?.steamId ?? '',
  AutoFillBasePrice: true,
  IsTradeMsgInfo: user.record.open,
});

/** Whoever logs in with this number has not given a rented item back in time. */
const overduePhone = '13800138002';

/** The orders of rented items that are overdue, by the renter's id. What settles such an order takes it out. */
export const overdueRents = (world: World): Map<string, string> =>
  world.part(
    'overdue rents',
    () => new Map([[world.userByPhone(overduePhone).id, randomFrom(`${world.seed} overdue rents`).digits(18)]]),
  );

serveSignedIn(getUser, (_sent, { user, world }) => {
  const overdue = overdueRents(world).get(user.id);
  return { ...userRecord(user), ...(overdue && { HasDefaultedRentOrder: true, DefaultedRentOrderNum: overdue }) };
});

const visible = (user: User) => user.accounts.filter(({ hidden }) => !hidden);
const defaultAccount = (user: User) =>
  visible(user).find(({ steamId }) => steamId === user.defaultSteamId) ?? visible(user)[0];

/** The user's groups of accounts, and which accounts are in them. */
interface Group {
  id: string;
  name: string;
  accounts: SteamAccount[];
}
export const groupsOf = (world: World, user: User): Group[] => world.part(`groups ${user.id}`, () => []);

export const steamRecord = (world: World, account: SteamAccount): SteamRecord => ({
  SteamId: account.steamId,
  NickName: account.name,
  Avatar: account.avatar,
  IsHide: account.hidden,
  Relogin: account.expired,
  GuardStatus: account.guarded ? 102 : 0,
  GroupId: groupsOf(world, account.owner).find(({ accounts }) => accounts.includes(account))?.id ?? '0',
  IsDefaultSteam: defaultAccount(account.owner) === account,
  SteamCount: account.inventory.size,
  SteamCookies: account.expired ? '' : 'held',
});

serveSignedIn(getSteamAccounts, (_sent, { user, world }) =>
  user.accounts.map((account) => steamRecord(world, account)),
);
serveSignedIn(getCurrentSteamAccount, (_sent, { user, world }) =>
  steamRecord(
    world,
    defaultAccount(user) ?? refuse(900101, ['请先绑定Steam账号', 'Please bind a Steam account first']),
  ),
);
serveSignedIn(getSteamGroups, (_sent, { user, world }) =>
  groupsOf(world, user).map(({ id, name, accounts }): SteamAccountGroup => ({
    GroupId: id,
    GroupName: name,
    SteamGroupForSteams: accounts.map((account) => steamRecord(world, account)),
  })),
);

/** The accounts that a check is about; none named, or -1, means all that can be seen. */
function checked(user: User, ids: (string | number | undefined)[]): SteamAccount[] {
  const named = user.accounts.filter(({ steamId }) => ids.includes(steamId));
  const accounts = named.length ? named : visible(user);
  return accounts.length ? accounts : refuse(900101, ['请先绑定Steam账号', 'Please bind a Steam account first']);
}
const areSignedIn = (user: User, ids: (string | number | undefined)[]) =>
  checked(user, ids).every(({ expired }) => !expired);

function checkAll(world: World, user: User, ids: (string | number)[]): SteamCheckResult {
  const expired = checked(user, ids).find((account) => account.expired);
  return expired ? { Code: 400101, SteamInfoReturnModel: steamRecord(world, expired) } : { Code: 0 };
}

serveSignedIn(checkSteamCookie, ({ steamID }, { user }) => areSignedIn(user, [steamID]));
serveSignedIn(checkSteamCookiePost, ({ steamID }, { user }) => {
  const isGood = areSignedIn(user, [steamID]);
  if (isGood) readInventories(user);
  return isGood;
});
serveSignedIn(checkAllCookies, ({ SteamIDs }, { user }) => areSignedIn(user, SteamIDs));
serveSignedIn(checkAllSteamInfo, ({ SteamIDs }, { user, world }) => checkAll(world, user, SteamIDs));
serveSignedIn(checkSteamInfo, ({ steamID }, { user, world }) => checkAll(world, user, [steamID]));
serveSignedIn(checkTradeState, () => true);

/** Steam takes a moment; then the open apps hear that the inventory is new. */
function readInventories(user: User, gameId?: string): void {
  setTimeout(() => hub.push(user.id, { type: 9, gameId }), 1500).unref();
}

serveSignedIn(refreshInventories, ({ SteamGameId }, { user }) => {
  readInventories(user, String(SteamGameId));
  return { NextRefreshStockTime: serverTime(Date.now() + minute) };
});

serveSignedIn(getOrderCounts, (_sent, { user, world }) => ({
  BuyOrderMessage: countBought(world, user),
  SellOrderMessage: { FaHuoOrderNumber: countToDeliver(world, user) },
  // Nobody has such orders yet.
  CounterOfferOrderMessage: { ConfirmOrderNumber: 0, ShouHuoOrderNumber: 0, FaHuoOrderNumber: 0 },
  LeaseOrderMessage: { NotPayOrderNumber: 0, ShouHuoOrderNumber: 0 },
  PurchaseOrderMessage: { ShouHuoOrderNumber: 0 },
  RentOrderMessage: { FaHuoOrderNumber: 0 },
}));
serveSignedIn(getOrdersToDeliver, (_sent, { user, world }) => ({ TotalRecord: countToDeliver(world, user) }));

/** Now and then a made-up trader buys something from whoever has the app open. */
export function letTradersBuy(world: World, every = 45_000): void {
  setInterval(() => {
    for (const id of hub.users()) {
      const user = world.signedIn(id);
      if (!user) continue;
      madeUpSales(world, user).count++;
      tellSeller(world, user);
    }
  }, every).unref();
}
