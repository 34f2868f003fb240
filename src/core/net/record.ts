import type { QueryKey } from '@tanstack/react-query';
import type { Call, Page } from '@/core/contract';
import { callApi, emptyResponse, type CallOptions } from './callApi';
import { queryClient } from './queryClient';

/** The key includes the session's owner, so another user refetches. An expired login keeps what is on the screen. */
export const keyOf = (call: Call, sent: unknown, user: string | undefined): QueryKey => [
  call.path,
  sent ?? null,
  user ?? '',
];

/** What others decide is out of date as soon as somebody comes back to it. Everything else stays until something changes. */
export const staleTimeOf = ({ reload }: Call): number => (reload === 'onFocus' ? 1000 : Infinity);

/** Only the first request of a query says why it has failed, and what the user asks for again (`showingFailures`). What it shows stays. */
export function isReload(queryKey: QueryKey): boolean {
  const state = queryClient.getQueryState(queryKey);
  return !!state && state.dataUpdateCount + state.errorUpdateCount > 0;
}

/** A list without rows may come as no page at all. */
export const noRows: Page<never> = { PageResult: [], TotalRecord: 0 };

/** An empty response is a failure like any other: there is nothing to show, and trying again may help. */
export async function getRecord<Sent, Read>(
  call: Call<Sent, Read>,
  sent: Sent,
  options: CallOptions,
  empty?: Read,
): Promise<NonNullable<Read>> {
  const record = (await callApi(call as Call<unknown, Read>, sent, { ...options, isQuery: true })) ?? empty;
  if (record === null || record === undefined) throw emptyResponse();
  return record;
}
