import type { LeaseSecurity } from '@/core/api/rentOrders';
import { change, read } from '@/core/contract';

/** Pays rent orders. The cash desk sends this request, too. */
export const payRentOrders = change<
  { DepositsType: LeaseSecurity | number; OrderIds: string[]; PayType: number; PayScene: 4; ReturnUrl: '' },
  { OrderId?: string; ActionParam?: string }
>('POST Rent/PayOrders');

/** Whether the renter still has to sign the contract, and the seconds that are left. */
export interface ContractState {
  WaitSignRentBrokerageContract: boolean;
  SignRentBrokerageContractExceptionTime: number;
}

export const getContractState = read<{ orderId: string }, ContractState>('GET Rent/QueryContractSignStatus');
