import type { Texts } from '@/core/i18n/texts';

export const packagesTexts = {
  打包专区: ['打包专区', 'Packages'],
  // the package's page
  package_total_see: ['共{{count}}件', 'All {{count}}'],
  os_detail: ['详情', 'Details'],
  package_all_loaded: ['已加载全部商品', 'These are all items'],
  package_total_reference: ['总参考价 ', 'Reference '],
  package_in_trade: ['订单正在交易中', 'Somebody is buying it right now'],
  package_gone: ['商品已经已失效', 'This package is no longer on sale'],
  package_share_name: ['{{name}}等{{count}}件商品', '{{name}} and more: {{count}} items'],
  v3d_off_shelf_success: ['下架成功', 'Taken off sale'],

  // the filter
  goods_num_range: ['件数区间', 'Items'],
  kc_average_wear_range: ['平均磨损区间', 'Average wear'],
  total_price_range: ['总价区间', 'Total price'],
  fewest_items: ['最少件数', 'At least'],
  most_items: ['最多件数', 'At most'],
  sort_totalmoeny_des_arrow: ['总价↓', 'Total ↓'],
  sort_totalmoeny_ase_arrow: ['总价↑', 'Total ↑'],
  sort_average_wear_des_arrow: ['平均磨损↓', 'Wear ↓'],
  sort_average_wear_ase_arrow: ['平均磨损↑', 'Wear ↑'],
  sort_discount_des_arrow: ['折扣↓', 'Markup ↓'],
  sort_num_des_arrow: ['件数↓', 'Items ↓'],
  sort_num_ase_arrow: ['件数↑', 'Items ↑'],
} satisfies Texts;
