import type { Texts } from '@/core/i18n/texts';

export const cloudreplaceTexts = {
  zel_0cd_hall: ['云汰换', 'Cloud trade-ups'],
  cloud_replace_hall_title: ['大厅', 'Hall'],
  create_cloud_replace_title: ['云列表', 'Cloud list'],
  my_replace_title: ['我的汰换', 'Mine'],
  all_replace_title: ['全部汰换', 'All'],

  cloud_replace_24_replace: ['24小时汰换产物', 'Last 24 hours'],
  cloud_replace_replaced: ['已汰换', 'Traded up'],
  cloud_replace_income: ['收益¥{{count}}', 'Gain ¥{{count}}'],
  cloud_replace_no_income: ['还没有云汰换的收益记录', 'No cloud trade-up has made a gain yet'],

  cloud_replace_add_material_tip: ['点击配方即可供应材料，集齐后自动汰换', 'Tap a formula to supply its materials'],
  add_formula: ['添加配方', 'Add formulas'],
  no_formula_tip: [
    '云列表中还没有配方，您还可以添加{{num}}个',
    'There is no formula in your cloud list yet. You can add {{num}}.',
  ],
  cloud_replace_none: ['云列表中还没有配方', 'There is no formula in your cloud list yet'],
  cloud_replace_no_removal: ['改配方为合炉云汰换，不支持删除', 'It runs as a furnace: it can’t be removed'],
  cloud_replace_content_over_tip: [
    '终止后，已供应的材料将退回至Steam账号，确定终止吗？',
    'Its materials will go back to Steam. End this trade-up?',
  ],

  cloud_replace_too_many: ['已导入最大数量配方', 'You can’t add any more'],
  cloud_replace_none_chosen: ['未选中配方', 'Choose a formula first'],
  cloud_replace_none_to_add: ['没有可添加的配方', 'You have no formula that can be added'],

  cloud_replace_material_num: ['材料数量：{{num}}', 'Materials: {{num}}'],
  cloud_replace_supplying: ['供货中', 'Open'],
  cloud_replace_ended: ['已终止', 'Ended'],
  trade_up_cost: ['成本', 'Cost'],
  furnace_time: ['剩余 ', 'Left: '],
  cloud_replace_supply: ['供应材料', 'Supply'],

  please_input_replace_num: ['请输入汰换编号', 'Trade-up number'],
  cloud_replace_wait_replace: ['待汰换', 'Waiting'],
  cloud_replace_already_replace: ['已汰换', 'Traded up'],
  cloud_replace_no_more: ['暂无更多云汰换', 'No more cloud trade-ups'],
  cloud_replace_none_yet: ['您还没有参与云汰换', 'You have no part in a cloud trade-up yet'],
  cloud_replace_time: ['汰换时间：{{time}}', 'Traded up: {{time}}'],
  cloud_replace_cost: ['材料成本:', 'Cost:'],
  cloud_replace_value: ['价值:', 'Value:'],
  view_replace_reslut: ['查看结果', 'See the result'],
} satisfies Texts;
