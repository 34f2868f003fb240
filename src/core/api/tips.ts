import { get } from '@/core/contract';

/** An explanation by its number; each screen has its own. Code 3002: there is none. */
export const getTip = get<{ tipType: number }, { tipContent: string; IsEnabled: boolean }>('Tip/GetTips');
