import { change } from '@/core/contract';

/** Registers the phone for push notices to the signed-in user. */
export const saveIosDevice = change<{ equipmentId: string }, unknown>('GET User/SaveIosEquipmentId', { affects: [] });
export const saveAndroidDevice = change<{ equipmentId: string }, unknown>('GET User/SaveAndroidEquipmentId', {
  affects: [],
});

/** Reports a search term. */
export const recordSearch = change<{ SearchTerms: string; SearchSource: string }, unknown>(
  'POST Goods/SearchRecordAdd',
  { affects: [] },
);
