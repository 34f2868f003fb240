import {
  getChannels,
  getQuietHours,
  isFollowingOnWechat,
  setChannels,
  setQuietHours,
  type NotifyConfigItem,
  type QuietHoursSetting,
} from '@/screens/mine/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { say } from '@service/records/records';
import type { User, World } from '@service/world';
import type { Name } from '@service/world/terms';
import { tips } from '../shell/tips';

const quietHoursOf = (world: World, user: User): QuietHoursSetting =>
  world.part(`quiet hours ${user.id}`, () => ({
    IsEnabled: false,
    NoDisturbanceStartTime: 0,
    NoDisturbanceEndTime: 0,
  }));

serveSignedIn(getQuietHours, (_sent, { user, world }) => quietHoursOf(world, user));

const isHour = (hour: unknown) => Number.isInteger(hour) && Number(hour) >= 0 && Number(hour) < 24;

serveSignedIn(setQuietHours, ({ IsEnabled, NoDisturbanceStartTime, NoDisturbanceEndTime }, { user, world }) => {
  if (!isHour(NoDisturbanceStartTime) || !isHour(NoDisturbanceEndTime))
    refuse(500, ['时间段无效', 'These hours aren’t valid']);
  Object.assign(quietHoursOf(world, user), { IsEnabled, NoDisturbanceStartTime, NoDisturbanceEndTime });
  return true;
});

serveSignedIn(isFollowingOnWechat, () => false);

/** 1 on, 0 off, -1 not offered: as a message in the app, by text message, as a push. */
type Channels = [app: number, text: number, push: number];

const kinds: [category: Name, items: [num: number, name: Name, channels: Channels][]][] = [
  [
    ['购买与出售', 'Buying and selling'],
    [
      [1, ['饰品已售出', 'Item sold'], [1, 1, 1]],
      [2, ['等待您处理报价', 'Trade offer to handle'], [1, 0, 1]],
      [3, ['订单已完成', 'Order complete'], [1, -1, 0]],
      [4, ['订单已取消', 'Order cancelled'], [1, 0, 1]],
    ],
  ],
  [
    ['租赁', 'Renting'],
    [
      [11, ['租期即将结束', 'Lease ends soon'], [1, 1, 1]],
      [12, ['饰品已归还', 'Item returned'], [1, -1, 1]],
    ],
  ],
  [
    ['还价与求购', 'Offers and requests'],
    [
      [21, ['收到还价', 'New counter-offer'], [1, -1, 1]],
      [22, ['求购有人供应', 'Somebody supplies a request'], [1, 0, 0]],
    ],
  ],
  [
    ['关注与账号', 'Favourites and account'],
    [
      [31, ['收藏的饰品降价', 'A favourite got cheaper'], [0, -1, 0]],
      [32, ['Steam登录失效', 'Steam login expired'], [1, 0, 1]],
    ],
  ],
];

const channelsOf = (world: World, user: User): Map<number, Channels> =>
  world.part(`notice channels ${user.id}`, () => new Map());

serveSignedIn(getChannels, (_sent, visit) => {
  const chosen = channelsOf(visit.world, visit.user);
  return kinds.map(([category, items]) => ({
    CategoryName: say(category, visit),
    NotifyItems: items.map(([CategoryNum, name, standard]): NotifyConfigItem => {
      const [SystemNotify, SMSNotify, AppNotify] = chosen.get(CategoryNum) ?? standard;
      return { ItemName: say(name, visit), CategoryNum, SystemNotify, SMSNotify, AppNotify };
    }),
  }));
});

serveSignedIn(setChannels, ({ configs }, { world, user }) => {
  for (const { CategoryNum, SystemNotify, SMSNotify, AppNotify } of configs) {
    const kind = kinds.flatMap(([, items]) => items).find(([num]) => num === CategoryNum);
    const sent: Channels = [SystemNotify, SMSNotify, AppNotify];
    if (!kind || sent.some((value, at) => (value === -1) !== (kind[2][at] === -1)))
      return refuse(500, ['该通知方式不可用', 'This channel isn’t offered']);
    channelsOf(world, user).set(kind[0], sent);
  }
  return true;
});

tips[33] = [
  '<p>短信仅用于需要您尽快处理的事项。</p><p>关闭推送后，您仍可在消息中心查看。</p>',
  '<p>Text messages are only sent when you should act soon.</p><p>Whatever you turn off here, the message centre still has it.</p>',
];
