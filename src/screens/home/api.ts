import { get, post } from '@/core/contract';

/** Registers the phone for push notices to the signed-in user. */
export const saveIosDevice = get<{ equipmentId: string }, unknown>('User/SaveIosEquipmentId');
export const saveAndroidDevice = get<{ equipmentId: string }, unknown>('User/SaveAndroidEquipmentId');

/** Reports a search term. */
export const recordSearch = post<{ SearchTerms: string; SearchSource: string }, unknown>('Goods/SearchRecordAdd');
