/** A web page can't scan faces. The local service simulates the check. */
export const hasFaceCheck = false;
export const initSDK = async (): Promise<unknown> => undefined;
export const getMetaInfo = async (): Promise<string | Record<string, unknown>> => '';
export const verifyWithID = async (_certificationId: string, _options: Record<string, string>): Promise<unknown> =>
  Promise.reject(new Error());
