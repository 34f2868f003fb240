import type { Id } from '@/core/helpers/sameId';
import {
  checkAllCookies,
  checkAllSteamInfo,
  checkSteamCookie,
  checkSteamCookiePost,
  checkSteamInfo,
  getSteamSettings,
  getSteamAccounts,
  getSteamGroups,
  type SteamAccount as SteamRecord,
  type SteamAccountSettings,
  type SteamCheckResult,
} from '@/core/api/steam';
import {
  addSteamIdToGroup,
  getGroupList,
  getSteamAccount,
  moveGroup,
  refreshTradeState,
  setSteamIdIsHide,
} from '@/screens/steam/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { say } from '@service/records/records';
import { checkedRecord, isInTrouble, isSignedIn, troublesOf } from '@service/trade/steamTroubles';
import { demoPhone, type SteamAccount, type User, type World } from '@service/world';

const visible = (user: User) => user.accounts.filter(({ hidden }) => !hidden);
export const defaultAccount = (user: User): SteamAccount | undefined =>
  visible(user).find(({ steamId }) => steamId === user.defaultSteamId) ?? visible(user)[0];
const needDefaultAccount = (user: User): SteamAccount =>
  defaultAccount(user) ?? refuse(900101, ['请先绑定Steam账号', 'Please link a Steam account first']);

/** One of the user's own accounts. */
export const ownAccount = (user: User, id: string | undefined): SteamAccount =>
  user.accounts.find(({ steamId }) => steamId === id) ??
  refuse(500, ['该Steam账号不属于当前用户', 'This Steam account belongs to somebody else']);

/** A group of accounts that the user has made. The others belong to the default group. */
interface Group {
  id: string;
  name: string;
  accounts: SteamAccount[];
}
const DEFAULT = '0';
const groupsOf = (world: World, user: User): Group[] =>
  world.part(`groups ${user.id}`, () =>
    user.phone === demoPhone
      ? [
          { id: '1', name: '常用', accounts: user.accounts.slice(1) },
          { id: '2', name: '仓库', accounts: [] },
        ]
      : [],
  );
const groupOf = (world: World, account: SteamAccount) =>
  groupsOf(world, account.owner).find(({ accounts }) => accounts.includes(account));

const steamRecord = (world: World, account: SteamAccount): SteamRecord => ({
  SteamId: account.steamId,
  NickName: account.name,
  Avatar: account.avatar,
  Img: account.avatar,
  IsHide: account.hidden,
  Relogin: account.expired,
  GuardStatus: account.guarded ? 102 : 0,
  GroupId: groupOf(world, account)?.id ?? DEFAULT,
  IsDefaultSteam: defaultAccount(account.owner) === account,
  SteamCount: account.inventory.size,
  SteamCookies: isSignedIn(account) ? 'held' : '',
});

export const inventoryStatus = ({ isPrivate }: SteamAccount) => (isPrivate ? '私密' : '公开');

/** The settings that others need to trade with an account. */
export const settingsRecord = (account: SteamAccount): SteamAccountSettings => ({
  SteamId: account.steamId,
  TradeLink: account.tradeLink,
  Apikey: account.apiKey,
  InventoryPublic: !account.isPrivate,
  IsTradable: !account.limit,
});

serveSignedIn(getSteamAccounts, (_sent, { user, world }) =>
  user.accounts.map((account) => steamRecord(world, account)),
);
serveSignedIn(getSteamSettings, (sent, { user }) => {
  const id = (sent as { SteamID?: string } | null | undefined)?.SteamID;
  const account = id ? user.accounts.find(({ steamId }) => steamId === id) : needDefaultAccount(user);
  return account
    ? { ...settingsRecord(account), InventoryStatus: inventoryStatus(account) }
    : { SteamId: '', TradeLink: '', Apikey: '', InventoryPublic: false, IsTradable: false, InventoryStatus: '' };
});

const filters: Record<string, (account: SteamAccount) => boolean> = {
  '0': ({ hidden }) => hidden,
  '1': (account) => !account.hidden && isInTrouble(account),
};

/** All groups with those of their accounts that the filter lets through, the default group first. */
function listGroups({ world, user, language }: SignedVisit, filter = '-1', search = ''): Group[] {
  const fits = (account: SteamAccount) =>
    (filters[filter] ?? (({ hidden }: SteamAccount) => !hidden))(account) &&
    `${account.name} ${account.steamId}`.toLowerCase().includes(search.trim().toLowerCase());
  const groups = groupsOf(world, user);
  const others = user.accounts.filter((account) => !groupOf(world, account));
  return [{ id: DEFAULT, name: say(['默认分组', 'Default'], { language }), accounts: others }, ...groups].map(
    (group) => ({ ...group, accounts: group.accounts.filter(fits) }),
  );
}

