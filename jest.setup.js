/* Mocks of native modules. */
jest.mock('react-native-nitro-modules', () => ({}));
// Menus open below their button.
require('@react-native/jest-preset/jest/MockNativeMethods').default.measureInWindow.mockImplementation((tell) =>
  tell(0, 0, 300, 44),
);
jest.mock('expo-application', () => ({
  applicationId: 'com.morvanta.tavrolin',
  nativeApplicationVersion: require('./src/platform/device/version.json').version,
  nativeBuildVersion: String(require('./src/platform/device/version.json').build),
  getAndroidId: () => 'phone',
  getIosIdForVendorAsync: async () => 'phone',
}));
jest.mock('expo-crypto', () => ({
  getRandomBytes: require('crypto').randomBytes,
  randomUUID: require('crypto').randomUUID,
}));
jest.mock('expo-media-library', () => ({}));
jest.mock('expo-network', () => ({ addNetworkStateListener: () => ({ remove: () => undefined }) }));
jest.mock('expo-notifications', () => ({
  setNotificationHandler: () => undefined,
  addNotificationResponseReceivedListener: jest.fn(() => ({ remove: () => undefined })),
  getLastNotificationResponse: jest.fn(() => null),
  getDevicePushTokenAsync: jest.fn(async () => ({ type: 'ios', data: 'token' })),
  getPermissionsAsync: async () => ({ granted: true, canAskAgain: true }),
  requestPermissionsAsync: async () => ({ granted: true, canAskAgain: true }),
}));
jest.mock('react-native-webview', () => ({
  /** A page that has loaded. */
  WebView({ onLoad }) {
    const { createElement, useEffect } = require('react');
    useEffect(() => onLoad?.(), [onLoad]);
    return createElement('WebView');
  },
}));
jest.mock('react-native-pdf', () => 'Pdf');
jest.mock('expo-video', () => ({}));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/storage', () => {
  const values = new Map();
  return {
    storage: {
      read: (key) => values.get(key),
      write: (news) => {
        for (const [key, text] of Object.entries(news))
          if (text === undefined) values.delete(key);
          else values.set(key, text);
      },
      keys: () => [...values.keys()],
      onOutsideChange: jest.fn(),
    },
  };
});
