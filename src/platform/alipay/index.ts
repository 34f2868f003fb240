import { NativeModules } from 'react-native';

/** "9000": done; "6001": the user gave up; anything else failed, and `memo` may say why. */
export interface AlipayResult {
  resultStatus: string;
  /** Pairs joined by "&". */
  result: string;
  memo: string;
}

interface AlipayModule {
  authInfo: (text: string) => Promise<AlipayResult>;
  pay: (order: string) => Promise<AlipayResult | undefined>;
  setAlipayScheme: (scheme: string) => void;
  setAlipaySandbox: (isTest: boolean) => void;
}

/** The link to the Alipay app, which is part of release builds. */
const module = NativeModules.Alipay as AlipayModule | undefined;

/** Signs in with Alipay, by a text from the server. */
export const authorise = async (text: string): Promise<AlipayResult> =>
  module ? module.authInfo(text) : { resultStatus: '4000', result: '', memo: '' };

/** Whether this build has the link to the Alipay app. */
export const hasAlipay = !!module;

/** Pays an order, by a text from the server. No result: the user came back in another way, and may have paid. */
export const pay = async (order: string): Promise<AlipayResult | undefined> => module?.pay(order);

/** The scheme by which the Alipay app comes back. */
export const setAlipayScheme = (scheme: string): void => module?.setAlipayScheme(scheme);
/** In the test environment no money is real. */
export const setAlipaySandbox = (isTest: boolean): void => module?.setAlipaySandbox(isTest);
