import type { Texts } from './texts';

export const messageTexts = {
  net_failed: ['网络请求有误，请稍后重试', 'Something went wrong with the network. Please try again later.'],
  net_late: ['网络请求超时', 'The request timed out'],
  net_unreadable: ['网络请求解析有错误', 'Something went wrong. Please try again later.'],
  net_lost: ['网络连接不可用，请检查网络', 'No connection. Please check your network.'],
  may_have_gone_through: [
    '可能已经成功，请先看页面是否已更新',
    'This may have gone through. See whether the page has changed before you try again.',
  ],
  spb_successful_operation: ['操作成功', 'Done'],
  still_waiting: [
    '上一步操作还没有结果，本次操作未提交，请稍后再试',
    'Your last step has no answer yet, so this one wasn’t sent. Please try again in a moment.',
  ],
  no_answer_yet: [
    '还没有收到结果。您可以继续等待，也可以离开此页，稍后再核对',
    'No answer yet. You can wait, or leave this page and check later.',
  ],
  waits_long: ['等待时间较长', 'This takes longer than usual'],
  try_again: ['重试', 'Try again'],
  refused: ['操作失败，请稍后重试', 'That didn’t work. Please try again later.'],
  load_failed: ['加载失败', 'Could not load'],
} satisfies Texts;
