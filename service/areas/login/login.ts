import { cipher as ciphers, pki, util } from 'node-forge';
import {
  bindOutsideAccount,
  getAlipayAuth,
  getCaptchaConfig,
  getChildTokenFor,
  getLoginKey,
  getOppoCertificate,
  isLoginByRefreshToken,
  localCookieKey,
  loginByOutsideAccount,
  loginByPhone,
  sendVerifyCode,
  type OutsideLogin,
} from '@/core/api/login';
import { refreshToken, type LoginResult } from '@/core/api/user';
import { signoutByRefreshToken } from '@/screens/mine/api';
import { captchaAppId, isSolved } from '@service/outside/captcha';
import { phoneOfCarrier } from '@service/outside/carrier';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { sendText } from '@service/outside/messages';
import { drawChoices, pages, type Choice } from '@service/core/pages';
import { say } from '@service/records/records';
import { makeToken, readToken } from '@service/core/tokens';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day, minute } from '@service/world/time';

interface Code {
  text: string;
  sentAt: number;
  /** Wrong answers since it was sent. */
  wrong: number;
}

interface Logins {
  /** The last code of each phone number. */
  codes: Map<string, Code>;
  /** Accounts of other companies, by "type id", and whose they are. */
  outside: Map<string, User>;
  /** Refresh tokens that have been used, and until when they still are good. */
  used: Map<string, number>;
}

const loginsOf = (world: World): Logins =>
  world.part('logins', () => ({ codes: new Map(), outside: new Map(), used: new Map() }));

/** Works for every number, for those who can't read a text message: scripts and impatient people. */
const anyCode = '888888';

const LOCK = 60_000;

serve(getCaptchaConfig, (_sent, { world }) => {
  // Who asks again so soon has to prove that he isn't a machine.
  const asksAgain = [...loginsOf(world).codes.values()].some(({ sentAt }) => Date.now() - sentAt < 5 * minute);
  return { IsNeedGraphicVerifyCode: asksAgain, Type: '1', TCaptchaConfigAppId: captchaAppId };
});

/** Sends a code to a phone, once a minute. Other areas send theirs this way, too. */
export function sendCodeTo(phone: string, proof: { TCodeTicket?: string }, visit: Visit): null {
  const { world } = visit;
  const { codes } = loginsOf(world);
  const last = codes.get(phone);
  const left = last ? Math.ceil((last.sentAt + LOCK - Date.now()) / 1000) : 0;
  if (left > 0) refuse(60005, ['验证码已发送，请稍后再试', 'A code is on its way already'], { ResidueTime: left });
  if (proof.TCodeTicket && !isSolved(proof.TCodeTicket)) refuse(60006, ['安全验证未通过', 'The security check failed']);
  const code = randomFrom(`${phone} ${Date.now()}`).digits(6);
  codes.set(phone, { text: code, sentAt: Date.now(), wrong: 0 });
  const words = [
    `验证码 ${code}，5 分钟内有效。请勿告诉他人。`,
    `${code} is your code. It is good for 5 minutes. Tell nobody.`,
  ] as const;
  sendText(world, phone, say(words, visit));
  return null;
}

/** Uses up the code that a phone has got. Too many wrong ones lock the login. */
export function checkCode(world: World, phone: string, given: string): void {
  const { codes } = loginsOf(world);
  const code = codes.get(phone);
  if (code && code.wrong >= 5 && Date.now() - code.sentAt < 5 * minute)
    refuse(60009, [
      '验证码错误次数过多，账号已被锁定，请 5 分钟后再试',
      'Too many wrong codes. This account is locked for 5 minutes.',
    ]);
  if (given === anyCode) return;
  if (!code || code.text !== given || Date.now() - code.sentAt > 5 * minute) {
    if (code) code.wrong++;
    refuse(60002, ['验证码错误或已失效', 'Wrong code, or it has expired']);
  }
  // It is good once; how long the next one has to wait stays as it is.
  codes.set(phone, { ...code!, text: '' });
}

