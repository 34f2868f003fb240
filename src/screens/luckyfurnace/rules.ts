import type { TextKey } from '@/core/i18n/texts';
import { timed, type Timed } from '@/core/net/pagedList';
import { AddState, type LuckyFurnaceRecord, type LuckyFurnaceSlot } from './api';

/** The grades of materials, with the names and colours that lucky furnaces use. */
export const materialGrades: readonly { code: number; name: TextKey; colour: string }[] = [
  { code: 1, name: 'consumer_furnace', colour: '#B0C3D9' },
  { code: 2, name: 'industrial_furnace', colour: '#5E98D9' },
  { code: 3, name: 'military_code_furnace', colour: '#4B69FF' },
  { code: 4, name: 'confined_furnace', colour: '#8847FF' },
  { code: 5, name: 'secret_furnace', colour: '#D32CE6' },
];

/** Whether the grade is one of the two highest, which not all users can use. */
export const isHighGrade = (code: number): boolean => code >= 4;

/** The tab's grade for the event "AddLuckSuccess", whose payload is the grade of the outcome. */
export const gradeAfterJoining = (payload: number | string): number =>
  Math.max(1, Math.floor(Number(payload) - 1) || 1);

/** The overlay of a material: its state, or the actions of the user who has added it. */
type Overlay = 'added' | 'adding' | 'confirm' | 'order' | undefined;

export function overlayOf({ AddState: state, IsUserAdd, AddSource }: LuckyFurnaceSlot): Overlay {
  if (state === AddState.added) return IsUserAdd ? 'added' : undefined;
  if (state !== AddState.adding) return undefined;
  if (!IsUserAdd) return 'adding';
  return AddSource === 1 ? 'confirm' : AddSource === 2 ? 'order' : undefined;
}

/** A row with the time of its response, where its countdowns start. */
export type ShownFurnace = Timed<LuckyFurnaceRecord>;

/** Options of `usePagedList` for both lists of furnaces. */
export const furnaceRows = {
  idOf: ({ Id }: ShownFurnace) => Id,
  enrich: timed<LuckyFurnaceRecord>,
};
