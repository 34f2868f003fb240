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

export const isSame = (one: NotifyChannels, other: NotifyChannels): boolean =>
  channels.every(([field]) => one[field] === other[field]);
