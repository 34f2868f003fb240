import { get } from '@/core/contract';

/** A text that the platform explains something with: each screen has its own number. 3002: there is none. */
export const getTip = get<{ tipType: number }, { tipContent: string; IsEnabled: boolean }>('Tip/GetTips');
