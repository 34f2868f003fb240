import type { Id } from '@/core/helpers/sameId';
import { change } from '@/core/contract';

/** Tells the push service once a day that the app is in use. `sourceType`: 3 Android, 4 any other. */
export const saveVisit = change<{ sourceType: 3 | 4; systemConfigId: string; clientId: string }, unknown>(
  'GET User/SaveVorletVisitData',
  { affects: [] },
);

/** Registers the phone for push notices to the signed-in user. */
export const saveIosDevice = change<{ equipmentId: string }, unknown>('GET User/SaveIosEquipmentId', { affects: [] });
export const saveAndroidDevice = change<{ equipmentId: string }, unknown>('GET User/SaveAndroidEquipmentId', {
  affects: [],
});

/** A message of the push hub. `Content` and `PushContent` may be JSON texts, or already parsed. */
export interface PushMessage {
  Content: string | { GameId: Id; ZelSystemType: number; PushContent?: unknown };
}
