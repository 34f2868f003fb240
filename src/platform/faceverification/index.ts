import { NativeModules } from 'react-native';

interface FaceModule {
  initSDK: () => Promise<unknown>;
  getMetaInfo: () => Promise<string | Record<string, unknown>>;
  /** Returns a JSON text or an object. `code` 1000 means that the face matches. */
  verifyWithID: (certificationId: string, options: Record<string, string>) => Promise<unknown>;
}

/** Scans a face and sends it to the verification service. Only release builds include the module. */
const module = NativeModules.AliyunAuth as FaceModule | undefined;

/** Whether this build includes the module. */
export const hasFaceCheck = !!module;

export const initSDK = async (): Promise<unknown> => module?.initSDK();
/** Details of the phone that the server needs to start a verification. */
export const getMetaInfo = async (): Promise<string | Record<string, unknown>> => (await module?.getMetaInfo()) ?? '';
/** Scans the face. Rejects if the module is missing. */
export const verifyWithID = async (certificationId: string, options: Record<string, string>): Promise<unknown> =>
  module ? module.verifyWithID(certificationId, options) : Promise.reject(new Error());
