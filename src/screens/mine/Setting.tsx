import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { ActionRow, LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { getBindings } from '@/core/api/user';
import { useAction, useApiQuery } from '@/core/net/queries';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { isLocalService } from '@/core/settings';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { signOut } from './signOut';

/** The settings, with the account switcher and the sign-out. */
export default function Setting() {
  const colours = useColours();
  const isIn = useStored('ISLOGIN') === true;
  const [isAsking, setAsking] = useState(false);
  const leaving = useAction(signOut);
  const hasBindings = !!useApiQuery(getBindings, undefined, { quiet: true, empty: [], when: isIn }).data?.length;
  const t = useTexts();
  return (
    <SettingsPage>
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('setting_notice_setting')}
          onPress={() => Router.push('/NotificationSettings')}
        />
        <LeftTextRightTextAndImgView
          title={t('preference_settings')}
          onPress={() => Router.push('/PreferenceSettings')}
        />
      </RowGroup>
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('setting_steamaccount_manage')}
          onPress={() => Router.push('/MoreSteamAccountManager')}
        />
        {isIn && (
          <LeftTextRightTextAndImgView
            title={t('setting_account_security')}
            onPress={() => Router.push('/AccountSecurity')}
          />
        )}
        {hasBindings && (
          <LeftTextRightTextAndImgView
            title={t('setting_thirdparty_binding')}
            onPress={() => Router.push('/ThirdPartyBinding')}
          />
        )}
      </RowGroup>
      <RowGroup>
        <LeftTextRightTextAndImgView title={t('setting_about_us')} onPress={() => Router.push('/AboutMe')} />
        {isLocalService && (
          <LeftTextRightTextAndImgView title={t('title_gallery')} onPress={() => Router.push('/Gallery')} />
        )}
      </RowGroup>
      {isIn ? (
        <>
          <RowGroup>
            <ActionRow title={t('switch_Account')} onPress={() => Router.navigate('/SwitchAccount')} />
          </RowGroup>
          <RowGroup>
            <ActionRow
              title={t('setting_outlogin')}
              colour={CommonE6432D}
              isBusy={leaving.isBusy}
              onPress={() => setAsking(true)}
            />
          </RowGroup>
        </>
      ) : (
        <RowGroup>
          <ActionRow title={t('login')} colour={colours.ThemeColor} onPress={() => Router.login()} />
        </RowGroup>
      )}
      <CommonAlert
        visible={isAsking}
        title={t('setting_sure_outlogin')}
        cancel={t('cancel')}
        sure={t('sure')}
        cancelClick={() => setAsking(false)}
        closeClick={() => setAsking(false)}
        sureClick={() => {
          setAsking(false);
          void leaving.run();
        }}
      />
    </SettingsPage>
  );
}
