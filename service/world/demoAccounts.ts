import type { User, World } from '.';
import type { Name } from './terms';

/** What is special about an account, by its phone number. "/play" lists them. */
export const demoAccounts = new Map<string, Name[]>();

/** Names a phone number that is worth logging in with. An area that gives the account something of its own says so here, too. */
export function demoAccount(phone: string, special: Name): string {
  demoAccounts.set(phone, [...(demoAccounts.get(phone) ?? []), special]);
  return phone;
}

/** What accounts have besides the usual, by their phone number. Runs once, when the account is created. */
export const demoBelongings = new Map<string, (world: World, user: User) => void>();