serve(sendVerifyCode, ({ Address, TCodeTicket }, visit) =>
  /^1\d{10}$/.test(Address)
    ? sendCodeTo(Address, { TCodeTicket }, visit)
    : refuse(60001, ['请输入正确的手机号', 'This isn’t a mobile number']),
);

const MONTH = (30 * day) / 1000;

const enter = (
  user: User,
  by: { LoginType: number; RegisterAccount: string } = { LoginType: 1, RegisterAccount: user.phone },
): LoginResult => ({
  Token: makeToken('access', user.id),
  RefreshToken: makeToken('refresh', user.id, MONTH),
  UserId: user.id,
  UserName: user.name,
  UserHeader: user.avatar,
  ...by,
});

serve(loginByPhone, ({ PhoneNo, VerfyCode, FlashToken }, { world }) => {
  if (FlashToken)
    return enter(
      world.userByPhone(
        phoneOfCarrier(FlashToken) ??
          refuse(60003, [
            '本机号码认证失败，请使用验证码登录',
            'This phone’s number can’t be checked. Log in with a code.',
          ]),
      ),
    );
  checkCode(world, PhoneNo, VerfyCode);
  return enter(world.userByPhone(PhoneNo));
});

/** Who a refresh token logs in. The one before the last is good for another minute: its answer may have been lost. */
function whoseRefresh(token: string, { world }: Visit): User | undefined {
  const userId = readToken('refresh', token);
  const until = loginsOf(world).used.get(token);
  return userId && (until === undefined || until > Date.now()) ? world.signedIn(userId) : undefined;
}

serve(refreshToken, ({ RefreshToken }, visit) => {
  const user = whoseRefresh(RefreshToken, visit) ?? refuse(4003, ['登录已失效，请重新登录', 'Please log in again']);
  const { used } = loginsOf(visit.world);
  if (!used.has(RefreshToken)) used.set(RefreshToken, Date.now() + minute);
  const { Token, RefreshToken: next } = enter(user);
  return { Token, RefreshToken: next };
});

serve(isLoginByRefreshToken, ({ RefreshToken }, visit) => ({ IsLogin: !!whoseRefresh(RefreshToken, visit) }));
serve(signoutByRefreshToken, ({ RefreshToken }, { world }) => {
  loginsOf(world).used.set(RefreshToken, 0);
  return true;
});
serve(getChildTokenFor, ({ Token }) => ({
  ChildToken: makeToken('access', readToken('access', Token) ?? refuse(4003, ['登录已失效', 'Please log in again'])),
}));

/** Made when it is first asked for; a restarted service has another. */
const keysOf = (world: World) => world.part('keys', () => pki.rsa.generateKeyPair(2048));
serve(getLoginKey, (_sent, { world }) => ({ PublicKey: pki.publicKeyToPem(keysOf(world).publicKey) }));
/** Reads what the app has ciphered with the public key. */
export const decipher = (world: World, text: string): string =>
  util.decodeUtf8(keysOf(world).privateKey.decrypt(util.decode64(text)));
serve(getOppoCertificate, () => '');

/** Steam cookies come ciphered; the page that plays Steam writes the account's id into them. */
export function steamIdOf(ciphered: string): string {
  const des = ciphers.createDecipher('DES-CBC', localCookieKey);
  des.start({ iv: localCookieKey });
  des.update(util.createBuffer(util.decode64(ciphered)));
  return (
    (des.finish() && /steamLoginSecure=(\d{17})/.exec(des.output.toString())?.[1]) ||
    refuse(60014, ['Steam登录已失效，请重新登录', 'Please sign in to Steam again'])
  );
}

type OutsideAccount = Pick<OutsideLogin, 'RegisterType' | 'AuthorizeCode' | 'SteamCookie'>;

