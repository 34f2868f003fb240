import type { Texts } from '@/core/i18n/texts';

/** Texts of an order's own page, and of a resale's. */
export const ordersTexts = {
  title_counter_offer: ['还价', 'Counter-offer'],
  title_order: ['订单', 'Order'],
  // the order's trade type
  bought_item: ['购买', 'Bought'],
  buy_and_give: ['购买赠送', 'Bought as a gift'],
  ask_and_buy: ['求购购买', 'Bought by request'],
  counter_offer_and_buy: ['还价购买', 'Bought by counter-offer'],
  furnace_sale: ['熔炉购买', 'Bought for a furnace'],
  furnace_give: ['熔炉赠送', 'Given to a furnace'],
  package_goods_sell: ['打包购买', 'Bought as a package'],
  sold_item: ['出售', 'Sold'],
  ask_and_sale: ['求购供应', 'Sold by request'],
  counter_offer_and_sale: ['还价出售', 'Sold by counter-offer'],
  package_goods_sale: ['打包出售', 'Sold as a package'],
  rent_transfer_trade: ['租赁过户', 'Lease taken over'],
  see_rent_order: ['查看出租订单', 'See the lease'],

  ask_receive_account: ['收货账号', 'Received with'],
  delivery_account: ['发货账号', 'Delivered from'],
  change_account: ['更换', 'Change'],
  seller: ['卖家', 'Seller'],
  transfer_fee: ['过户费用', 'For the lease'],
  extra_fee: ['额外费用', 'Extra fee'],

  // the seller has taken the item back
  goods_protection: ['商品保障', 'Protection'],
  claim_amount: ['理赔金额', 'Compensation'],
  waite_claims: ['等待理赔', 'Reported'],
  loss_assessment_in_progress: ['定损中', 'Assessed'],
  success_claims: ['理赔成功', 'Paid'],
  doing_claims_tip: [
    '平台正在核实损失，理赔款将退回您的账户',
    'We are looking into it. The money comes to your wallet.',
  ],
  no_reversal_found: ['未查询到卖家撤回记录', 'The trade hasn’t been reversed'],

  // questions before an action
  co_cancel_order_tip: ['对方可能正在处理，您可以先提醒对方', 'They may be busy with it. You can also remind them.'],
  co_cancel_order_with_spb_tip: [
    '该饰品有赔付保障：若对方超时未发货，您将获得赔付。建议先提醒对方。',
    'You are compensated if they don’t deliver in time. Why not remind them?',
  ],
  co_cancel_order_cruel: ['仍要取消', 'Cancel order'],
  sale_resell_cancel_tip: [
    '该预售订单尾款为¥{{count}}。取消后订单无法恢复，建议先提醒对方。',
    'The final payment of this pre-sale is ¥{{count}}. A cancelled order can’t be restored. Why not remind them?',
  ],
  or_pre_sale_cancel_for_buyer: [
    '现在取消，您支付的定金不予退还，确定取消吗？',
    'If you cancel now, you lose your deposit.',
  ],
  or_pre_sale_cancel_for_seler: [
    '现在取消，您的保证金将赔付给买家，确定取消吗？',
    'If you cancel now, the buyer gets your bond.',
  ],
  or_pre_sale_cancel_think_more: ['我再想想', 'Keep it'],
  order_cancle_success: ['订单已取消', 'The order is cancelled'],
  co_reminder_order_tip: ['确定提醒对方尽快处理该订单吗？', 'Ask them to see to this order?'],
  co_reminder_order_acction: ['请勿频繁提醒', 'Once is enough'],
  ob_reminder_order_success_for_buyer: ['已提醒对方', 'They have been reminded'],
  co_give_tip: [
    '请将Steam报价链接发给您的好友，由好友接收饰品：{{url}}',
    'Your friend has to accept this gift. Send them the link of the Steam offer: {{url}}',
  ],
  v3d_copy_pay_link_success: ['报价链接已复制', 'The link is copied'],

  // resales
  sale_off_shelf_resale_tip: ['确定下架该转售饰品吗？', 'Take this resale off the market?'],
  os_resale_trading: ['转售交易中', 'Somebody is buying it'],
  sale_buy_price: ['购买价格', 'You paid'],
  sale_resell_price: ['转售价格', 'You ask'],
  order_has_changed: ['订单状态已改变', 'This order has changed'],

  // counter-offers
  buyer: ['买家', 'Buyer'],
  product_price: ['商品售价', 'Selling price'],
  real_income: ['实际收入', 'You get'],
  co_seller_decides: ['待卖家确认:', 'The seller can still answer for'],
  ob_wait_deal: ['等待您处理该还价', 'The buyer waits for your answer'],
  os_counter_offer_buy_success: [
    '还价购买成功，饰品已到账',
    'Your offer was a success. The item is in your inventory.',
  ],
  os_counter_offer_sale_success: [
    '还价出售成功，货款已到账',
    'Sold at the offered price. The money is in your wallet.',
  ],
  bp_your_base_price_no_price: ['您的保留价', 'Your reserve'],
  ob_refuse_your_counter_offer: ['卖家拒绝了您的还价', 'The seller has declined your offer'],
  ob_refuse_other_counter_offer: ['您拒绝了买家的还价', 'You have declined this offer'],

  // lists of orders
  mine_buy_list: ['购买订单', 'Purchases'],
  ob_statistics_new: ['订单统计', 'Order statistics'],
  offer_handle: ['报价处理', 'Trade offers'],
  resell_list: ['转售订单', 'Resales'],
  ob_order_sale_list: ['出售订单', 'Sales'],
  os_canceled: ['已取消', 'Cancelled'],
  ob_statistics: ['统计', 'Statistics'],
  ob_quotation_processing: ['报价处理', 'Trade offers'],
  sy_input_key_new: ['搜索饰品名称或订单编号', 'Item or order number'],
  ob_average_price: ['均价', 'Average'],

  // the filter of the order lists
  goods_type: ['商品类型', 'Item type'],
  goods_normal: ['普通商品', 'Ready to trade'],
  goods_pre_sale: ['预售商品', 'Pre-sale'],
  order_filter_limit: ['(可筛选1年内订单)', '(orders of the last year)'],
  start_time: ['开始时间', 'From'],
  end_time: ['结束时间', 'To'],
  select_start_time_tip: ['选择开始时间', 'From which day?'],
  select_end_time_tip: ['选择结束时间', 'To which day?'],
  last_7_days: ['近7天', '7 days'],
  one_month: ['1个月', '1 month'],
  three_months: ['3个月', '3 months'],
  six_months: ['6个月', '6 months'],

  // Steam offers that wait for the user
  ob_one_key_price_tip: [
    '一键处理将发送和接收以下全部报价，请先核对对方的Steam信息',
    'One tap sends and accepts all of these trade offers. Check first whom you trade with.',
  ],
  ob_delivery_order: ['待处理订单：{{count}}', 'Waiting for you: {{count}}'],
  ob_one_key_deal_price: ['一键处理报价', 'Deal with all offers'],
  steam_token_wait_deal: ['待您在Steam令牌中确认', 'Confirm it in your Steam authenticator'],
  offer_done: ['已处理', 'Done'],

  // what a pre-sale's buyer can do before its delivery
  sale_resell_price_input_tip: ['请输入转售价格', 'Enter a price for your resale'],
  or_change_steam_account: ['更换收货账号', 'Receiving account'],
  or_current_steam_account: ['当前账号', 'At present'],
  or_select_steam_account: ['选择其他账号', 'Your other accounts'],
  or_select_other_steam_account: ['选择其他账号（{{count}}）', 'Your other accounts ({{count}})'],
  or_make_sure_change_steam_account: ['确认更换', 'Change account'],
  or_change_steam_account_success: ['收货账号已更换', 'The receiving account is changed'],
} satisfies Texts;
