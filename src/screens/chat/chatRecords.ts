import { getTotalTime } from '@/core/helpers/time';
import type { ChatBusinessType, ChatMessage } from './api';

/** Who a message comes from. */
export const Sender = { user: 0, agent: 1, robot: 2 } as const;

/** `AppType`: people, the robot, events of the dialog. */
export const Channel = { people: 1, robot: 2, events: 3 } as const;

/** `DialogType` of the events. */
export const DialogEvent = {
  serviceJoined: 1,
  ratingWanted: 3,
  businessTypeWanted: 4,
  notice: 5,
  pastNotice: 6,
  over: 7,
  queue: 8,
} as const;

/** What stands in the chat: a message, a notice about the service, or a choice of business types. */
export type ChatEntry = { key: string; CreateTime: string } & (
  | { type: 'message' | 'serviceIn' | 'waitQueue'; message: ChatMessage }
  | { type: 'chooseTurnArtifical'; chooseOptions: readonly ChatBusinessType[] }
);

const isRecord = (value: unknown): value is ChatMessage =>
  !!value && typeof value === 'object' && 'AppType' in value && 'DialogType' in value;

/** The messages of a record that holds several: a page of the history, or what has come in one go. A text that is JSON by chance is a text. */
export function messagesIn({ AppType, Content, DialogType }: ChatMessage): ChatMessage[] | undefined {
  const isHistory = AppType === Channel.people && DialogType === 2;
  // A page without messages may be wrapped in a record.
  if (!/^\s*\[/.test(Content ?? '')) return isHistory && /\[\s*\]/.test(Content ?? '') ? [] : undefined;
  try {
    const list: unknown = JSON.parse(Content);
    if (!Array.isArray(list) || !list.every(isRecord)) return undefined;
    return list.length || DialogType === 2 ? list : undefined;
  } catch {
    return undefined;
  }
}

/** Whether a message of the past is shown. Most events matter only when they happen. */
export const isShownLater = ({ AppType, DialogType, Content, ServiceType }: ChatMessage): boolean =>
  AppType !== Channel.events ||
  (DialogType === DialogEvent.notice && !!Content) ||
  (DialogType === DialogEvent.pastNotice && ServiceType === 1);

let made = 0;

/** Serial numbers count within one dialog. */
const keyOf = ({ DialogId, SerialNumber }: ChatMessage): string =>
  SerialNumber ? `${DialogId} ${SerialNumber}` : `new ${++made}`;

export const entryOf = (message: ChatMessage, type: 'message' | 'serviceIn' | 'waitQueue' = 'message'): ChatEntry => ({
  key: keyOf(message),
  CreateTime: message.CreateTime,
  type,
  // Servers leave out what is empty, or 0 as the user's own messages have it.
  message: { ...message, Content: message.Content ?? '', SenderType: message.SenderType ?? 0 },
});

export const choiceOf = (chooseOptions: readonly ChatBusinessType[], CreateTime: string): ChatEntry => ({
  key: `choice ${++made}`,
  CreateTime,
  type: 'chooseTurnArtifical',
  chooseOptions,
});

/** Adds entries in front or at the end. What is there already isn't added again. */
export function joined(first: readonly ChatEntry[], second: readonly ChatEntry[]): readonly ChatEntry[] {
  const known = new Set(first.map(({ key }) => key));
  return [...first, ...second.filter(({ key }) => !known.has(key))];
}

const LONG = 10 * 60_000;

/** Whether the time stands above an entry: above the first, and after a break. */
export const hasTime = (entry: ChatEntry, before: ChatEntry | undefined): boolean =>
  !!entry.CreateTime && (!before || getTotalTime(entry.CreateTime) - getTotalTime(before.CreateTime) >= LONG);
