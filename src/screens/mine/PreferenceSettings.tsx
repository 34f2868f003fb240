import { LeftTextRightTextAndImgView, RowGroup, SettingsPage, SwitchRow } from '@/components/forms/SettingRows';
import { getUserInfoData } from '@/core/account/loaders';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { switchBasePrices } from './api';
import { useThemeName } from './themeName';

/** The settings for language and theme. */
export default function PreferenceSettings() {
  const followsDevice = useStored('LanguageAutoKey') ?? true;
  const theme = useThemeName();
  const t = useTexts();
  const user = useStored('USERINFO');
  // The request turns the value round: only a success says that it has changed.
  const switching = useAction(async () => {
    if ((await callApi(switchBasePrices)) === true) await getUserInfoData();
  });
  return (
    <SettingsPage>
      {user && (
        <RowGroup tip={t('setting_auto_fillin_tip')}>
          <SwitchRow
            title={t('setting_auto_fillin')}
            isOn={user.AutoFillBasePrice === true}
            disabled={switching.isBusy}
            onChange={() => void switching.run()}
          />
        </RowGroup>
      )}
      <RowGroup tip={t('setting_language_follow_tip')}>
        <SwitchRow
          title={t('setting_language_follow')}
          isOn={followsDevice}
          onChange={(follows) => stored.set('LanguageAutoKey', follows)}
        />
      </RowGroup>
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('setting_theme_change')}
          value={theme}
          onPress={() => Router.push('/ThemeManager')}
        />
      </RowGroup>
    </SettingsPage>
  );
}
