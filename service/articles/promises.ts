import type { Name } from '../world/terms';

/** What several texts promise, in the same words. */
export const withdrawalTakes: Name = ['提现一般在30分钟内到账', 'A withdrawal usually arrives within 30 minutes'];
