import { Router } from '@/core/navigation/router';

/** How many pages the result closes, by the form below it. The form for foreigners lies above the other form. */
const forms: Partial<Record<string, number>> = { '/RealNameAuth': 1, '/RealNameAuthForeign': 2 };

/** Returns from the result to the page that has opened the certification. */
export const leaveResult = (): void => Router.pop(1 + (forms[Router.getLastRouteName() ?? ''] ?? 0));

/** Returns from the account's page. If it lies above the certification form, that closes too. */
export const leaveSecurity = (): void => Router.pop(Router.getLastRouteName() === '/RealNameAuth' ? 2 : 1);
