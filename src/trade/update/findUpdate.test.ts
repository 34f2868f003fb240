import { Platform } from 'react-native';
import { reply, testService } from '@service/testService';
import { findBundle } from '@/platform/updates';
import { findUpdate, type UpdateHost } from './findUpdate';

jest.mock('@/platform/updates', () => ({ findBundle: jest.fn() }));

const service = testService();
const answer = (path: string, data: unknown) => service.before(path, () => reply(data));
const version = {
  AppVersion: '2.0.1',
  LatestVersionNum: '2.0.1',
  AppForceUpdate: 0,
  AppVersionCode: '1.0.0',
  AppDownloadUrl: '//files.example/app.apk',
  AppExplain: 'new',
};

beforeAll(() => void jest.replaceProperty(Platform, 'OS', 'android'));
beforeEach(() => jest.mocked(findBundle).mockResolvedValue({ isMandatory: true, description: 'scripts' }));

test.each<[what: string, host: UpdateHost, change: object, found: object]>([
  [
    'a newer package, over a safe line',
    'Home',
    {},
    { kind: 'package', isForced: false, address: 'https://files.example/app.apk' },
  ],
  [
    'no unsafe line either',
    'Home',
    { AppDownloadUrl: 'http://files.example/a' },
    { address: 'https://files.example/a' },
  ],
  ['a bare address', 'Home', { AppDownloadUrl: 'files.example/a' }, { address: 'https://files.example/a' }],
  ['a forced one', 'Home', { AppForceUpdate: 1 }, { isForced: true }],
  ['one that this version can’t do without', 'Home', { AppVersionCode: '2.0.1' }, { isForced: true }],
  ['in the settings a version that home doesn’t mention', 'Setting', { AppVersion: '2.0.0' }, { kind: 'package' }],
  [
    'newer scripts where no package is newer',
    'Home',
    { AppVersion: '2.0.0' },
    { kind: 'bundle', isForced: true, explain: 'scripts' },
  ],
])('finds %s', async (_, host, change, found) => {
  answer('AppVersionConfig/GetAndroidVersionModel', { ...version, ...change });
  expect(await findUpdate(host)).toMatchObject(found);
});

test('scripts are found where a channel has no package', async () => {
  answer('AppVersionConfig/GetAndroidVersionModel', null);
  expect(await findUpdate('Home')).toMatchObject({ kind: 'bundle' });
});

test('a shop that brings its own updates is left alone, but an iPhone’s user who asks hears of them', async () => {
  answer('AppVersionConfig/GetChannelStatus', true);
  answer('AppVersionConfig/GetIosVersionModel', version);
  expect(await findUpdate('Setting', true)).toBeUndefined();
  jest.replaceProperty(Platform, 'OS', 'ios');
  expect(await findUpdate('Setting')).toBeUndefined();
  expect(await findUpdate('Setting', true)).toMatchObject({ kind: 'package' });
});
