import type { Texts } from '@/core/i18n/texts';

export const boxTexts = {
  box_no_data: ['暂无开箱数据', 'Nothing was opened yet'],
  mosun: ['磨损', 'Wear'],
  box_stock_too_small: ['剩余库存数量不足', 'There aren’t that many left'],

  // the hall
  box_hall: ['开箱大厅', 'Case hall'],
  box_rules: ['规则说明', 'Rules'],
  box_search_weapon_case: ['搜索武器箱', 'Search for a case'],
  box_sort_newest: ['最新上架', 'Newest'],
  box_sort_price: ['价格优先', 'Cheapest'],
  box_sort_single: ['一个起开', 'From one case'],
  box_sort_due: ['金在眼前', 'Gold is due'],
  box_sort_lucky: ['手气王账号', 'Lucky accounts'],
  box_count: ['{{count}}个', '{{count}}'],
  box_opens_from: ['{{count}}个起开', 'from {{count}}'],
  box_padded: ['已垫', 'Dry'],
  box_red_drops: ['出红', 'Red'],
  box_gold_drops: ['出金', 'Gold'],
  box_all_cases: ['武器箱合集', 'All weapon cases'],

  // a set
  box_detail_title: ['武器箱详情', 'Weapon cases'],
  box_contents: ['查看内含', 'Contents'],
  box_set_price: ['套餐价', 'per case'],
  box_stock: ['剩余库存：', 'In stock: '],
  box_choose_count: ['数量选择', 'How many'],
  box_step_pay: ['支付', 'Pay'],
  box_step_queue: ['排队', 'Queue'],
  box_step_open: ['开箱', 'Open'],
  box_step_take: ['提取饰品', 'Take it'],
  box_tops_today: ['今日最佳', 'Best of the day'],
  box_tops: ['历史最佳', 'Best drops'],
  box_day_records: ['今日开箱', 'Opened today'],
  box_updated: ['更新时间：{{time}}', 'Updated {{time}}'],
  box_opened: ['开箱：', 'Opened: '],
  box_buy_now: ['立即开箱', 'Buy and open'],
  box_less: ['减少', 'Fewer'],
  box_more: ['增加', 'More'],
  box_sets: ['{{count}}套', '{{count}}'],
  box_take_all: ['全收', 'All'],
  box_sure_buy: ['确认购买 ', 'Buy for '],

  // the result of a purchase
  box_connecting: ['正在连接Steam', 'Connecting to Steam'],
  box_waiting: ['等待开箱', 'Waiting to be opened'],
  box_leave_tip: [
    '若中途退出，开出的饰品将自动放入展柜',
    'You can leave: what comes out waits for you in the cabinet.',
  ],
  box_busy_tip: [
    '当前人数较多，请耐心等待，您可在待开箱订单查看当前进度',
    'There are many people before you. Your orders show how far it is.',
  ],
  box_see_order: ['查看订单', 'See my order'],
  box_go_on: ['继续开箱', 'Open more'],

  // opening
  box_order_open_review: ['开箱回顾', 'Opening again'],
  box_open_over: ['开箱结束', 'All cases are open'],
  box_detali_result_tip: [
    '饰品已放入展柜，请在倒计时结束前提取',
    'Your items are in the cabinet. Retrieve them before their time runs out.',
  ],
  box_max_num: ['共{{num}}个', '{{num}} in all'],
  box_last_num: ['剩余{{num}}个', '{{num}} left'],
  box_too_fast: ['您的手速太快啦，请稍等后再刷新', 'That was quick. Please wait a moment.'],
  box_go_cabinet: ['前往展柜', 'To the cabinet'],
  box_buy_again: ['再来一次', 'Open more'],
  box_in_queue: ['排队中', 'In the queue'],
  box_linking: ['正在开箱', 'Your cases are being opened'],
  box_queue: ['还有 {{users}} 人 {{cases}} 箱待开，请耐心等待', '{{users}} people with {{cases}} cases are before you'],
  box_skip: ['跳过动画', 'Skip'],
  box_results: ['开箱结果', 'What came out'],
  box_no_results: ['开出的饰品会显示在这里', 'What comes out shows here'],

  // the cabinet
  box_cabinet_title: ['展柜', 'Cabinet'],
  box_cabinet_tab_pending: ['待提取', 'To retrieve'],
  box_cabinet_tab_retrieving: ['提取中', 'On its way'],
  box_cabinet_tab_protecting: ['保护中', 'Protected'],
  box_cabinet_tab_completed: ['已完成', 'Completed'],
  box_cabinet_notice_pending: [
    '请在倒计时结束前提取，逾期将自动发往收货账号',
    'What isn’t retrieved in time goes to your receiving account.',
  ],
  box_cabinet_notice_retrieving: [
    '箱主正在发货，收到报价后请及时在Steam接受；超时未发货将退还开箱款',
    'The owner sends a trade offer: accept it on Steam. If none comes in time, you get your money back.',
  ],
  box_cabinet_notice_protecting: [
    '饰品处于Steam交易保护期，期间无法交易',
    'Steam protects these trades: the items can’t be traded yet.',
  ],
  box_cabinet_empty_title: ['暂无饰品', 'There are no items here'],
  box_please_login: ['登录后查看您的武器箱', 'Log in to see your cases'],
  box_cabinet_please_accept_offer: ['请接受报价', 'Accept the offer'],
  box_cabinet_void: ['已作废', 'Void'],

  // retrieving
  retrieve_method_title: ['提取方式', 'Send the items'],
  retrieve_method_account: ['提取到Steam账号', 'To my Steam account'],
  retrieve_method_trade_link: ['提取到交易链接', 'To a trade link'],
  retrieve_select_account_title: ['选择账号', 'Account'],
  retrieve_select_account_placeholder: ['请选择Steam账号', 'Choose a Steam account'],
  retrieve_trade_link_title: ['交易链接', 'Trade link'],
  retrieve_confirm_account_info: ['确认账号信息', 'Is this the right person?'],
  retrieve_refresh: ['刷新', 'Check again'],
  retrieve_joined_steam_on_prefix: ['加入Steam时间：', 'On Steam since '],
  retrieve_cancel: ['取消', 'Cancel'],
  retrieve_confirm_retrieve: ['确认提取', 'Retrieve'],

  // orders
  box_opening_detail: ['开箱订单', 'Case orders'],
  box_master_center_myOrder: ['我的订单', 'My orders'],
  box_waite_pay: ['待支付', 'Unpaid'],
  box_order_expect_pay: ['待付金额', 'To pay'],
  box_order_real_pay: ['实付', 'Paid'],
  box_order_real_in: ['实收', 'Income'],
  box_order_cancel_reason: ['取消原因：{{reason}}', 'Cancelled: {{reason}}'],
  box_order_last_time_cancel: ['后未支付将自动取消', 'left to pay'],
  box_order_unpaid: ['逾期未支付将自动取消', 'It is cancelled if it isn’t paid in time'],
  box_ahead: ['还有 {{users}} 人 {{cases}} 箱待开', '{{users}} people with {{cases}} cases are before you'],
  open_box_success_tip: ['开箱已完成，饰品已放入展柜', 'All cases are open. The items are in your cabinet.'],
  open_box_online: ['在线开箱', 'Cases opened online'],
  box_pre_price: ['单价', 'Per case'],
  box_detaile_open: ['展开', 'Show items'],
  box_detaile_close: ['收起', 'Hide items'],

  // an owner's page
  box_records: ['开箱记录', 'Opened'],
  box_on_sale: ['在售套箱', 'On sale'],
  box_sum_opened: ['总开箱量', 'Cases opened'],
  box_sum_gold: ['总出金量', 'Gold items'],
  box_gold_rate: ['出金率', 'Gold rate'],
  box_switch_account: ['切换账号', 'Switch'],

  // a set as a picture
  box_picture_failed: ['图片生成失败，请重试', 'Couldn’t make the picture. Please try again.'],
  box_scan_to_open: ['扫码查看这套武器箱', 'Scan to see these cases'],
} satisfies Texts;
