import type { Texts } from '@/core/i18n/texts';

export const scanTexts = {
  title_scan_login: ['扫码登录', 'Log in by code'],
  sc_sacn_error: ['扫码失败，请重新扫码', 'That didn’t work. Please scan again.'],
  sc_not_open_page: ['无法打开该页面', 'This page can’t be opened'],
  sc_no_zxing_in_photo: ['未发现二维码', 'No code found in this picture'],
  sc_hold_code: ['将二维码放入框内，即可自动扫描', 'Hold the code inside the frame'],
  sc_camera_refused: ['需要相机权限才能扫码', 'Scanning needs the camera'],
  sc_open_settings: ['去设置', 'Open settings'],
  sc_light: ['手电筒', 'Light'],
  sc_album: ['相册', 'Photos'],
  sc_going_login_in_web: ['即将在网页端登录', 'Log in on the web page'],
  sc_make_sure_self_do: ['请确认是您本人操作', 'Only confirm if it was you who opened it'],
  sc_without_login_in_10: ['10天内免登录', 'Stay logged in for 10 days'],
  sc_make_sure_login: ['确认登录', 'Log in'],
  sc_code_expired: ['二维码已过期', 'This code has expired'],
  sc_re_sacn: ['重新扫码', 'Scan again'],
  sc_failed: ['扫码失败', 'That didn’t work'],
  sy_back: ['返回', 'Back'],
} satisfies Texts;
