import { useEffect, useState, type ComponentProps, type ReactNode } from 'react';
import {
  BindSteamBindSteamView,
  CommonLoginEmptyView,
  FailedView,
  LoadingView,
} from '@/components/states/placeholders';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import type { StockOwner } from '@/core/api/stock';
import { Router } from '@/core/navigation/router';
import { Failure } from '@/core/net/callApi';
import { useOwner } from '@/core/login/session';
import { useStockOwner } from './useStockOwner';

/** What the account is needed for, if not for the inventory. */
type Use = ComponentProps<typeof BindSteamBindSteamView>['type'];

/** Shows a list of own items once it is known whose they are. A user without a Steam account is asked to bind one. */
export function NeedsSteamAccount({ type, children }: { type?: Use; children: (owner: StockOwner) => ReactNode }) {
  const owner = useStockOwner();
  const isIn = !!useOwner();
  if (!isIn) return <CommonLoginEmptyView clickLogin={() => Router.login()} />;
  return owner ? children(owner) : <Missing type={type} />;
}

/** The accounts may have failed to load so far: only the server can tell that there are none. */
function Missing({ type }: { type: Use }) {
  const [state, setState] = useState<'loading' | 'none' | Failure>('loading');
  const [tries, setTries] = useState(0);
  useEffect(() => {
    let isGone = false;
    const end = (next: 'none' | Failure) => void (isGone || setState(next));
    getQuerySteamAccountList(false, false, { quiet: !tries, isQuery: true }).then(
      () => end('none'),
      (error: unknown) => end(error instanceof Failure ? error : 'none'),
    );
    return () => void (isGone = true);
  }, [tries]);
  if (state === 'loading') return <LoadingView />;
  if (state === 'none') return <BindSteamBindSteamView type={type} />;
  return (
    <FailedView
      failure={state}
      onRetry={() => {
        setState('loading');
        setTries(tries + 1);
      }}
    />
  );
}
