import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { getShop } from './api';

/** The user's shop. All pages of the Sell tab share one response. */
export const useShop = () => useApiQuery(getShop, undefined, { when: useIsSignedIn(), quiet: true });
