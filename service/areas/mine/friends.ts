import {
  fillInInvitationCode,
  getInviteInfo,
  getInviteRecords,
  getSteamFriends,
  type InviteRecord,
} from '@/screens/mine/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { told } from '@service/outside/messages';
import { say } from '@service/records/records';
import type { User, World } from '@service/world';
import { traderNames } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, serverTime } from '@service/world/time';
import { avatar } from '@service/pictures/address';
import { page } from '../home/market';
import { tips } from '../shell/tips';

const states: Name[] = [
  ['在线', 'Online'],
  ['离线', 'Offline'],
  ['游戏中', 'In a game'],
  ['离开', 'Away'],
];

serveSignedIn(getSteamFriends, ({ SteamID }, visit) => {
  const { user } = visit;
  const at = user.accounts.findIndex(({ steamId }) => steamId === SteamID);
  if (at < 0) return refuse(900101, ['请先绑定Steam账号', 'Please add a Steam account first']);
  if (user.accounts[at]!.hidesFriends) return refuse(1000102, ['Steam资料未公开', 'This Steam profile is private']);
  // The second account has no friends yet.
  const count = at === 1 ? 0 : 30;
  const random = randomFrom(`friends ${SteamID}`);
  return Array.from({ length: count }, (_, place) => {
    const name = traderNames[(place * 7 + at) % traderNames.length]!;
    return {
      FriendAvatar: avatar(`${name} steam ${place}`),
      FriendSteamName: place < traderNames.length ? name : `${name} ${place}`,
      FriendState: say(random.pick(states), visit),
      IsJoin: random.chance(0.3),
    };
  });
});

interface Invitations {
  code: string;
  /** Who has invited the user, and when the user said so. */
  invited?: { by: User; at: number };
}

const invitationsOf = (world: World, user: User): Invitations =>
  world.part(`invitations ${user.id}`, () => ({ code: randomFrom(`invitation ${user.id}`).digits(6) }));

const rewards: Name[] = [
  ['', ''],
  ['5元免租券', '¥5 off a rent'],
  ['3元代金券', '¥3 voucher'],
];

/** The first user has invited some people already. */
const recordsOf = (world: World, user: User, visit: { language: string }): InviteRecord[] => {
  const own = [...world.users.values()].flatMap((other) => {
    const { invited } = invitationsOf(world, other);
    return invited?.by === user ? { other, at: invited.at } : [];
  });
  const random = randomFrom(`invited ${user.id}`);
  const count = user.accounts.length > 2 ? 23 : 0;
  return [
    ...own.map(({ other, at }) => ({
      InvitedPersonUserName: other.name,
      CreateTime: serverTime(at),
      InviteState: other.accounts.length ? 2 : 1,
      RewardName: '',
    })),
    ...Array.from({ length: count }, (_, at) => {
      const InviteState = at < 3 ? 1 : random.whole(1, 3);
      return {
        InvitedPersonUserName: world.traders[at % world.traders.length]!.name,
        CreateTime: serverTime(world.start - (at + 1) * 3 * day),
        InviteState,
        RewardName: InviteState === 3 ? say(random.pick(rewards.slice(1)), visit) : '',
      };
    }),
  ];
};

serveSignedIn(getInviteInfo, (_sent, visit) => {
  const { world, user } = visit;
  const records = recordsOf(world, user, visit);
  const { code, invited } = invitationsOf(world, user);
  return {
    InvitationCode: code,
    InvitationNumber: records.length,
    RewardNumber: records.filter(({ RewardName }) => RewardName).length,
    IsShow: !invited,
    CodeEnable: true,
  };
});

serveSignedIn(getInviteRecords, ({ PageIndex, PageSize }, visit) => {
  const records = recordsOf(visit.world, visit.user, visit);
  return {
    PageResult: page(records, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }),
    TotalRecord: records.length,
  };
});

told.push((world) => {
  const { code } = invitationsOf(world, world.traders[0]!);
  return [`好友的邀请码：${code}`, `A friend’s invitation code: ${code}`];
});

serveSignedIn(fillInInvitationCode, ({ invitationCode }, { world, user }) => {
  const own = invitationsOf(world, user);
  if (own.invited) refuse(1, ['您已填写过邀请码', 'You have named somebody already']);
  const inviter = [...world.users.values()].find(
    (other) => other !== user && invitationsOf(world, other).code === invitationCode,
  );
  own.invited = { by: inviter ?? refuse(1, ['邀请码无效', 'Nobody has this code']), at: Date.now() };
  return true;
});

tips[12] = [
  '<p><strong>活动规则</strong></p><p>1. 好友注册时填写您的邀请码，即邀请成功。</p><p>2. 好友绑定Steam账号并完成首笔交易后，双方各得一张代金券。</p>',
  '<p><strong>How it works</strong></p><p>1. Your friend enters your code after signing up.</p><p>2. Once they have added a Steam account and made their first trade, each of you gets a voucher.</p>',
];
