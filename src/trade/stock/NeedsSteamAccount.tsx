import type { ComponentProps, ReactNode } from 'react';
// eslint-disable-next-line no-restricted-imports -- its function also stores what the server says
import { useQuery } from '@tanstack/react-query';
import {
  BindSteamBindSteamView,
  CommonLoginEmptyView,
  FailedView,
  LoadingView,
} from '@/components/states/placeholders';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import type { StockOwner } from '@/core/api/stock';
import { Router } from '@/core/navigation/router';
import { asFailure } from '@/core/net/callApi';
import { useOwner } from '@/core/login/session';
import { useStockOwner } from './useStockOwner';

/** What the account is needed for; by default the inventory. */
type Use = ComponentProps<typeof BindSteamBindSteamView>['type'];

/**
 * Renders its children once the Steam account is known. Guests are asked to log in, and users without an account to
 * bind one.
 */
export function NeedsSteamAccount({ type, children }: { type?: Use; children: (owner: StockOwner) => ReactNode }) {
  const owner = useStockOwner();
  const isIn = !!useOwner();
  if (!isIn) return <CommonLoginEmptyView clickLogin={() => Router.login()} />;
  return owner ? children(owner) : <Missing type={type} />;
}

/** The stored accounts may only have failed to load, so the server is asked whether there are any. */
function Missing({ type }: { type: Use }) {
  const { data, error } = useQuery({
    queryKey: ['Steam accounts', useOwner()],
    queryFn: () => getQuerySteamAccountList(false, false, { quiet: true, isQuery: true }).then(() => true),
  });
  const failure = asFailure(error);
  if (failure) return <FailedView failure={failure} />;
  return data ? <BindSteamBindSteamView type={type} /> : <LoadingView />;
}
