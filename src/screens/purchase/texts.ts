import type { Texts } from '@/core/i18n/texts';

export const purchaseTexts = {
  ask_qiugoushipin: ['求购饰品', 'Purchase requests'],
  title_qiugou_gongying: ['求购供应', 'Supply items'],
  一键定价: ['一键定价', 'Auto price'],

  // the Buy tab
  ask_zzqiugou: ['正在求购', 'My requests'],
  ask_qiugou_jilu: ['求购记录', 'Records'],
  ask_new: ['发布求购', 'New request'],
  ask_qiugouzhong: ['求购中', 'Buying'],
  ask_zantingzhong: ['暂停中', 'Paused'],
  ask_offline_state: ['已下架', 'Offline'],
  ask_state: ['求购开关', 'Buy for me'],
  ask_off_top_tip: ['关闭后，您的所有求购将暂停被供应', 'Turn it off, and nobody can supply any of your requests'],
  ask_on_top_tip: ['开启后，您的求购可以继续被供应', 'Turn it on to have your requests supplied again'],
  ask_state_help: ['求购开关说明', 'What this does'],
  no_own_request: ['没有进行中的求购，去发布一个吧', 'Nothing is being bought for you now'],
  no_paused_request: ['没有暂停中的求购', 'None of your requests is paused'],
  no_own_request_fits: ['没有符合条件的求购', 'No request matches your filters'],
  no_supplied_order: ['求购被供应后，订单会显示在这里', 'When somebody supplies your requests, their orders show here'],

  // rows of requests
  ask_left_num: ['剩余{{count}}件', '{{count}} left'],
  ask_current_max_price: ['当前最高求购价', 'Best offer now'],
  ask_rank: ['排名:{{rank}}', 'No. {{rank}}'],
  pay_after_use: ['先享后付', 'Pay after use'],
  ask_zhongzhi: ['终止', 'Stop'],
  ask_zanting: ['暂停', 'Pause'],
  ask_kaiqi: ['开启', 'Resume'],
  xiugai: ['修改', 'Edit'],
  ask_edit_count: ['修改数量', 'Change count'],
  ask_short_pause: [
    '余额不足进入暂停中，余额充足将自动转入求购中',
    'Paused: the fund is too small. It goes on automatically after a top-up.',
  ],
  ask_short_time: ['待充值', 'Top up within'],
  choose_request_first: ['请选择您要操作的求购', 'Choose a request first'],
  free_pay_no_edit: ['暂停中的先享后付求购不支持修改', 'A paused request that is paid after use can’t be changed'],

  // questions before an action
  ask_stop_one: [
    '终止后无法查询记录，是否终止对「{{name}}」的求购？',
    'Stop your request for “{{name}}”? Its records are deleted, too.',
  ],
  ask_stop_several: [
    '终止后无法查询记录，是否终止对这些饰品的求购？',
    'Stop your requests for these items? Their records are deleted, too.',
  ],
  ask_pause_title: ['暂停求购', 'Pause'],
  ask_pause_one: ['是否确定暂停对「{{name}}」的求购？', 'Pause your request for “{{name}}”?'],
  ask_pause_several: ['是否确定暂停对这些饰品的求购？', 'Pause your requests for these items?'],
  ask_pause_note1: [
    '进行中的订单不受影响，暂停后求购信息在暂停中展示',
    'Orders that have begun go on. You find the request under “Paused”.',
  ],
  ask_pause_note2: [
    '暂停中的求购不会解约先享后付，终止求购后将为您解约',
    'An agreement to pay after use stays. It ends when you stop the request.',
  ],
  ask_open_title: ['开启求购', 'Resume'],
  ask_open_one: ['是否开启对「{{name}}」的求购？', 'Resume your request for “{{name}}”?'],
  ask_open_several: ['是否开启对这些饰品的求购？', 'Resume your requests for these items?'],
  ask_stop_alert_title: ['是否终止对{{name}}的求购？', 'Stop your request for {{name}}?'],

  // changing counts
  ask_batch_count: ['批量修改求购数量', 'Change the count'],
  ask_count_placeholder: ['请输入求购数量', 'How many?'],
  ask_batch_count_note1: ['*将为您选择的饰品批量修改求购数量', '* This changes all requests that you have chosen.'],
  ask_batch_count_note2: [
    '修改后求购数量将按您填写的数量显示',
    'Each of them then asks for as many items as you enter.',
  ],

  // the search for an item
  ask_goods: ['饰品求购', 'Items'],
  ask_collections: ['收藏品求购', 'Cases'],

  // the request form
  ask_account_balance: ['求购资金余额', 'Your fund'],
  ask_onsale_highter: ['求购最高价', 'Best offer'],
  ask_one_price: ['求购单价', 'Price for one'],
  ask_goods_num: ['求购数量', 'Count'],
  ask_input_goods_num_please: ['请输入数量', 'How many?'],
  ask_input_one_price_please: ['请输入求购单价', 'Enter a price'],
  ask_input_goods_num_please1: ['请输入求购数量', 'Enter how many you want'],
  ask_goods_num_greater_than0: ['求购数量必须大于0', 'Ask for one item at least'],
  ask_one_price_not_low: ['求购单价不能低于{{count}}元', 'The price can’t be below ¥{{count}}'],
  ask_one_price_not_over: ['求购单价不能高于{{count}}元', 'The price can’t be above ¥{{count}}'],
  ask_publish_not_meet_rule_tip: ['求购单价须为{{price}}的整数倍', 'The price has to be a multiple of {{price}}'],
  ask_price_range: ['{{from}} ~ {{to}}', '{{from}} to {{to}}'],
  ask_price_unbounded: ['请输入单价', 'Price'],
  ask_pre_sale: ['支持预售饰品供应', 'Takes items in their cool-down'],
  ask_pre_sale_tip: [
    '开启后，卖家可以供应交易冷却中的饰品。卖家会先支付保证金，冷却结束后发货。',
    'Sellers can then supply items that can’t be traded yet. They leave a bond, and deliver after the cool-down.',
  ],
  settled_first: ['优先使用待结算资金', 'Prioritize Using Unsettled Funds'],
  settled_first_tip: [
    '开启后，求购非预售饰品时优先使用待结算资金',
    'Money of your unsettled sales then pays first for items that aren’t in pre-sale',
  ],
  in_all_blank: ['合计', 'Total'],
  ask_not_signed: [
    '系统检测到您未签约成功，请2分钟后再重新发布求购',
    'The agreement isn’t signed yet. Please publish again in two minutes.',
  ],
  free_pay_over_limit: ['求购金额大于先享后付剩余可用额度', 'This is more than you can still pay after use'],
  above_reference: [
    '您的出价高于参考价 ¥{{price}}，仍要发布吗？',
    'Your price is above the reference price of ¥{{price}}. Publish anyway?',
  ],
  no_reference: [
    '暂时无法获取参考价，请核对单价 ¥{{price}}，仍要发布吗？',
    'There is no reference price at the moment. Is ¥{{price}} for one item right?',
  ],
  asked_already: [
    '您已求购过该饰品（单价 ¥{{price}}，数量 {{count}}），是否修改为现在的内容？',
    'You ask for this item already, at ¥{{price}} for {{count}}. Change that request to what you have entered?',
  ],
  fund_still_short: [
    '求购资金仍不足以支付一件饰品，请充值到账后再次发布',
    'The fund still doesn’t cover one item. Publish again once the money has arrived.',
  ],
  ask_rechage_tip: [
    '所需充值金额不在单次充值限额内，请先充值求购资金',
    'This amount is outside the limits for one top-up. Please top up the fund first.',
  ],
  published: ['发布成功', 'Published'],
  published_as_signed: [
    '已按签约时的条件发布，如需更改请再次提交',
    'Published with the terms that you signed for. To change them, publish again.',
  ],
  changed_request: ['修改成功', 'Changed'],
  changed_still_paused: ['修改成功，该求购仍在暂停中', 'Changed. This request is still paused.'],

  // the confirmation of a request
  ask_publish_confirm: ['确认发布', 'Publish'],
  ask_recharge: ['去充值', 'Top up'],
  ask_recharge_publish: ['充值并发布', 'Top up and publish'],
  ask_publish_need_pay: ['需支付', 'To pay now'],
  ask_publish_need_pay_tip1: ['求购资金不足，需充值', 'The fund is too small. Top up '],
  ask_publish_need_pay_tip2: ['，充值成功后自动发布求购', ', and the request is published automatically.'],
  ask_publish_need_pay_tip3: [
    '求购资金充足，饰品被供应后自动扣款',
    'The fund covers it, and pays when an item is supplied.',
  ],
  ask_publish_need_pay_tip4: [
    '单价超过20000元的求购不支持先享后付，将使用求购资金支付',
    'Above ¥20,000 you can’t pay after use: the fund pays.',
  ],
  free_pay_note: [
    '先享后付功能请确保支付宝或关联卡余额充足，被供应后会通过支付宝自动扣款。交易取消后需手动再授权发布。',
    'Keep enough money in Alipay or on the card behind it: each supply is paid automatically. After a cancelled trade you have to sign and publish again.',
  ],

  ask_reference: ['参考价', 'Ref.'],
  ask_reference_price_title: ['参考价规则', 'Reference price'],
  ask_reference_price: ['求购单价需要参考市场价格，规则如下：', 'Prices follow the market:'],
  ask_reference_price_1: [
    '1. 参考价由平台根据近期成交价和在售价计算，仅供参考。',
    '1. The platform takes the reference price from recent sales and current offers.',
  ],
  ask_reference_price_2: [
    '2. 求购单价不能超出页面提示的最低价和最高价。',
    '2. Your price has to stay within the bounds that the field shows.',
  ],
  ask_reference_price_3: [
    '3. 单价1至50元须为0.1的整数倍，50至1000元须为1的整数倍，1000元以上须为10的整数倍。',
    '3. From ¥1 to ¥50 it is a multiple of 0.1, up to ¥1,000 of 1, and above that of 10.',
  ],
  ask_reference_price_4: [
    '4. 限定磨损、款式或渐变后，参考价会随之变化。',
    '4. Wear, style and fade change the reference price.',
  ],

  // low-ranked requests
  low_ranked: ['您有{{count}}件求购排名靠后', 'Requests that rank low: {{count}}'],
  suggested_price: ['建议定价：', 'Suggested: '],
  suggestions_changed: ['建议定价已变动，请重新确认', 'The suggested prices have changed. Please look at them again.'],
  take_first: ['抢第一', 'Take 1st'],
  took_first: ['抢第一成功', 'It now ranks first'],
  select_items_first: ['请先选中饰品', 'Select something first'],
  pricing_runs: ['正在处理', 'Working on it'],
  pricing_ended: ['一键定价成{{done}}个，失败{{failed}}个', 'Requests lifted: {{done}}, failed: {{failed}}'],
  none_ranks_low: ['您的求购都排在第一位', 'All your requests rank first'],
  pricing_unknown: ['暂时无法获取定价结果，请稍后查看', 'The result isn’t known yet. Please look again later.'],

  // supplying a request
  sy_buyermaxreceivecount: ['买家最多可接收{{maxSupplyCount}}件', 'The buyer takes up to {{maxSupplyCount}}'],
  sy_cansupplymaxcount: ['最多可供应{{maxCount}}件', 'You can supply {{maxCount}} at most'],
  sy_pleasechoosesupply: ['请选择要供应的饰品', 'Choose what to supply'],
  sy_confirmsupply: ['确认供应', 'Supply'],
  quick_supply: ['快速供应', 'Quick supply'],
  sy_count: ['供应数量', 'Items'],
  sy_feemoney: ['手续费', 'Fee'],
  sy_expectincome: ['预计收入', 'You get'],
  count_of: ['{{count}}个', '{{count}}'],
  offers_to_send: ['发送报价个数', 'Offers to send'],
  with_pre_sale: ['包含预售', 'In their cool-down'],
  supply_deposit: ['保证金', 'Bond'],
  supplied_to_you_send: [
    '您将供应给{{count}}个求购方，供应后将由您发起报价',
    'Buyers: {{count}}. You send the Steam offers afterwards.',
  ],
  supplied_to: ['您将供应给{{count}}个求购方', 'Buyers: {{count}}'],
  supply_and_pay: ['供应并支付保证金', 'Supply and pay bond'],
  sy_fabaojiashijian: ['请在{{overTime}}分钟内发送报价', 'Send the offer within {{overTime}} minutes'],
  sy_leijiweifahuo: [
    '累计{{totalCount}}次未发货将被限制供应',
    'Whoever misses {{totalCount}} deliveries can’t supply for a while',
  ],
  pre_sale_deposit_note: [
    '您供应的有预售饰品，需先支付保证金，交易成功后，将保证金原路退回',
    'Some items are still in their cool-down. You leave a bond, which you get back after the trade.',
  ],
  sy_supplysuccess: ['供应成功', 'Supplied'],
  supply_failed: ['供应失败', 'Nothing was supplied'],
  supply_failed_tip: ['饰品未能供应，请刷新后重试', 'These items couldn’t be supplied. Please reload and try again.'],
  supply_result: [
    '供应成功{{done}}件，预售{{later}}件，非预售{{now}}件，失败{{failed}}件，请在{{minutes}}分钟内发起报价；预售饰品将在冷却结束后求购方支付尾款后由您发送报价',
    'Supplied: {{done}}, of which {{later}} in their cool-down and {{now}} ready. Failed: {{failed}}. Send the offers within {{minutes}} minutes. For the others you send them after the cool-down, once the buyer has paid the rest.',
  ],
  supply_result_later: [
    '供应成功{{done}}件，预售{{later}}件，失败{{failed}}件。预售饰品将在冷却结束后求购方支付尾款后由您发送报价',
    'Supplied: {{done}}, of which {{later}} in their cool-down. Failed: {{failed}}. You send the offers after the cool-down, once the buyer has paid the rest.',
  ],
  batch_result: ['供应成功{{done}}件，失败{{failed}}件', 'Supplied: {{done}}. Failed: {{failed}}.'],
  batch_result_pre_sale: [
    '供应成功{{done}}件，预售{{later}}件，非预售{{now}}件，失败{{failed}}件',
    'Supplied: {{done}}, of which {{later}} in their cool-down and {{now}} ready. Failed: {{failed}}.',
  ],
  batch_result_send: [
    '需向买家发送报价，发送之后需进行Steam令牌确认',
    'Now send the trade offers, and confirm them in Steam Guard.',
  ],
  go_send: ['前往发送', 'Send them'],
  send_again: ['重新发送', 'Send again'],
  supply_offers_left: ['有{{count}}个报价未发送成功', 'Offers not sent: {{count}}'],
  sy_sendofferprompt: [
    '供应成功，请向买家发送报价，发送之后需进行Steam令牌确认',
    'Supplied. Now send the trade offer, and confirm it in Steam Guard.',
  ],
  sy_wait_buyer_confirm: ['等待买家发送报价', 'The buyer sends the offer'],
  sy_wait_buyer_confirm_tip: [
    '供应成功，买家将向您发送报价，请及时接收',
    'Supplied. You get a trade offer from the buyer. Please accept it in time.',
  ],
  no_item_to_supply: ['没有可供应的饰品', 'You have no more items that fit'],

  // supplying several buyers at once
  can_supply: ['您可供应数：{{count}}件', 'You can supply {{count}}'],
  supply_units: ['供应件数：', 'Items: '],
  buyer_takes: ['该买家单次最多接收{{count}}个供应', 'Takes up to {{count}}'],
  supply_input: ['供应数量：', 'You supply'],
  please_type: ['请输入', '0'],
  expected_income: ['预计收入：', 'You get '],
  type_supply_count: ['请输入供应数量', 'Enter how many you supply'],
  at_most_supply: ['最多可供应{{count}}件', 'You can supply {{count}} at most'],
  protected_items: ['您供应的有交易保护中的饰品', 'Some of these items are under trade protection'],
  no_buyer: ['暂无求购方', 'Nobody asks for this item at the moment'],
  fee_unknown: ['手续费加载失败，请重试', 'The fee couldn’t be loaded. Please try again.'],
  remove: ['移除', 'Remove'],

  // requests for all items of a rarity
  case_normal: ['普通', 'Normal'],
  case_stattrak: ['StatTraK™', 'StatTrak™'],
  lowest_price: ['最低单价', 'Lowest price'],
  case_rarity: ['品质：', 'Rarity: '],
  case_filter: ['筛选：', 'Filter: '],
  case_recharge_publish: ['充值发布', 'Top up and publish'],
  case_publish: ['发布求购', 'Publish'],
  case_unit_price: ['求购单价：', 'Price: '],
  case_count: ['数量：x{{count}}', 'Count: {{count}}'],
  case_asked: ['*该饰品您已发布求购，将不再为您重复发布', '* You ask for this item already. It isn’t published again.'],
  case_deleted: ['已删除【{{name}}】的求购', '{{name}} was removed'],
  case_no_goods: ['当前所选品质，类别，外观下无商品', 'There is nothing of this rarity, quality and exterior'],
  case_wait: ['页面加载中，请稍后再试', 'This page is still loading. Please try again.'],
} satisfies Texts;
