import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { HelpNumberParams } from './HelpByTypeDetails';
import type { NoticePermissionParams } from './notices/NotionPermisonView';

export const mineRoutes = {
  '/Mine': page(() => import('./Mine'), { headerShown: false }),
  '/HelpDetails': page<{ id: string; title?: string }>(() => import('./HelpDetails'), { title: 'helper_center' }),
  '/HelpByTypeDetails': page<HelpNumberParams>(() => import('./HelpByTypeDetails'), { title: 'helper_center' }),
  '/HelpDetailsByNum': overlay<HelpNumberParams>(() => import('./HelpByTypeDetails'), {
    headerShown: true,
    title: 'helper_center',
  }),
  '/NotionPermisonView': overlay<NoticePermissionParams>(() => import('./notices/NotionPermisonView')),
  '/AboutMe': page(() => import('./AboutMe'), { title: 'setting_about_us' }),
  '/ApplyOpenMouth': page<AnyParams>(comingSoon),
  '/ApplyOpenService': page<AnyParams>(comingSoon),
  '/ApplyOpenServiceUnBind': page<AnyParams>(comingSoon),
  '/ApplyOpenSetting': page<AnyParams>(comingSoon),
  '/ApplySuccessId': page<AnyParams>(comingSoon),
  '/CDKExchange': page<AnyParams>(comingSoon),
  '/CDKExchangeList': page<AnyParams>(comingSoon),
  '/CallbackAddress': page<AnyParams>(comingSoon),
  '/ChangeHeaderImgView': page<AnyParams>(comingSoon),
  '/ChangeNickNamePageView': page<AnyParams>(comingSoon),
  '/CollectAndAttent': page<AnyParams>(comingSoon),
  '/CommonProblem': page<AnyParams>(comingSoon),
  '/HelpCenter': page<AnyParams>(comingSoon),
  '/InviteFriends': page<AnyParams>(comingSoon),
  '/InviteFriendsList': page<AnyParams>(comingSoon),
  '/MoreServiceList': page(() => import('./MoreServiceList'), { title: 'mine_more_service' }),
  '/MyFriend': page<AnyParams>(comingSoon),
  '/Notification': page(() => import('./notices/Notification'), { title: '消息订阅', login: true }),
  '/NotificationSettings': page(() => import('./notices/NotificationSettings'), {
    title: 'setting_notice_setting',
    login: true,
  }),
  '/PreferenceSettings': page(() => import('./PreferenceSettings'), { title: 'preference_settings' }),
  '/ReceiveGifts': page<AnyParams>(comingSoon),
  '/Setting': page(() => import('./Setting'), { title: 'setting_title' }),
  '/ThemeManager': page(() => import('./ThemeManager'), { title: 'setting_theme_change' }),
  '/WechatPublicAccount': page<AnyParams>(comingSoon),
};
