import type { LeaseSecurity } from '@/core/api/rentOrders';
import { change, read } from '@/core/contract';

/** Pays rent orders. The cash desk sends it, too. */
export const payRentOrders = change<
  { DepositsType: LeaseSecurity | number; OrderIds: string[]; PayType: number; PayScene: 4; ReturnUrl: '' },
  { OrderId?: string; ActionParam?: string }
>('POST Rent/PayOrders');

/** Whether the renter still has to sign the contract, and for how many seconds that is possible. */
export interface ContractState {
  WaitSignRentBrokerageContract: boolean;
  SignRentBrokerageContractExceptionTime: number;
}

export const getContractState = read<{ orderId: string }, ContractState>('GET Rent/QueryContractSignStatus');
