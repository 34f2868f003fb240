/** A page has no advertising id. */
export const hasAdvertisingId = false;
export const initAdvertising = async (_certificate: string): Promise<string> => '';
export const getAdvertisingId = async (): Promise<string> => '';
