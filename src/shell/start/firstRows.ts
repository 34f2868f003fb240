import { firstGame } from '@/core/account/games';
import { stored } from '@/core/store';
import { prefetchHome } from '@/screens/home/queries';

if (!stored.has('SELECTGAME')) stored.set('SELECTGAME', firstGame);

/**
 * Ends when home's questions are answered, or can't be. This file is the app's first import:
 * the questions leave while the rest of the code is still being read.
 */
export const firstRows: Promise<void> = prefetchHome();
