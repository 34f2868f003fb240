import type { LookUp, TextKey } from '@/core/i18n/texts';
import type { NotifyChannels, NotifyConfigItem } from '../api';

/** The channels, in display order. */
export const channels: readonly [field: keyof NotifyChannels, name: TextKey][] = [
  ['SystemNotify', 'channel_system'],
  ['SMSNotify', 'channel_sms'],
  ['AppNotify', 'channel_app'],
];

/** Adds missing channels, since servers may omit those that are off. */
export const withChannels = (item: NotifyConfigItem): NotifyConfigItem => ({
  ...{ SystemNotify: 0, SMSNotify: 0, AppNotify: 0 },
  ...item,
});

export const isOffered = (item: NotifyChannels, field: keyof NotifyChannels): boolean => item[field] !== -1;

/** The names of the active channels. */
export const namesOf = (item: NotifyChannels, t: LookUp): string =>
  channels
    .filter(([field]) => item[field] === 1)
    .map(([, name]) => t(name))
    .join('/');

/** The channels that the user has switched on or off. */
export const changesOf = (item: NotifyChannels, chosen: NotifyChannels): Partial<NotifyChannels> =>
  Object.fromEntries(
    channels.filter(([field]) => chosen[field] !== item[field]).map(([field]) => [field, chosen[field]]),
  );
