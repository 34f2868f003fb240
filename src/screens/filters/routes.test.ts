import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { noConditions } from '@/trade/propertyFilter/conditions';
import { testRoutes } from '@/testing/testRoutes';

const nothing = () => undefined;

testRoutes('filters', {
  '/CommonGoodsGoodsFillter': { params: () => ({ comeInType: '3' }) },
  '/SaveMyFillterSelectTip': {
    params: () => ({
      name: 'AK',
      dataParam: {
        Type: '3',
        GoodsType: [],
        Property: [],
        Stickers: [],
        Keychains: [],
        Color: ['red'],
        StartPice: 20,
        EndPice: 0,
        StartPaintWear: 0,
        EndPaintWear: 0,
        AssetStatus: 0,
        GuaranteeStatus: '',
        SkinId: [],
      },
    }),
  },
  '/PublishAskBuyFillter': {
    params: () => ({ minWear: 0, maxWear: 0.7, supportFade: true, onSureClick: nothing, onRestClick: nothing }),
  },
  '/PropertyFilterModal': {
    params: (start) => ({
      business: 'SKUSellList',
      item: itemTypeRecord(start.listing().asset.type, start),
      conditions: noConditions,
      onSureRestClick: nothing,
    }),
  },
  '/PropertyFilterStickerList': { params: () => ({ selectedStickers: [], maxCount: 5 }) },
  '/PropertyFilterSearchSticker': { params: () => ({ selectedStickers: [], maxCount: 5, searchBlock: nothing }) },
});
