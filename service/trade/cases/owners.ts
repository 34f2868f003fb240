import type { User, World } from '@service/world';
import type { Name } from '@service/world/terms';
import { heldIn } from '../wallets';

/** What an owner of cases has to leave with the platform, in fen. Late deliveries are paid out of it. */
export const DEPOSIT = 200_000;

interface Movement {
  about: Name;
  /** Fen; negative when it was taken out. */
  amount: number;
  at: number;
}

interface CaseOwner {
  /** The application was accepted. */
  isOwner: boolean;
  /** The newest first. */
  movements: Movement[];
}

export const caseOwnerOf = (world: World, user: User): CaseOwner =>
  world.part(`case owner ${user.id}`, () => ({ isOwner: false, movements: [] }));

export const depositOf = (world: World, user: User): number => heldIn(world, caseOwnerOf(world, user));

export function noteDeposit(world: World, user: User, amount: number, about: Name): void {
  if (amount) caseOwnerOf(world, user).movements.unshift({ about, amount, at: Date.now() });
}

/** What is missing of the deposit. */
export const missingDeposit = (world: World, user: User): number => Math.max(0, DEPOSIT - depositOf(world, user));

/** Nobody sees the sets of an owner whose deposit is short. The traders keep theirs full. */
export const canOfferCases = (world: World, user: User): boolean =>
  world.traders.includes(user) || (caseOwnerOf(world, user).isOwner && !missingDeposit(world, user));
