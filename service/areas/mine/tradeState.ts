/*
 * Runs a pretend check of a user's Steam accounts that moves on by being asked about. Starting one
 * stores it under a random id, and each progress request counts one part until `PARTS` is reached,
 * which records the time. The summary turns that time into days. Nothing is really examined over
 * time: `resultFor` works out the whole result from the accounts at each request.
 */
import { checkTradeState } from '@/core/api/steam';
import { getCheckProgress, getTradeState, type TradeStateCheckResult } from '@/screens/mine/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { accountsInTrouble, troublesOf } from '@service/trade/steamTroubles';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day } from '@service/world/time';

const PARTS = 3;

interface Check {
  user: User;
  done: number;
}

const checksOf = (world: World): Map<string, Check> => world.part('trade state checks', () => new Map());
/** When each user was last checked, by user id. */
const checkedAt = (world: World): Map<string, number> => world.part('trade states', () => new Map());

// A user who was never checked counts from the world's start. Days are rounded down, so a check 36
// hours ago gives 1.
serveSignedIn(getTradeState, (_sent, { user, world }) => ({
  Status: !user.accounts.length ? '待检测' : accountsInTrouble(user).length ? '异常' : '正常',
  UpdateTime: Math.floor((Date.now() - (checkedAt(world).get(user.id) ?? world.start)) / day),
}));

function resultFor(user: User): TradeStateCheckResult {
  // Hidden accounts count neither as bound nor towards the flags taken from `troubles`. With no
  // account left those flags are true, and `IsBindSteam` alone is false.
  const accounts = user.accounts.filter(({ hidden }) => !hidden);
  const troubles = accounts.map(troublesOf);
  return {
    IsZELNormal: true,
    IsBindSteam: accounts.length > 0,
    IsOneSteam: accounts.length === 1,
    SteamLoginInfoIsEnable: !troubles.some(({ login }) => login),
    IsBindTreadLink: !troubles.some(({ link }) => link),
    TreadLinkIsEnable: true,
    NoOpenGuardianship: true,
    NoTradeRestrictions: !troubles.some(({ isRestricted }) => isRestricted),
    NoEscrow: !troubles.some(({ isHeld }) => isHeld),
    Abnormal: accountsInTrouble(user).map(({ steamId, avatar, name }) => ({
      SteamID: steamId,
      Head: avatar,
      SteamName: name,
    })),
  };
}

const random = randomFrom('trade state checks');

serveSignedIn(checkTradeState, (_sent, { user, world }) => {
  const MarkId = random.digits(16);
  checksOf(world).set(MarkId, { user, done: 0 });
  return { MarkId };
});

/** Each question finds another part done. */
serveSignedIn(getCheckProgress, ({ markId }, { user, world }) => {
  const check = checksOf(world).get(markId);
  // An unknown id and another user's check get the same refusal.
  if (check?.user !== user) return refuse(3002, ['检测不存在', 'There is no such check']);
  // Stays at 3 of 3 when asked again, and each such request renews the time of the check.
  check.done = Math.min(check.done + 1, PARTS);
  if (check.done === PARTS) checkedAt(world).set(user.id, Date.now());
  return { Total: PARTS, SuccessCount: check.done, Result: resultFor(user) };
});
