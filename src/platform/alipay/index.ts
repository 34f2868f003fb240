import { AppState, Linking, NativeModules, Platform } from 'react-native';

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

/** The native module of the Alipay app, which only release builds include. */
const module = NativeModules.Alipay as AlipayModule | undefined;

/** Signs in with Alipay. The server provides the text. */
export const authorise = async (text: string): Promise<AlipayResult> =>
  module ? module.authInfo(text) : { resultStatus: '4000', result: '', memo: '' };

/** Whether this build includes the module. */
export const hasAlipay = !!module;

/** The result of whoever comes back by the Alipay app's own button is there within this time. */
const RESULT = 2000;

/** Resolves once the user is back from another app, and has brought no result. */
const backWithout = (): Promise<undefined> =>
  new Promise((resolve) => {
    let isAway = false;
    const state = AppState.addEventListener('change', (now) => {
      isAway ||= now === 'background';
      if (!isAway || now !== 'active') return;
      state.remove();
      setTimeout(() => resolve(undefined), RESULT);
    });
  });

/** Pays an order. The server provides the text. Without a result, the user came back in another way and may have paid. */
export async function pay(order: string): Promise<AlipayResult | undefined> {
  // iPhones tell of no such return. Without the app the user pays on a page in this one, and may only read a message elsewhere.
  const isSilent = Platform.OS === 'ios' && (await Linking.canOpenURL('alipays://').catch(() => false));
  return isSilent ? Promise.race([module?.pay(order), backWithout()]) : module?.pay(order);
}

/** The URL scheme with which the Alipay app returns to this one. */
export const setAlipayScheme = (scheme: string): void => module?.setAlipayScheme(scheme);
/** In the test environment no money is real. */
export const setAlipaySandbox = (isTest: boolean): void => module?.setAlipaySandbox(isTest);
