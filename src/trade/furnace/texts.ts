import type { Texts } from '@/core/i18n/texts';

/** Trade-ups that the server makes in the game: their progress, and what comes out. */
export const furnaceTradeTexts = {
  one_key_trade_up: ['一键汰换', 'Trade up'],
  one_key_connecting: ['游戏服务器连接中，请稍后……', 'Connecting to the game…'],
  one_key_trading_up: ['汰换中，请稍后……', 'Trading up…'],
  one_key_syncing: ['产物信息获取同步中，请稍后……', 'Fetching the new item…'],
  one_key_done: ['汰换成功，请您查看结果', 'Done! See what you have got.'],
  one_key_late: [
    '长时间没有响应，汰换可能已经完成。请到库存和汰换诊断记录中查看结果',
    'There is no response. The trade-up may have happened all the same: please look into your inventory and your trade-up records.',
  ],
  one_key_no_connection: ['游戏服务器连接失败，请稍后重试', 'The game can’t be reached. Please try again later.'],
  one_key_not_now: ['当前无法完成汰换，请您稍后重试', 'This can’t be traded up now. Please try again later.'],
  one_key_never_played: [
    '对应Steam账号启动过CS2游戏才可使用一键汰换功能。',
    'This works once the Steam account has started CS2.',
  ],
  one_key_play_yourself: ['登录游戏汰换', 'Do it in the game'],
  one_key_view_result: ['查看结果', 'See it'],
  grade_0: ['特殊', 'Special'],
  grade_1: ['消费', 'Consumer'],
  grade_2: ['工业', 'Industrial'],
  grade_3: ['军规', 'Mil-Spec'],
  grade_4: ['受限', 'Restricted'],
  grade_5: ['保密', 'Classified'],
  grade_6: ['隐秘', 'Covert'],
  calculating_value: ['计算中', 'Calculating'],
  materials_cost_value: ['材料总价值', 'Worth'],
  replace_simulation_results: ['模拟产物', 'Possible outcomes'],
  simulation_most_value: ['最高产物价值', 'Best'],
  furnace_cost_money: ['开炉费', 'Open fee'],
  furnace_wear_range: ['{{from}}≤磨损值<{{to}}', '{{from}} ≤ wear<{{to}}'],
  co_cancel_order_tip1: [
    '卖家尚未发货。您可以提醒卖家尽快发货，也可以取消订单。',
    'The seller hasn’t delivered yet. You can remind them, or cancel the order.',
  ],
  seller_reminded: ['已提醒卖家', 'The seller has been reminded'],
  result_still_hidden: ['结果待雇主揭晓', 'Still covered'],
  reveal_result: ['汰换结果', 'Your result'],
  reveal_drag: ['拖动查看结果', 'Drag to uncover'],
  reveal_directly: ['直接查看', 'Show it at once'],
} satisfies Texts;
