import { getChildTokenFor, isLoginByRefreshToken } from '@/core/api/login';
import { callApi, Failure } from '@/core/net/callApi';
import { isSuccess, send } from '@/core/net/FetchManager';
import { SisterDomain } from '@/core/settings';
import { stored } from '@/core/store';

/*
 * All login functions under one name, for callers that know them as `LoginTool`. New code imports each from its own file.
 * What is written out below exists for those callers only.
 */
export * from '@/core/login/accounts';
export * from '@/core/login/advertising';
export * from '@/core/login/completion';
export * from '@/core/login/device';
export * from '@/core/login/logout';
export * from '@/core/login/refresh';
export * from '@/core/login/signIns';

/** Whether the server still accepts the stored login. */
export async function checkLogin(): Promise<boolean> {
  const RefreshToken = stored.get('RefreshTokenKey');
  return !!RefreshToken && !!(await callApi(isLoginByRefreshToken, { RefreshToken }))?.IsLogin;
}

/** The host of an address on the sister platform; `undefined` for any other, however similar. */
function sisterHostOf(address: string, domain = SisterDomain): string | undefined {
  const host = /^https:\/\/([\w.-]+)(?:[/?#]|$)/.exec(address)?.[1]?.toLowerCase();
  return domain && host && (host === domain || host.endsWith(`.${domain}`)) ? host : undefined;
}

/** Gets a token for a page on the sister platform, sends it to that page's host, and returns the response. */
export async function getChildToken(address: string): Promise<unknown> {
  const host = sisterHostOf(address);
  if (!host) return undefined;
  const { ChildToken } = await callApi(getChildTokenFor, { Token: stored.get('TokenKey') ?? '', ServiceType: host });
  const { envelope, isShown } = await send({
    method: 'postjson',
    address: `https://${host}/Api/Token/Save`,
    parameters: { ChildToken },
    token: '',
  });
  if (!isSuccess(envelope)) throw new Failure(envelope, isShown);
  stored.set(`${host}-Token`, ChildToken);
  return envelope.StatusData.ResultData;
}
