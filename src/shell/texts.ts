import { messageTexts } from '@/core/messages';
import { coreTexts } from '@/core/words';
import { componentTexts } from '@/components/texts';
import { tradeTexts } from '@/trade/texts';
import { cashdeskTexts } from '@/screens/cashdesk/texts';
import { filtersTexts } from '@/screens/filters/texts';
import { galleryTexts } from '@/screens/gallery/texts';
import { goodsTexts } from '@/screens/goods/texts';
import { homeTexts } from '@/screens/home/texts';
import { mineTexts } from '@/screens/mine/texts';
import { securityTexts } from '@/screens/security/texts';
import { skuTexts } from '@/screens/sku/texts';
import { steamTexts } from '@/screens/steam/texts';
import { walletTexts } from '@/screens/wallet/texts';
import { webTexts } from '@/screens/web/texts';
import { liveTexts } from '@/shell/liveTexts';
import { shellTexts } from '@/shell/shellTexts';
import { areaNames, titles } from '@/shell/titles';

/** Every text of the app, by its key. A word that several areas show stands once, in the lowest room that needs it. */
export const allTexts = {
  ...areaNames,
  ...titles,
  ...messageTexts,
  ...coreTexts,
  ...componentTexts,
  ...tradeTexts,
  ...cashdeskTexts,
  ...filtersTexts,
  ...galleryTexts,
  ...goodsTexts,
  ...homeTexts,
  ...mineTexts,
  ...securityTexts,
  ...skuTexts,
  ...steamTexts,
  ...walletTexts,
  ...webTexts,
  ...shellTexts,
  ...liveTexts,
};
