import type { Texts } from '@/core/i18n/texts';

export const stockTexts = {
  // the tab's pages
  inventory: ['库存', 'Inventory'],
  // a shorter title, for the row of tabs
  stock_items: ['库存', 'Items'],
  kc_miaochuhuo: ['秒出货', 'Quick sale'],
  rise_and_fall: ['涨跌', 'Gains'],
  choose_account: ['选择账号', 'Choose an account'],
  all_steam_accounts: ['全部steam账号', 'All Steam accounts'],
  all_group_accounts: ['全部账号', 'All accounts'],
  choose_account_first: ['请选择Steam账号', 'Choose a Steam account'],
  accounts_of: ['{{name}}（{{count}}）', '{{name}} ({{count}})'],
  accounts_selected: ['已选{{count}}个账号', 'Accounts: {{count}}'],

  // the inventory
  kc_all_goods: ['全部饰品', 'All items'],
  cooling_no_fee: ['冷却期交易免提现', 'no withdrawal fee'],
  kc_default_sort: ['默认排序', 'Default order'],
  kc_upward_price_order: ['价格从低到高', 'Lowest price first'],
  kc_falling_price_order: ['价格从高到低', 'Highest price first'],
  kc_upward_cooling_time_order: ['冷却时间从短到长', 'Shortest wait first'],
  kc_falling_cooling_time_order: ['冷却时间从长到短', 'Longest wait first'],
  kc_upward_wear_order: ['磨损从低到高', 'Lowest wear first'],
  kc_falling_wear_order: ['磨损从高到低', 'Highest wear first'],
  kc_goods_num: ['饰品数量：', 'Items: '],
  kc_goods_total_price: ['总价值：', 'Value: '],
  columns_of: ['每行{{count}}列', '{{count}} columns'],
  no_stock: ['该账号暂无饰品，下拉可从Steam刷新', 'No items yet. Pull down to refresh from Steam.'],
  stock_refresh_queued: [
    '库存已在后台排队刷新，页面更新会有延迟',
    'The inventories are being refreshed. This page follows in a moment.',
  ],
  listing_subsidy: ['上架补贴', 'Listing subsidy'],
  listing_subsidy_tip: [
    '该饰品参与上架补贴活动：上架出售并成交后，平台将按活动规则向您发放补贴。',
    'The platform adds a subsidy when you list this item and it is sold, by the rules of the campaign.',
  ],

  // selling the selected items
  os_private: ['私密', 'Private'],
  put_on_shelves: ['上架', 'List'],
  mine_free: ['免费', 'Free'],
  subsidy: ['补贴', 'Bonus'],
  shelf_real_name_tip: [
    '您还未实名认证，认证后出售所得才能提现',
    'Your identity isn’t verified yet. You need that to withdraw what you earn.',
  ],
  continue_to_release: ['继续上架', 'List anyway'],
  private_putaway_tip: ['冷却中的饰品不能私密出售', 'Items in their cool-down can’t be sold privately'],
  package_limit: ['打包出售的商品数量上限为100件', 'A package holds 100 items at most'],
  package_no_covert: ['暂不支持品质为隐秘的饰品进行打包出售', 'Covert items can’t be sold in a package'],
  package_one_account: ['多个Steam账号的下的饰品不支持打包', 'A package can’t mix items of several Steam accounts'],
  package_no_cooling: ['预售期的饰品不支持打包', 'Items in their cool-down can’t be sold in a package'],

  // purchase requests for own items
  nobody_asks: ['暂时没有人求购您的饰品', 'Nobody asks for your items right now'],
  ask_current_max_price1: ['最高求购价', 'Best'],
  sy_supply: ['供应', 'Supply'],
  sy_cannotsupply: ['暂无可供应的饰品', 'You have no item that fits this request'],

  // gains and losses
  shop_price_with_unit: ['市场价（元）', 'Market (¥)'],
  all_rise_fall_with_unit: ['总涨跌（元）', 'Gain (¥)'],
  all_price_with_unit: ['总成本（元）', 'Cost (¥)'],
  all_rise_fall_count: ['共{{count}}件', 'Items: {{count}}'],
  shop_sale_price_more_100: ['市场价100元以上', 'From ¥100'],
  rise_fall_goods: ['饰品', 'Item'],
  shop_price_without_unit: ['市场价', 'Market'],
  rise_and_goods: ['涨跌', 'Gain'],
  edit_base_prices: ['填入缺少的成本价', 'Fill in missing cost prices'],
  填入成本价: ['填入成本价', 'Enter cost prices'],
  auto_input: ['自动填入', 'Fill in'],
  auto_input_tip: [
    '以当前市场最低价填入，暂无在售时使用参考价',
    'Takes today’s lowest market price, or else the reference price',
  ],
  auto_input_replaces: [
    '以当前市场最低价填入，暂无在售时使用参考价。已输入的成本价会被替换。',
    'Takes today’s lowest market price, or else the reference price, also in place of what you have entered.',
  ],
  cankaojia: ['参考价', 'Reference'],
  sy_shangpin: ['饰品', 'Items'],
  kc_merge: ['合并', 'Merge'],
  edit_base_price_success: ['成本价已保存', 'Cost prices saved'],
  all_have_base_price: ['所有饰品都已填入成本价', 'Every item has its cost price'],
} satisfies Texts;
