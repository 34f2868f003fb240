import type { Texts } from '@/core/i18n/texts';

export const furnaceFinishTexts = {
  furnace_publish_ask: [
    '公开后所有用户都可以看到并添加材料，且无法改回私密。确定公开吗？',
    'Make this furnace public? Everybody will see it and can add materials. It can’t be made private again.',
  ],
  furnace_published: ['熔炉已公开', 'Everybody can join in now'],
  furnace_trade_up_ask: [
    '将使用收货账号“{{name}}”中的全部材料进行汰换，汰换后无法恢复。确定汰换吗？',
    'All materials in the Steam account “{{name}}” will be used up. This can’t be undone. Trade up now?',
  ],
  furnace_trade_up_ask_unnamed: [
    '将使用收货账号中的全部材料进行汰换，汰换后无法恢复。确定汰换吗？',
    'All materials in the receiving Steam account will be used up. This can’t be undone. Trade up now?',
  ],
  furnace_finish_title: ['完成汰换', 'Traded up in the game?'],
  furnace_finish_tip: [
    '请先在游戏中完成汰换，再由平台验证结果。',
    'Trade up the materials in the game first. Then we look for the result.',
  ],
  furnace_verifying: ['正在验证汰换结果', 'Looking for your trade-up'],
  furnace_verifying_tip: ['约需30秒，请稍候……', 'This takes about 30 seconds…'],
  furnace_verification_fail: ['验证失败', 'Not found'],
  furnace_result_fail1: [
    '未查到该熔炉的汰换记录，请确认已在游戏中完成汰换',
    'No trade-up of these materials was found. Have you traded them up in the game?',
  ],
  furnace_result_late: ['暂未查到汰换结果，请稍后重新验证', 'No trade-up found yet. Please verify again later.'],
  bt_self_check: ['自行检查', 'Compare'],
  furnace_verify_again: ['重新验证', 'Verify again'],

  furnace_add_material: ['添加材料', 'Add material'],
  furnace_still_missing: ['还缺以下材料', 'Still missing'],
  furnace_nothing_missing: ['材料已全部添加', 'Nothing is missing'],
  furnace_add_tip_title: ['添加材料须知', 'Before you add something'],
  furnace_add_tip: [
    '添加的材料将发送至炉主的收货账号，添加后无法撤回。',
    'What you add goes to the owner’s Steam account, and can’t be taken back.',
  ],
  wait_seconds: ['{{text}}（{{count}}）', '{{text}} ({{count}})'],

  furnace_record_title: ['选择汰换记录', 'Choose your trade-up'],
  check_furnace_title: ['请选择该熔炉对应的汰换记录', 'Which of these was made of this furnace’s materials?'],
  comparison_result: ['比对结果', 'Comparison'],
  check_btn: ['比对', 'Compare'],
  furnace_material_no_used: ['未使用的熔炉材料', 'Materials that weren’t used'],
  furnace_result_wear: ['产物磨损', 'The outcome’s wear'],
  no_recent_trade_ups: ['近24小时没有汰换记录', 'No trade-ups in the last 24 hours'],
  furnace_share_text: ['一起来合炉：{{title}}', 'Join my furnace: {{title}}'],
} satisfies Texts;
