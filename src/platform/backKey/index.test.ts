import { DeviceEventEmitter } from 'react-native';
import { onBackKey } from './index';

jest.mock('react-native/Libraries/Utilities/BackHandler', () =>
  jest.requireActual('react-native/Libraries/Utilities/BackHandler.android'),
);

test('Android’s back key still asks before a page is left once a dialog on it has closed', () => {
  const handle = jest.fn(() => true);
  // Pages and dialogs share one handler.
  onBackKey(handle);
  onBackKey(handle)();
  DeviceEventEmitter.emit('hardwareBackPress');
  expect(handle).toHaveBeenCalledTimes(1);
});
