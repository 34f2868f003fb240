import { authorise, hasAlipay, type AlipayResult } from '@/platform/alipay';
import { hasAppleSignIn, signInWithApple, type AppleSignIn } from '@/platform/apple';
import { getAlipayAuth, loginByOutsideAccount, loginByPhone, type OutsideLogin } from '@/core/api/login';
import { pause } from '@/core/helpers/pause';
import { pauseLeft } from '@/core/helpers/time';
import { showFailure } from '@/core/net/actions';
import { callApi, Failure } from '@/core/net/callApi';
import { encrypt } from '@/core/net/ciphers';
import { logIn } from '@/core/login/completion';
import { getLoginDevice, getLoginOrigin } from '@/core/login/device';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';
import { requestSource, serviceOrigin } from '@/core/settings';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';

/*
 * Sign-ins without a screen of their own. Each shows its failures itself and never throws, but for that of Steam's page.
 */

const ONE_KEY_PAUSE = 3000;
let lastOneKey = -ONE_KEY_PAUSE;

/** One-key login with the carrier's token, which may arrive twice: the second is ignored. After a failure the phone-code login opens. */
export async function throttledAsyncLogin(FlashToken: string, isAutonomously: boolean): Promise<void> {
  if (pauseLeft(ONE_KEY_PAUSE, lastOneKey)) return;
  lastOneKey = Date.now();
  try {
    await logIn(
      async () => callApi(loginByPhone, { PhoneNo: '', VerfyCode: '', ...(await getLoginOrigin()), FlashToken }),
      isAutonomously,
    );
  } catch (error) {
    showFailure(error);
    Router.navigate('/PhoneCodeLogin', { isAutonomously });
  }
}

type OutsideAccount = Pick<OutsideLogin, 'RegisterType' | 'AppUserId' | 'AuthorizeCode' | 'SteamCookie'>;

const verify = (account: OutsideAccount, isAutonomously: boolean) =>
  logIn(
    async () =>
      callApi(loginByOutsideAccount, {
        ...(await getLoginDevice()),
        RequestSource: account.RegisterType === 3 ? 3 : requestSource(),
        ...account,
      }),
    isAutonomously,
  );

/** Alipay (2) and Apple (3). An account without a phone number continues at the phone binding. */
async function verifyHasBindedPhone(
  registerType: 2 | 3,
  appUserId: string,
  authCode: string,
  isAutonomously: boolean,
): Promise<void> {
  try {
    await verify({ RegisterType: registerType, AppUserId: appUserId, AuthorizeCode: authCode }, isAutonomously);
  } catch (error) {
    if (!(error instanceof Failure && error.is(60012))) return showFailure(error);
    // No screen can open while the system returns from the Alipay app.
    const page = frontPage();
    await pause(registerType === 2 ? 1000 : 0);
    page.push('/ThirdLoginBindPhone', { registerType, authCode, isAutonomously });
  }
}

/** Reads "auth_code" from pairs joined by "&"; the last one counts. */
const authCodeOf = (result: string): string =>
  result
    .split('&')
    .map((pair) => pair.split('='))
    .findLast(([name]) => name === 'auth_code')?.[1] ?? '';

export async function getAlipayUserInfoAuth(isAutonomously: boolean): Promise<void> {
  try {
    const text = await ToastUtil.showLoading(callApi(getAlipayAuth));
    const played =
      isOutsidePage(text) && ((await askOutsidePage(text, t('login_with_alipay'))) ?? { resultStatus: '6001' });
    const { resultStatus, result, memo } = (played || (await authorise(text))) as Partial<AlipayResult>;
    if (resultStatus === '9000') await verifyHasBindedPhone(2, '', authCodeOf(result ?? ''), isAutonomously);
    else
      ToastUtil.showText(
        resultStatus === '6001' ? t('alipay_cancelled') : memo || t(hasAlipay ? 'alipay_failed' : 'only_in_app'),
      );
  } catch (error) {
    showFailure(error);
  }
}

/** A cancelled Apple dialog shows no message. `closeOpener` runs once Apple has signed the user in: what follows shows in the app. */
export async function onAppleButtonPress(isAutonomously: boolean, closeOpener?: () => void): Promise<void> {
  const found = hasAppleSignIn
    ? await signInWithApple()
    : await askOutsidePage(`${serviceOrigin}/play/apple`, t('login_with_apple'));
  const { user, authorizationCode } = (found ?? {}) as Partial<AppleSignIn>;
  if (!user || !authorizationCode) return;
  closeOpener?.();
  await verifyHasBindedPhone(3, user, authorizationCode, isAutonomously);
}

/** Steam, with the cookies of its sign-in page. The phone binding replaces that page, which starts again after a refusal: this throws it. */
export async function verifySteamBindedPhone(isAutonomously: boolean, steamCookie = ''): Promise<void> {
  try {
    const SteamCookie = await encrypt(steamCookie);
    await verify({ RegisterType: 6, SteamCookie }, isAutonomously);
  } catch (error) {
    const params = { registerType: 6, authCode: '', isAutonomously, steamCookie } as const;
    if (error instanceof Failure && error.is(60012)) Router.replace('/ThirdLoginBindPhone', params);
    else if (error instanceof Failure && error.is(60013)) {
      const { UserName, NickName } = error.envelope.StatusData.ResultData as { UserName: string; NickName: string };
      Router.replace('/ThirdLoginBindPhone', {
        ...params,
        isQuickLogin: true,
        ZelAccount: UserName,
        steamAccountName: NickName,
      });
    } else throw error;
  }
}
