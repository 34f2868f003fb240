import { useEffect, useRef, useState } from 'react';
import { Avatar } from '@/components/images/Avatar';
import { ImageBrowser } from '@/components/images/ImageBrowser';
import { ActionRow, LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { getBindings } from '@/core/api/user';
import { useEvent } from '@/core/events';
import { handleImageUrl } from '@/core/helpers/pictures';
import { showFailure, useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { isLocalService } from '@/core/settings';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { clearCache, getCacheSize } from '@/platform/cache';
import { restartApp } from '@/platform/updates';
import { AppUpdateModal, type AppUpdateHandle } from '@/trade/update/AppUpdateModal';
import { signOut } from '@/core/login/signOut';

async function emptyCache(): Promise<void> {
  await ToastUtil.showLoading(clearCache());
  // The cache also contained a downloaded update.
  stored.remove('CodePushDownloadedKey', 'CodePushDownloaingKey');
}

/** The settings, with buttons to switch accounts and to sign out. */
export default function Setting() {
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const isSignedIn = useIsSignedIn();
  const user = useUser();
  const bindings = useApiQuery(getBindings, undefined, { quiet: true, empty: [], when: isSignedIn }).data;
  const [isPictureLarge, setPictureLarge] = useState(false);

  useEvent('checkBigImg', () => setPictureLarge(true));

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useEvent('UerIconUploadSuccessNotice', () => {
    timer.current = setTimeout(page.close, 800);
  });

  const update = useRef<AppUpdateHandle>(null);
  const [hasFound, setFound] = useState(false);
  const hasNew = useStored('CodePushDownloadedKey') === true || hasFound;
  const checkForUpdate = async () => {
    if (stored.get('CodePushDownloadedKey')) {
      if (await page.ask({ title: t('setting_restart_updata') })) void restartApp();
    } else if (stored.get('CodePushDownloaingKey')) ToastUtil.showText(t('update_is_downloading'));
    else ToastUtil.showLoading(update.current!.checkUpdate(true)).catch(showFailure);
  };

  const [cacheSize, setCacheSize] = useState(getCacheSize);
  const clearing = useAction(async () => {
    if (!(await page.ask({ title: t('setting_sure_clear_cache') }))) return;
    await emptyCache();
    setCacheSize('0 KB');
  });

  const leaving = useAction(async () => {
    if (await page.ask({ title: t('setting_sure_outlogin') })) await signOut();
  });

  return (
    <>
      <SettingsPage>
        <RowGroup>
          <LeftTextRightTextAndImgView
            title={t('setting_user_img')}
            height={60}
            end={<Avatar address={user?.UserHead} size={36} />}
            onPress={() => (isSignedIn ? page.push('/ChangeHeaderImgView') : Router.login())}
          />
          <LeftTextRightTextAndImgView
            title={t('setting_user_name')}
            value={user?.UserName}
            onPress={() =>
              isSignedIn
                ? page.push('/ChangeNickNamePageView', { name: user?.UserName, from: 'Setting' })
                : Router.login()
            }
          />
          <LeftTextRightTextAndImgView
            title={t('setting_account_security')}
            onPress={() => page.push('/AccountSecurity')}
          />
        </RowGroup>
        <RowGroup>
          <LeftTextRightTextAndImgView
            title={t('setting_notice_setting')}
            onPress={() => page.push('/NotificationSettings')}
          />
          <LeftTextRightTextAndImgView
            title={t('kc_preferences_setting')}
            onPress={() => page.push('/PreferenceSettings')}
          />
          <LeftTextRightTextAndImgView title={t('title_added_services')} onPress={() => page.push('/AddedService')} />
        </RowGroup>
        <RowGroup>
          <LeftTextRightTextAndImgView
            title={t('setting_steamaccount_manage')}
            onPress={() => page.push('/MoreSteamAccountManager')}
          />
          <LeftTextRightTextAndImgView title={t('setting_mine_friend')} onPress={() => page.push('/MyFriend')} />
        </RowGroup>
        {/* Also shown while loading: most users have bindings, and the rows below shouldn't move. */}
        {isSignedIn && bindings?.length !== 0 && (
          <RowGroup>
            <LeftTextRightTextAndImgView
              title={t('setting_thirdparty_binding')}
              onPress={() => page.push('/ThirdPartyBinding')}
            />
          </RowGroup>
        )}
        <RowGroup>
          <LeftTextRightTextAndImgView title={t('setting_about_us')} onPress={() => page.push('/AboutMe')} />
          <LeftTextRightTextAndImgView
            title={t('setting_check_update')}
            value={t(hasNew ? 'setting_check_update_old' : 'setting_check_update_new')}
            showBadge={hasNew}
            onPress={() => void checkForUpdate()}
          />
          <LeftTextRightTextAndImgView
            title={t('setting_clear_cache')}
            showDetail
            value={cacheSize}
            onPress={() => void clearing.run()}
          />
          {isLocalService && (
            <LeftTextRightTextAndImgView title={t('title_gallery')} onPress={() => page.push('/Gallery')} />
          )}
        </RowGroup>
        {isSignedIn ? (
          <>
            <RowGroup>
              <ActionRow title={t('switch_Account')} onPress={() => page.navigate('/SwitchAccount')} />
            </RowGroup>
            <RowGroup>
              <ActionRow
                title={t('setting_outlogin')}
                colour={colours.DangerColor}
                isBusy={leaving.isBusy}
                onPress={() => void leaving.run()}
              />
            </RowGroup>
          </>
        ) : (
          <RowGroup>
            <ActionRow title={t('login')} colour={colours.ThemeColor} onPress={() => Router.login(true)} />
          </RowGroup>
        )}
      </SettingsPage>
      <ImageBrowser
        visible={isPictureLarge}
        imageUrls={[{ url: handleImageUrl(user?.UserHead) ?? '' }]}
        onClose={() => setPictureLarge(false)}
      />
      <AppUpdateModal ref={update} from="Setting" hasNewVersion={() => setFound(true)} />
    </>
  );
}
