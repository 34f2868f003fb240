import { frontPage } from '@/core/navigation/page';

/** Opens the recharge of the purchase fund. `lacking` is the amount that is missing for a request. */
export const openRecharge = (lacking?: string): void =>
  frontPage().push('/Recharge', { type: 1, userCustomMoney: lacking });
