/** A web page needs no registration. */
export const registerApp = async (_appId: string, _universalLink: string): Promise<boolean> => false;
