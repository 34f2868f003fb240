import type { Texts } from '@/core/i18n/texts';

export const walletTexts = {
  // recharge
  wallet_rechrge_amount: ['充值金额', 'Amount'],
  ask_rechage_tips: ['（仅用于求购）', ' (for purchase requests only)'],
  wallet_recharge_custom_money: ['自定义金额', 'Other amount'],
  wallet_sure_recharge: ['确认充值', 'Recharge'],
  wallet_recharge_records: ['充值记录', 'Records'],
  wallet_recharge_max_toast: ['单次最多充值{{price}}元', 'You can recharge at most ¥{{price}} at once'],
  wallet_recharge_min_toast: ['单次最少充值{{price}}元', 'Please recharge ¥{{price}} or more'],
  wallet_recharge_0_toast: ['请输入充值金额', 'Enter an amount'],
  wallet_ask_recharge_max_toast: [
    '求购资金余额不能超过{{price}}元',
    'The purchase fund can’t hold more than ¥{{price}}',
  ],
} satisfies Texts;
