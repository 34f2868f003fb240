import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { getNoticeState } from '@/platform/push';
import type { NoticeState } from '@/platform/push/types';
import { openNotificationSettings } from '@/platform/system';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage, SwitchRow } from '@/components/forms/SettingRows';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { onAppReturn } from '@/core/navigation/appReturn';
import { usePage } from '@/core/navigation/page';
import { getQuietHours, isFollowingOnWechat, setQuietHours, type QuietHoursSetting } from '../api';
import { NotificationPicker } from './NotificationPicker';
import { noHours, periodOf, withHours } from './quietHours';

/** Whether the system allows notifications from the app. Updates when the user returns from the system settings. */
function useNoticeState(): NoticeState | undefined {
  const [state, setState] = useState<NoticeState>();
  useEffect(() => {
    const read = () => void getNoticeState().then(setState);
    read();
    return onAppReturn(read);
  }, []);
  return state;
}

/** The settings for notifications: the system's permission, the kinds of notices, and the hours without them. */
export default function NotificationSettings() {
  const page = usePage();
  const t = useTexts();
  const notices = useNoticeState();
  const following = useApiQuery(isFollowingOnWechat, null, { quiet: true });

  const { data, failure, refresh } = useApiQuery(getQuietHours, null, { empty: noHours });
  const [wanted, setWanted] = useState<QuietHoursSetting>();
  const quiet = wanted ?? (data && withHours(data));
  const [isChoosing, setChoosing] = useState(false);
  const saving = useQuickAction(async (changed: Partial<QuietHoursSetting>) => {
    // The request contains all fields, so the others are loaded again: they may have been changed on another phone.
    const now = await callApi(getQuietHours);
    const next = { ...withHours(now ?? noHours), ...changed };
    await callApi(setQuietHours, next);
    editResponse(getQuietHours, null, () => next);
  });
  const chooseHours = async (start: number, end: number) => {
    setChoosing(false);
    const hours = { NoDisturbanceStartTime: start, NoDisturbanceEndTime: end };
    // Shows the chosen hours during the request. If it fails, the old ones reappear.
    setWanted({ ...quiet!, ...hours });
    await saving.run(hours);
    setWanted(undefined);
  };

  return (
    <SettingsPage>
      <RowGroup title={t('system_notice')} tip={t('system_notice_tip')}>
        {Platform.OS === 'web' ? (
          <LeftTextRightTextAndImgView title={t('system_notice')} value={t('on_phones_only')} end={null} />
        ) : (
          <LeftTextRightTextAndImgView
            title={t('system_notice')}
            value={notices && t(notices === 'granted' ? 'opened' : 'notopen')}
            onPress={() => void openNotificationSettings()}
          />
        )}
      </RowGroup>
      <RowGroup title={t('order_notice')}>
        <LeftTextRightTextAndImgView title={t('消息订阅')} onPress={() => page.push('/Notification')} />
        {failure ? (
          <LeftTextRightTextAndImgView
            title={t('phone_no_disturb')}
            value={t('try_again')}
            onPress={() => void refresh()}
          />
        ) : (
          <SwitchRow
            title={t('phone_no_disturb')}
            isOn={quiet?.IsEnabled ?? false}
            disabled={!quiet}
            isBusy={saving.isBusy}
            onChange={(IsEnabled) => void saving.run({ IsEnabled })}
          />
        )}
        {quiet?.IsEnabled && (
          <LeftTextRightTextAndImgView
            title={t('no_disturb_time')}
            value={periodOf(quiet)}
            onPress={() => !saving.isBusy && setChoosing(true)}
          />
        )}
      </RowGroup>
      <RowGroup title={t('wechat_notice')}>
        <LeftTextRightTextAndImgView
          title={t('official_account')}
          value={t(following.data ? 'bound' : 'notice_setting_wechat_follow')}
          onPress={() => page.push('/WechatPublicAccount')}
        />
      </RowGroup>
      {isChoosing && quiet && (
        <NotificationPicker
          start={quiet.NoDisturbanceStartTime}
          end={quiet.NoDisturbanceEndTime}
          onConfirm={(start, end) => void chooseHours(start, end)}
          onBack={() => setChoosing(false)}
        />
      )}
    </SettingsPage>
  );
}
