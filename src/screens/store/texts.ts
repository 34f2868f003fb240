import type { Texts } from '@/core/i18n/texts';

export const storeTexts = {
  title_seller_store: ['卖家店铺', 'Seller’s shop'],
  sy_shopname: ['的店铺', '’s shop'],

  // the tabs and their sorts
  os_on_sale: ['在售', 'On sale'],
  os_on_rent: ['出租', 'For rent'],
  lease_transfers: ['租赁过户', 'Leases'],
  sy_sellamount: ['件', ''],
  sy_sortdefault: ['默认排序', 'Default'],
  sy_sortsellascending: ['售价升序', 'Price, lowest first'],
  sy_sortselldescending: ['售价降序', 'Price, highest first'],
  sy_sortrentascending: ['租金升序', 'Rent, lowest first'],
  sy_sortrentdescending: ['租金降序', 'Rent, highest first'],
  sort_transfer_up: ['过户价格升序', 'Price, lowest first'],
  sort_transfer_down: ['过户价格降序', 'Price, highest first'],
  sy_wearascending: ['磨损升序', 'Wear, lowest first'],
  kc_transfer_price: ['过户价格', 'Price'],

  // the seller
  sy_perweek: ['（近一周）', ' (7 days)'],
  sy_spbteam: ['团队：', 'Team: '],
  sy_joinedteam: ['已加入', 'Joined'],
  sy_jointeam: ['加入团队', 'Join'],
  sy_openspbfirst: ['请先开通饰品宝', 'Activate Treasure first'],
  sy_yousurejointeam: ['确定加入“', 'Join “'],
  sy_surejointeam2: ['”吗？', '”?'],
  sy_joinsuccess: ['加入成功', 'You have joined the team'],
} satisfies Texts;
