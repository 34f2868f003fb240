import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import type { CarrierEvent, OneKeyLoginModule } from './types';

const native = NativeModules.Onekeylogin as OneKeyLoginModule | undefined;

/** `undefined` in builds without the carrier's module. Users log in with a code instead. */
export const Onekeylogin: OneKeyLoginModule | undefined = native && {
  initWithAppId: (appId) => native.initWithAppId(appId),
  isMobileEnableNet: async () => Platform.OS !== 'android' || native.isMobileEnableNet(),
  preGetPhoneNum: () => native.preGetPhoneNum(),
  quickAuthLoginWithProtocolUrl: (address, isAutonomously, flag) =>
    native.quickAuthLoginWithProtocolUrl(address, isAutonomously, flag),
  closeCurrent: () => native.closeCurrent(),
  clearScripCache: () => {
    if (Platform.OS === 'android') native.clearScripCache();
  },
};

/** Listens to the events of the carrier's page, for as long as the app runs. */
export const onCarrierEvent = (listener: (event: CarrierEvent) => void): void =>
  void DeviceEventEmitter.addListener('oneKeyLogin', listener);
