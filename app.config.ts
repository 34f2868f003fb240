import type { ExpoConfig } from 'expo/config';
import { withAndroidManifest } from 'expo/config-plugins';

/** Addresses of other apps: only of these do the systems say whether they are installed. */
const otherApps = ['weixin', 'mqq', 'alipays'];

/** Newer scripts come from this address, and only if they are signed with the key of this certificate. */
const { UPDATES: url, UPDATES_CERTIFICATE: codeSigningCertificate } = process.env;

const config: ExpoConfig = {
  name: 'Tavrolin',
  slug: 'tavrolin',
  version: '2.0.0',
  scheme: ['vendrix', 'tavrolin'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  ios: {
    bundleIdentifier: 'com.morvanta.tavrolin',
    supportsTablet: false,
    usesAppleSignIn: true,
    infoPlist: { LSApplicationQueriesSchemes: otherApps },
  },
  android: {
    package: 'com.morvanta.tavrolin',
    adaptiveIcon: { foregroundImage: './assets/icon-front.png', backgroundColor: '#3959DC' },
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-secure-store',
    'expo-localization',
    ['expo-splash-screen', { image: './assets/icon-front.png', backgroundColor: '#3959DC' }],
    ['expo-camera', { cameraPermission: 'Tavrolin scans codes and takes pictures for you.' }],
    ['expo-media-library', { savePhotosPermission: 'Tavrolin saves pictures that you share.' }],
    ['expo-location', { locationWhenInUsePermission: 'Tavrolin needs your place for identity checks.' }],
  ],
  runtimeVersion: { policy: 'appVersion' },
  updates:
    url && codeSigningCertificate
      ? { url, codeSigningCertificate, codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' } }
      : { enabled: false },
  experiments: { reactCompiler: true },
};

export default withAndroidManifest(config, (built) => {
  const intent = otherApps.map((scheme) => ({
    action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
    data: [{ $: { 'android:scheme': scheme } }],
  }));
  built.modResults.manifest.queries = [...(built.modResults.manifest.queries ?? []), { intent }];
  return built;
});
