import {
  addReaction,
  getGiftOptions,
  getGiftRules,
  getGifts,
  getLuckyMembers,
  getQuickReplies,
  getTeamBase,
  getTeamMessage,
  getTeamMessages,
  getTeamValue,
  sendLuckBug,
  takeLuckBag,
  type GiftConfig,
  type NewsGoods,
  type TeamMessage,
} from '@/screens/team/news/api';
import { OrderState, shareOrder } from '@/core/api/orders';
import { refuse, serve, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { later } from '@service/core/later';
import { previewRecord } from '@service/records/listingRecords';
import { asText, iconOf, say, yuan } from '@service/records/records';
import { hasEnded, orderFor, ordersOf, sellerOf, type Order } from '@service/trade/orders/orders';
import {
  givenIn,
  isLeader,
  leaderOf,
  limitOf,
  listedValue,
  onTeam,
  teamById,
  teamOf,
  type Member,
  type Team,
} from '@service/trade/teams';
import { inform, quoted } from '@service/trade/news';
import { isCooling } from '@service/trade/stock';
import { vouchersOf, VoucherUse } from '@service/trade/vouchers';
import type { Asset, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { minute, serverTime } from '@service/world/time';
import { page } from '../home/market';
import { counted } from '../mine/counts';
import { addQuota } from '../wallet/vouchers';

interface Gift {
  id: string;
  type: 1 | 2;
  /** Fen. */
  reward: number;
  /** The lowest price of a purchase that it can be used for. */
  least: number;
  /** What each winner takes off the team's value, and off its goods. */
  value: number;
  goods: number;
}

const gifts: readonly Gift[] = [
  { id: '1', type: 1, reward: 10_000, least: 0, value: 5, goods: 50 },
  { id: '2', type: 1, reward: 50_000, least: 0, value: 20, goods: 200 },
  { id: '3', type: 2, reward: 300, least: 3_000, value: 10, goods: 100 },
  { id: '4', type: 2, reward: 1_000, least: 10_000, value: 30, goods: 300 },
];

const nameOf = ({ type, reward }: Gift): Name =>
  type === 1
    ? [`${yuan(reward)}元提现券`, `¥${yuan(reward)} withdrawal voucher`]
    : [`${yuan(reward)}元代金券`, `¥${yuan(reward)} voucher`];

const playerTypes: Record<string, Name> = {
  1: ['所有成员', 'All members'],
  2: ['出售成功的成员', 'Members who have sold'],
  3: ['购买成功的成员', 'Members who have bought'],
  4: ['受邀入团的成员', 'Members who were invited'],
};

/** Whether a bag is for this member. */
function isFor({ playerType }: Bag, { user, invitedBy }: Member, world: World): boolean {
  if (playerType === '4') return !!invitedBy;
  const partyOf = { 2: sellerOf, 3: ({ buyer }: Order) => buyer }[playerType];
  return (
    !partyOf ||
    [...ordersOf(world).values()].some(
      (order) => partyOf(order) === user && hasEnded(order) && order.state !== OrderState.cancelled,
    )
  );
}

interface Bag {
  id: string;
  gift: Gift;
  count: number;
  playerType: string;
  players: Set<User>;
  winners: User[];
  drawAt: number;
  isDrawn: boolean;
}

interface Reaction {
  kind: 1 | 2;
  mark: string;
  users: User[];
}

interface Message {
  id: string;
  sender: User;
  at: number;
  goods?: { asset: Asset; price: number };
  order?: { asset: Asset; price: number };
  bag?: Bag;
  reactions: Reaction[];
}

interface News {
  /** The newest first. */
  messages: Message[];
  readAt: Map<User, number>;
}

const replies: readonly { id: string; text: Name; background: string; colour: string }[] = [
  { id: '1', text: ['好价', 'Good price'], background: '#D9F4E3', colour: '#1E8F5A' },
  { id: '2', text: ['想要', 'I want it'], background: '#FFE3D3', colour: '#C8571B' },
  { id: '3', text: ['恭喜', 'Congrats'], background: '#E1E8FF', colour: '#3959DC' },
  { id: '4', text: ['稳了', 'Well done'], background: '#F3E2FF', colour: '#8A3CC4' },
  { id: '5', text: ['求带', 'Teach me'], background: '#FFF3C9', colour: '#96700B' },
  { id: '6', text: ['团长大气', 'Thanks, boss'], background: '#FFE1E6', colour: '#C23350' },
];

const random = randomFrom(`team news ${Date.now()}`);

function goodsMessage(team: Team, at: number): Message | undefined {
  const { user } = random.pick(team.members);
  const asset = user.accounts.flatMap(({ inventory }) => [...inventory]).find(({ sale }) => sale && random.chance(0.3));
  if (!asset?.sale) return undefined;
  return { id: random.digits(12), sender: user, at, goods: { asset, price: asset.sale.price }, reactions: [] };
}

function newsOf(world: World, team: Team): News {
  return world.part(`team news ${team.id}`, () => {
    const messages = Array.from({ length: world.traders.includes(leaderOf(team)) ? 30 : 0 }, (_, at) =>
      goodsMessage(team, Date.now() - (at + 1) * 7 * minute),
    ).filter((message) => message !== undefined);
    messages.forEach((message, at) => {
      if (at % 3) return;
      message.reactions.push({ kind: 2, mark: at % 2 ? '👍' : '🎉', users: [random.pick(team.members).user] });
      if (at % 6 === 0)
        message.reactions.push({ kind: 1, mark: random.pick(replies).id, users: [random.pick(team.members).user] });
    });
    return { messages, readAt: new Map() };
  });
}

const valueOf = (world: World, team: Team) => {
  const given = givenIn(world, team);
  const listed = team.members.reduce((sum, { user }) => sum + listedValue(user), 0);
  return {
    Value: Math.max(0, Math.floor(limitOf(team) / 20_000) + 60 - given.value),
    GoodsAmount: Math.max(0, yuan(Math.floor(listed / 100) * 100) - given.goods),
  };
};

/** The app's users, as opposed to the made-up traders. */
const people = (world: World, team: Team) =>
  team.members.map(({ user }) => user).filter((user) => !world.traders.includes(user));

const unread = (world: World, user: User): number => {
  const team = teamOf(world, user);
  if (!team) return 0;
  const { messages, readAt } = newsOf(world, team);
  const since = readAt.get(user) ?? world.start;
  return messages.filter(({ at, sender }) => at > since && sender !== user).length;
};
counted.PushTeamMessageModel = ({ world, user }) => ({ SPBNumber: unread(world, user) });

function publish(world: World, team: Team, message: Message): void {
  newsOf(world, team).messages.unshift(message);
  for (const user of people(world, team))
    if (user !== message.sender) hub.push(user.id, { type: 12, content: { SPBNumber: unread(world, user) } });
}

function makeBag(world: World, team: Team, gift: Gift, count: number, playerType: string, minutes: number): Bag {
  const bag: Bag = {
    id: random.digits(12),
    gift,
    count,
    playerType,
    players: new Set(),
    winners: [],
    drawAt: Date.now() + minutes * minute,
    isDrawn: false,
  };
  // The others join one after the other.
  for (const { user } of team.members)
    if (world.traders.includes(user)) later(random.between(3000, minutes * minute - 1000), () => bag.players.add(user));
  // The result comes a little late.
  later(minutes * minute + random.between(3000, 8000), () => draw(world, team, bag));
  return bag;
}

function draw(world: World, team: Team, bag: Bag): void {
  const players = [...bag.players];
  while (players.length && bag.winners.length < bag.count)
    bag.winners.push(...players.splice(random.whole(0, players.length - 1), 1));
  bag.isDrawn = true;
  const { type, reward, least } = bag.gift;
  for (const winner of bag.winners) {
    if (type === 1) addQuota(world, winner, reward);
    else
      vouchersOf(world, winner).unshift({
        id: random.digits(12),
        face: reward,
        meets: least,
        name: nameOf(bag.gift),
        uses: [VoucherUse.purchase],
        range: [],
      });
  }
  // Its news, which would say it, are gone with the team.
  if (teamById(world, team.id)) return;
  const [zh, en] = nameOf(bag.gift);
  for (const player of bag.players)
    inform(
      world,
      player,
      ['福袋已开奖', 'A lucky bag was drawn'],
      bag.winners.includes(player)
        ? [`恭喜您获得${zh}，可在卡券中查看`, `You won: ${en}. You find it among your vouchers.`]
        : ['很遗憾，本次福袋未中奖', 'You didn’t win this time.'],
    );
}

/** A team that somebody uses goes on living: members list things and react, a trader who leads it sends lucky bags. */
const alive = new WeakSet<Team>();
const BEAT = 40_000;
function enliven(world: World, team: Team): void {
  if (alive.has(team)) return;
  alive.add(team);
  let beat = 0;
  const live = () => {
    if (!teamById(world, team.id)) return;
    later(BEAT, live);
    beat++;
    const news = newsOf(world, team);
    const leader = leaderOf(team);
    if (world.traders.includes(leader) && beat % 6 === 1)
      publish(world, team, {
        id: random.digits(12),
        sender: leader,
        at: Date.now(),
        bag: makeBag(world, team, random.pick(gifts), random.whole(1, 3), '1', random.whole(1, 2)),
        reactions: [],
      });
    else if (beat % 2) {
      const message = goodsMessage(team, Date.now());
      if (message) publish(world, team, message);
    }
    const latest = news.messages[0];
    const { user } = random.pick(team.members);
    if (latest && world.traders.includes(user)) react(latest, user, 2, random.pick(['👍', '🔥', '👏']));
  };
  later(BEAT, live);
}
onTeam((world, team, what, user) => {
  if (what !== 'closed') return world.traders.includes(user) ? undefined : enliven(world, team);
  const [zh, en] = quoted(team.name);
  for (const member of team.members)
    if (member.user !== user)
      inform(
        world,
        member.user,
        ['团队已注销', 'Your team was closed'],
        [
          `${zh}已被团长注销，已参与的福袋仍会开奖`,
          `${en} was closed by its leader. Lucky bags that you take part in are still drawn.`,
        ],
      );
});

function react({ reactions }: Message, user: User, kind: 1 | 2, mark: string): void {
  const known = reactions.find((reaction) => reaction.kind === kind && reaction.mark === mark);
  if (!known) reactions.push({ kind, mark, users: [user] });
  // A second time takes it back.
  else if (known.users.includes(user)) known.users = known.users.filter((other) => other !== user);
  else known.users.push(user);
}

function ownNews(visit: SignedVisit): { team: Team; news: News } {
  const team = teamOf(visit.world, visit.user) ?? refuse(3002, ['您还没有加入团队', 'You are in no team']);
  enliven(visit.world, team);
  return { team, news: newsOf(visit.world, team) };
}

const goodsRecord = ({ asset, price }: { asset: Asset; price: number }, visit: Visit): NewsGoods => ({
  AssetInfo: previewRecord(asset, visit),
  Price: yuan(price),
  GoodsName: say(asset.type.name, visit),
  Img: iconOf(asset.type),
});

const coolingTimeOf = (asset: Asset): number | null =>
  isCooling(asset) ? (asset.tradableAt - Date.now()) / 1000 : null;

function record(message: Message, team: Team, visit: SignedVisit): TeamMessage {
  const { bag, goods, order, sender } = message;
  const kind: Name = bag
    ? ['团队福利', 'Team gift']
    : goods
      ? ['上架了饰品', 'has listed']
      : ['分享了订单', 'has shared'];
  return {
    ID: message.id,
    MessageType: say(kind, visit),
    SenderName: sender.name,
    SenderHead: sender.avatar,
    SendTime: serverTime(message.at),
    SenderTeamRole: say(isLeader(team, sender) ? ['团长', 'Leader'] : ['团员', 'Member'], visit),
    GoodsInfo: goods ? { ...goodsRecord(goods, visit), CoolingTime: coolingTimeOf(goods.asset) } : null,
    OrdersInfo: order ? goodsRecord(order, visit) : null,
    LuckBugInfo: bag
      ? {
          ID: bag.id,
          Status: asText(bag.isDrawn ? 2 : 1),
          IsWin: bag.winners.includes(visit.user),
          IsAttend: bag.players.has(visit.user),
          LotteryExpireHour: Math.max(0, Math.ceil((bag.drawAt - Date.now()) / 1000)),
          BugName: say(nameOf(bag.gift), visit),
          Count: bag.count,
          Participants: say(playerTypes[bag.playerType]!, visit),
          PlayersCount: bag.players.size,
          FaceValue: yuan(bag.gift.reward),
          GiftType: asText(bag.gift.type),
        }
      : null,
    InteractiveMessages: message.reactions
      .filter(({ users }) => users.length)
      .map(({ kind: type, mark, users }) => {
        const UserList = users.map(({ name }) => name).join('、');
        const reply = type === 1 ? replies.find(({ id }) => id === mark) : undefined;
        return reply
          ? {
              MessageType: say(['文字', 'Text'], visit),
              MarkInfo: say(reply.text, visit),
              UserList,
              CharInfoConfig: { CharID: reply.id, Color: reply.colour, BlackColor: reply.background },
              Id: reply.id,
            }
          : { MessageType: say(['表情', 'Emoji'], visit), MarkInfo: mark, UserList, CharInfoConfig: null, Id: '' };
      }),
  };
}

serveSignedIn(getTeamBase, (_sent, visit) => {
  const { team } = ownNews(visit);
  return {
    TeamName: say(team.name, visit),
    Value: String(valueOf(visit.world, team).Value),
    TeamRole: isLeader(team, visit.user) ? 1 : 2,
    TeamID: team.id,
  };
});

serveSignedIn(getTeamMessages, ({ PageIndex, PageSize }, visit) => {
  const { team, news } = ownNews(visit);
  if (Number(PageIndex) === 1) {
    news.readAt.set(visit.user, Date.now());
    hub.push(visit.user.id, { type: 14, content: { SPBNumber: 0 } });
  }
  return {
    PageResult: page(news.messages, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map((message) =>
      record(message, team, visit),
    ),
    TotalRecord: news.messages.length,
  };
});

const find = (news: News, id: string): Message =>
  news.messages.find((message) => message.id === id) ?? refuse(3002, ['该消息不存在', 'This message is gone']);

serveSignedIn(getTeamMessage, ({ MessaggID }, visit) => {
  const { team, news } = ownNews(visit);
  return record(find(news, MessaggID), team, visit);
});

serveSignedIn(addReaction, ({ TeamMessageID, RemarkInfo, InteractionsType }, visit) => {
  if (InteractionsType === 1 && !replies.some(({ id }) => id === RemarkInfo))
    refuse(1, ['该快捷回复不存在', 'There is no such quick reply']);
  react(find(ownNews(visit).news, TeamMessageID), visit.user, InteractionsType, RemarkInfo);
  return true;
});

serve(getQuickReplies, (_sent, visit) =>
  replies.map(({ id, text, background, colour }) => ({
    Id: id,
    Content: say(text, visit),
    Background: background,
    Color: colour,
  })),
);

const bagOf = (news: News, id: string): Bag =>
  news.messages.find(({ bag }) => bag?.id === id)?.bag ?? refuse(3002, ['福袋不存在', 'There is no such lucky bag']);

serveSignedIn(takeLuckBag, ({ TeamGiftID }, visit) => {
  const { team, news } = ownNews(visit);
  const bag = bagOf(news, TeamGiftID);
  const member = team.members.find(({ user }) => user === visit.user)!;
  if (bag.drawAt < Date.now()) refuse(1, ['开奖时间已到', 'It is too late: the draw is on']);
  if (!isFor(bag, member, visit.world)) refuse(1, ['您不符合参与条件', 'This one isn’t for you']);
  bag.players.add(visit.user);
  return true;
});

serveSignedIn(getLuckyMembers, ({ LuckGiftID }, visit) => {
  const bag = bagOf(ownNews(visit).news, LuckGiftID);
  return bag.winners.map(({ name, avatar }) => ({
    UserHead: avatar,
    UserName: name,
    GiftName: say(nameOf(bag.gift), visit),
  }));
});

serveSignedIn(shareOrder, ({ OrderID }, visit) => {
  const { listing } = orderFor(visit, OrderID);
  const { team } = ownNews(visit);
  publish(visit.world, team, {
    id: random.digits(12),
    sender: visit.user,
    at: Date.now(),
    order: { asset: listing.asset, price: listing.price },
    reactions: [],
  });
  return true;
});

// lucky bags of the leader

/** The team that a request names, which only its leader can give something. */
function teamLedBy(visit: SignedVisit, id: string): Team {
  const { team } = ownNews(visit);
  if (team.id === id && isLeader(team, visit.user)) return team;
  return refuse(1, ['只有团长可以发送福袋', 'Only the leader can send lucky bags']);
}

serveSignedIn(getTeamValue, ({ TeamID }, visit) => valueOf(visit.world, teamLedBy(visit, TeamID)));

/** How many may win, and after how many minutes. */
const winnerCounts = [1, 2, 3, 5];
const drawTimes = [1, 5, 30, 60, 90];
serve(getGiftOptions, () => ({
  GiftNumConfig: winnerCounts.map((NumberOfParticipants) => ({ NumberOfParticipants })),
  GiftTimeConfig: drawTimes.map((LotteryExpireHour) => ({ LotteryExpireHour })),
}));
serve(getGifts, ({ type }, visit) =>
  gifts
    .filter((gift) => gift.type === Number(type))
    .map((gift): GiftConfig => ({
      ID: gift.id,
      Name: say(nameOf(gift), visit),
      GiftType: gift.type,
      WelfareValue: gift.value,
      GoodsAmount: gift.goods,
      RewardAmount: yuan(gift.reward),
      LastMoney: yuan(gift.least),
      ExpireDay: say(gift.type === 1 ? ['一年', 'a year'] : ['30天', '30 days'], visit),
    })),
);
const rules: Name = [
  '<p><strong>团队福袋规则</strong></p><p>1. 团长用团队福利值发送福袋，倒计时结束后自动开奖。</p><p>2. 奖品直接发放到中奖成员的卡券中。</p>',
  '<p><strong>Lucky bags</strong></p><p>1. The leader pays for them with the team’s value. The draw comes automatically when the time is over.</p><p>2. What the winners get is among their vouchers at once.</p>',
];
serve(getGiftRules, (_sent, visit) => ({ GiftConfigText: say(rules, visit) }));

serveSignedIn(sendLuckBug, ({ GiftID, PlayerType, CanWinner, Countdown = 1, TeamID }, visit) => {
  const team = teamLedBy(visit, TeamID);
  const gift = gifts.find(({ id }) => id === GiftID) ?? refuse(1, ['请选择福袋类型', 'Please choose a gift']);
  if (!winnerCounts.includes(CanWinner) || !drawTimes.includes(Countdown))
    refuse(1, ['请选择中奖人数和开奖时间', 'Please say how many win, and when']);
  const left = valueOf(visit.world, team);
  if (gift.value * CanWinner > left.Value || gift.goods * CanWinner > left.GoodsAmount)
    refuse(1, ['团队福利值不足', 'The team hasn’t enough for that']);
  if (!playerTypes[PlayerType]) refuse(1, ['请选择参与人员', 'Please say who may take part']);
  const given = givenIn(visit.world, team);
  given.value += gift.value * CanWinner;
  given.goods += gift.goods * CanWinner;
  publish(visit.world, team, {
    id: random.digits(12),
    sender: visit.user,
    at: Date.now(),
    bag: makeBag(visit.world, team, gift, CanWinner, PlayerType, Countdown),
    reactions: [],
  });
  return true;
});
