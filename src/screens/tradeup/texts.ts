import type { Texts } from '@/core/i18n/texts';

export const tradeupTexts = {
  // the formula in progress
  trade_up_add_same: ['请添加相同品质、相同类别的饰品', 'All materials need the same rarity and quality'],
  trade_up_lessthan_items: ['最多添加{{count}}件材料', 'A trade-up takes {{count}} items at most'],
  trade_up_no_souvenir: ['纪念品无法汰换', 'Souvenirs can’t be traded up'],
  trade_up_auto_filter: ['已自动筛选相同品质的饰品', 'From now on the lists show this rarity only'],
  trade_up_add_items: ['请添加{{count}}件材料', 'Add {{count}} items first'],
  trade_up_continue_add: ['继续添加', 'Add more'],
  trade_up_clear_all_once: ['一键清空', 'Clear'],
  trade_up_clear_all: ['确定清空所有材料吗？', 'Remove all materials?'],
  trade_up_start: ['开始模拟', 'Simulate'],
  trade_up_exit_nosave: ['配方尚未保存，确定退出吗？', 'This formula isn’t saved. Leave anyway?'],
  trade_up_unfold: ['展开材料', 'Show the materials'],
  trade_up_fold: ['收起材料', 'Hide the materials'],
  trade_up_remove: ['移除{{name}}', 'Remove {{name}}'],

  // its sources
  trade_up_market: ['市场', 'Market'],
  stock_state_replacement: ['可汰换', 'Usable'],
  stock_state_trade_protect: ['交易保护', 'Protected'],
  trade_up_innvertory_repeat_add: ['点击饰品即可添加，可重复添加', 'Tap to add, again for more'],
  trade_up_total_can_choose: ['共{{count}}件可选', 'Items: {{count}}'],
  trade_up_custom_repeat_add: ['自定义饰品可重复添加', 'You can add each of them several times'],
  trade_up_add: ['添加', 'Add'],
  trade_up_custom_delete: ['删除{{name}}', 'Delete {{name}}'],
  trade_up_wear_of_type: ['磨损范围 {{range}}', 'Wear {{range}}'],
  trade_up_wear_of_item: ['磨损值', 'Wear'],

  // saving
  save_formula: ['保存配方', 'Save the formula'],
  input_formula_description: ['请输入配方名称', 'Its name'],
  please_input_formula_dec: ['请输入配方名称', 'Give it a name first'],
  send_formula_tip: [
    '发布后，所有用户都能在配方广场看到该配方。确定发布吗？',
    'Everybody will find this formula in the square. Publish it?',
  ],

  // a result
  formula_ai_title: ['AI推荐配方', 'AI idea'],
  yun_replace_title: ['云汰换详情', 'Cloud trade-up'],
  trade_up_real_result: ['真实汰换', 'trade-up'],
  formula_result: ['汰换结果', 'Result'],
  result_value: ['价值：', 'Worth: '],
  replace_num: ['汰换编号：{{num}}', 'Number {{num}}'],
  copy_replace_num_success: ['编号已复制', 'Number copied'],
  cost_estimating: ['预估成本', 'Estimated cost'],
  result_estimation: ['产物估值', 'Value of the result'],
  break_even_rate: ['保本率', 'Break-even rate'],
  frrmula_be_optimized: ['该配方可优化：', 'This can be improved. '],
  trade_up_optimize: ['一键优化', 'Improve'],
  trade_up_tap_material: [' 点击材料卡片可修改磨损值', ' Tap a material to change its wear'],
  trade_up_edit_wear: ['修改磨损值', 'Change the wear'],
  trade_up_new_wear: ['请输入新的磨损值', 'New wear'],
  trade_up_wear_for_all: ['同时修改所有相同材料', 'For all materials of this type'],
  trade_up_wear_changed: ['材料磨损值已修改成功', 'The wear is changed'],
  trade_up_for_good: [
    '将消耗{{count}}件饰品，且无法撤回。确定汰换？',
    'This uses up {{count}} items for good. Trade up?',
  ],
  send_success_tip: ['已提交审核，通过后将展示在配方广场', 'Sent. After a short review it stands in the square.'],
  view_reslut: ['查看结果', 'Uncover'],
  furnace_public_replace_supply: ['供应材料', 'Supply'],
  furnace_replace_supply_material: ['待供应', 'Open'],
  furnace_adding_material: ['添加中', 'Being added'],
  furnace_add_alread_material: ['已添加', 'Added'],
  furnace_replace_returned_material: ['已退还', 'Sent back'],

  trade_up_no_listings: ['市场上暂时没有合适的材料', 'Nothing on sale fits this formula right now'],
  trade_up_choose_listing: ['选择', 'Add'],
  trade_up_seller_page: ['{{name}}的汰换主页', '{{name}}’s trade-up page'],
  furnace_search_placeholder: ['搜索炉主昵称', 'Owner’s name'],
} satisfies Texts;
