import { Router } from '@/core/navigation/router';

/** Opens the recharge of the fund for purchase requests, with what it lacks for one of them. */
export const openRecharge = (lacking?: string): void => Router.push('/Recharge', { type: 1, userCustomMoney: lacking });
