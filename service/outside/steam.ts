import { createHmac } from 'node:crypto';
import { drawPage, escape, pages } from '../core/pages';
import { isSignedIn } from '../trade/steamTroubles';
import { demoPhone, type SteamAccount, type World } from '../world';
import { makeApiKey } from '../world/people';
import { hash, randomFrom, type Random } from '../world/random';
import type { Name } from '../world/terms';
import { serverTime } from '../world/time';
import { sendText } from './messages';

/** An account as Steam knows it, whether somebody has bound it here or not. */
export interface SteamIdentity {
  steamId: string;
  name: string;
  login: string;
  password: string;
  /** Where the codes for its login come from: nowhere, e-mails, the authenticator on a phone, or the one in the app. */
  guard: 'none' | 'email' | 'phone' | 'app';
  authenticator: Authenticator;
  /** The platform's copy of the authenticator. It stays as it is when another phone takes the authenticator over. */
  kept?: Authenticator;
  /** The last code that was sent by e-mail. */
  emailCode?: string;
}

/** Accounts that nobody has bound yet. */
const free: Pick<SteamIdentity, 'steamId' | 'name' | 'guard'>[] = [
  { steamId: '76561199000000001', name: '新账号', guard: 'none' },
  { steamId: '76561199000000002', name: 'lakeside', guard: 'email' },
  { steamId: '76561199000000003', name: 'hilltop', guard: 'phone' },
];

const guards: SteamIdentity['guard'][] = ['app', 'email', 'phone'];

const identitiesOf = (world: World): Map<string, SteamIdentity> => world.part('steam identities', () => new Map());

/** Somebody uses it on the platform. */
export const isBound = (account: SteamAccount): boolean => account.owner.accounts.includes(account);

const makeAuthenticator = (login: string, random: Random) => ({
  account_name: login,
  shared_secret: Buffer.from(random.digits(20)).toString('base64'),
  revocation_code: `R${random.digits(5)}`,
  device_identifier: `android:${random.digits(12)}`,
  serial_number: random.digits(19),
});
type Authenticator = ReturnType<typeof makeAuthenticator>;

/** The authenticator moves into the app, or to a phone. Steam makes a new one for it, with another rescue code. */
export function moveAuthenticator(identity: SteamIdentity, guard: 'app' | 'phone'): void {
  identity.guard = guard;
  identity.authenticator = makeAuthenticator(identity.login, randomFrom(identity.authenticator.serial_number));
  if (guard === 'app') identity.kept = identity.authenticator;
}

export function identityOf(world: World, steamId: string): SteamIdentity {
  const known = identitiesOf(world).get(steamId);
  if (known) return known;
  const account = world.accounts.get(steamId);
  const place = account?.owner.accounts.indexOf(account) ?? 0;
  const random = randomFrom(`steam ${steamId}`);
  const login = `steam${random.digits(5)}`;
  const identity: SteamIdentity = {
    steamId,
    name: account?.name ?? `Steam ${steamId.slice(-4)}`,
    guard: account?.guarded ? 'app' : (guards[place % guards.length] ?? 'none'),
    ...free.find((each) => each.steamId === steamId),
    login,
    password: `pass${random.digits(5)}`,
    authenticator: makeAuthenticator(login, random),
  };
  if (identity.guard === 'app' && account && !account.guarded) identity.guard = 'phone';
  if (identity.guard === 'app') identity.kept = identity.authenticator;
  identitiesOf(world).set(steamId, identity);
  return identity;
}

/** The accounts whose names and passwords are worth knowing: those of users, and the free ones. */
const playable = (world: World): SteamIdentity[] =>
  [
    ...new Set([
      ...[...world.accounts.values()]
        .filter(({ owner }) => !world.traders.includes(owner))
        .map(({ steamId }) => steamId),
      ...free.map(({ steamId }) => steamId),
    ]),
  ].map((steamId) => identityOf(world, steamId));

export const identityByLogin = (world: World, login: string): SteamIdentity | undefined =>
  playable(world).find((identity) => identity.login === login);

const signs = '23456789BCDFGHJKMNPQRTVWXY';
const WINDOW = 30;

