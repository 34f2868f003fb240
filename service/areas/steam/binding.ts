import {
  batchTransaction,
  checkAbnormalSteam,
  checkSteamEscrow,
  getAbnormalInfo,
  getCookieOwner,
  getMoveNotice,
  oneKeySet,
  querySteamApiProxy,
  refreshInventoryStatus,
  refreshSteamCookie,
  unbindSteam,
  updateApiKey,
  updateTradeLink,
  type SteamAbnormalInfo,
} from '@/screens/steam/api';
import { refuse, serve, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { identityOf, isBound, makeTradeLink, steamIdIn } from '@service/outside/steam';
import { say } from '@service/records/records';
import { areInUse } from '@service/trade/accountUses';
import { endListing } from '@service/trade/shelf';
import { isInTrouble, troublesOf } from '@service/trade/steamTroubles';
import type { SteamAccount } from '@service/world';
import { makeApiKey, steamIdOf } from '@service/world/people';
import type { Name } from '@service/world/terms';
import { avatar } from '@service/pictures/address';
import { tips } from '../shell/tips';
import { inventoryStatus, ownAccount, settingsRecord } from './accounts';

/** Points the app to the pages that play Steam's. */
serve(querySteamApiProxy, ({ type }, { origin, language, user }) => {
  const page = (name: string) =>
    `${origin}/play/steam?theme=dark&language=${language}&user=${user?.id ?? ''}&page=${name}`;
  const Auth = type === '2' ? { Key: 'line', Value: 'local', Expire: Math.floor(Date.now() / 1000) + 3600 } : null;
  return {
    LoginUrl: page('login'),
    PrivacySettingUrl: `${page('privacy')}&id={SteamId}`,
    TradeLinkUrl: `${page('link')}&id={SteamId}`,
    ApikeyUrl: page('key'),
    Auth,
  };
});

const ownerOf = (cookies: string): string =>
  steamIdIn(cookies) ?? refuse(60014, ['Steam登录已失效，请重新登录', 'Please sign in to Steam again']);

const portraitOf = (name: string) => avatar(`${name} steam`);

serveSignedIn(getCookieOwner, ({ Cookies }, { world }) => {
  const { steamId, name } = identityOf(world, ownerOf(Cookies));
  return { SteamId: steamId, SteamName: name, Avatar: world.accounts.get(steamId)?.avatar ?? portraitOf(name) };
});

function setUp(account: SteamAccount): void {
  account.isPrivate = false;
  account.hidesFriends = false;
  account.tradeLink ||= makeTradeLink(account.steamId);
  account.apiKey ||= makeApiKey(account.steamId);
}

serveSignedIn(refreshSteamCookie, ({ Cookies, IsAuto }, { user, world }) => {
  const id = ownerOf(Cookies);
  const known = world.accounts.get(id);
  const account = known && isBound(known) ? known : world.bind(user, id);
  if (account.owner !== user) refuse(500, ['该Steam账号不属于当前用户', 'This Steam account belongs to somebody else']);
  const { name, guard } = identityOf(world, id);
  if (!known)
    Object.assign(account, {
      name,
      avatar: portraitOf(name),
      tradeLink: '',
      apiKey: '',
      isPrivate: true,
      guarded: guard === 'app',
    });
  Object.assign(account, { expired: false, signedOut: false });
  if (IsAuto) setUp(account);
  hub.push(user.id, { type: 8 });
  const { IsTradable: _, ...settings } = settingsRecord(account);
  return { ...settings, InventoryStatus: inventoryStatus(account), IsShowSpecialTip: false, SpecialTip: '' };
});

serveSignedIn(refreshInventoryStatus, ({ SteamID }, { user }) => settingsRecord(ownAccount(user, SteamID)));
serveSignedIn(oneKeySet, ({ steamId }, { user }) => {
  const account = ownAccount(user, steamId);
  setUp(account);
  return settingsRecord(account);
});
serveSignedIn(checkSteamEscrow, ({ steamId }, { user }) => ({
  EscrowTime: troublesOf(ownAccount(user, steamId)).isHeld ? 15 : 0,
}));
serveSignedIn(updateApiKey, ({ apiKey, steamID }, { user }) => {
  ownAccount(user, steamID || user.accounts[0]?.steamId).apiKey = apiKey;
  return true;
});
serveSignedIn(updateTradeLink, ({ tradeLink, steamID }, { user }) => {
  const account = ownAccount(user, steamID);
  const partner = /[?&]partner=(\d+)/.exec(tradeLink)?.[1];
  if (!partner || steamIdOf(partner) !== account.steamId)
    refuse(500, ['该交易链接不属于此Steam账号', 'This is the trade link of another account']);
  account.tradeLink = tradeLink;
  return true;
});

const reasons: [trouble: keyof ReturnType<typeof troublesOf>, reason: Name][] = [
  ['login', ['Steam登录已失效', 'Its Steam login has expired']],
  ['isPrivate', ['Steam库存未公开', 'Its inventory is private']],
  ['link', ['未设置交易链接', 'It has no trade link']],
  ['isRestricted', ['Steam限制了该账号的交易', 'Steam restricts its trades']],
  ['isHeld', ['交易会被Steam暂挂15天', 'Steam puts its trades on hold for 15 days']],
];

function abnormal(account: SteamAccount, visit: SignedVisit): SteamAbnormalInfo {
  const troubles = troublesOf(account);
  return {
    Head: account.avatar,
    NickName: account.name,
    AbnormalInfo: reasons
      .filter(([trouble]) => troubles[trouble])
      .map(([, reason]) => ({ Reason: say(reason, visit), Url: `${visit.origin}/steam` })),
  };
}
serveSignedIn(checkAbnormalSteam, ({ SteamId }, visit) => {
  const account = ownAccount(visit.user, SteamId);
  return {
    ...abnormal(account, visit),
    Tradeable: !isInTrouble(account),
    IsLoginCookieError: troublesOf(account).login,
  };
});
serveSignedIn(getAbnormalInfo, ({ SteamId }, visit) => abnormal(ownAccount(visit.user, SteamId), visit));

// The app may always take an authenticator in.
serveSignedIn(getMoveNotice, () => ({ JudgmentNotice: 3, Notice: '' }));

const busy: Name = [
  '该账号有进行中的订单、求购、悬赏或汰换，暂不能解绑',
  'This account has orders, purchase requests, bounties or trade-ups under way, and can’t be unlinked yet',
];

serveSignedIn(batchTransaction, ({ SteamID }, visit) => {
  const accounts = SteamID.map((id) => ownAccount(visit.user, id));
  return areInUse(visit.world, accounts) ? [{ ErrorMsg: say(busy, visit) }] : [];
});

serveSignedIn(unbindSteam, (sent, { user, world }) => {
  const account = ownAccount(user, sent.SteamID);
  if ('Cookies' in sent && steamIdIn(sent.Cookies) !== account.steamId)
    refuse(500, ['登录的Steam账号与要解绑的账号不一致', 'You have signed in with another Steam account']);
  if (areInUse(world, [account])) refuse(500, busy);
  for (const { sale, rent, pack } of account.inventory)
    for (const listing of [sale, rent, pack]) if (listing) endListing(listing, world);
  user.accounts.splice(user.accounts.indexOf(account), 1);
  hub.push(user.id, { type: 8 });
  return true;
});

Object.assign(tips, {
  2: [
    '<p><strong>为什么需要这些设置？</strong></p><p>1. 公开库存：平台才能读取您的饰品。</p><p>2. 交易链接：买家和卖家才能向您发送报价。</p><p>3. API Key：平台可及时获知报价状态。</p>',
    '<p><strong>What are these settings for?</strong></p><p>1. With a public inventory we can show your items.</p><p>2. With the trade link others can send you offers.</p><p>3. With the API key we see at once what becomes of an offer.</p>',
  ],
  27: [
    '<p>验证码每30秒更新一次。登录Steam时输入当前验证码即可。</p><p>更换手机前，请记下救援码。</p>',
    '<p>The code changes every 30 seconds. Enter it when Steam asks for one.</p><p>Write down your rescue code before you change your phone.</p>',
  ],
  54: [
    '<p>检测大约需要10秒。若Steam刚刚解除限制，请稍后重新检测。</p>',
    '<p>A check takes about ten seconds. If Steam has only just lifted a restriction, check again later.</p>',
  ],
} satisfies typeof tips);
