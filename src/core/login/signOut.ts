import { signoutByRefreshToken } from '@/core/api/login';
import { callApi } from '@/core/net/callApi';
import { logoutAccount } from '@/core/login/logout';
import { ClientType } from '@/core/settings';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';

/** Signs out on the server first, then here. When the server can't be reached, the user stays signed in. */
export async function signOut(): Promise<void> {
  const RefreshToken = stored.get('RefreshTokenKey');
  if (RefreshToken)
    await callApi(signoutByRefreshToken, { RefreshToken, ClientType, EquipmentId: stored.get('DeviceIDKey') ?? '' });
  logoutAccount();
  Router.navigate('/HomeContainer');
}
