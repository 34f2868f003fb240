import { Platform } from 'react-native';
import { getAdvertisingId } from '@/platform/advertising';
import { isEmulator } from '@/platform/device';
import { getChannelName } from '@/platform/system';
import { getLoginKey, type LoginDevice, type LoginOrigin } from '@/core/api/login';
import { callApi } from '@/core/net/callApi';
import { encryptForServer } from '@/core/net/ciphers';
import { generateUserEqumentId } from '@/core/account/device';
import { ClientType, Purpose, requestSource } from '@/core/settings';
import { stored } from '@/core/store';

/** Android: an encrypted proof of the device that logs in. Without the server's key it is empty, and the login goes on. */
export async function getLoginParams(): Promise<string> {
  try {
    const { PublicKey } = await callApi(getLoginKey, undefined, { quiet: true, token: '' });
    const proof = {
      EquipmentCode: generateUserEqumentId(),
      IsSimulator: isEmulator(),
      TimeStamp: Math.floor(Date.now() / 1000),
    };
    return await encryptForServer(JSON.stringify(proof), PublicKey);
  } catch {
    return '';
  }
}

/** The device fields of every login request. */
export async function getLoginDevice(): Promise<LoginDevice> {
  const id = generateUserEqumentId();
  return {
    ClientType,
    EquipmentCode: id,
    ClientId: id,
    ...(Platform.OS === 'android' && { a: await getLoginParams() }),
  };
}

/** The fields of a login by phone, besides number and code. */
export async function getLoginOrigin(): Promise<LoginOrigin> {
  const PnCode = stored.get('ShareOpenRecords')?.at(-1)?.PnCode;
  return {
    ...(await getLoginDevice()),
    Purpose,
    RequestSource: `${requestSource()}`,
    ChannelMark: await getChannelName(),
    ...(Platform.OS === 'android' && { OuId: await getAdvertisingId() }),
    ...(PnCode && { PnCode }),
  };
}
