import { View } from 'react-native';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage, SwitchRow } from '@/components/forms/SettingRows';
import { useIsDark } from '@/core/theme/colours';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { chooseTheme } from '@/core/theme/theme';

const themes = [
  ['dark', 'setting_dark_pattern'],
  ['light', 'setting_light_pattern'],
] as const;

/** Chooses the theme: dark, light, or the system's. */
export default function ThemeManager() {
  const isDark = useIsDark();
  const chosen = useStored('UserSelectThemeKey');
  const t = useTexts();
  // When switching off "follow the system", the current theme stays.
  const follow = (follows: boolean) => chooseTheme(follows ? undefined : isDark ? 'dark' : 'light');
  return (
    <SettingsPage>
      <RowGroup tip={t('theme_change_fllow_system_tip')}>
        <SwitchRow title={t('theme_change_fllow_system')} isOn={!chosen} onChange={follow} />
      </RowGroup>
      {!!chosen && (
        <View role="radiogroup" aria-label={t('theme_manual_set')}>
          <RowGroup title={t('theme_manual_set')}>
            {themes.map(([theme, title]) => (
              <LeftTextRightTextAndImgView
                key={theme}
                title={t(title)}
                isChosen={theme === chosen}
                onPress={() => chooseTheme(theme)}
              />
            ))}
          </RowGroup>
        </View>
      )}
    </SettingsPage>
  );
}
