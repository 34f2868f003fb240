import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';
import type { HelpNumberParams } from './HelpByTypeDetails';
import type { NoticePermissionParams } from './NotionPermisonView';

export interface MessageCentreParams {
  /** How many messages are unread. */
  tradeNumber?: number;
  systemNum?: number;
  groupNumber?: number;
  /** The user's `Status` in the goods-treasure programme. */
  groupStatus?: string;
}

export const mineRoutes = {
  '/Mine': page(() => import('./Mine'), { headerShown: false }),
  '/HelpDetails': page<{ id: string; title?: string }>(() => import('./HelpDetails'), { title: 'helper_center' }),
  '/HelpByTypeDetails': page<HelpNumberParams>(() => import('./HelpByTypeDetails'), { title: 'helper_center' }),
  '/HelpDetailsByNum': overlay<HelpNumberParams>(() => import('./HelpByTypeDetails'), {
    headerShown: true,
    title: 'helper_center',
  }),
  '/NotionPermisonView': overlay<NoticePermissionParams>(() => import('./NotionPermisonView')),
  '/AboutMe': page<AnyParams>(comingSoon),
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
  '/Notification': page<AnyParams>(comingSoon),
  '/NotificationSettings': page<AnyParams>(comingSoon),
  '/PreferenceSettings': page(() => import('./PreferenceSettings'), { title: 'preference_settings' }),
  '/ReceiveGifts': page<AnyParams>(comingSoon),
  '/Setting': page(() => import('./Setting'), { title: 'setting_title' }),
  '/SystemMessageDetails': page<AnyParams>(comingSoon),
  '/ThemeManager': page(() => import('./ThemeManager'), { title: 'setting_theme_change' }),
  '/TransInformationDetail': page<AnyParams>(comingSoon),
  '/TransInformationNew': page<MessageCentreParams>(comingSoon, { login: true }),
  '/WechatPublicAccount': page<AnyParams>(comingSoon),
};
