import { LeftTextRightTextAndImgView, RowGroup, SettingsPage, SwitchRow } from '@/components/forms/SettingRows';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { useThemeName } from './themeName';

/** What the user prefers: language and theme. */
export default function PreferenceSettings() {
  const followsDevice = useStored('LanguageAutoKey') ?? true;
  const theme = useThemeName();
  const t = useTexts();
  return (
    <SettingsPage>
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
