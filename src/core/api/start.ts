import { get, post, withRecord, type Nothing } from '@/core/contract';

export const getDomains = post<Nothing, { DomainType: string; Domain: string }[]>('Customer/GetDomian');
/** How far the server's clock is ahead, in seconds. `RequestTime` is a time of Shanghai. */
export const getServerTime = withRecord(post<{ RequestTime: string }, { Diff: number }>('Setting/QueryServerTime'));
/** True where payments are real. */
export const isOnline = get<Nothing, boolean>('User/OnLineOrOffLine');
