import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';

const names = { dark: 'setting_dark_pattern', light: 'setting_light_pattern' } as const;

/** The name of the chosen theme, for settings rows. */
export function useThemeName(): string {
  const chosen = useStored('UserSelectThemeKey');
  const t = useTexts();
  return t(chosen ? names[chosen] : 'setting_theme_follow');
}
