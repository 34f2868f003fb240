import * as Apple from 'expo-apple-authentication';

export interface AppleSignIn {
  user: string;
  authorizationCode: string;
}

export const hasAppleSignIn = true;

/** Signs in with Apple. `undefined` if the user has cancelled, or if Apple doesn't know the account any more. */
export async function signInWithApple(): Promise<AppleSignIn | undefined> {
  try {
    const { user, authorizationCode } = await Apple.signInAsync({
      requestedScopes: [Apple.AppleAuthenticationScope.FULL_NAME, Apple.AppleAuthenticationScope.EMAIL],
    });
    const isAuthorised =
      (await Apple.getCredentialStateAsync(user)) === Apple.AppleAuthenticationCredentialState.AUTHORIZED;
    return isAuthorised && user && authorizationCode ? { user, authorizationCode } : undefined;
  } catch {
    return undefined;
  }
}
