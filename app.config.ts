import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';
import release from './src/platform/device/version.json';

/** Addresses of other apps: only of these do the systems say whether they are installed. */
const otherApps = ['weixin', 'mqq', 'mqqapi', 'alipays'];

/** Newer scripts come from this address, and only if they are signed with the key of this certificate. */
const { UPDATES: url, UPDATES_CERTIFICATE: codeSigningCertificate } = process.env;

/** Links to shared things on the platform's site open in the app. The site has to name the app in `/.well-known/`. */
const site = /^https:\/\/([^/:]+)/.exec(process.env.EXPO_PUBLIC_WEBSITE ?? '')?.[1];

/** Why the app wants to use these, said by the system when it asks the user. */
const reasons = {
  NSCameraUsageDescription: ['扫描二维码、拍照和录制视频', 'To scan codes, take pictures and record videos'],
  NSMicrophoneUsageDescription: [
    '为发送给客服的视频录制声音',
    'To record the sound of videos that you send to customer service',
  ],
  NSPhotoLibraryUsageDescription: ['选择要发送的图片和视频', 'To let you choose pictures and videos to send'],
  NSPhotoLibraryAddUsageDescription: ['将图片保存到相册', 'To save pictures to your album'],
  NSLocationWhenInUseUsageDescription: ['在身份核验时确认您的位置', 'To confirm where you are during identity checks'],
};
const reasonsIn = (language: 0 | 1) =>
  Object.fromEntries(Object.entries(reasons).map(([name, texts]) => [name, texts[language]]));

const config: ExpoConfig = {
  name: 'Tavrolin',
  slug: 'tavrolin',
  version: release.version,
  scheme: ['vendrix', 'tavrolin'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  ios: {
    bundleIdentifier: 'com.morvanta.tavrolin',
    supportsTablet: false,
    buildNumber: String(release.build),
    usesAppleSignIn: true,
    config: { usesNonExemptEncryption: false },
    associatedDomains: site ? [`applinks:${site}`] : undefined,
    infoPlist: {
      LSApplicationQueriesSchemes: otherApps,
      // Screens set their own status bar style.
      UIViewControllerBasedStatusBarAppearance: true,
      CFBundleAllowMixedLocalizations: true,
      // In native.plugin.ts.
      NSPrincipalClass: 'TavrolinApplication',
      ...reasonsIn(1),
    },
  },
  android: {
    package: 'com.morvanta.tavrolin',
    versionCode: release.build,
    adaptiveIcon: {
      foregroundImage: './assets/icon-front.png',
      monochromeImage: './assets/icon-front.png',
      backgroundColor: '#3959DC',
    },
    // Without Firebase's file there are no push notifications.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    intentFilters: site
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: { scheme: 'https', host: site, pathPrefix: '/share/' },
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : undefined,
    // Packages ask for them, and the app never does.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.RECORD_AUDIO',
      'android.permission.USE_BIOMETRIC',
      'android.permission.USE_FINGERPRINT',
    ],
  },
  locales: { 'zh-Hans': { ios: reasonsIn(0) } },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    './native.plugin.ts',
    // Apps built with Xcode 27 end at their launch without scenes. From version 58 on Expo has them by itself.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    ['expo-secure-store', { faceIDPermission: false }],
    ['expo-notifications', { icon: './assets/icon-notice.png', color: '#3959DC', defaultChannel: 'trade' }],
    ['expo-localization', { supportsRTL: false }],
    ['expo-splash-screen', { image: './assets/icon-front.png', imageWidth: 288, backgroundColor: '#3959DC' }],
    'expo-system-ui',
    ['expo-media-library', { granularPermissions: ['photo', 'video'] }],
    [
      'expo-location',
      { locationAlwaysPermission: false, locationAlwaysAndWhenInUsePermission: false, motionUsagePermission: false },
    ],
  ],
  runtimeVersion: { policy: 'appVersion' },
  updates:
    url && codeSigningCertificate
      ? // The app asks for updates itself, once the user has agreed to the terms.
        {
          checkAutomatically: 'NEVER',
          url,
          codeSigningCertificate,
          codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        }
      : { enabled: false },
  experiments: { reactCompiler: true },
};

export default withAndroidManifest(config, (built) => {
  const intent = otherApps.map((scheme) => ({
    action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
    data: [{ $: { 'android:scheme': scheme } }],
  }));
  built.modResults.manifest.queries = [...(built.modResults.manifest.queries ?? []), { intent }];
  // Page and typed text survive another font size. Not another display size ("density"): React Native only redraws all texts for it in a
  // new activity.
  AndroidConfig.Manifest.getMainActivityOrThrow(built.modResults).$['android:configChanges'] += '|fontScale';
  return built;
});
