import { NativeModules } from 'react-native';

interface AdvertisingModule {
  /** Resolves with a result code. "-1" and "1008616" mean that the certificate wasn't accepted. */
  init: (certificate: string) => Promise<string | number>;
  getOAID: () => Promise<string>;
}

/** The native module, which only Android builds for certain stores include. */
const module = NativeModules.MsaModule as AdvertisingModule | undefined;

export const hasAdvertisingId = !!module;
export const initAdvertising = async (certificate: string): Promise<string> =>
  String((await module?.init(certificate)) ?? '');
/** The advertising id; empty if there is none. */
export const getAdvertisingId = async (): Promise<string> => (await module?.getOAID().catch(() => '')) ?? '';
