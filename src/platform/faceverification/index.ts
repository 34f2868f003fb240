import { NativeModules } from 'react-native';

interface FaceModule {
  initSDK: () => Promise<unknown>;
  getMetaInfo: () => Promise<string | Record<string, unknown>>;
  /** JSON text or a record; `code` 1000: it is the person. */
  verifyWithID: (certificationId: string, options: Record<string, string>) => Promise<unknown>;
}

/** Scans a face, and has it judged by the verification service. Part of release builds. */
const module = NativeModules.AliyunAuth as FaceModule | undefined;

export const initSDK = async (): Promise<unknown> => module?.initSDK();
/** What the server must know of the phone to open a verification. */
export const getMetaInfo = async (): Promise<string | Record<string, unknown>> => (await module?.getMetaInfo()) ?? '';
/** Fails where there is no such module. */
export const verifyWithID = async (certificationId: string, options: Record<string, string>): Promise<unknown> =>
  module ? module.verifyWithID(certificationId, options) : Promise.reject(new Error());
