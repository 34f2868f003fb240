import { Linking } from 'react-native';
import type { Opening } from './types';

/** Opens a QQ group in its app. */
export async function openGroup(number: string): Promise<Opening> {
  // `app.config.ts` has to list the scheme.
  const link = `mqqapi://card/show_pslcard?src_type=internal&version=1&card_type=group&uin=${encodeURIComponent(number)}`;
  if (!number || !(await Linking.canOpenURL(link).catch(() => false))) return 'missing';
  return Linking.openURL(link).then(
    () => 'opened',
    () => 'failed',
  );
}

export const openGroupPage = (address: string): Promise<unknown> => Linking.openURL(address);
