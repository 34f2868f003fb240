import { Router } from '@/core/navigation/router';

/** After a payment the user's bounties take the place of the form: back leads out of the trade-ups. */
export const leaveForBounties = (form: string, index: 1 | 2): void =>
  Router.leave(form, () => Router.openAnew('/BountyReplaceContaier', { index }));
