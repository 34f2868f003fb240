import { Router } from '@/core/navigation/router';

/** How many pages the result closes with itself, by the form below it. The form for foreigners stands above the other one. */
const forms: Partial<Record<string, number>> = { '/RealNameAuth': 1, '/RealNameAuthForeign': 2 };

/** Back from the result, to the page that has led to the certification, which is as it was left. */
export const leaveResult = (): void => Router.pop(1 + (forms[Router.getLastRouteName() ?? ''] ?? 0));

/** Back from the account's page, which also opens from a payment for the certification. */
export const leaveSecurity = (): void => Router.pop(Router.getLastRouteName() === '/RealNameAuth' ? 2 : 1);
