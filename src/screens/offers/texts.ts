import type { Texts } from '@/core/i18n/texts';

/** Texts of making a counter-offer, setting a reserve price, and bargaining. */
export const offersTexts = {
  bp_set_base_price: ['设置保留价', 'Set reserve price'],
  mine_huanjia: ['还价订单', 'Counter-offers'],
  还价留言: ['还价留言', 'Bargaining messages'],
  // making a counter-offer
  sy_lowestprice: ['最低价', 'At least '],
  sy_yuan: ['元', ' yuan'],
  sy_pleaseinputcounteroffpirce: ['请输入还价金额', 'Enter your offer'],
  sy_couteroffpricetoohigh: ['还价须低于售价', 'Offer less than the price'],
  sy_couteroffpricetoolow: ['还价低于最低价', 'The seller doesn’t take so little'],

  // the reserve price
  bp_input_heart_price_please: ['请输入您的心理价位', 'Lowest price'],
  bp_input_base_price_please: ['请输入保留价', 'Enter a reserve price'],
  bp_base_price_more_than_sale: ['保留价不能高于售价', 'The reserve price is above the selling price'],
  bp_set_base_price_sucess: ['保留价设置成功', 'Your reserve price is set'],
  setting: ['设置', 'Set'],

  // bargaining
  bargain_title: ['还价议价', 'Bargaining'],
  bargain_market: ['查看市场', 'See the market'],
  bargain_seller: ['卖家', 'Seller'],
  bargain_buyer: ['买家', 'Buyer'],
  bargain_me: ['我', 'Me'],
  bargain_asked: ['当前喊价', 'Asking price'],
  bargain_offered: ['当前还价', 'Offer'],
  bargain_change: ['修改我的出价', 'Change my price'],
  bargain_input_offer: ['等待您输入还价金额', 'Name what you would pay'],
  bargain_input_ask: ['等待您输入喊价金额', 'Name what you ask'],
  bargain_wait_ask: ['等待对方输入喊价金额', 'Waiting for what they ask'],
  bargain_wait_offer: ['等待对方输入还价金额', 'Waiting for what they offer'],
  bargain_apart_buyer: [
    '您的还价未与对方的喊价达成一致，您可继续议价',
    'Your offer doesn’t meet what they ask. You can go on.',
  ],
  bargain_apart_seller: [
    '对方的还价未与您的喊价达成一致，可继续议价',
    'Their offer doesn’t meet what you ask. You can go on.',
  ],
  bargain_wait_pay: ['等待买家支付{{price}}', 'Waiting for the buyer to pay {{price}}'],
  bargain_paid: ['买家已支付{{price}}，等待卖家确认', 'The buyer has paid {{price}}. The seller decides.'],
  bargain_pay_rest: ['双方同意{{price}}，还需支付{{rest}}', 'You both agree on {{price}}: {{rest}} is left to pay.'],
  bargain_pay_less: [
    '双方同意{{price}}，支付前将先撤回原还价，退回{{paid}}',
    'You both agree on {{price}}. Before you pay it, your offer is withdrawn, and {{paid}} refunded.',
  ],
  bargain_sold: ['饰品已被购买，还价结束', 'The item was sold. This is over.'],
  bargain_off_sale: ['饰品已下架，还价结束', 'The item is off sale. This is over.'],
  bargain_pay: ['还价支付', 'Pay an offer'],
  bargain_list: ['还价列表', 'Counter-offers'],
  bargain_say: ['想跟TA说什么', 'Say something to them'],
  bargain_how_to_offer: ['如何还价', 'How to make an offer'],
  bargain_how_to_ask: ['如何喊价', 'How to name what you ask'],
  bargain_not_sent: ['未发送', 'Not sent'],
  bargain_nothing_said: ['还没有留言', 'Nothing was said yet'],
  bargain_offer: ['还价', 'Your offer'],
  bargain_ask: ['喊价', 'What you ask'],
  bargain_enter: ['请输入还价', 'Enter an amount'],
  bargain_name: ['出价', 'Send'],

  // all conversations
  bargain_countered: ['还价了饰品', 'made an offer'],
  bargain_called: ['喊价了饰品', 'named a price'],
  bargain_last_days: ['仅显示最近7天的消息', 'Messages of the last 7 days show here'],
  bargain_all_loaded: ['已加载全部留言', 'That’s all'],
  bargain_unread: ['未读', 'unread'],
} satisfies Texts;
