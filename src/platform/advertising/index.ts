import { NativeModules } from 'react-native';

interface AdvertisingModule {
  /** Resolves with a result code. "-1" and "1008616" mean that the certificate wasn't accepted. */
  init: (certificate: string) => Promise<string | number>;
  getOAID: () => Promise<string>;
}

/** Part of Android builds for the shops that want it. */
const module = NativeModules.MsaModule as AdvertisingModule | undefined;

export const hasAdvertisingId = !!module;
export const initAdvertising = async (certificate: string): Promise<string> =>
  String((await module?.init(certificate)) ?? '');
/** Empty when there is none. */
export const getAdvertisingId = async (): Promise<string> => (await module?.getOAID().catch(() => '')) ?? '';
