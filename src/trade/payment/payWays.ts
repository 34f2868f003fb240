import { PayType } from '@/core/api/payments';
import type { TextKey } from '@/core/i18n/texts';

/** The titles of the ways to pay. */
export const payWayNames: Record<PayType, TextKey> = {
  [PayType.balance]: 'pay_way_yue',
  [PayType.alipay]: 'pay_way_alipay',
  [PayType.huabei]: 'pay_way_huabei',
  [PayType.instalments]: 'pay_way_huabei_fenqi',
  [PayType.wechat]: 'pay_way_wechat',
  [PayType.bank]: 'pay_way_bank',
  [PayType.cloud]: 'pay_way_cloud_pay',
};
