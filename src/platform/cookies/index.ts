import { NativeModules } from 'react-native';

/**
 * Clears the cookies of the app's web views, which signs the user out of their pages. On iOS, this only affects web
 * views with `incognito` and `sharedCookiesEnabled`. On Android, it affects all of them, and `incognito` would clear
 * the cookies, too.
 */
export const clearCookies = (): Promise<void> =>
  new Promise((resolve) => {
    const network = NativeModules.Networking as { clearCookies?: (done: () => void) => void } | undefined;
    if (network?.clearCookies) network.clearCookies(() => resolve());
    else resolve();
  });

interface CookieModule {
  /** Returns the cookies of an address by name. */
  get: (address: string) => Promise<Record<string, { value: string }>>;
  /** Only on iOS. */
  getAll?: () => Promise<Record<string, { value: string }>>;
  set: (
    address: string,
    cookie: { name: string; value: string; expires: string; domain: string; path: string },
  ) => Promise<unknown>;
}

/** The native module that reads cookies, including `HttpOnly` ones. Only release builds include it. */
const module = NativeModules.CookieManager as CookieModule | undefined;

export const canReadCookies = !!module;

const valuesOf = (found: Record<string, { value: string }> = {}): Record<string, string> =>
  Object.fromEntries(Object.entries(found).map(([name, { value }]) => [name, value]));

/** The cookies of an address, by name. */
export const getCookies = async (address: string): Promise<Record<string, string>> =>
  valuesOf(await module?.get(address));

/** All cookies of the app's web views. */
export const getAllCookies = async (): Promise<Record<string, string>> => valuesOf(await module?.getAll?.());

/** `Expire` is in seconds since 1970. */
export async function setCookie(
  address: string,
  { Key, Value, Expire }: { Key: string; Value: string; Expire: number },
): Promise<void> {
  const domain = /^https?:\/\/([^/:]+)/.exec(address)?.[1] ?? '';
  const expires = new Date(Expire * 1000).toISOString();
  await module?.set(address, { name: Key, value: Value, expires, domain, path: '/' });
}
