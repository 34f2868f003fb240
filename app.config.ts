import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Tavrolin',
  slug: 'tavrolin',
  version: '2.0.0',
  scheme: ['vendrix', 'tavrolin'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  icon: './assets/icon.png',
  ios: { bundleIdentifier: 'com.morvanta.tavrolin', supportsTablet: false, usesAppleSignIn: true },
  android: { package: 'com.morvanta.tavrolin', adaptiveIcon: { foregroundImage: './assets/icon-front.png', backgroundColor: '#3959DC' } },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-secure-store',
    'expo-localization',
    ['expo-splash-screen', { image: './assets/icon-front.png', backgroundColor: '#3959DC' }],
    ['expo-camera', { cameraPermission: 'Tavrolin scans codes and takes pictures for you.' }],
    ['expo-media-library', { savePhotosPermission: 'Tavrolin saves pictures that you share.' }],
    ['expo-location', { locationWhenInUsePermission: 'Tavrolin needs your place for identity checks.' }],
  ],
  experiments: { reactCompiler: true },
};

export default config;