serveSignedIn(getSteamGroups, ({ searchType, SteamSearch }, visit) =>
  listGroups(visit, searchType, SteamSearch).map(({ id, name, accounts }) => ({
    GroupId: id,
    GroupName: name,
    Count: accounts.length,
    SteamGroupForSteams: accounts.map((account) => steamRecord(visit.world, account)),
  })),
);
serveSignedIn(getGroupList, ({ searchType }, visit) =>
  listGroups(visit, searchType).map(({ id, name, accounts }) => ({
    GroupId: id,
    GroupName: name,
    Count: accounts.length,
  })),
);

serveSignedIn(addSteamIdToGroup, ({ GroupId, SteamIds }, { world, user }) => {
  const moving = SteamIds.map((id) => ownAccount(user, id));
  const groups = groupsOf(world, user);
  if (GroupId !== DEFAULT && !groups.some(({ id }) => id === GroupId))
    refuse(3002, ['分组不存在', 'There is no such group']);
  for (const group of groups) {
    group.accounts = group.accounts.filter((account) => !moving.includes(account));
    if (group.id === GroupId) group.accounts.push(...moving);
  }
  return true;
});

serveSignedIn(moveGroup, ({ GroupId, UpGroupId }, { world, user }) => {
  const groups = groupsOf(world, user);
  const from = groups.findIndex(({ id }) => id === GroupId);
  if (from < 0) return refuse(3002, ['分组不存在', 'There is no such group']);
  const [group] = groups.splice(from, 1);
  groups.splice(groups.findIndex(({ id }) => id === UpGroupId) + 1, 0, group!);
  return true;
});

serveSignedIn(setSteamIdIsHide, ({ SteamId }, { user }) => {
  const account = ownAccount(user, SteamId);
  if (!account.hidden && visible(user).length < 2)
    refuse(500, ['至少保留一个可见账号', 'One account has to stay in the list']);
  account.hidden = !account.hidden;
  return true;
});

serveSignedIn(refreshTradeState, async ({ SteamId }, { user }) => {
  ownAccount(user, SteamId);
  await new Promise((resolve) => setTimeout(resolve, 1200));
  return true;
});
serveSignedIn(getSteamAccount, ({ SteamId }, { user, world }) => {
  const account = ownAccount(user, SteamId);
  const { isRestricted, isHeld } = troublesOf(account);
  return { ...steamRecord(world, account), steamAccountStatus: isRestricted ? 2 : isHeld ? 3 : 1 };
});

type Asked = (Id | null | undefined)[];

/** The accounts that a check is about: -1 stands for all of them, and no id for the default one. */
function checked(user: User, ids: Asked): SteamAccount[] {
  const named = [...new Set(ids.filter(Boolean))].map(String);
  if (named.length && !named.includes('-1')) return named.map((id) => ownAccount(user, id));
  const first = needDefaultAccount(user);
  return named.length ? visible(user) : [first];
}
const areSignedIn = (user: User, ids: Asked) => checked(user, ids).every(isSignedIn);

/** The first thing that is wrong with an account, as a code that the app explains. */
function codeOf(account: SteamAccount): number {
  const { login, link, isPrivate, isRestricted, isHeld } = troublesOf(account);
  if (login) return 400101;
  if (isPrivate) return 800101;
  if (link) return 500101;
  if (!account.apiKey) return 700102;
  return isRestricted ? 700101 : isHeld ? 600101 : 0;
}

function checkAll(user: User, ids: Asked): SteamCheckResult {
  const wrong = checked(user, ids).find((account) => codeOf(account));
  if (!wrong) return { Code: 0, SteamInfoReturnModel: null };
  return { Code: codeOf(wrong), SteamInfoReturnModel: checkedRecord(wrong) };
}

serveSignedIn(checkSteamCookie, ({ steamID }, { user }) => areSignedIn(user, [steamID]));
serveSignedIn(checkSteamCookiePost, ({ steamID }, { user }) => areSignedIn(user, [steamID]));
serveSignedIn(checkAllCookies, ({ SteamIDs }, { user }) => areSignedIn(user, SteamIDs));
serveSignedIn(checkAllSteamInfo, ({ SteamIDs }, { user }) => checkAll(user, SteamIDs));
serveSignedIn(checkSteamInfo, ({ steamID }, { user }) => checkAll(user, [steamID]));
