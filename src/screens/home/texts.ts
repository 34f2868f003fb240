import type { Texts } from '@/core/i18n/texts';

export const homeTexts = {
  home_mai: ['买', 'Buy'],
  home_zu: ['租', 'Rent'],
  mine_shipinbao: ['饰品宝', 'Treasure'],
  home_helu: ['合炉', 'Trade up'],
  choose_game: ['切换游戏：{{name}}', 'Game: {{name}}'],
  sy_input_key_pncode: ['搜索饰品名称或口令', 'Item name or share code'],
  sy_zuixinshangjia: ['最新上架', 'Just in'],
  mine_collect: ['我的收藏', 'Favourites'],
  sy_see_more: ['查看更多', 'See all'],
  sy_jianzaishou: ['{{count}}件在售', '{{count}} on sale'],
  sy_1000jianzaishou: ['1000+件在售', '1000+ on sale'],
  sy_rmb: ['¥{{count}}', '¥{{count}}'],

  sy_sellmarket: ['饰品市场', 'Market'],
  sy_rentmarket: ['租赁市场', 'Rent market'],
  order_0_cd: ['0 CD 专区', '0 CD zone'],
  rent_transfer_zone: ['租赁过户专区', 'Lease transfers'],
  trade_up_search_try_again: ['没有找到相关饰品，换个词试试', 'Nothing found. Try other words.'],

  title_notice_detail: ['公告详情', 'Notice'],
  noticehistory: ['历史公告', 'Past notices'],

  default_rent_title: ['租赁逾期提醒', 'Your rental is overdue'],
  setting_other_idea: ['联系客服', 'Get help'],
  setting_allow: ['查看订单', 'View order'],
  with_applied: ['带有「{{name}}」的饰品', 'Items with “{{name}}”'],
} satisfies Texts;
