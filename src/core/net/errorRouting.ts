import { Keyboard } from 'react-native';
import { getLimitCaptcha } from '@/core/api/login';
import { callApi, Failure } from './callApi';
import { askForLogin } from '@/core/login/logout';
import { refreshSaveToken } from '@/core/login/refresh';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import type { ApiResponse } from '@/core/contract';
import type { ErrorRouting, Outgoing } from './FetchManager';

/** What "/TCaptchaView" is opened with. */
export interface CaptchaRouteParams {
  TCodeAppID: string;
  /** Goes back to the server with the solution. */
  guid: string;
  /** The limit is lifted. Closing the captcha needs no call. */
  onEnd: (isLifted: true) => void;
}

/** The server takes a moment to know that the limit is lifted. */
const LIFTING = 2000;

/** How a captcha ended; "missing": there was none to be had. */
type Lifting = 'lifted' | 'closed' | 'missing';
let lifting: Promise<Lifting> | undefined;

async function showCaptcha(guid: string): Promise<Lifting> {
  try {
    const { TCaptchaConfigAppId } = await callApi(getLimitCaptcha, undefined, { quiet: true });
    // The first requests of a start leave before a screen can open.
    await new Promise<void>((resolve) => Router.whenReady(resolve));
    // The loading sign of a request that waits here would hold back every tap on the captcha.
    ToastUtil.hideLoading();
    const isLifted = await new Promise<boolean>((onEnd) => {
      Router.push('/TCaptchaView', { TCodeAppID: TCaptchaConfigAppId, guid, onEnd });
      Router.whenClosed('/TCaptchaView', () => onEnd(false));
    });
    if (!isLifted) return 'closed';
    await new Promise((resolve) => setTimeout(resolve, LIFTING));
    return 'lifted';
  } catch {
    return 'missing';
  }
}

/** One captcha at a time. Whatever meets the limit meanwhile waits for the same one. */
function liftLimit(guid: string): Promise<Lifting> {
  lifting ??= showCaptcha(guid).finally(() => (lifting = undefined));
  return lifting;
}

async function renew(outgoing: Outgoing, token: string): ReturnType<ErrorRouting> {
  // Another request has renewed it since this one left.
  if (token !== (stored.get('TokenKey') ?? '')) return 'renewed';
  if (!stored.get('RefreshTokenKey')) {
    if (!outgoing.quiet) askForLogin();
    return 'shown';
  }
  if (outgoing.address.includes('/Api/SteamGoods/SellGoodsQuery')) Keyboard.dismiss();
  try {
    await refreshSaveToken();
    return 'renewed';
  } catch (error) {
    return error instanceof Failure && error.is(-1) ? 'unreached' : 'shown';
  }
}

/** Opens what explains an error. It takes the place of the cash desk, which can't go on. */
function openPrompt(route: '/TipRealAuth' | '/TipBindSteam', params: Record<string, unknown>): void {
  ToastUtil.hideLoading();
  if (Router.getCurrentRouteName() === '/CashDeskView') Router.replace(route, params);
  else Router.navigate(route, params);
}

function askForRealName(outgoing: Outgoing): void {
  const current = Router.getCurrentRouteName();
  // Where to go when the user has proved who he is.
  if (current && current !== '/TipRealAuth') stored.set('SpecialSkipNameKey', current);
  openPrompt('/TipRealAuth', { type: outgoing.address.endsWith('/Api/SPBIncome/Balance') ? 1 : 0 });
}

const steamErrors = [400101, 500101, 500102, 700101, 700102, 800101, 900101];
/** Has its own way to say that there is no Steam account. */
const friendList = '/Api/User/GetUserFriendList';

/** The errors that concern the whole app, whoever asked. Everything else is left to the one who did. */
export const routeError: ErrorRouting = async (outgoing: Outgoing, envelope: ApiResponse, token: string) => {
  const { ResultCode, ResultMsg, ReturnModel } = envelope.StatusData;
  const code = Number(ResultCode);
  // What is asked for somebody else has nothing to do with the login in use.
  if (outgoing.token !== undefined) return 'own';
  if (code === 4001 || code === 400001) return outgoing.isRenewed ? 'own' : renew(outgoing, token);
  if (outgoing.quiet) return 'own';

  if (code === 4002) askForRealName(outgoing);
  else if (code === 429)
    return ({ lifted: 'replay', closed: 'shown', missing: 'unreached' } as const)[await liftLimit(ResultMsg)];
  else if (code === 600101) {
    ToastUtil.hideLoading();
    ToastUtil.showText(ResultMsg);
  } else if (steamErrors.includes(code) && !(code === 900101 && outgoing.address.endsWith(friendList))) {
    openPrompt('/TipBindSteam', { errorCode: ResultCode, returnModel: ReturnModel ?? null });
  } else return 'own';
  return 'shown';
};
