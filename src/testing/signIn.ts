import { stored } from '@/core/store';
import { makeToken } from '@service/core/tokens';

/** Signs a user of the local service in. `more`: what else the phone has stored, such as `{ LanguageAutoKey: false }` for Chinese. */
export const signIn = (userId: string, more: Parameters<typeof stored.change>[0] = {}): void =>
  stored.change({ TokenKey: makeToken('access', userId), ...more });
