import { get, post, type Nothing } from '@/core/contract';
import type { HomeMenuEntry } from '@/core/api/homeMenu';

export const getMenus = get<Nothing, HomeMenuEntry[]>('AppVersionConfig/GetAllJinGangConfig');

/** Where phone notices for the signed-in user go. */
export const saveIosDevice = get<{ equipmentId: string }, unknown>('User/SaveIosEquipmentId');
export const saveAndroidDevice = get<{ equipmentId: string }, unknown>('User/SaveAndroidEquipmentId');

/** What people search for. */
export const recordSearch = post<{ SearchTerms: string; SearchSource: string }, unknown>('Goods/SearchRecordAdd');
