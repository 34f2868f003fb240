import { get, post, type Nothing } from '@/core/contract';

/** One of the menus under the banners, as the platform sets them up. */
export interface HomeMenuEntry {
  Name: string;
  Icon: string;
  Url: string;
  /** 2: a web page, whatever its address says. */
  Type: number;
  /** Opens the market at once instead of the goods filter. */
  IsNewWindow: boolean;
  IsUsable: boolean;
  /** 1 the buy page, 2 the rent page. */
  BelongTo: number;
}

export const getMenus = get<Nothing, HomeMenuEntry[]>('AppVersionConfig/GetAllJinGangConfig');

/** Where phone notices for the signed-in user go. */
export const saveIosDevice = get<{ equipmentId: string }, unknown>('User/SaveIosEquipmentId');
export const saveAndroidDevice = get<{ equipmentId: string }, unknown>('User/SaveAndroidEquipmentId');

/** What people search for. */
export const recordSearch = post<{ SearchTerms: string; SearchSource: string }, unknown>('Goods/SearchRecordAdd');
