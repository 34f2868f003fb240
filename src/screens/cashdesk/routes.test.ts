import { yuan } from '@service/records/records';
import { itemTypeRecord } from '@service/trade/itemTypeRecord';
import { listingRecord } from '@service/records/listingRecords';
import { testRoutes, type Start } from '@/testing/testRoutes';
import type { CashDeskParams } from '@/trade/payment/payable';

const nothing = () => undefined;

const purchase = ({ listing }: Start): CashDeskParams => ({
  type: 1,
  money: yuan(listing().price),
  goodsNums: [listing().num],
});

testRoutes('cashdesk', {
  '/OrderPayfail': { closedBy: 'itself', params: () => ({ errorMsg: '已下架' }) },
  '/CashDeskView': { params: purchase },
  '/FriendsManage': { params: () => ({ onChosen: nothing }) },
  '/FriendsAdd': { params: () => ({}) },
  '/TradeLinkInput': { params: () => ({ tradeLink: '', onConfirm: nothing }) },
  '/SendVerifyCodeView': {
    params: () => ({ closeForm: nothing, remark: 'Ann', link: 'https://steam.test/', phoneNum: '13800138000' }),
  },
  '/BatchBuy': { params: (start) => ({ goodsInfo: itemTypeRecord(start.listing().asset.type, start) }) },
  '/ConfirmBatchBuy': {
    params: (start) => ({
      goodsInfo: itemTypeRecord(start.listing().asset.type, start),
      goodsList: [listingRecord(start.listing(), start)],
      supportWear: true,
      present: false,
      selectedOn: '',
    }),
  },
  '/ConfirmBuyOrder': { params: (start) => ({ goodsInfo: listingRecord(start.listing(), start) }) },
  '/ConfirmPreSellOrder': { params: (start) => ({ goodsInfo: listingRecord(start.listing('presale'), start) }) },
  '/AntiFraudTipModal': { params: (start) => ({ totalParams: purchase(start), tip: '请勿相信陌生人' }) },
});
