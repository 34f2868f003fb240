import type { SteamAccount, World } from '../world';

/** Where items will go: nobody can unbind such an account. Each trade adds a function for what it has under way. */
export const accountUses: ((world: World) => Iterable<SteamAccount | undefined>)[] = [];

/** Something is on its way to one of these accounts, or holds an item of theirs. */
export const areInUse = (world: World, accounts: readonly SteamAccount[]): boolean =>
  accountUses.some((uses) => [...uses(world)].some((account) => account && accounts.includes(account))) ||
  [...world.assets.values()].some(({ heldBy, account }) => heldBy && accounts.includes(account));
