import { cipher as ciphers, pki, util } from 'node-forge';
import {
  bindOutsideAccount,
  getAlipayAuth,
  getCaptchaConfig,
  getChildTokenFor,
  getLoginKey,
  getOppoCertificate,
  isLoginByRefreshToken,
  signoutByRefreshToken,
  localCookieKey,
  loginByOutsideAccount,
  loginByPhone,
  sendVerifyCode,
  type OutsideLogin,
} from '@/core/api/login';
import { refreshToken, type LoginResult } from '@/core/api/user';
import { captchaAppId, isSolved } from '@service/outside/captcha';
import { phoneOfCarrier } from '@service/outside/carrier';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { sendText } from '@service/outside/messages';
import { isBound } from '@service/outside/steam';
import { drawChoices, pages } from '@service/core/pages';
import { say } from '@service/records/records';
import { makeToken, readToken } from '@service/core/tokens';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day, minute } from '@service/world/time';

interface Code {
  text: string;
  sentAt: number;
  /** Wrong attempts since it was sent. */
  wrong: number;
}

interface Logins {
  /** The last code of each phone number. */
  codes: Map<string, Code>;
  /** Linked accounts of other companies, by "type id". */
  outside: Map<string, User>;
  /** Used refresh tokens, and until when they are still valid. */
  used: Map<string, number>;
}

const loginsOf = (world: World): Logins =>
  world.part('logins', () => ({ codes: new Map(), outside: new Map(), used: new Map() }));

/** Accepted for every number, so that tests needn't read text messages. */
const anyCode = '888888';

const LOCK = 60_000;
export const WRONG_CODE = 60002;

/** A second code within five minutes needs a captcha. */
const needsCaptcha = (world: World): boolean =>
  [...loginsOf(world).codes.values()].some(({ sentAt }) => Date.now() - sentAt < 5 * minute);

serve(getCaptchaConfig, (_sent, { world }) => ({
  IsNeedGraphicVerifyCode: needsCaptcha(world),
  Type: '1',
  TCaptchaConfigAppId: captchaAppId,
}));

/** Sends a code to a phone, at most once a minute. For all areas. */
export function sendCodeTo(phone: string, proof: { TCodeTicket?: string }, visit: Visit): null {
  const { world } = visit;
  const { codes } = loginsOf(world);
  const last = codes.get(phone);
  const left = last ? Math.ceil((last.sentAt + LOCK - Date.now()) / 1000) : 0;
  if (left > 0) refuse(60005, ['验证码已发送，请稍后再试', 'A code is on its way already'], { ResidueTime: left });
  if (needsCaptcha(world) && !isSolved(proof.TCodeTicket))
    refuse(60006, ['安全验证未通过', 'The security check failed']);
  const code = randomFrom(`${phone} ${Date.now()}`).digits(6);
  codes.set(phone, { text: code, sentAt: Date.now(), wrong: 0 });
  const words = [
    `验证码 ${code}，5 分钟内有效。请勿告诉他人。`,
    `${code} is your code. It is good for 5 minutes. Tell nobody.`,
  ] as const;
  sendText(world, phone, say(words, visit));
  return null;
}

/** Checks a phone's code and invalidates it. Too many wrong ones lock the login. */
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
    refuse(WRONG_CODE, ['验证码错误或已失效', 'Wrong code, or it has expired']);
  }
  // Valid once; the wait for the next code stays as it is.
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
      world.userWithPhone(
        phoneOfCarrier(FlashToken) ??
          refuse(60003, [
            '本机号码认证失败，请使用验证码登录',
            'This phone’s number can’t be checked. Log in with a code.',
          ]),
      ),
    );
  checkCode(world, PhoneNo, VerfyCode);
  return enter(world.userWithPhone(PhoneNo));
});

/** The user of a refresh token. A used one stays valid for another minute, since its response may have been lost. */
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

/** Created at the first request; a restarted service has another. */
const keysOf = (world: World) => world.part('keys', () => pki.rsa.generateKeyPair(2048));
serve(getLoginKey, (_sent, { world }) => ({ PublicKey: pki.publicKeyToPem(keysOf(world).publicKey) }));
/** Decrypts what the app has encrypted with the public key. */
export const decipher = (world: World, text: string): string =>
  util.decodeUtf8(keysOf(world).privateKey.decrypt(util.decode64(text)));
serve(getOppoCertificate, () => '');

/** Decrypts Steam cookies. The page that plays Steam writes the account's id into them. */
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
  RegisterType === 6 ? steamIdOf(SteamCookie ?? '') : (AuthorizeCode ?? '');

/** The app names a saved account by its Steam id or its phone number. */
const enterFrom = (user: User, account: OutsideAccount) =>
  account.RegisterType === 6 ? enter(user, { LoginType: 6, RegisterAccount: outsideId(account) }) : enter(user);

serve(loginByOutsideAccount, (sent, { world }) => {
  const id = outsideId(sent);
  const known = loginsOf(world).outside.get(`${sent.RegisterType} ${id}`);
  if (known) return enterFrom(known, sent);
  const account = sent.RegisterType === 6 && world.accounts.get(id);
  return account && isBound(account)
    ? refuse(60013, ['Steam账号已绑定', 'This Steam account belongs to somebody'], {
        UserName: account.owner.name,
        NickName: account.name,
      })
    : refuse(60012, ['请先绑定手机号', 'Please link a phone number first']);
});

serve(bindOutsideAccount, (sent, { world }) => {
  const id = outsideId(sent);
  if (sent.IsBind === 1) checkCode(world, sent.PhoneNo, sent.VerfyCode);
  // Without a phone the account gets a made-up number that starts with 100.
  const user = world.userWithPhone(sent.IsBind === 1 ? sent.PhoneNo : `100${randomFrom(id).digits(8)}`);
  loginsOf(world).outside.set(`${sent.RegisterType} ${id}`, user);
  return sent.IsBind === 1 ? enter(user) : enterFrom(user, sent);
});

// The address of the page that plays the Alipay app, in place of that app's parameters.
serve(getAlipayAuth, (_sent, { origin }) => `${origin}/play/alipay`);

pages.push(
  {
    path: '/play/alipay',
    plays: ['支付宝登录', 'Alipay’s login'],
    isOpenedByApp: true,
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
    plays: ['Apple 登录', 'Apple’s login'],
    isOpenedByApp: true,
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
);
