import { hasEntries } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import type { RealNameAuthParams } from './RealNameAuth';

/** Closes the pages of the certification: back to what was typed or chosen before, which is as it was left, or else to the Mine tab. */
function end(pages: number): void {
  Router.pop(pages);
  if (!Router.closedBy('/Mine').some(hasEntries)) Router.openAnew('/Mine');
}

/** Back from the result, to what needed it. */
export function leaveResult(from: RealNameAuthParams['from']): void {
  const below = Router.getLastRouteName();
  if (below !== '/RealNameAuth' && below !== '/RealNameAuthForeign') Router.goBack();
  else if (from && Router.isContainRouterName(`/${from}`)) Router.backToPage(`/${from}`);
  else end(below === '/RealNameAuth' ? 2 : 3);
}

/** Back from the account's page, which also opens from a payment for the certification. */
export const leaveSecurity = (): void => (Router.getLastRouteName() === '/RealNameAuth' ? end(2) : Router.goBack());
