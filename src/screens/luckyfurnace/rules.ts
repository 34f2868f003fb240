import type { TextKey } from '@/core/i18n/texts';
import { timed, type Timed } from '@/core/net/pagedList';
import { AddState, type LuckyFurnaceRecord, type LuckyFurnaceSlot } from './api';

/** The grades of the materials, 1 to 5, as the lucky furnace calls and colours them. */
export const materialGrades: readonly { code: number; name: TextKey; colour: string }[] = [
  { code: 1, name: 'consumer_furnace', colour: '#B0C3D9' },
  { code: 2, name: 'industrial_furnace', colour: '#5E98D9' },
  { code: 3, name: 'military_code_furnace', colour: '#4B69FF' },
  { code: 4, name: 'confined_furnace', colour: '#8847FF' },
  { code: 5, name: 'secret_furnace', colour: '#D32CE6' },
];

/** The two highest grades aren't open to everybody. */
export const isHighGrade = (code: number): boolean => code >= 4;

/** The hall's grade for "AddLuckSuccess", which names that of the outcome. */
export const gradeAfterJoining = (payload: number | string): number =>
  Math.max(1, Math.floor(Number(payload) - 1) || 1);

/** What lies over a material: how far its way into the furnace has come, and what its owner can do about it. */
type Overlay = 'added' | 'adding' | 'confirm' | 'order' | undefined;

export function overlayOf({ AddState: state, IsUserAdd, AddSource }: LuckyFurnaceSlot): Overlay {
  if (state === AddState.added) return IsUserAdd ? 'added' : undefined;
  if (state !== AddState.adding) return undefined;
  if (!IsUserAdd) return 'adding';
  return AddSource === 1 ? 'confirm' : AddSource === 2 ? 'order' : undefined;
}

/** A row, with the moment at which it came: its countdowns start there. */
export type ShownFurnace = Timed<LuckyFurnaceRecord>;

/** What both lists of furnaces need of `usePagedList`. */
export const furnaceRows = {
  idOf: ({ Id }: ShownFurnace) => Id,
  complete: timed<LuckyFurnaceRecord>,
};
