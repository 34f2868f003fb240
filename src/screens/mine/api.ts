import { post } from '@/core/contract';

/** Ends a login on the server; its tokens are worth nothing afterwards. */
export const signoutByRefreshToken = post<{ RefreshToken: string; ClientType: string; EquipmentId: string }, unknown>(
  'Login/SignoutByRefreshToken',
);
