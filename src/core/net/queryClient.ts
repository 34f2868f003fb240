import { QueryCache, QueryClient, type Query } from '@tanstack/react-query';
import type { Failure } from './callApi';

/** Whether something in front shows it. */
export const isInFront = ({ observers }: Query): boolean =>
  observers.some(({ options }) => options.meta?.isInFront?.() ?? true);

/**
 * Responses are cached for as long as a screen shows them: a screen that is opened again fetches again.
 * Nothing retries by itself; what refetches, and when: `reload.ts`.
 */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    // What doesn't exist any more may still stand in the list that has led to it.
    onError: (error) => {
      if ((error as Failure).isGone)
        void queryClient.invalidateQueries({
          refetchType: 'none',
          predicate: (query) => !isInFront(query) && !query.meta?.isConstant,
        });
    },
  }),
  defaultOptions: {
    queries: {
      retry: false,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      staleTime: Infinity,
      // Less than it takes to go back and open the same page again.
      gcTime: 300,
    },
    mutations: { retry: false, networkMode: 'always' },
  },
});
