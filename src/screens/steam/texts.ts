import type { Texts } from '@/core/texts';

export const steamTexts = {
  mine_steam_id_verify: ['Steam登录验证', 'Steam login'],
} satisfies Texts;
