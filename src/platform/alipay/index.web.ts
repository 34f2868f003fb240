export interface AlipayResult {
  resultStatus: string;
  result: string;
  memo: string;
}

/** A page can't reach the Alipay app. */
export const authorise = async (_text: string): Promise<AlipayResult> => ({
  resultStatus: '4000',
  result: '',
  memo: '',
});
export const hasAlipay = false;
export const pay = async (_order: string): Promise<AlipayResult | undefined> => undefined;
export const setAlipayScheme = (_scheme: string): void => undefined;
export const setAlipaySandbox = (_isTest: boolean): void => undefined;
