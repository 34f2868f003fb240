import { Keyboard } from 'react-native';
import { getLimitCaptcha } from '@/core/api/login';
import { callApi, Failure } from './callApi';
import { pause } from '@/core/helpers/pause';
import { askForLogin } from '@/core/login/logout';
import { refreshSaveToken } from '@/core/login/refresh';
import { session } from '@/core/login/session';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { openPrompt } from '@/core/navigation/prompt';
import { Router } from '@/core/navigation/router';
import type { ApiResponse } from '@/core/contract';
import type { ErrorRouting, Outgoing } from './FetchManager';

/** The parameters of "/TCaptchaView". */
export interface CaptchaRouteParams {
  TCodeAppID: string;
  /** The server wants it back with the solution. */
  guid: string;
  /** Called when the limit is lifted, not when the captcha is closed. */
  onEnd: (isLifted: true) => void;
}

/** It takes the server a moment to lift the limit. */
const LIFTING = 2000;

/** The result of a captcha; "missing": it couldn't be loaded. */
type Lifting = 'lifted' | 'closed' | 'missing';
let lifting: Promise<Lifting> | undefined;

async function showCaptcha(guid: string): Promise<Lifting> {
  try {
    const { TCaptchaConfigAppId } = await callApi(getLimitCaptcha, undefined, { quiet: true });
    // The app's first requests are sent before a screen can open.
    await new Promise<void>((resolve) => Router.whenReady(resolve));
    // The loading indicator of a waiting request would block the captcha.
    ToastUtil.hideLoading();
    const isLifted = await new Promise<boolean>((onEnd) => {
      Router.push('/TCaptchaView', { TCodeAppID: TCaptchaConfigAppId, guid, onEnd });
      Router.whenClosed('/TCaptchaView', () => onEnd(false));
    });
    if (!isLifted) return 'closed';
    await pause(LIFTING);
    return 'lifted';
  } catch {
    return 'missing';
  }
}

/** Shows one captcha at a time. All limited requests wait for the same one. */
function liftLimit(guid: string): Promise<Lifting> {
  lifting ??= showCaptcha(guid).finally(() => (lifting = undefined));
  return lifting;
}

/** What becomes of a request that has met the limit. */
const afterLimit = async ({ StatusData }: ApiResponse) =>
  (({ lifted: 'replay', closed: 'shown', missing: 'unreached' }) as const)[await liftLimit(StatusData.ResultMsg ?? '')];

async function renew(outgoing: Outgoing, token: string): ReturnType<ErrorRouting> {
  if (!session.isSignedIn) {
    if (!outgoing.quiet && !(outgoing.isQuery && Router.hasJustLeftLogin())) askForLogin();
    return 'shown';
  }
  // Another request has renewed it meanwhile.
  if (token !== session.token) return 'renewed';
  if (outgoing.address.includes('/Api/SteamGoods/SellGoodsQuery')) Keyboard.dismiss();
  try {
    await refreshSaveToken();
    return 'renewed';
  } catch (error) {
    if (!(error instanceof Failure && error.is(-1, 429))) return 'shown';
    return error.isUnreached || outgoing.quiet ? 'unreached' : afterLimit(error.envelope);
  }
}

const steamErrors: (number | string)[] = [400101, 500101, 500102, 700101, 700102, 800101, 900101];
/** Its screen shows by itself that there is no Steam account. */
const friendList = '/Api/User/GetUserFriendList';

/** Handles the errors that concern the whole app. All others are left to the caller. */
export const routeError: ErrorRouting = async (outgoing: Outgoing, envelope: ApiResponse, token: string) => {
  const { ResultCode: code, ResultMsg, ReturnModel } = envelope.StatusData;
  if (code === 429) return outgoing.quiet ? 'own' : afterLimit(envelope);
  // A request with its own token says nothing about the current login.
  if (outgoing.token !== undefined) return 'own';
  if (code === 4001 || code === 400001) return outgoing.isRenewed ? 'own' : renew(outgoing, token);
  if (outgoing.quiet) return 'own';

  if (code === 4002)
    openPrompt(outgoing.from, '/TipRealAuth', { type: outgoing.address.endsWith('/Api/SPBIncome/Balance') ? 1 : 0 });
  else if (code === 600101) ToastUtil.showText(ResultMsg || t('refused'));
  else if (steamErrors.includes(code) && !(code === 900101 && outgoing.address.endsWith(friendList))) {
    openPrompt(outgoing.from, '/TipBindSteam', { errorCode: code, returnModel: ReturnModel ?? null });
  } else return 'own';
  return 'shown';
};
