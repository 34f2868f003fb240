import { AppState, Linking, NativeModules, Platform } from 'react-native';

/** "9000" for success, "6001" if the user has cancelled. Any other code is a failure, whose reason may be in `memo`. */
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

/**
 * How long to wait for a result after the user is back, in milliseconds. The Alipay app's own back button returns one
 * within this time.
 */
const RESULT = 2000;

/** Resolves when the user has returned from another app without a result. */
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

/**
 * Pays an order. `text` is from the server. Without a result, the user has returned in another way, and may have paid.
 */
export async function pay(order: string): Promise<AlipayResult | undefined> {
  // iOS doesn't report such a return. Without the Alipay app, the user pays on a page inside this app, and leaving it
  // may only mean that they read a message.
  const isSilent = Platform.OS === 'ios' && (await Linking.canOpenURL('alipays://').catch(() => false));
  return isSilent ? Promise.race([module?.pay(order), backWithout()]) : module?.pay(order);
}

/** The URL scheme with which the Alipay app returns to this one. */
export const setAlipayScheme = (scheme: string): void => module?.setAlipayScheme(scheme);
/** In the test environment no money is real. */
export const setAlipaySandbox = (isTest: boolean): void => module?.setAlipaySandbox(isTest);