/** The code that an authenticator shows at a time, in seconds since 1970. */
export function guardCode({ authenticator }: SteamIdentity, seconds = Date.now() / 1000): string {
  const window = Buffer.alloc(8);
  window.writeBigUInt64BE(BigInt(Math.floor(seconds / WINDOW)));
  const digest = createHmac('sha1', Buffer.from(authenticator.shared_secret, 'base64')).update(window).digest();
  let rest = digest.readUInt32BE(digest[19]! & 15) & 0x7fffffff;
  return Array.from({ length: 5 }, () => {
    const sign = signs[rest % signs.length];
    rest = Math.floor(rest / signs.length);
    return sign;
  }).join('');
}

/** A code is good for its own window and those beside it. */
export const isGuardCode = (identity: SteamIdentity, code: string): boolean =>
  [-WINDOW, 0, WINDOW].some((shift) => guardCode(identity, Date.now() / 1000 + shift) === code.toUpperCase());

export function sendEmailCode(world: World, identity: SteamIdentity): void {
  const random = randomFrom(`${identity.steamId} ${Date.now()}`);
  identity.emailCode = Array.from({ length: 5 }, () => random.pick([...signs])).join('');
  sendText(world, `${identity.login}@mail`, `Steam 登录验证码 ${identity.emailCode} · Your Steam code`);
}

/** What Steam's pages leave in a browser once somebody has signed in. */
export const cookiesOf = (steamId: string): string => `steamLoginSecure=${steamId}%7C%7Clocal; sessionid=local; `;
export const steamIdIn = (cookies: string): string | undefined => /steamLoginSecure=(\d{17})/.exec(cookies)?.[1];

const both = ([chinese, english]: Name) => `${escape(chinese)} · ${escape(english)}`;

/** What can happen to an account at Steam, and is undone in the app or here. */
const turns: Record<string, [name: Name, turn: (account: SteamAccount, identity: SteamIdentity) => void]> = {
  expire: [['登录失效', 'End its login'], (account) => void (account.expired = true)],
  hide: [['库存公开/私密', 'Inventory public or private'], (account) => void (account.isPrivate = !account.isPrivate)],
  restrict: [
    ['限制/恢复交易', 'Restrict its trades or not'],
    (account) => void (account.limit = account.limit ? undefined : 'restricted'),
  ],
  hold: [
    ['暂挂/恢复交易', 'Put its trades on hold or not'],
    (account) => void (account.limit = account.limit ? undefined : 'held'),
  ],
  leave: [
    ['令牌转到另一部手机', 'Move its authenticator to another phone'],
    (_account, identity) => moveAuthenticator(identity, 'phone'),
  ],
};

const guardNames: Record<SteamIdentity['guard'], Name> = {
  none: ['无需验证码', 'needs no code'],
  email: ['验证码发到邮箱，见“短信”', 'gets its codes by e-mail: see the text messages'],
  phone: ['令牌在另一部手机', 'has its authenticator on another phone'],
  app: ['令牌在 App 中', 'has its authenticator in the app'],
};

const style = `<style>html main { width: min(560px, 92vw); max-height: none; margin: 24px 0 } li { margin: 16px 0 }
  code { font-size: 15px } a { margin-right: 10px; color: #3959dc }</style>`;

/** Everything about the Steam accounts that only their owner knows. */
pages.push({
  path: '/steam',
  plays: ['Steam 账号：名称、密码、令牌验证码', 'Steam accounts: names, passwords and codes'],
  draw: ({ turn = '', id = '', ...query }, { world }) => {
    const turned = world.accounts.get(id);
    if (turned) turns[turn]?.[1](turned, identityOf(world, id));
    const rows = playable(world).map((identity) => {
      const { steamId, name, login, password, guard } = identity;
      const account = world.accounts.get(steamId);
      const state = account
        ? `${both(isSignedIn(account) ? ['登录有效', 'signed in'] : ['登录已失效', 'login has expired'])}<br>${Object.entries(
            turns,
          )
            .map(([key, [title]]) => `<a href="/steam?turn=${key}&id=${steamId}">${both(title)}</a>`)
            .join('')}`
        : both(['尚未绑定', 'linked by nobody']);
      const code = guard === 'phone' ? `<br><b>${guardCode(identity)}</b>` : '';
      return `<li><b>${escape(name)}</b> <small>${steamId}</small><br><code>${login}</code> / <code>${password}</code><br><small>${both(guardNames[guard])}</small>${code}<br><small>${state}</small></li>`;
    });
    return drawPage(
      query,
      'Steam',
      `<p>${serverTime(Date.now())}</p><ul>${rows.join('')}</ul>`,
      `${style}<meta http-equiv="refresh" content="10;url=/steam">`,
    );
  },
});

