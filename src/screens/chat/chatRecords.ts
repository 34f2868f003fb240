import { getTotalTime } from '@/core/helpers/time';
import type { ChatBusinessType, ChatMessage } from './api';

/** The values of `SenderType`. */
export const Sender = { user: 0, agent: 1, robot: 2 } as const;

/** The values of `AppType`: people, the robot, and events of the dialog. */
export const Channel = { people: 1, robot: 2, events: 3 } as const;

/** The values of `DialogType` for events. */
export const DialogEvent = {
  serviceJoined: 1,
  ratingWanted: 3,
  businessTypeWanted: 4,
  notice: 5,
  pastNotice: 6,
  over: 7,
  queue: 8,
} as const;

/** An entry of the chat: a message, a notice about the service, or a choice of subjects. */
export type ChatEntry = { key: string; CreateTime: string } & (
  | { type: 'message' | 'serviceIn' | 'waitQueue'; message: ChatMessage }
  | { type: 'chooseTurnArtifical'; chooseOptions: readonly ChatBusinessType[] }
);

const isRecord = (value: unknown): value is ChatMessage =>
  !!value && typeof value === 'object' && 'AppType' in value && 'DialogType' in value;

/**
 * The messages of a record that contains several, such as a page of the history. `undefined` for a single message, even if its text happens to
 * be JSON.
 */
export function messagesIn({ AppType, Content, DialogType }: ChatMessage): ChatMessage[] | undefined {
  const isHistory = AppType === Channel.people && DialogType === 2;
  // An empty page of the history may come as an object that contains an empty list.
  if (!/^\s*\[/.test(Content ?? '')) return isHistory && /\[\s*\]/.test(Content ?? '') ? [] : undefined;
  try {
    const list: unknown = JSON.parse(Content);
    if (!Array.isArray(list) || !list.every(isRecord)) return undefined;
    return list.length || DialogType === 2 ? list : undefined;
  } catch {
    return undefined;
  }
}

/** Whether a message from the history is shown. Most events only matter when they happen. */
export const isShownLater = ({ AppType, DialogType, Content, ServiceType }: ChatMessage): boolean =>
  AppType !== Channel.events ||
  (DialogType === DialogEvent.notice && !!Content) ||
  (DialogType === DialogEvent.pastNotice && ServiceType === 1);

let made = 0;

/** Serial numbers are unique within a dialog only. */
const keyOf = ({ DialogId, SerialNumber }: ChatMessage): string =>
  SerialNumber ? `${DialogId} ${SerialNumber}` : `new ${++made}`;

export const entryOf = (message: ChatMessage, type: 'message' | 'serviceIn' | 'waitQueue' = 'message'): ChatEntry => ({
  key: keyOf(message),
  CreateTime: message.CreateTime,
  type,
  // Servers may omit empty fields, and 0, which is the `SenderType` of the user's own messages.
  message: { ...message, Content: message.Content ?? '', SenderType: message.SenderType ?? 0 },
});

export const choiceOf = (chooseOptions: readonly ChatBusinessType[], CreateTime: string): ChatEntry => ({
  key: `choice ${++made}`,
  CreateTime,
  type: 'chooseTurnArtifical',
  chooseOptions,
});

/** Joins two lists of entries, without those of the second that the first already has. */
export function joined(first: readonly ChatEntry[], second: readonly ChatEntry[]): readonly ChatEntry[] {
  const known = new Set(first.map(({ key }) => key));
  return [...first, ...second.filter(({ key }) => !known.has(key))];
}

const LONG = 10 * 60_000;

/** Whether to show the time above an entry: for the first one, and after a break of ten minutes. */
export const hasTime = (entry: ChatEntry, before: ChatEntry | undefined): boolean =>
  !!entry.CreateTime && (!before || getTotalTime(entry.CreateTime) - getTotalTime(before.CreateTime) >= LONG);