const outsideId = ({ RegisterType, AuthorizeCode, SteamCookie }: OutsideAccount) =>
  Number(RegisterType) === 6 ? steamIdOf(SteamCookie ?? '') : (AuthorizeCode ?? '');

/** An account is known by its Steam id or by its phone number, and by nothing else. */
const enterFrom = (user: User, account: OutsideAccount) =>
  Number(account.RegisterType) === 6 ? enter(user, { LoginType: 6, RegisterAccount: outsideId(account) }) : enter(user);

serve(loginByOutsideAccount, (sent, { world }) => {
  const id = outsideId(sent);
  const known = loginsOf(world).outside.get(`${sent.RegisterType} ${id}`);
  if (known) return enterFrom(known, sent);
  const account = sent.RegisterType === 6 && world.accounts.get(id);
  return account
    ? refuse(60013, ['Steam账号已绑定', 'This Steam account belongs to somebody'], {
        UserName: account.owner.name,
        NickName: account.name,
      })
    : refuse(60012, ['请先绑定手机号', 'Please bind a phone number first']);
});

serve(bindOutsideAccount, (sent, { world }) => {
  const id = outsideId(sent);
  if (sent.IsBind === 1) checkCode(world, sent.PhoneNo, sent.VerfyCode);
  // Who doesn't want to bind a phone gets an account all the same: under a number that nobody has.
  const user = world.userByPhone(sent.IsBind === 1 ? sent.PhoneNo : `100${randomFrom(id).digits(8)}`);
  loginsOf(world).outside.set(`${sent.RegisterType} ${id}`, user);
  return sent.IsBind === 1 ? enter(user) : enterFrom(user, sent);
});

// What is meant for the Alipay app is the address of a page that plays it.
serve(getAlipayAuth, (_sent, { origin }) => `${origin}/play/alipay`);

pages.push(
  {
    path: '/play/alipay',
    draw: (query) =>
      drawChoices(
        query,
        ['支付宝', 'Alipay'],
        ['Tavrolin 请求使用你的支付宝账号登录', 'Tavrolin wants to log you in with your Alipay account'],
        [
          {
            name: ['同意', 'Agree'],
            says: { resultStatus: '9000', result: 'success=true&auth_code=local-alipay&result_code=200', memo: '' },
          },
          { name: ['取消', 'Cancel'], says: { resultStatus: '6001', result: '', memo: '' } },
          { name: ['支付宝出错', 'Alipay fails'], says: { resultStatus: '4000', result: '', memo: '' } },
        ],
      ),
  },
  {
    path: '/play/apple',
    draw: (query) =>
      drawChoices(
        query,
        ['Apple 账户', 'Apple Account'],
        ['使用你的 Apple 账户登录 Tavrolin', 'Log in to Tavrolin with your Apple Account'],
        [
          { name: ['继续', 'Continue'], says: { user: 'local-apple', authorizationCode: 'local-apple' } },
          { name: ['取消', 'Cancel'], says: {} },
        ],
      ),
  },
  {
    path: '/play/steam',
    draw: (query, { world }) => {
      const cookies = (id: string) => ({ cookies: `steamLoginSecure=${id}%7C%7Clocal; sessionid=local; ` });
      const accounts: Choice[] = [
        ...world
          .userByPhone('13800138000')
          .accounts.map(({ name, steamId }): Choice => ({
            name: [`${name}（已绑定平台账号）`, `${name} (belongs to an account)`],
            says: cookies(steamId),
          })),
        { name: ['新的 Steam 账号', 'A new Steam account'], says: cookies('76561199000000001') },
      ];
      const look = '<style>html { background: #171a21 }</style>';
      return drawChoices(
        query,
        ['Steam 登录', 'Sign in to Steam'],
        ['选择要登录的 Steam 账号', 'Choose the account to sign in with'],
        accounts,
        look,
      );
    },
  },
);