/** Steam's own pages, and what signing in there changes besides. */
const steamPages: Record<string, { title: Name; text: Name; change?: (account: SteamAccount) => void }> = {
  login: {
    title: ['Steam 登录', 'Sign in to Steam'],
    text: ['选择要登录的 Steam 账号', 'Choose the account to sign in with'],
  },
  privacy: {
    title: ['Steam 隐私设置', 'Steam’s privacy settings'],
    text: ['登录并将库存设为公开', 'Sign in, and make the inventory public'],
    change: (account) => void (account.isPrivate = false),
  },
  link: {
    title: ['Steam 交易链接', 'Steam’s trade link'],
    text: ['登录并创建交易链接', 'Sign in, and create a trade link'],
    change: (account) => void (account.tradeLink ||= makeTradeLink(account.steamId)),
  },
  key: {
    title: ['Steam API Key', 'Steam’s API key'],
    text: ['登录并复制密钥', 'Sign in, and copy the key'],
  },
};

export const makeTradeLink = (steamId: string): string =>
  `https://steamcommunity.com/tradeoffer/new/?partner=${BigInt(steamId) - 76561197960265728n}&token=${hash(`${steamId} link`)}`;

pages.push({
  path: '/play/steam',
  plays: ['Steam 的网页：登录、隐私、交易链接、API Key', 'Steam’s pages: sign-in, privacy, trade link, API key'],
  isOpenedByApp: true,
  draw: (query, { world }) => {
    const { title, text } = steamPages[query.page ?? ''] ?? steamPages.login!;
    const isEnglish = query.language === '1';
    const say = ([chinese, english]: Name) => escape(isEnglish ? english : chinese);
    const button = (name: Name, says: object, tell = '', look = '') =>
      `<button ${look} data-tell="${escape(tell)}" data-say="${escape(JSON.stringify(says))}">${say(name)}</button>`;
    // Those of whoever has opened the page; of the first user when it was opened by hand.
    const owner = world.signedIn(query.user ?? '') ?? world.userByPhone(demoPhone);
    const accountOf = (steamId: string) => world.accounts.get(steamId);
    const accounts = playable(world).filter(({ steamId }) => (accountOf(steamId)?.owner ?? owner) === owner);
    const buttons = accounts.map(({ steamId, name }, place) => {
      const account = accountOf(steamId);
      return button(
        !account || !isBound(account) ? [`${name}（未绑定）`, `${name} (not linked)`] : [name, name],
        { cookies: cookiesOf(steamId) },
        `/play/steam/done?page=${query.page ?? ''}&id=${steamId}`,
        place ? '' : 'class="first"',
      );
    });
    const keys = accounts.map(
      ({ steamId, name }) =>
        `<li style="overflow-wrap:anywhere">${escape(name)}<br><code>${makeApiKey(steamId)}</code></li>`,
    );
    const key = query.page === 'key' ? `<ul>${keys.join('')}</ul>` : '';
    const ends =
      button(['Steam 出错', 'Steam fails'], { page: 'failed' }) +
      button(['一直加载', 'It never loads'], { page: 'loading' });
    return drawPage(
      query,
      say(title),
      `<p>${say(text)}</p>${key}${buttons.join('')}<p></p>${ends}`,
      '<style>html { background: #171a21 }</style>',
    );
  },
});

pages.push({
  path: '/play/steam/done',
  draw: ({ page = '', id = '' }, { world }) => {
    const account = world.accounts.get(id);
    if (account) steamPages[page]?.change?.(account);
    return '';
  },
});
