import * as Notifications from 'expo-notifications';
import { listen, type RemoteNoticePayload } from '@/core/events';
import { stored } from '@/core/store';
import { registerForNotices } from './notices';

const notice = { sysType: '1', businessId: 3, ExtendInfo: '{}' };
const content = { title: 'Sold', body: null, data: null };

/** As the systems hand a tapped notice over. */
const onIphone = (payload: object) => ({ content, trigger: { type: 'push', payload: { aps: {}, ...payload } } });
const onAndroid = (data: object) => ({ content: { ...content, data }, trigger: { type: 'push', remoteMessage: {} } });
const tapped = (request: object) =>
  ({ actionIdentifier: 'expo.modules.notifications.actions.DEFAULT', notification: { date: 1, request } }) as never;

test.each([
  ['iPhone', onIphone({ ExtraData: notice })],
  ['iPhone, not nested', onIphone(notice)],
  ['Android', onAndroid(notice)],
])('a tapped notice opens once, also without a push token: %s', (_system, request) => {
  jest.mocked(Notifications.getDevicePushTokenAsync).mockReturnValue(new Promise(() => undefined));
  jest.mocked(Notifications.getLastNotificationResponse).mockReturnValueOnce(tapped(request));
  registerForNotices();
  // The notice that started the app waits.
  expect(JSON.parse(stored.get('UmengPush')!)).toMatchObject({ extra: notice });

  const opened: RemoteNoticePayload[] = [];
  const end = listen('SendRemoteNoti', (payload) => opened.push(payload));
  jest.mocked(Notifications.addNotificationResponseReceivedListener).mock.lastCall![0](tapped(request));
  end();
  expect(opened).toEqual([expect.objectContaining(notice)]);
});
