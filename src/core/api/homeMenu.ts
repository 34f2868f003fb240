import { read, type Nothing } from '@/core/contract';

/** One of the menus under the banners, as the platform sets them up. */
export interface HomeMenuEntry {
  Name: string;
  Icon: string;
  Url: string;
  /** 2: a web page, whatever its address says. */
  Type: number | string;
  /** Opens the market at once instead of the goods filter. */
  IsNewWindow: boolean;
  IsUsable: boolean;
  /** 1 the buy page, 2 the rent page. */
  BelongTo: number;
}

export const getMenus = read<Nothing, HomeMenuEntry[]>('GET AppVersionConfig/GetAllJinGangConfig', { reload: 'never' });
