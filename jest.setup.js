/* Phone modules that don't exist here. */
jest.mock('react-native-nitro-modules', () => ({}));
jest.mock('expo-media-library', () => ({}));
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/storage', () => {
  const values = new Map();
  return {
    storage: {
      read: (key) => values.get(key),
      write: (key, text) => void values.set(key, text),
      remove: (key) => void values.delete(key),
      keys: () => [...values.keys()],
      onOutsideChange: () => undefined,
    },
  };
});
