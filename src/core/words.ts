import type { Texts } from '@/core/texts';

/** Units of time, names of paint styles, and other words that the plain functions of this folder write. */
export const coreTexts = {
  spb_day: ['天', 'd'],
  spb_hours_unit: ['时', 'h'],
  spb_minute: ['分', 'm'],
  spb_second: ['秒', 's'],
  spb_over: ['已结束', 'Ended'],
  sy_minute: ['分钟', ' min'],
  sale_days: ['{{count}}天', '{{count}}d'],
  order_data_day2: ['天', 'd'],
  order_data_hour: ['时', 'h'],
  order_data_minu: ['分', 'm'],
  order_data_second: ['秒', 's'],
  yesterday: ['昨天', 'Yesterday'],
  just_now: ['刚刚', 'just now'],
  minutes_ago: ['{{count}}分钟前', '{{count}}m ago'],
  hours_ago: ['{{count}}小时前', '{{count}}h ago'],
  days_ago: ['{{count}}天前', '{{count}}d ago'],
  one_month_ago: ['1个月前', '1 month ago'],
  three_months_ago: ['3个月前', '3 months ago'],
  half_a_year_ago: ['半年前', '6 months ago'],
  years_ago: ['{{count}}年前', '{{count}}y ago'],
  month_format: ['yyyy年M月', 'M/yyyy'],

  no_limit: ['不限', 'Any'],
  hongbaoshi: ['红宝石', 'Ruby'],
  lvbaoshi: ['绿宝石', 'Emerald'],
  lanbaoshi: ['蓝宝石', 'Sapphire'],
  heizhenzhu: ['黑珍珠', 'Black Pearl'],
  fade_99: ['99渐变', '99% fade'],

  leixing: ['类型', 'Type'],
  gota2_hero: ['英雄', 'Hero'],
} satisfies Texts;
