import { read, type Nothing } from '@/core/contract';

export const getDomains = read<Nothing, { DomainType: string; Domain: string }[]>('POST Customer/GetDomian');
/** How far the server's clock is ahead, in seconds. `RequestTime` is a time of Shanghai. */
export const getServerTime = read<{ RequestTime: string }, { Diff: number }>('POST Setting/QueryServerTime', {
  failsIf: 'empty',
});
/** True where payments are real. */
export const isOnline = read<Nothing, boolean>('GET User/OnLineOrOffLine');
