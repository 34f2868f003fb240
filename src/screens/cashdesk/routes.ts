import { later, overlay, page, type AnyParams } from '@/shell/routes';
import type { AntiFraudTipParams, CashDeskParams } from '@/trade/shortcuts';

export const cashdeskRoutes = {
  '/OrderPayfail': overlay<AnyParams>(later),
  '/CashDeskView': overlay<CashDeskParams>(later, { login: true }),
  '/FriendsManage': page<AnyParams>(later, { title: 'title_gift_object_management' }),
  '/FriendsAdd': page<AnyParams>(later),
  '/TradeLinkInput': overlay<AnyParams>(later),
  '/SendVerifyCodeView': overlay<AnyParams>(later),
  '/BatchBuy': page<AnyParams>(later, { login: true, title: 'sy_batchbuy' }),
  '/ConfirmBatchBuy': page<AnyParams>(later, { title: 'sy_batchbuy' }),
  '/ConfirmBuyOrder': page<AnyParams>(later, { login: true, headerShown: false }),
  '/ConfirmPreSellOrder': page<AnyParams>(later, { login: true, headerShown: false }),
  '/AntiFraudTipModal': overlay<AntiFraudTipParams>(later, { animation: 'none' }),
  '/PackageZoneView': page<AnyParams>(later, { title: '打包专区' }),
  '/PackageDetailsView': page<AnyParams>(later, { headerShown: false }),
};
