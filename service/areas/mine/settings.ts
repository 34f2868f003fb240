import {
  getCanModifyTime,
  modifyHeadAvatar,
  modifyUserName,
  switchBargaining,
  switchTokenConfirm,
  switchTradeCard,
} from '@/screens/mine/api';
import { isNumericOrAlpha } from '@/core/helpers/checks';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import type { User, World } from '@service/world';
import { day } from '@service/world/time';

/** What a user has decided in the preferences, and when the name was changed. */
interface Preferences {
  /** Whether offers are confirmed in the app. By default they are for users whose authenticator is in the app. */
  tokenConfirm: boolean;
  renamedAt: number;
}

export const preferencesOf = (world: World, user: User): Preferences =>
  world.part(`preferences ${user.id}`, () => ({
    tokenConfirm: user.accounts.some(({ guarded }) => guarded),
    renamedAt: 0,
  }));

serveSignedIn(switchBargaining, (_sent, { user }) => {
  user.takesOffers = !user.takesOffers;
  return true;
});
serveSignedIn(switchTradeCard, (_sent, { user }) => {
  user.record.open = !user.record.open;
  return true;
});
serveSignedIn(switchTokenConfirm, (_sent, { world, user }) => {
  const preferences = preferencesOf(world, user);
  preferences.tokenConfirm = !preferences.tokenConfirm;
  return true;
});

const WAIT = 30 * day;

const daysLeft = (world: World, user: User) =>
  Math.max(0, Math.ceil((preferencesOf(world, user).renamedAt + WAIT - Date.now()) / day));

serveSignedIn(getCanModifyTime, (_sent, { world, user }) => ({ ExistApply: false, DaysLeft: daysLeft(world, user) }));

serveSignedIn(modifyUserName, ({ userName }, { world, user }) => {
  if (daysLeft(world, user)) refuse(1, ['昵称暂时不能修改', 'Your name can’t be changed yet']);
  if (userName.length < 6 || userName.length > 10 || isNumericOrAlpha(userName))
    refuse(1, ['昵称不符合规则', 'This name doesn’t follow the rules']);
  if ([...world.users.values()].some((other) => other !== user && other.name === userName))
    refuse(1, ['该昵称已被使用', 'Somebody else has this name']);
  user.name = userName;
  preferencesOf(world, user).renamedAt = Date.now();
  return true;
});

serveSignedIn(modifyHeadAvatar, ({ headAvatar }, { user }) => {
  if (!headAvatar) refuse(1, ['请选择图片', 'Please choose a picture']);
  user.avatar = headAvatar;
  return true;
});
