import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { latestReload, reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import SubletChangePrice from './SubletChangePrice';
import { signIn } from '@/testing/signIn';

const EDIT = 'SteamUserProfile/EditSubletParams';

test('one tap turns a setting on, also one that comes as text or not at all', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const prices = { SubletRentPrice: 1.5, SubletLongRentPrice: 1.2, SubletDeposits: 9 };
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply([{ GoodsNum: '1', SupportSublet: '0', ...prices }]));
  const editData = [{ GoodsNum: '1', GoodsName: 'AK-47' }];
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData } });
  fireEvent(await screen.findByRole('switch'), 'press');
  fireEvent.press(screen.getByRole('checkbox'));
  fireEvent.changeText(screen.getByLabelText('短租价格'), '2.');
  fireEvent.press(screen.getByRole('button', { name: '确认改价' }), { nativeEvent: {} });
  await waitFor(() => expect(service.count('SteamUserProfile/EditSubletParams')).toBe(1));
  const { sent } = service.seen.find(({ path }) => path === 'SteamUserProfile/EditSubletParams')!;
  expect(sent).toMatchObject({ Goods: [{ SupportSublet: 1, SubletSellerFreeRentDay: 1, SubletRentPrice: '2' }] });
});

test('terms that are off are sent as 0, also where the server has left them out', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const prices = { SubletRentPrice: 1.5, SubletLongRentPrice: 1.2, SubletDeposits: 9 };
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply([{ GoodsNum: '1', ...prices }]));
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData: [{ GoodsNum: '1' }] } });
  fireEvent.press(await screen.findByRole('button', { name: '确认改价' }), { nativeEvent: {} });
  await waitFor(() => expect(service.count('SteamUserProfile/EditSubletParams')).toBe(1));
  const { sent } = service.seen.find(({ path }) => path === 'SteamUserProfile/EditSubletParams')!;
  expect(sent).toMatchObject({ Goods: [{ SupportSublet: 0, SubletSellerFreeRentDay: 0 }] });
});

test('typed rents stay after a tap beside the sheet, and when a reload finds that the item can’t be let on any more', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply([{ GoodsNum: '1', SupportSublet: 1 }]));
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData: [{ GoodsNum: '1' }] } });
  fireEvent.changeText(await screen.findByLabelText('短租价格'), '7.5');
  const outside = screen.UNSAFE_root.findAll(({ props }) => props['aria-hidden'] === true && !!props.onPress);
  expect(outside).toHaveLength(0);
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply(null, 3002, '该租赁单已结束'));
  await act(async () => {
    reload();
    await latestReload();
  });
  expect(screen.getByDisplayValue('7.5')).toBeOnTheScreen();
});

test('an item that was rented out meanwhile doesn’t hold up the others, whose rents stay', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const terms = { SupportSublet: 1, SubletLongRentPrice: 1, SubletDeposits: 9, SubletSellerFreeRentDay: 0 };
  const listed = ['1', '2'].map((GoodsNum) => ({ GoodsNum, ...terms }));
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply(listed));
  service.before(EDIT, () => reply(service.count(EDIT) > 1));
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData: listed } });
  (await screen.findAllByLabelText('短租价格')).forEach((field) => fireEvent.changeText(field, '7.5'));
  listed.shift();
  fireEvent.press(screen.getByRole('button', { name: '确认改价' }), { nativeEvent: {} });
  await screen.findByText(/^其中1项/);
  screen.getByDisplayValue('7.5');
  fireEvent.press(await screen.findByRole('button', { name: '确认改价', disabled: false }), { nativeEvent: {} });
  await screen.findByText('修改成功');
});

test('whoever asks what a waived day is reads it, however long that takes to load', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('Rent/QuerySelfRentGoodsDetail', () => reply([{ GoodsNum: '1', SupportSublet: 1 }]));
  let load = () => undefined as void;
  service.before('Tip/GetTips', () => new Promise<undefined>((resolve) => (load = () => resolve(undefined))));
  renderScreen(<SubletChangePrice />, { name: '/SubletChangePrice', params: { editData: [{ GoodsNum: '1' }] } });
  fireEvent.press(await screen.findByLabelText('免租金: 说明'));
  await act(async () => load());
  await screen.findByText(/免除1天租金/);
});
