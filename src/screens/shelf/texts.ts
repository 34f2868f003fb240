import type { Texts } from '@/core/i18n/texts';

export const shelfScreenTexts = {
  title_shelve: ['上架', 'List items'],
  shelf_failed: ['件饰品上架失败', ' not listed'],
  shelf_price_failed: ['件饰品改价失败', ' without a new price'],
  shelf_failure_reason: ['失败原因：', 'Reason: '],

  // packages
  pack_sale_title_with_count: ['打包出售（{{count}}件）', 'Sell as a package ({{count}})'],
  pack_sale_notice: [
    '打包出售的饰品将作为一个整体售卖，买家需一次性购买全部饰品',
    'A package is sold as a whole: somebody buys all of its items together',
  ],
  pack_sale_total_price: ['打包总价', 'Package'],
  pack_sale_total_count: ['（共{{count}}件）', ' ({{count}} items)'],
  pack_sale_total_reference_price: ['总参考价：', 'Worth: '],
  pack_sale_currency: ['元', 'yuan'],
  pack_sale_total: ['合计：', 'Total: '],
  pack_sale_include_special_template: ['含特殊模板饰品', 'With rare patterns'],
  pack_no_reference: [
    '{{name}}暂无参考价，请您手动为打包商品定价！',
    '{{name}} has no reference price. Please enter the package’s price yourself.',
  ],
  pack_no_price: [
    '{{name}}暂无定价，请您手动为打包商品定价！',
    '{{name}} has no price. Please enter the package’s price yourself.',
  ],
  pack_needs_special: [
    '请勾选为特殊模版定价，以便为您一键打包定价！',
    'Tick “Price rare patterns”, so that the package can be priced.',
  ],
  pack_needs_stickers: [
    '请勾选为印花定价，以便为您一键打包定价！',
    'Tick “Price stickers”, so that the package can be priced.',
  ],
  kc_pack_pricing_anomalies_tip: [
    '打包总价与总参考价相差较大，请仔细核对后再上架',
    'The price is far from what the items are worth. Please look again.',
  ],
  kc_total_items: ['共{{num}}件饰品', 'Items: {{num}}'],
  kc_total_reference_price: ['总参考价', 'Worth'],
  kc_pack_total_price: ['打包总价', 'Package price'],
  kc_pricing_anomaly: ['定价异常 ', 'Unusual '],
  pack_and_more: ['等', ' and more'],

  // items that the platform keeps for the user
  sell_produce_tip: ['出售价格不得低于参考价的{{rate}}%', 'At least {{rate}}% of the reference price'],
  pre_sell_produce_tip: ['预售价格不得低于参考价的{{rate}}%', 'At least {{rate}}% of the reference price'],
  replace_input_sell_price_tip: ['不低于{{money}}', 'At least {{money}}'],
} satisfies Texts;
