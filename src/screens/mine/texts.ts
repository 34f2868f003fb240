import type { Texts } from '@/core/texts';

export const mineTexts = {
  helper_center: ['帮助中心', 'Help'],
  preference_settings: ['偏好设置', 'Preferences'],
  setting_language_follow: ['语言跟随系统', 'Language follows the system'],
  setting_theme_change: ['主题切换', 'Theme'],
  setting_theme_follow: ['跟随系统', 'Follows the system'],
  setting_dark_pattern: ['深色模式', 'Dark'],
  setting_light_pattern: ['浅色模式', 'Light'],
  theme_change_fllow_system: ['跟随系统', 'Follow the system'],
  theme_change_fllow_system_tip: ['开启后，将跟随系统打开或关闭深色模式', 'The app turns dark and light together with the system.'],
  theme_manual_set: ['手动选择', 'Choose yourself'],
} satisfies Texts;
