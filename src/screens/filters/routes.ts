import { overlay } from '@/core/navigation/routes';
import type { GoodsFilterParams } from '@/trade/goodsFilter/selection';
import type { PropertyFilterParams } from '@/trade/propertyFilter/params';
import type {
  PublishAskBuyFilterParams,
  SaveFilterDialogParams,
  StickerPickerParams,
  StickerSearchParams,
} from './params';

export const filtersRoutes = {
  '/CommonGoodsGoodsFillter': overlay<GoodsFilterParams>(() => import('./CommonGoodsGoodsFillter')),
  '/SaveMyFillterSelectTip': overlay<SaveFilterDialogParams>(() => import('./SaveMyFillterSelectTip')),
  '/PublishAskBuyFillter': overlay<PublishAskBuyFilterParams>(() => import('./PublishAskBuyFillter')),
  '/PropertyFilterModal': overlay<PropertyFilterParams>(() => import('./PropertyFilterModal')),
  '/PropertyFilterStickerList': overlay<StickerPickerParams>(() => import('./PropertyFilterStickerList')),
  '/PropertyFilterSearchSticker': overlay<StickerSearchParams>(() => import('./PropertyFilterSearchSticker')),
};
