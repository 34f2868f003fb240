import { read } from '@/core/contract';

/** An explanation by its number; each screen has its own. Code 3002: there is none. */
export const getTip = read<{ tipType: number }, { tipContent: string; IsEnabled: boolean }>('GET Tip/GetTips', {
  reload: 'never',
});
