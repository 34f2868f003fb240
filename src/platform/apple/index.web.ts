export interface AppleSignIn {
  user: string;
  authorizationCode: string;
}

/** In the browser Apple signs people in on a page of its own. */
export const hasAppleSignIn = false;
export const signInWithApple = async (): Promise<AppleSignIn | undefined> => undefined;
