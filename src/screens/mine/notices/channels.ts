import type { LookUp, TextKey } from '@/core/i18n/texts';
import type { NotifyChannels, NotifyConfigItem } from '../api';

/** The channels of notices, in the order in which they are shown. */
export const channels: readonly [field: keyof NotifyChannels, name: TextKey][] = [
  ['SystemNotify', 'channel_system'],
  ['SMSNotify', 'channel_sms'],
  ['AppNotify', 'channel_app'],
];

/** A kind with all its channels: servers may leave out those that are off. */
export const withChannels = (item: NotifyConfigItem): NotifyConfigItem => ({
  ...{ SystemNotify: 0, SMSNotify: 0, AppNotify: 0 },
  ...item,
});

export const isOffered = (item: NotifyChannels, field: keyof NotifyChannels): boolean => item[field] !== -1;

/** The names of those that are on. */
export const namesOf = (item: NotifyChannels, t: LookUp): string =>
  channels
    .filter(([field]) => item[field] === 1)
    .map(([, name]) => t(name))
    .join('/');

/** The channels that were turned on or off. */
export const changesOf = (item: NotifyChannels, chosen: NotifyChannels): Partial<NotifyChannels> =>
  Object.fromEntries(
    channels.filter(([field]) => chosen[field] !== item[field]).map(([field]) => [field, chosen[field]]),
  );
