import type { Texts } from '@/core/i18n/texts';

export const mineTexts = {
  helper_center: ['帮助中心', 'Help'],
  mine_click_login: ['点击登录', 'Tap to log in'],
  mine_login_tip: ['登录后管理您的库存、出售与求购', 'Log in to manage your inventory, sales and requests'],
  notices_wanted_for: [
    '请求通知权限，用于给您发送发货、收货、汰换等通知',
    'May we send you notices about deliveries, trade-ups and the like?',
  ],
  setting_title: ['设置', 'Settings'],
  setting_outlogin: ['退出登录', 'Log out'],
  setting_sure_outlogin: ['确定退出当前账号吗？', 'Log out of this account?'],
  setting_language_follow_tip: ['关闭后，始终使用中文', 'When this is off, the app is always in Chinese.'],
  preference_settings: ['偏好设置', 'Preferences'],
  setting_language_follow: ['语言跟随系统', 'Language follows the system'],
  setting_theme_change: ['主题切换', 'Theme'],
  setting_theme_follow: ['跟随系统', 'Follows the system'],
  setting_dark_pattern: ['深色模式', 'Dark'],
  setting_light_pattern: ['浅色模式', 'Light'],
  theme_change_fllow_system: ['跟随系统', 'Follow the system'],
  theme_change_fllow_system_tip: [
    '开启后，将跟随系统打开或关闭深色模式',
    'The app turns dark and light together with the system.',
  ],
  theme_manual_set: ['手动选择', 'Choose yourself'],
} satisfies Texts;
