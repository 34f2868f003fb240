import { QueryClient } from '@tanstack/react-query';

/**
 * Responses are cached for as long as a screen shows them: a screen that is opened again fetches again.
 * Nothing retries by itself; what refetches, and when: `reload.ts`.
 */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      networkMode: 'always',
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      staleTime: Infinity,
      gcTime: 1000,
    },
    mutations: { retry: false, networkMode: 'always' },
  },
});
