export interface AppleSignIn {
  user: string;
  authorizationCode: string;
}

/** In a browser, Apple's login is a page of its own. */
export const hasAppleSignIn = false;
export const signInWithApple = async (): Promise<AppleSignIn | undefined> => undefined;
