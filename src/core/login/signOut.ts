import { signoutByRefreshToken } from '@/core/api/login';
import { callApi, Failure } from '@/core/net/callApi';
import { logoutAccount } from '@/core/login/logout';
import { session } from '@/core/login/session';
import { ClientType } from '@/core/settings';
import { stored } from '@/core/store';
import { leaveFor } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';

/**
 * Signs out on the server first, then here. When the server can't be reached, the user stays signed in. Whom it refuses is signed out
 * already: with its own token, the request asks for no login.
 */
export async function signOut(): Promise<void> {
  const { login } = session;
  const RefreshToken = stored.get('RefreshTokenKey');
  if (RefreshToken)
    await callApi(
      signoutByRefreshToken,
      { RefreshToken, ClientType, EquipmentId: stored.get('DeviceIDKey') ?? '' },
      { token: session.token },
    ).catch((error: unknown) => {
      if (!(error instanceof Failure) || error.isUnreached) throw error;
    });
  // Whoever has gone on before the server has answered may be filling in a form.
  leaveFor('/HomeContainer', () => {
    // Somebody else is signed in by now.
    if (login !== session.login) return;
    logoutAccount();
    Router.navigate('/HomeContainer');
  });
}
