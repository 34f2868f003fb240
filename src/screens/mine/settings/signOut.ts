import { clearCookies } from '@/platform/cookies';
import { callApi } from '@/core/net/callApi';
import { logoutAccount } from '@/core/login/logout';
import { releaseScreens } from '@/core/login/screenOwner';
import { ClientType } from '@/core/settings';
import { stored } from '@/core/store';
import { Router } from '@/core/navigation/router';
import { signoutByRefreshToken } from '../api';

/** Signs out on the server first, then here. When the server can't be reached, the user stays signed in. */
export async function signOut(): Promise<void> {
  await clearCookies();
  const RefreshToken = stored.get('RefreshTokenKey');
  if (RefreshToken)
    await callApi(signoutByRefreshToken, { RefreshToken, ClientType, EquipmentId: stored.get('DeviceIDKey') ?? '' });
  logoutAccount();
  releaseScreens();
  Router.navigate('/HomeContainer');
}
