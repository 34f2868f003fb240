import type { Texts } from '@/core/i18n/texts';

/** Texts for listing items and editing their prices. */
export const shelfTexts = {
  // the progress and result of a job
  shelf_waiting: ['查询上架结果...', 'Listing your items…'],
  prices_waiting: ['查询改价结果...', 'Changing your prices…'],
  prices_progress: ['已改价成功{{count}}个饰品...', '{{count}} changed so far…'],
  shelf_progress: ['已上架成功{{count}}个饰品...', '{{count}} listed so far…'],
  prices_changed: ['改价成功{{done}}个饰品,改价失败{{failed}}个饰品', '{{done}} changed, {{failed}} failed'],
  items_listed: ['上架成功{{done}}个饰品,上架失败{{failed}}个饰品', '{{done}} listed, {{failed}} failed'],
  shelf_unknown: [
    '暂未收到结果，操作可能已成功，请稍后在出售列表查看',
    'No answer yet. It may have gone through: please look at your listings in a while.',
  ],
  kc_available_success: ['上架成功', 'Listed'],
  kc_available_fail: ['上架失败', 'Not listed'],
  kc_change_money_success: ['改价成功', 'Prices changed'],
  kc_change_money_fail: ['改价失败', 'Prices not changed'],
  kc_no_support_change_money_tip: [
    '部分饰品已不支持改价，请刷新后重试',
    'Some of these can’t be changed any more. Please reload the list.',
  ],

  // the bar
  kc_available: ['上架', 'List'],
  kc_one_click_pricing: ['一键定价', 'Auto price'],
  kc_preferences_setting: ['偏好设置', 'Preferences'],
  kc_sale_service_agreement: ['出售服务协议', 'Sales terms'],
  kc_rental_service_agreement: ['租赁服务协议', 'Rental terms'],
  kc_ys_agreement: ['预售协议', 'Pre-sale terms'],
  kc_agree_sale_service_agreement: ['请先阅读并同意服务协议', 'Please accept the terms first'],
  kc_agree_ys_agreement: ['请先阅读并同意协议', 'Please accept the terms first'],
  ob_total_price: ['总价', 'Total'],
  shelf_nothing: ['请先选择需要上架的饰品。', 'Choose what you want to list first.'],

  // a row with its terms
  kc_num_day: ['{{num}}天', '{{num}} days'],
  kc_rent_or_sale: ['可租可售', 'Both'],
  kc_sale_price: ['出售价格', 'Price'],
  kc_input_price: ['请输入价格', 'Enter a price'],
  kc_rental_days: ['最长租期', 'Longest lease'],
  short_term_rental_price: ['短租价格', 'Short lease'],
  long_term_rental_price: ['长租价格', 'Long lease'],
  kc_sale_shortRentday_price: ['租期{{num}}天及以内', 'Up to {{num}} days'],
  kc_sale_longRentday_price: ['租期{{num}}天以上', 'Over {{num}} days'],
  kc_unit_price_day: ['元/天', '¥/day'],
  kc_deposit_more_than_reference_price: ['押金不得低于{{price}}元', 'Deposit from ¥{{price}}'],
  sublease_is_support: ['是否支持转租', 'Subletting'],
  what_sublease: ['什么是转租', 'What is this?'],
  free_rent_price: ['免租金', 'Free days'],
  one_day_rent: ['免1天租金', 'First day free'],
  kc_some_templates: ['部分饰品带有特殊模板', 'Some have a rare pattern'],
  kc_some_prints: ['部分饰品带有印花', 'Some have stickers'],
  kc_some_templates_prints: ['部分饰品带有特殊模板和印花', 'Some have a rare pattern or stickers'],
  tradable_in: ['{{time}}后可交易', 'Can be traded in {{time}}'],
  ornaments_are_cooling: ['饰品均在冷却期中', 'All of them are cooling down'],
  kc_earnest_money: ['保证金', 'Bond'],
  kc_earnest_money_colon: ['保证金：', 'Bond: '],
  kc_earnest_rate_tip: ['出售价格的{{rate}}%', '{{rate}}% of the price'],
  cash_pledge_agreement_tip: [
    '预售饰品需从求购资金中支付保证金。按时发货或下架后，保证金将原路退回；未按时发货，保证金将赔付给买家。',
    'A pre-sale needs a bond from your purchase fund. It comes back once you have delivered, or taken the item off sale. If you don’t deliver in time, the buyer gets it.',
  ],
  earnest_money_what: ['保证金说明', 'What is the bond?'],

  // missing terms
  kc_input_sell_price: ['请输入出售价格', 'Enter a price'],
  kc_input_moeny_less_than: ['出售价格不能低于0.02元', 'The price can’t be below ¥0.02'],
  kc_input_moeny_less_than_money: ['出售价格不能低于{{price}}元', 'The price can’t be below ¥{{price}}'],
  kc_input_most_rent_day: ['请选择最长租期', 'Choose the longest lease'],
  kc_input_rent_money: ['请输入短租价格', 'Enter the rent for short leases'],
  kc_input_long_rent_money: ['请输入长租价格', 'Enter the rent for long leases'],
  kc_input_deposit: ['请输入押金', 'Enter a deposit'],
  no_purchase_balance_tip: ['求购资金不足，请先充值', 'Your purchase fund is too small. Please top it up first.'],
  ask_go_recharge: ['去充值', 'Top up'],
  purchase_account_tip: ['预售保证金将从求购资金中扣除', 'The bond is taken from your purchase fund'],

  // dialogs
  deposit_claims: ['押金赔付', 'Paid from the deposit'],
  deposit_claims_title: ['赔付方式', 'If it doesn’t come back'],
  deposit_claims_tip: ['饰品未归还时，按押金的{{rate}}赔付', 'You get {{rate}} of the deposit'],
  deposit_claims_sub_tip: [
    '支持免押租赁，免押订单同样按押金的{{rate}}赔付',
    'Also {{rate}} when somebody rents without a deposit',
  ],
  ordinary_claims: ['普通赔付', 'Market price'],
  ordinary_claims_tip: ['饰品未归还时，按市场价赔付', 'You get what it is worth on the market'],
  ordinary_claims_sub_tip: ['赔付金额以平台核定的市场价为准', 'The platform decides by the prices of that day'],
  kc_add_describe: ['添加描述', 'Add a description'],
  kc_illegal_describe_tip: ['请勿填写联系方式等违规内容', 'No contact details, please'],
  sell_description_unavailable: ['暂不支持填写描述', 'You can’t add descriptions yet'],
  description_sync: ['同步到所有饰品', 'Use it for all items'],
  freeRent_tips: [
    '标红饰品的租金或押金不符合免押租赁的要求，上架后不能免押租出，是否修改？',
    'The rents marked in red are too high for people who rent without a deposit. Change them?',
  ],
  modify_rent: ['修改租金', 'Change them'],
  go_to_supply: ['去供应', 'Supply it'],
  delisting_goods_to_supply: ['下架并去供应', 'Delist and supply it'],
  delisted_not_supplied: [
    '饰品已下架，但供应未完成，请在库存中重新操作',
    'It is off sale, but couldn’t be supplied. You find it in your inventory.',
  ],
  request_is_higher: ['您正在出售「{{name}}」，该饰品最高求购价为', 'You are selling “{{name}}”. Somebody would pay '],
  request_is_higher_presale: [
    '您正在出售「{{name}}」，该预售饰品最高求购价为',
    'You are selling “{{name}}” in pre-sale. Somebody would pay ',
  ],
  request_each: ['元/件，确定以', ' yuan for it. Sell it for '],
  request_sell: ['元/件出售吗？', ' yuan anyway?'],
  kc_shelf_off_yinhua_tip: [
    '部分饰品带有印花，请确认价格后再上架',
    'Some items have stickers. Please check their prices first.',
  ],
  kc_continue_to_list: ['继续上架', 'Go on'],

  // the confirmation of prices
  kc_listing_confirmation: ['上架确认', 'Check your prices'],
  price_confirmation: ['改价确认', 'Check your prices'],
  price_confirmation_num: ['确认改价（{{num}}件）', 'Confirm ({{num}})'],
  kc_listing_confirmation_num: ['确认上架（{{num}}件）', 'Confirm ({{num}})'],
  kc_pricing_anomalies_num_tip: ['{{num}}件饰品定价异常，请仔细核对', 'Unusual prices: {{num}}. Please look again.'],
  kc_pricing_anomalies: ['定价异常', 'Unusual'],
  kc_price: ['售价', 'Price'],
  kc_days: ['最长租期', 'Longest lease'],

  // one-click pricing
  kc_one_click_rule: [
    '根据市场在售、成交和求购价格为您定价，仅供参考，上架前请核对',
    'These prices follow what people ask, pay and offer. Please check them before you list.',
  ],
  kc_one_click_templates_title: ['为特殊模板定价', 'Price rare patterns'],
  kc_one_click_templates_desc_1: [
    '勾选后，特殊模板的饰品按模板参考价定价',
    'Ticked: items with a rare pattern get the price of that pattern.',
  ],
  kc_one_click_templates_desc_2: [
    '未勾选时，特殊模板的饰品不参与一键定价',
    'Not ticked: they get no price, and you enter it yourself.',
  ],
  kc_one_click_print_title: ['为印花定价', 'Price stickers'],
  kc_one_click_print_desc: [
    '勾选后，带印花的饰品会计入印花的价值；未勾选时不参与一键定价',
    'Ticked: the value of stickers is added. Not ticked: items with stickers get no price.',
  ],
  kc_no_oneclick_price_tip1: ['暂无参考价，请手动定价', ' has no reference price. Please enter one.'],
  kc_no_oneclick_price_tip2: [
    '未参与一键定价，请手动定价或修改定价规则',
    ' wasn’t priced. Please enter a price, or change the rule.',
  ],
} satisfies Texts;
