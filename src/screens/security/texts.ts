import type { Texts } from '@/core/i18n/texts';

export const securityTexts = {
  spb_real_name_auth_alert_title: [
    '为保障交易安全，请先完成实名认证',
    'To keep trading safe, please verify your name first',
  ],
  spb_auth_name: ['去实名认证', 'Verify my name'],
  spb_jiesuan_no_auth_tip: ['结算收益前，请先完成实名认证', 'Please verify your name before your income is paid out'],
  spb_goto_real_name_auth: ['前往实名认证', 'Go to verification'],
} satisfies Texts;
