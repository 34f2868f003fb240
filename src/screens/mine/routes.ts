import { overlay, page } from '@/core/navigation/routes';
import type { HelpNumberParams } from './HelpByTypeDetails';
import type { InviteFriendsListParams } from './friends/InviteFriendsList';
import type { HelpDetailParams } from './help/CommonProblem';
import type { NickNameParams } from './settings/ChangeNickNamePageView';
import type { NoticePermissionParams } from './notices/NotionPermisonView';

export const mineRoutes = {
  '/Mine': page(() => import('./Mine'), { headerShown: false }),
  '/HelpDetails': page<{ id: string; title?: string }>(() => import('./HelpDetails'), {
    title: 'helper_center',
    restorable: true,
  }),
  '/HelpByTypeDetails': page<HelpNumberParams>(() => import('./HelpByTypeDetails'), {
    title: 'helper_center',
    restorable: true,
  }),
  '/HelpDetailsByNum': overlay<HelpNumberParams>(() => import('./HelpByTypeDetails'), {
    headerShown: true,
    title: 'helper_center',
  }),
  '/NotionPermisonView': overlay<NoticePermissionParams>(() => import('./notices/NotionPermisonView')),
  '/AboutMe': page(() => import('./AboutMe'), { title: 'setting_about_us' }),
  '/CDKExchange': page(() => import('./more/CDKExchange'), { title: 'mine_cdk_exchange', login: true }),
  '/CDKExchangeList': page(() => import('./more/CDKExchangeList'), { title: 'cdk_cdk_list', login: true }),
  '/ChangeHeaderImgView': overlay(() => import('./settings/ChangeHeaderImgView'), { login: true }),
  '/ChangeNickNamePageView': page<NickNameParams | undefined>(() => import('./settings/ChangeNickNamePageView'), {
    title: 'setting_user_name',
    login: true,
  }),
  '/CommonProblem': page<HelpDetailParams>(() => import('./help/CommonProblem'), { restorable: true }),
  '/HelpCenter': page(() => import('./help/HelpCenter'), { title: 'helper_center' }),
  '/InviteFriends': page(() => import('./friends/InviteFriends'), { title: 'mine_invite_friends', login: true }),
  '/InviteFriendsList': page<InviteFriendsListParams | undefined>(() => import('./friends/InviteFriendsList'), {
    title: 'invite_check_my_invite',
    login: true,
  }),
  '/MoreServiceList': page(() => import('./MoreServiceList'), { title: 'mine_more_service' }),
  '/MyFriend': page(() => import('./friends/MyFriend'), { title: 'setting_mine_friend', login: true }),
  '/Notification': page(() => import('./notices/Notification'), { title: '消息订阅', login: true }),
  '/NotificationSettings': page(() => import('./notices/NotificationSettings'), {
    title: 'setting_notice_setting',
    login: true,
  }),
  '/PreferenceSettings': page(() => import('./settings/PreferenceSettings'), { title: 'preference_settings' }),
  '/ReceiveGifts': page(() => import('./more/ReceiveGifts'), { title: 'mine_received_gift', login: true }),
  '/Setting': page(() => import('./settings/Setting'), { title: 'setting_title' }),
  '/ThemeManager': page(() => import('./settings/ThemeManager'), { title: 'setting_theme_change' }),
  '/WechatPublicAccount': page(() => import('./more/WechatPublicAccount'), { title: 'official_account', login: true }),
};
