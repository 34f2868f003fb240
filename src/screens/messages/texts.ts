import type { Texts } from '@/core/i18n/texts';

export const messagesTexts = {
  mine_messages: ['消息', 'Messages'],
  mine_message_trade: ['交易消息', 'Trades'],
  mine_message_system: ['系统消息', 'System'],
  mine_message_group: ['团队消息', 'Team'],
  mine_message_watch_detail: ['查看详情', 'See details'],
  new_messages: ['{{name}}，有新消息', '{{name}}, new messages'],
  price_cut_notice: ['商品降价通知', 'Price cut'],
} satisfies Texts;
