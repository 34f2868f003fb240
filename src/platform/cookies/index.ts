import { NativeModules } from 'react-native';

/** Forgets the cookies of the pages that were shown inside the app: who signed in there is signed in no longer. */
export const clearCookies = (): Promise<void> =>
  new Promise((resolve) => {
    const network = NativeModules.Networking as { clearCookies?: (done: () => void) => void } | undefined;
    if (network?.clearCookies) network.clearCookies(() => resolve());
    else resolve();
  });

interface CookieModule {
  /** By name, each with its value. */
  get: (address: string) => Promise<Record<string, { value: string }>>;
  set: (
    address: string,
    cookie: { name: string; value: string; expires: string; domain: string; path: string },
  ) => Promise<unknown>;
}

/** Reads the cookies that pages keep from their own scripts. Part of release builds. */
const module = NativeModules.CookieManager as CookieModule | undefined;

export const canReadCookies = !!module;

/** The cookies of an address, by name. */
export async function getCookies(address: string): Promise<Record<string, string>> {
  const found = (await module?.get(address)) ?? {};
  return Object.fromEntries(Object.entries(found).map(([name, { value }]) => [name, value]));
}

/** `Expire` is in seconds since 1970. */
export async function setCookie(
  address: string,
  { Key, Value, Expire }: { Key: string; Value: string; Expire: number },
): Promise<void> {
  const domain = /^https?:\/\/([^/:]+)/.exec(address)?.[1] ?? '';
  const expires = new Date(Expire * 1000).toISOString();
  await module?.set(address, { name: Key, value: Value, expires, domain, path: '/' });
}
