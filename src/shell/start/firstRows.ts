import { firstGame } from '@/core/account/games';
import { stored } from '@/core/store';
import { prefetchHome } from '@/screens/home/queries';

if (!stored.has('SELECTGAME')) stored.set('SELECTGAME', firstGame);

/**
 * Resolves when home's first queries have ended. This file is the app's first import, so that they are sent while the rest of the
 * code still loads.
 */
export const firstRows: Promise<void> = prefetchHome();
