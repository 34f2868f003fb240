import { Platform } from 'react-native';
import { getNoticeState } from '@/platform/push';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { day } from './time';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';

/** Android: opens the app's own prompt for notifications, once a week for as long as they are refused. */
export async function checkNotification(): Promise<void> {
  if (Platform.OS !== 'android') return;
  const askedAt = stored.get('APPLY_NOTICE_DATE');
  if (!askedAt) return Router.navigate('/NotionPermisonView', { isRequest: true });
  if (Date.now() - askedAt <= 7 * day) return;
  const state = await getNoticeState();
  if (state === 'denied') Router.navigate('/NotionPermisonView', { isRequest: false });
  else if (state === 'blocked') ToastUtil.showText(t('allow_notices_in_settings'));
}
