import { confirmLogin, scanLoginCode } from '@/core/api/scanLogin';
import { serveSignedIn, refuse } from '../core/dispatch';
import { drawPage, escape, pages } from '../core/pages';
import { qrCode } from '@/core/helpers/qrCode';
import type { User, World } from '../world';
import { randomFrom } from '../world/random';

/** A web page that shows a code and waits for a login by the app. */
interface WebLogin {
  until: number;
  state: 'waiting' | 'scanned' | 'in';
  user?: User;
}

const LIFE = 120_000;

const loginsOf = (world: World) => world.part('web logins', () => new Map<string, WebLogin>());

export function openWebLogin(world: World): string {
  const id = randomFrom(`web login ${Date.now()} ${Math.random()}`).digits(16);
  loginsOf(world).set(id, { until: Date.now() + LIFE, state: 'waiting' });
  return id;
}

export const loginCode = (origin: string, id: string): string => `${origin}/download.html?qrCodeId=${id}`;

/** The latest one that still waits. */
export const lastWebLogin = (world: World): string | undefined =>
  [...loginsOf(world)].findLast(([, { state, until }]) => state !== 'in' && until > Date.now())?.[0];

function find(world: World, id: string): WebLogin {
  const login = loginsOf(world).get(id);
  return login && login.state !== 'in' && login.until > Date.now()
    ? login
    : refuse(1, ['二维码已过期', 'This code has expired']);
}

serveSignedIn(scanLoginCode, ({ QRCodeId }, { world, user }) => {
  const login = find(world, QRCodeId);
  Object.assign(login, { state: 'scanned', user });
  return { ExpireTime: Math.ceil((login.until - Date.now()) / 1000) };
});

serveSignedIn(confirmLogin, ({ QRCodeId }, { world, user }) => {
  const login = find(world, QRCodeId);
  if (login.user !== user) refuse(500, ['请重新扫码', 'Please scan the code again']);
  login.state = 'in';
  return true;
});

function drawCode(text: string): string {
  const { size, path } = qrCode(text);
  return `<svg viewBox="-2 -2 ${size + 4} ${size + 4}" style="width:100%;background:#fff;border-radius:12px" shape-rendering="crispEdges"><path d="${path}"/></svg>`;
}

pages.push({
  path: '/web-login',
  plays: ['网页扫码登录', 'A web page that you log in by scanning its code'],
  draw: (query, { world, origin }) => {
    const id = query.id && loginsOf(world).has(query.id) ? query.id : openWebLogin(world);
    const { state, until, user } = loginsOf(world).get(id)!;
    const again = `<meta http-equiv="refresh" content="2;url=?id=${id}">`;
    if (state === 'in')
      return drawPage(
        query,
        '网页登录 · Web login',
        `<p>已登录：${escape(user!.name)} · Logged in</p><a href="?">退出 · Log out</a>`,
      );
    if (until < Date.now())
      return drawPage(
        query,
        '网页登录 · Web login',
        '<p>二维码已过期 · This code has expired</p><a href="?">刷新 · New code</a>',
      );
    const text =
      state === 'waiting'
        ? '请用 App 扫码登录 · Scan this with the app'
        : '已扫码，请在手机上确认 · Now confirm on the phone';
    return drawPage(query, '网页登录 · Web login', `<p>${text}</p>${drawCode(loginCode(origin, id))}`, again);
  },
});

// Opens when another app scans the code.
pages.push({
  path: '/download.html',
  draw: (query) =>
    drawPage(query, 'Tavrolin', '<p>请用 Tavrolin App 扫描此码 · Scan this code with the Tavrolin app</p>'),
});
