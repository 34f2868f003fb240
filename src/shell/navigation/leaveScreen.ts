import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';

/** One step back from a screen. Two screens return to the one that sent the user there. */
export function leaveScreen(name: string): void {
  const sentBy = stored.get('SpecialSkipNameKey');
  if (name === '/AccountSecurity' || name === '/RealNameAuth') stored.remove('SpecialSkipNameKey');
  if (name === '/AccountSecurity' && sentBy && Router.isContainRouterName(sentBy)) Router.backToPage(sentBy);
  else Router.goBack();
}
