import { ScrollView } from 'react-native';
import { fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { callApi } from '@/core/net/callApi';
import { renderScreen } from '@/testing/renderScreen';
import { getQuietHours, setChannels, setQuietHours } from '../api';
import Notification from './Notification';
import NotificationSettings from './NotificationSettings';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  service.seen = [];
  signIn(user.id, { LanguageAutoKey: false });
});

test('the quiet hours are those that the server has stored', async () => {
  const path = 'PhoneWithoutDisturbance/SetPhoneDisturbanceIsOpen';
  renderScreen(<NotificationSettings />);
  const toggle = await screen.findByRole('switch', { name: '手机免打扰' });
  await waitFor(() => expect(toggle).toBeEnabled());
  fireEvent.press(toggle);
  const period = await screen.findByRole('button', { name: '免打扰时段, 00:00-09:00' });
  expect(service.seen.findLast((each) => each.path === path)!.sent).toEqual({
    IsEnabled: true,
    NoDisturbanceStartTime: 0,
    NoDisturbanceEndTime: 9,
  });

  service.before(path, () => reply(false));
  await waitFor(() => expect(toggle).toBeEnabled());
  fireEvent.press(period);
  fireEvent.scroll(within(screen.getByLabelText('开始时间')).UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { y: 880 } },
  });
  press('确定');
  expect(screen.getByRole('button', { name: '免打扰时段, 22:00-09:00' })).toBeOnTheScreen();
  expect(await screen.findByText('操作失败，请稍后重试')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: '免打扰时段, 00:00-09:00' })).toBeOnTheScreen();
});

test('a switch leaves the hours alone that another phone has chosen meanwhile', async () => {
  service.before(setQuietHours.path, undefined);
  renderScreen(<NotificationSettings />);
  const toggle = await screen.findByRole('switch', { name: '手机免打扰' });
  await waitFor(() => expect(toggle).toBeEnabled());
  const hours = { NoDisturbanceStartTime: 22, NoDisturbanceEndTime: 7 };
  service.before(getQuietHours.path, () => reply({ IsEnabled: true, ...hours }));
  fireEvent.press(toggle);
  await waitFor(() => expect(service.count(setQuietHours.path)).toBe(1));
  expect(service.seen.findLast(({ path }) => path === setQuietHours.path)!.sent).toMatchObject(hours);
  service.before(getQuietHours.path, undefined);
});

test('channels are saved when their sheet closes, if they have changed', async () => {
  const path = 'NotifyConfig/UpdateUserNotifyConfig';
  renderScreen(<Notification />);
  const row = '等待您处理报价, 系统消息/APP推送';
  fireEvent.press(await screen.findByRole('button', { name: row }));
  const sms = () => fireEvent.press(screen.getByRole('switch', { name: '短信' }));
  sms();
  sms();
  press('关闭');
  press(row);
  sms();
  press('关闭');
  expect(await screen.findByRole('button', { name: '等待您处理报价, 系统消息/短信/APP推送' })).toBeOnTheScreen();
  expect(service.seen.filter((each) => each.path === path).map(({ sent }) => sent)).toEqual([
    { configs: [{ CategoryNum: 2, SystemNotify: 1, SMSNotify: 1, AppNotify: 1 }] },
  ]);
});

test('a channel that another phone has turned off meanwhile stays off when another one changes', async () => {
  renderScreen(<Notification />);
  fireEvent.press(await screen.findByRole('button', { name: /^等待您处理报价/ }));
  const others = { CategoryNum: 2, SystemNotify: 0, SMSNotify: 1 };
  await callApi(setChannels, { configs: [{ ...others, AppNotify: 1 }] });
  fireEvent.press(screen.getByRole('switch', { name: 'APP推送' }));
  press('关闭');
  await waitFor(() => expect(service.count(setChannels.path)).toBe(2));
  expect(service.seen.findLast(({ path }) => path === setChannels.path)!.sent).toEqual({
    configs: [{ ...others, AppNotify: 0 }],
  });
});

test('what the server leaves out is off, or midnight', async () => {
  const AppOnly = { ItemName: '报价', CategoryNum: 2, AppNotify: 1 };
  service.before('NotifyConfig/GetFontNotifyConfigList', () =>
    reply([{ CategoryName: '订单', NotifyItems: [AppOnly] }]),
  );
  renderScreen(<Notification />);
  fireEvent.press(await screen.findByRole('button', { name: '报价, APP推送' }));
  expect(screen.getByRole('switch', { name: '短信' })).not.toBeChecked();
  service.before('NotifyConfig/GetFontNotifyConfigList', undefined);
  screen.unmount();

  const path = 'PhoneWithoutDisturbance/GetPhoneDisturbanceDetail';
  service.before(path, () => reply({ IsEnabled: true, NoDisturbanceStartTime: 22 }));
  renderScreen(<NotificationSettings />);
  await screen.findByRole('button', { name: '免打扰时段, 22:00-00:00' });
  service.before(path, undefined);
});

test('a kind opens again once its last change shows, and doesn’t take it back, though the list can’t load again', async () => {
  const path = 'NotifyConfig/UpdateUserNotifyConfig';
  renderScreen(<Notification />);
  fireEvent.press(await screen.findByRole('button', { name: /^租期即将结束/ }));
  service.before('NotifyConfig/GetFontNotifyConfigList', () => reply(null, 1));
  fireEvent.press(screen.getByRole('switch', { name: '短信' }));
  press('关闭');
  press(/^租期即将结束/);
  expect(screen.queryByRole('switch')).toBeNull();
  const saved = await screen.findByRole('button', { name: '租期即将结束, 系统消息/APP推送' });
  await waitFor(() => {
    fireEvent.press(saved);
    fireEvent.press(screen.getByRole('switch', { name: 'APP推送' }));
  });
  press('关闭');
  await waitFor(() => expect(service.count(path)).toBe(2));
  expect(service.seen.filter((each) => each.path === path).at(-1)!.sent).toEqual({
    configs: [{ CategoryNum: 11, SystemNotify: 1, SMSNotify: 0, AppNotify: 0 }],
  });
});
