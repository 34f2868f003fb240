import type { QueryKey } from '@tanstack/react-query';
import type { Call, Page } from '@/core/contract';
import { callApi, emptyResponse, type CallOptions } from './callApi';
import { queryClient } from './queryClient';

/** The key includes the session's owner and the language, so another user refetches. An expired login keeps what is on the screen. */
export const keyOf = (call: Call, sent: unknown, user: string | undefined, language: string): QueryKey => [
  call.path,
  sent ?? null,
  user ?? '',
  language,
];

/**
 * For a query: what the other language has brought stays until its own response is there, and if that fails. A form would unmount, with all
 * that was typed, and a list lose its rows, with all that were chosen. `orGuests`: so does what a guest sees who logs in.
 */
export function untilTranslated<Data>([path, sent, user, language, ...others]: QueryKey, orGuests = false) {
  const find = (owner: unknown, written: unknown) =>
    queryClient.getQueryCache().find<Data>({ queryKey: [path, sent, owner, written, ...others] });
  const shown = () => {
    const guests = orGuests ? find('', language) : undefined;
    return (find(user, language === 'en' ? 'zh' : 'en') ?? (guests?.isActive() ? guests : undefined))?.state;
  };
  return {
    initialData: () => shown()?.data,
    initialDataUpdatedAt: () => shown()?.dataUpdatedAt,
    staleTime: ({ state }: { state: { dataUpdateCount: number } }) => (state.dataUpdateCount ? Infinity : 0),
  };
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
