import { messageTexts } from '@/core/i18n/messageTexts';
import { coreTexts } from '@/core/i18n/commonTexts';
import { componentTexts } from '@/components/texts';
import { tradeTexts } from '@/trade/texts';
import { orderTexts } from '@/trade/orders/texts';
import { casesTexts } from '@/screens/cases/texts';
import { cashdeskTexts } from '@/screens/cashdesk/texts';
import { filtersTexts } from '@/screens/filters/texts';
import { galleryTexts } from '@/screens/gallery/texts';
import { goodsTexts } from '@/screens/goods/texts';
import { homeTexts } from '@/screens/home/texts';
import { loginTexts } from '@/screens/login/texts';
import { mineTexts } from '@/screens/mine/texts';
import { ordersTexts } from '@/screens/orders/texts';
import { scanTexts } from '@/screens/scan/texts';
import { securityTexts } from '@/screens/security/texts';
import { skuTexts } from '@/screens/sku/texts';
import { steamTexts } from '@/screens/steam/texts';
import { stockTexts } from '@/screens/stock/texts';
import { storeTexts } from '@/screens/store/texts';
import { walletTexts } from '@/screens/wallet/texts';
import { webTexts } from '@/screens/web/texts';
import { shellTexts } from '@/shell/shellTexts';
import { areaNames, titles } from '@/shell/navigation/titles';

/** Every text of the app, by its key. A word that several areas show stands once, in the lowest room that needs it. */
export const allTexts = {
  ...areaNames,
  ...titles,
  ...messageTexts,
  ...coreTexts,
  ...componentTexts,
  ...tradeTexts,
  ...orderTexts,
  ...casesTexts,
  ...cashdeskTexts,
  ...filtersTexts,
  ...galleryTexts,
  ...goodsTexts,
  ...homeTexts,
  ...loginTexts,
  ...mineTexts,
  ...ordersTexts,
  ...scanTexts,
  ...securityTexts,
  ...skuTexts,
  ...steamTexts,
  ...stockTexts,
  ...storeTexts,
  ...walletTexts,
  ...webTexts,
  ...shellTexts,
};

declare module '@/core/register' {
  interface Register {
    texts: typeof allTexts;
  }
}
