import { refuse } from '../core/dispatch';
import { hub } from '../core/hub';
import { later } from '../core/later';
import { demoPhone, type Listing, type User, type World } from '../world';
import { demoAccount } from '../world/demoAccounts';
import { randomFrom } from '../world/random';
import type { Name } from '../world/terms';
import { minute } from '../world/time';

export interface Member {
  user: User;
  invitedBy?: User;
}

export interface Team {
  id: string;
  name: Name;
  /** The leader is the first. */
  members: Member[];
}

interface Teams {
  byId: Map<string, Team>;
  /** Who has activated the programme that teams belong to. */
  activated: Set<User>;
  /** Who has just closed a team has to wait a moment. */
  closedAt: Map<User, number>;
}

const SIZE = 7;

const teamsIn = (world: World): Teams =>
  world.part('teams', () => {
    const random = randomFrom(`${world.seed} teams`);
    const byId = new Map<string, Team>();
    // The last traders stay free: they join new teams.
    for (let at = 0; at + 2 * SIZE <= world.traders.length; at += SIZE) {
      const members = world.traders.slice(at, at + SIZE);
      const { name } = members[0]!;
      const team: Team = {
        id: random.digits(8),
        name: [`${name}的小队`, `${name}’s team`],
        members: members.map((user, place) => ({ user, invitedBy: place ? members[place >> 1] : undefined })),
      };
      byId.set(team.id, team);
    }
    return { byId, activated: new Set([...world.traders, world.userByPhone(demoPhone)]), closedAt: new Map() };
  });

export const isActivated = (world: World, user: User): boolean => teamsIn(world).activated.has(user);
export function activate(world: World, user: User): void {
  if (isDisabled(user)) refuse(1, ['您的饰品宝已停用', 'Treasure is disabled for you']);
  teamsIn(world).activated.add(user);
}

const disabled = demoAccount('13800138008', ['饰品宝已被停用', 'has had Treasure, until it was disabled']);
export const isDisabled = ({ phone }: User): boolean => phone === disabled;

export const teamById = (world: World, id: string): Team | undefined => teamsIn(world).byId.get(String(id));
export const teamOf = (world: World, user: User): Team | undefined =>
  [...teamsIn(world).byId.values()].find(({ members }) => members.some((member) => member.user === user));
export const leaderOf = ({ members }: Team): User => members[0]!.user;
export const isLeader = (team: Team | undefined, user: User): boolean => !!team && leaderOf(team) === user;

/** The code in a user's invitations. It leads into the team that the user is in by then. */
export const inviteCodeOf = (user: User): string => randomFrom(`invites ${user.id}`).digits(10);
export const userByInviteCode = (world: World, code: string): User | undefined =>
  [...world.users.values()].find((user) => inviteCodeOf(user) === code);

/** How far above its reference price an item may be to count. */
const MOST = 1.5;

/** What a user has on sale, without what nobody would buy at its price. */
export const listedBy = ({ accounts }: User): Listing[] =>
  accounts
    .flatMap(({ inventory }) => [...inventory].flatMap(({ sale }) => sale ?? []))
    .filter(
      ({ trade, state, price, asset }) => trade === 'sale' && state === 'live' && price <= asset.type.price * MOST,
    );

/** In fen. */
export const listedValue = (user: User): number => listedBy(user).reduce((sum, { price }) => sum + price, 0);

/** What a team has for vouchers and lucky bags, in fen. */
export const limitOf = ({ members }: Team): number =>
  Math.floor(members.reduce((sum, { user }) => sum + listedValue(user), 0) / 20);

/** What a team's leader has given away: in fen of the limit for vouchers, and what lucky bags have taken. A new team doesn't give it back. */
export const givenIn = (world: World, team: Team): Record<'limit' | 'value' | 'goods', number> =>
  world.part(`given by ${leaderOf(team).id}`, () => ({ limit: 0, value: 0, goods: 0 }));

type TeamListener = (world: World, team: Team, what: 'joined' | 'created' | 'closed', user: User) => void;
const listeners: TeamListener[] = [];
/** Calls a listener after each change of a team. */
export const onTeam = (listener: TeamListener): void => void listeners.push(listener);
function tell(...change: Parameters<TeamListener>): void {
  const [, { members }] = change;
  hub.tell(...members.map(({ user }) => user));
  for (const listener of listeners) listener(...change);
}

/** Refuses whoever can't join this team. */
export function checkJoining(world: World, user: User, id: string): Team {
  const team = teamById(world, id) ?? refuse(3002, ['口令无效', 'This code isn’t valid']);
  if (!isActivated(world, user)) refuse(500, ['请先开通饰品宝', 'Activate Treasure first']);
  if (teamOf(world, user)) refuse(500, ['您已加入其他团队', 'You are in another team already']);
  return team;
}

export function enterTeam(world: World, user: User, id: string, inviterId?: string): Team {
  const team = checkJoining(world, user, id);
  team.members.push({ user, invitedBy: world.users.get(String(inviterId)) });
  hub.push(user.id, { type: 13, content: { TeamId: team.id } });
  tell(world, team, 'joined', user);
  return team;
}

/** Refuses whoever can't lead a team now: 1 says why, 1002 asks for something on sale. */
export function checkCreating(world: World, user: User): void {
  if (isLeader(teamOf(world, user), user)) refuse(1, ['您已经是团长', 'You lead a team already']);
  if (Date.now() - (teamsIn(world).closedAt.get(user) ?? 0) < minute)
    refuse(1, ['您刚刚注销了团队，请1分钟后再试', 'You have just closed a team. Please wait a minute.']);
  if (!listedValue(user)) refuse(1002, ['您需要有在售的饰品', 'You need something on sale']);
}

const random = randomFrom(`new teams ${Date.now()}`);

export function createTeam(world: World, user: User, name: string): Team {
  checkCreating(world, user);
  if (!name || name.length > 20) refuse(1, ['团队名为1至20个字', 'A team’s name has 1 to 20 characters']);
  if ([...teamsIn(world).byId.values()].some((team) => team.name.includes(name)))
    refuse(1002, ['该团队名已被使用', 'Another team has this name']);
  const before = teamOf(world, user);
  if (before) {
    before.members = before.members.filter((member) => member.user !== user);
    hub.tell(...before.members.map((member) => member.user));
  }
  const team: Team = { id: random.digits(8), name: [name, name], members: [{ user }] };
  teamsIn(world).byId.set(team.id, team);
  hub.push(user.id, { type: 13, content: { TeamId: team.id } });
  tell(world, team, 'created', user);
  // Some traders without a team join soon.
  const free = world.traders.filter((trader) => !teamOf(world, trader)).slice(0, 5);
  free.forEach((trader, at) => {
    later((at + 1) * 9000, () => {
      if (teamById(world, team.id) && !teamOf(world, trader)) enterTeam(world, trader, team.id, user.id);
    });
  });
  return team;
}

export function closeTeam(world: World, user: User): boolean {
  const team = teamOf(world, user);
  if (!team || !isLeader(team, user)) return false;
  teamsIn(world).byId.delete(team.id);
  teamsIn(world).closedAt.set(user, Date.now());
  tell(world, team, 'closed', user);
  return true;
}
