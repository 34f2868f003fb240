import { addListener, init, onSystemEvent, start } from '@/platform/push';
import type { Custom } from '@/platform/push/types';
import { emit, isHeard, type RemoteNoticePayload } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';

/** Passes on a tapped notification, which opens its page. Until the background work has loaded, it is stored. */
function deliver(custom: Custom | undefined): void {
  const payload = custom?.sysType === undefined ? custom?.ExtraData : custom;
  if (!payload) return;
  if (isHeard('SendRemoteNoti')) emit('SendRemoteNoti', payload as RemoteNoticePayload);
  else stored.set('UmengPush', JSON.stringify({ extra: payload }));
}

/** Registers for push notifications. They only open something when they are tapped. */
export function registerForNotices(): void {
  addListener('register', ({ deviceToken }) => stored.set('DeviceIDKey', deviceToken));
  addListener('remoteNotification', ({ clicked, custom }) => {
    if (clicked) deliver(custom);
  });
  onSystemEvent('pushEvent', (payload) => emit('pushEvent', payload));
  onSystemEvent('11111', () => emit('11111'));
  init({ notificationOnForeground: true, channel: t('notice_channel') });
  start().catch(() => undefined);
}
