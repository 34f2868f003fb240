import { addTexts } from '@/core/i18n/texts';
import { counterOfferTexts } from '@/trade/offers/texts';
import { furnaceTradeTexts } from '@/trade/furnace/texts';
import { productTexts } from '@/trade/furnace/products/texts';
import { orderTexts } from '@/trade/orders/texts';
import { shelfTexts } from '@/trade/shelf/texts';
import { accountrentalTexts } from '@/screens/accountrental/texts';
import { bountyTexts } from '@/screens/bounty/texts';
import { boxTexts } from '@/screens/box/texts';
import { casesTexts } from '@/screens/cases/texts';
import { cashdeskTexts } from '@/screens/cashdesk/texts';
import { chatTexts } from '@/screens/chat/texts';
import { cloudreplaceTexts } from '@/screens/cloudreplace/texts';
import { favouritesTexts } from '@/screens/favourites/texts';
import { filtersTexts } from '@/screens/filters/texts';
import { furnaceDetailTexts } from '@/screens/furnace/detail/texts';
import { furnaceSquareTexts } from '@/screens/furnace/square/texts';
import { furnaceFinishTexts } from '@/screens/furnace/finish/texts';
import { furnaceFillTexts } from '@/screens/furnace/fill/texts';
import { furnaceOpenTexts } from '@/screens/furnace/open/texts';
import { galleryTexts } from '@/screens/gallery/texts';
import { goodsTexts } from '@/screens/goods/texts';
import { integrityTexts } from '@/screens/integrity/texts';
import { luckyfurnaceTexts } from '@/screens/luckyfurnace/texts';
import { messagesTexts } from '@/screens/messages/texts';
import { mineTexts } from '@/screens/mine/texts';
import { offersTexts } from '@/screens/offers/texts';
import { openplatformTexts } from '@/screens/openplatform/texts';
import { ordersTexts } from '@/screens/orders/texts';
import { rentordersTexts } from '@/screens/rentorders/texts';
import { packagesTexts } from '@/screens/packages/texts';
import { privateTexts } from '@/screens/private/texts';
import { purchaseTexts } from '@/screens/purchase/texts';
import { rentTexts } from '@/screens/rent/texts';
import { replaceProductTexts } from '@/screens/replace/products/texts';
import { scanTexts } from '@/screens/scan/texts';
import { securityTexts } from '@/screens/security/texts';
import { sellTexts } from '@/screens/sell/texts';
import { shelfScreenTexts } from '@/screens/shelf/texts';
import { skuTexts } from '@/screens/sku/texts';
import { steamTexts } from '@/screens/steam/texts';
import { stockTexts } from '@/screens/stock/texts';
import { storeTexts } from '@/screens/store/texts';
import { tradeupTexts } from '@/screens/tradeup/texts';
import { teamTexts } from '@/screens/team/texts';
import { tradeuphallTexts } from '@/screens/tradeuphall/texts';
import { walletTexts } from '@/screens/wallet/texts';
import { webTexts } from '@/screens/web/texts';

/**
 * The texts of all screens that load later. They are one file, which every `lazyScreen` waits for. A text that several
 * areas use is defined once, in the lowest layer that needs it.
 */
export const screenTexts = {
  ...counterOfferTexts,
  ...furnaceTradeTexts,
  ...productTexts,
  ...orderTexts,
  ...shelfTexts,
  ...accountrentalTexts,
  ...bountyTexts,
  ...boxTexts,
  ...casesTexts,
  ...cashdeskTexts,
  ...chatTexts,
  ...cloudreplaceTexts,
  ...favouritesTexts,
  ...filtersTexts,
  ...furnaceDetailTexts,
  ...furnaceSquareTexts,
  ...furnaceFinishTexts,
  ...furnaceFillTexts,
  ...furnaceOpenTexts,
  ...galleryTexts,
  ...goodsTexts,
  ...integrityTexts,
  ...luckyfurnaceTexts,
  ...messagesTexts,
  ...mineTexts,
  ...offersTexts,
  ...openplatformTexts,
  ...ordersTexts,
  ...rentordersTexts,
  ...packagesTexts,
  ...privateTexts,
  ...purchaseTexts,
  ...rentTexts,
  ...replaceProductTexts,
  ...scanTexts,
  ...securityTexts,
  ...sellTexts,
  ...shelfScreenTexts,
  ...skuTexts,
  ...steamTexts,
  ...stockTexts,
  ...storeTexts,
  ...tradeupTexts,
  ...teamTexts,
  ...tradeuphallTexts,
  ...walletTexts,
  ...webTexts,
};

addTexts(screenTexts);
