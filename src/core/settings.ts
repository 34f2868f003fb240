import { Platform } from 'react-native';
import { appVersion, buildVersion } from '@/platform/device';
import { pageOrigin } from '@/platform/page';
import { localCookieKey } from '@/core/api/login';
import type { Service } from '@/core/contract';

/** Addresses and keys of services are settings, read from the environment when the app is built. */
export const serviceOrigin: string = process.env.EXPO_PUBLIC_SERVICE || pageOrigin;

/** The local service runs on this machine, which the Android emulator reaches as 10.0.2.2. */
export const isLocalService = /\/\/(localhost|127\.0\.0\.1|10\.0\.2\.2)(:|\/|$)/.test(serviceOrigin);

export const BASEURL = serviceOrigin;
export const loginBaseUrl = process.env.EXPO_PUBLIC_LOGIN_SERVICE || `${serviceOrigin}/services/login`;
export const uploadURL = process.env.EXPO_PUBLIC_UPLOAD_SERVICE || `${serviceOrigin}/services/upload`;
export const ConsultBaseUrl = process.env.EXPO_PUBLIC_CHAT_SERVICE || `${serviceOrigin}/services/chat`;
/** The chat's hub, and the hosts of the pictures that its emoji codes stand for. */
export const ChatHubUrl = process.env.EXPO_PUBLIC_CHAT_HUB || ConsultBaseUrl;
export const EmojiHost = process.env.EXPO_PUBLIC_EMOJI_HOST || serviceOrigin;
export const ServiceEmojiHost = process.env.EXPO_PUBLIC_SERVICE_EMOJI_HOST || serviceOrigin;
export const pushUrl = process.env.EXPO_PUBLIC_PUSH_SERVICE || serviceOrigin;
export const WEBSITE = process.env.EXPO_PUBLIC_WEBSITE || serviceOrigin;
/** The Steam site in trade-offer addresses; the server tells which one to use instead. */
export const ReplaceUrl = 'https://steamcommunity.com';

export const addressOf: Record<Service, string> = {
  main: BASEURL,
  login: loginBaseUrl,
  upload: uploadURL,
  chat: ConsultBaseUrl,
};

/** Hosts of Steam's pages, with all below them. Only their cookies go to the platform. */
export const SteamHosts: readonly string[] = (
  process.env.EXPO_PUBLIC_STEAM_HOSTS || 'steampowered.com,steamcommunity.com'
).split(',');

/** The page about free withdrawals for students. The local service has it below "site": the app's own screen has this name, too. */
export const FreeWithdrawalPage = `${WEBSITE}${isLocalService ? '/site' : ''}/WithdrawalFeeFree`;
/** The article about the goods-treasure programme. */
export const ProgrammePage = `${WEBSITE}/helpdetail/goods-treasure`;
export const SCAN_LOGIN_URL = `${WEBSITE}/download.html?qrCodeId=`;
export const SCAN_GOODS_URL = '/share/';
/** Links that begin with this word are opened inside the app. */
export const AppScheme = 'tavrolin';
/** The users' QQ group: its number, and the page that invites to it. */
export const UserGroup = process.env.EXPO_PUBLIC_QQ_GROUP || '';
export const UserGroupPage = process.env.EXPO_PUBLIC_QQ_GROUP_PAGE || (isLocalService ? `${WEBSITE}/site/group` : '');
export const ClientType = Platform.OS === 'web' ? '1' : '2';
/** The app's system, as requests name it. */
export const requestSource = (): 2 | 3 => (Platform.OS === 'android' ? 2 : 3);
export const Purpose = '登录_Steam项目_APP_手机号登录';
export const BuildVersion = buildVersion;
export const AppVersion = appVersion;
export const RMB = '¥';

export const VorletSystemID = process.env.EXPO_PUBLIC_PUSH_CONFIG || '1';
export const RobotChatAppID = process.env.EXPO_PUBLIC_CHAT_APP || '';
export const WechatAppID = process.env.EXPO_PUBLIC_WECHAT_APP || '';
export const ShanYanAppID =
  (Platform.OS === 'ios' ? process.env.EXPO_PUBLIC_ONE_KEY_IOS : process.env.EXPO_PUBLIC_ONE_KEY_ANDROID) || '';
/** Encrypts Steam cookies for the server, which holds the same key of 8 characters. */
export const SteamCookieKey = process.env.EXPO_PUBLIC_STEAM_COOKIE_KEY || localCookieKey;
/** The captcha service's script. */
export const CaptchaScript =
  process.env.EXPO_PUBLIC_CAPTCHA_SCRIPT ||
  (isLocalService ? `${serviceOrigin}/captcha.js` : 'https://turing.captcha.qcloud.com/TCaptcha.js');
/** The local service's page in place of the carrier's native module. Without either, users log in with a code. */
export const CarrierPage = isLocalService ? `${serviceOrigin}/play/carrier` : '';
/** Android: the certificate of the advertising id, in PEM. */
export const MsaCertificate = process.env.EXPO_PUBLIC_MSA_CERTIFICATE || '';
/** Hosts of the sister platform, which get tokens of their own. */
export const SisterDomain = process.env.EXPO_PUBLIC_SISTER_DOMAIN || '';
export const CrashReports = process.env.EXPO_PUBLIC_CRASH_REPORTS || '';
