import type { Texts } from '@/core/texts';

/** Texts of the shared controls, and words that every area needs. */
export const componentTexts = {
  sy_no_content: ['暂无内容', 'Nothing here yet'],
  no_more_data: ['没有更多了', 'That’s all'],
  login: ['登录', 'Log in'],
  login_taste_more: ['查看更多精彩内容', ' to see more'],
  login_taste_more_with_login: ['登录后查看更多精彩内容', 'Log in to see more'],
  refresh: ['刷新', 'Refresh'],
  back: ['返回', 'Back'],
  close: ['关闭', 'Close'],
  sure: ['确定', 'OK'],
  cancel: ['取消', 'Cancel'],
} satisfies Texts;
