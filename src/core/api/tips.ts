import { get, steady } from '@/core/contract';

/** An explanation by its number; each screen has its own. Code 3002: there is none. */
export const getTip = steady(get<{ tipType: number }, { tipContent: string; IsEnabled: boolean }>('Tip/GetTips'));
