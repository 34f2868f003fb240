import { messageTexts } from '@/core/i18n/messageTexts';
import { coreTexts } from '@/core/i18n/commonTexts';
import { componentTexts } from '@/components/texts';
import { tradeTexts } from '@/trade/texts';
import { homeTexts } from '@/screens/home/texts';
import { loginTexts } from '@/screens/login/texts';
import { shellTexts } from '@/shell/shellTexts';
import type { screenTexts } from './screenTexts';

/** The texts that are needed at the start. All others are in `screenTexts`. */
export const startTexts = {
  ...messageTexts,
  ...coreTexts,
  ...componentTexts,
  ...tradeTexts,
  ...homeTexts,
  ...loginTexts,
  ...shellTexts,
};

declare module '@/core/register' {
  interface Register {
    texts: typeof startTexts & typeof screenTexts;
  }
}
