import type { Texts } from '@/core/i18n/texts';

export const furnaceFillTexts = {
  furnace_master_stock: ['炉主库存', 'The owner’s items'],
  furnace_earn_rate_tip: ['预计收益占比：{{rate}}', 'Your share of the income: {{rate}}'],
  master_stock_tip: ['（按配方计价）', ' (by the formula’s price)'],
  master_formula_price: ['配方计价：', 'In the formula: '],
  master_own_price: ['炉主售价：', 'The owner asks: '],
  cloud_replace_formula_num_material: ['库存中有 {{num}} 件可用材料', 'Your items that fit: {{num}}'],
  cloud_replace_formula_num_material_market: ['共 {{num}} 件可用材料', 'Items that fit: {{num}}'],
  furnace_no_stock: ['该账号库存中没有符合要求的材料', 'Nothing in this inventory fits'],
  replace_furnace_no_stock: ['该账号库存中没有可供应的材料', 'Nothing in this inventory fits'],
  replace_furnace_no_market: ['市场暂无符合要求的材料', 'Nothing on the market fits'],
  replace_furnace_no_master_stock: ['炉主暂无可替换的材料', 'The owner offers nothing for this slot'],
  material_one_substitute: ['平替添加只能选择一个商品', 'Only one item can replace a material'],
  material_limit_reached: ['该商品数量已达到上限', 'The furnace takes no more of these'],
  furnace_send_baojia: ['发送报价', 'Send the trade offer'],
  furnace_baojia_tip: [
    '所选材料将通过Steam报价发送至炉主的收货账号，请在Steam令牌中确认。',
    'These items go to the owner’s Steam account by a trade offer. Please confirm it in Steam Guard.',
  ],
  furnace_goods_num: ['材料数量', 'Items'],
  goods_num_unit: ['{{num}}件', '{{num}}'],
  furnace_send_num_tip: ['添加后无法撤回', 'They can’t be taken back'],
  seller_fast: ['极速发货', 'Delivers fast'],
  seller_automatic: ['自动发货', 'Delivers automatically'],
} satisfies Texts;
