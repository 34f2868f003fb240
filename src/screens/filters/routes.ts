import { later, overlay, type AnyParams } from '@/shell/routes';

export const filtersRoutes = {
  '/CommonGoodsGoodsFillter': overlay<AnyParams>(later),
  '/SaveMyFillterSelectTip': overlay<AnyParams>(later),
  '/PublishAskBuyFillter': overlay<AnyParams>(later),
  '/PropertyFilterModal': overlay<AnyParams>(later),
  '/PropertyFilterStickerList': overlay<AnyParams>(later),
  '/PropertyFilterSearchSticker': overlay<AnyParams>(later),
};
