import type { Texts } from '@/core/i18n/texts';

/** Texts of counter-offers, for their lists and their own page. */
export const counterOfferTexts = {
  co_your_turn: ['待您确认', 'Your turn'],
  no_counter_offer: ['这里还没有还价', 'There are no counter-offers here'],
  co_add_money: ['加钱还价', 'Raise'],
  co_chat_tip: ['跟卖家聊一聊，合理的价格成功率更高哦！', 'Talk to the seller: a fair price is agreed more often.'],
  bp_your_base_price: ['您的保留价¥{{price}}', 'Your reserve: ¥{{price}}'],

  // questions before an action
  co_agree_alert_title: ['同意还价', 'Agree to this offer?'],
  co_agree_alert_tip: [
    '饰品售价¥{{salePrice}}，同意后将以¥{{currentPrice}}出售',
    'You ask ¥{{salePrice}}. The buyer gets it for ¥{{currentPrice}}.',
  ],
  co_reject_alert_title: ['拒绝还价', 'Decline this offer?'],
  co_reject_alert_tip: ['不再接受该饰品的还价', 'No more counter-offers on this item'],
  ob_cancel_counter_offer_tip: [
    '要撤回还价吗？货款将全额退回您的账户',
    'Withdraw your offer? You get all your money back.',
  ],
  ob_cancel_counter_offer_success: ['还价已取消', 'Your offer is withdrawn'],
  ob_agree_counter_offer_success: ['已同意还价，请尽快发送报价', 'Agreed. Now send the trade offer.'],
  ob_refuse_counter_offer_success: ['已拒绝还价', 'The offer is declined'],

  // raising an offer
  co_raise_title: ['输入加价金额', 'Raise your offer by'],
  co_raise_pay: ['支付加价金额', 'Pay'],
  co_raise_range: ['请输入0-{{max}}的金额', 'From 0 to {{max}}'],
  co_raise_too_high: ['加价金额已大于商品售价，请重新输入', 'That would be more than the price. Please try again.'],
  co_raise_price: ['商品售价', 'Price'],
  co_raise_offered: ['您已还价', 'Your offer'],
  co_raise_result: ['您加价后', 'Your new offer'],
} satisfies Texts;
