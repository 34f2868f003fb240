import type { User } from '../world';

/** Fen, of a user or of the platform's own money, which pays for vouchers and the like. */
export type Sum = readonly [from: User | 'platform', fen: number];

/** What a thing has been paid and has paid out, by the terms of its trade: the ledger holds the users' wallets against it. What is left stays in it, or with the platform. */
export interface Statement {
  /** Its kind and number: "order 123". */
  thing: string;
  state: string | number;
  paid: readonly Sum[];
  got?: readonly Sum[];
}
