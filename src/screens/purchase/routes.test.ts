import { callApi } from '@/core/net/callApi';
import { queryStockForSupply } from '@/core/api/stock';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { requestsBy, requestsOf, type PurchaseRequest } from '@service/trade/purchaseRequests';
import { canPublish, merge, stockRecord } from '@service/trade/stock';
import { checkPublishing, getOwnRequests } from './api';

const ownRequest = async () => {
  const { PageResult } = (await callApi(getOwnRequests, {
    State: 1,
    GoodName: '',
    GameId: '730',
    PageIndex: 1,
    PageSize: 20,
  }))!;
  return PageResult[0]!;
};

/** Somebody's request that the user has items for. */
function wanted({ world, user }: Start): PurchaseRequest {
  const own = user.accounts.flatMap(({ inventory }) => [...inventory]).filter((asset) => canPublish(asset));
  return [...requestsOf(world).values()]
    .flat()
    .find(({ buyer, type, wear }) => buyer !== user && !wear && own.some((asset) => asset.type === type))!;
}

testRoutes('purchase', {
  '/Buy': {},
  '/PublishedPurchaseList': {
    params: async (start) => {
      const [request] = requestsBy(start.user, start.world);
      const PresettingGoodsId = request!.type.id;
      const skuInfo = { ...itemTypeRecord(request!.type, start), PresettingGoodsId };
      return { skuInfo, info: await callApi(checkPublishing, { PresettingGoodsId }) };
    },
  },
  '/PublishAskBuyDetails': { params: async () => ({ skuInfo: await ownRequest(), type: '修改' }) },
  '/PurchaseFastPricingList': {},
  '/EditPurchaseCountModal': { params: async () => ({ purchaseIds: [(await ownRequest()).Id] }) },
  '/BuyingSupply': {
    params: async (start) => {
      const { id, price, type } = wanted(start);
      const query = { PurchaseId: id };
      const { PageResult, TotalRecord } = (await callApi(queryStockForSupply, {
        ...query,
        PageIndex: 1,
        PageSize: 20,
      }))!;
      return {
        skuInfo: itemTypeRecord(type, start),
        goodsInfo: { Id: id, UnitPrice: price / 100 },
        dataList: PageResult,
        resultCount: TotalRecord,
        query,
      };
    },
  },
  '/BatchSupply': {
    params: (start) => {
      const own = start.user.accounts.flatMap(({ inventory }) => [...inventory]);
      const group = merge(own.filter((asset) => canPublish(asset))).find((each) => each.length > 3)!;
      const stockInfo = stockRecord(group, start);
      return { stockInfo, purchaseInfo: { Id: '1', UnitPrice: 1, GoodsName: stockInfo.GoodsName } };
    },
  },
  '/PublishWeaponCasePurchase': {
    params: ({ world }) => ({
      caseInfo: { HashName: world.types.find(({ kind }) => kind === 'case')!.hashName, GoodsName: 'Case', MinPrice: 7 },
      listData: [{ name: '军规级', color: '#4B69FF', data: [] }],
      quality: 0,
      qualityName: '军规级',
    }),
  },
});
