import { overlay, page } from '@/core/navigation/routes';
import type { AntiFraudTipParams, CashDeskParams } from '@/trade/payment/payable';
import type { OrderPayfailParams } from './OrderPayfail';
import type { BatchBuyParams, ConfirmBatchBuyParams } from './batch/params';
import type { ConfirmBuyParams } from './confirm/params';
import type { FriendsAddParams, FriendsManageParams, SendVerifyCodeParams, TradeLinkInputParams } from './gifts/params';

export const cashdeskRoutes = {
  '/OrderPayfail': overlay<OrderPayfailParams>(() => import('./OrderPayfail')),
  '/CashDeskView': overlay<CashDeskParams>(() => import('./CashDeskView'), { login: true, statusBarStyle: 'light' }),
  '/FriendsManage': page<FriendsManageParams>(() => import('./FriendsManage'), {
    title: 'title_gift_object_management',
  }),
  '/FriendsAdd': page<FriendsAddParams>(() => import('./FriendsAdd')),
  '/TradeLinkInput': overlay<TradeLinkInputParams>(() => import('./TradeLinkInput')),
  '/SendVerifyCodeView': overlay<SendVerifyCodeParams>(() => import('./SendVerifyCodeView')),
  '/BatchBuy': page<BatchBuyParams>(() => import('./BatchBuy'), { login: true, title: 'sy_batchbuy' }),
  '/ConfirmBatchBuy': page<ConfirmBatchBuyParams>(() => import('./ConfirmBatchBuy'), { title: 'sy_batchbuy' }),
  '/ConfirmBuyOrder': page<ConfirmBuyParams>(() => import('./ConfirmBuyOrder'), {
    login: true,
    headerShown: false,
    gestureEnabled: false,
  }),
  '/ConfirmPreSellOrder': page<ConfirmBuyParams>(() => import('./ConfirmPreSellOrder'), {
    login: true,
    headerShown: false,
    gestureEnabled: false,
  }),
  '/AntiFraudTipModal': overlay<AntiFraudTipParams>(() => import('./AntiFraudTipModal'), {
    animation: 'none',
    statusBarStyle: 'light',
  }),
};
