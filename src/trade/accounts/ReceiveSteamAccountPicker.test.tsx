import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { reply, testService } from '@service/testService';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import { stored } from '@/core/store';
import { getSteamAccounts, type SteamAccount } from '@/core/api/steam';
import { renderScreen } from '@/testing/renderScreen';
import { SteamAccountModal } from './SteamAccountModal';
import { useItemOwner } from './useItemOwner';
import { useReceiver } from './useReceiver';
import { ReceiveSteamAccountPicker, type ReceiveAccountHandle } from './ReceiveSteamAccountPicker';

const account = (SteamId: string, NickName: string): SteamAccount => ({
  SteamId,
  NickName,
  Avatar: `//p.test/${SteamId}`,
  Img: '',
});
const [main, second, third] = [account('11', 'main'), account('22', 'second'), account('33', 'third')];
const closeClick = jest.fn();

function open(current?: SteamAccount) {
  const picker = createRef<ReceiveAccountHandle>();
  renderScreen(<ReceiveSteamAccountPicker ref={picker} closeClick={closeClick} />);
  act(() => picker.current?.showModal(current));
}

beforeEach(() => {
  closeClick.mockClear();
  stored.change({ LanguageAutoKey: false, STEAMINFOLIST: [main, second, third] });
});

test('somebody without groups and without an account chooses one first', () => {
  open();
  expect(screen.getByLabelText('确认')).toBeDisabled();
  fireEvent.press(screen.getByLabelText('second, 22'));
  fireEvent.press(screen.getByLabelText('确认'));
  expect(closeClick).toHaveBeenCalledWith({ ...second, Img: second.Avatar });
});

test('leaving a group forgets what was chosen there, closing hands back the account as it came', () => {
  stored.set('STEAMINFOGROUP', [
    { GroupId: '1', GroupName: 'mine', SteamGroupForSteams: [main] },
    { GroupId: '2', GroupName: 'others', SteamGroupForSteams: [second, third] },
  ]);
  open(main);
  fireEvent.press(screen.getByLabelText('others'));
  fireEvent.press(screen.getByLabelText('third, 33'));
  fireEvent.press(screen.getByLabelText('返回'));
  fireEvent.press(screen.getByLabelText('确认'));
  expect(closeClick).toHaveBeenLastCalledWith({ ...main, Img: main.Avatar });
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(closeClick).toHaveBeenLastCalledWith(main);
});

test.each([
  ['the picker', () => open(main)],
  ['a dropdown', () => renderScreen(<SteamAccountModal visible isSort tagSteam={jest.fn()} closeClick={jest.fn()} />)],
])('accounts keep their places in %s, also when another device adds one', (_where, show) => {
  stored.remove('STEAMINFOGROUP');
  show();
  const names = () => screen.getAllByText(/^(main|second|third|fourth)$/).map(({ props }) => String(props.children));
  expect(names()).toEqual(['third', 'second', 'main']);
  act(() => stored.set('STEAMINFOLIST', [main, second, third, account('44', 'fourth')]));
  expect(names()).toEqual(['third', 'second', 'main']);
  const group = (GroupId: string) => ({ GroupId, GroupName: GroupId, SteamGroupForSteams: [main] });
  act(() => stored.set('STEAMINFOGROUP', [group('1'), group('2')]));
  expect(names()).toEqual(['third', 'second', 'main']);
});

test('an account whose name isn’t known yet is found by its id', async () => {
  testService().before(getSteamAccounts.path, () => reply([main, { ...second, NickName: null }]));
  await getQuerySteamAccountList();
  open(main);
  const field = screen.getByPlaceholderText('搜索Steam ID或昵称');
  fireEvent.changeText(field, '22');
  fireEvent(field, 'submitEditing');
  expect(screen.getAllByRole('radio')).toHaveLength(1);
});

test('a payment in another browser tab doesn’t change who receives the one here', () => {
  const { result } = renderHook(() => useReceiver());
  act(() => stored.set('RECEIVEGOODSSTEAMINFO', second));
  act(() => stored.set('RECEIVEGOODSSTEAMINFO', third));
  expect(result.current[0]).toBe(second);
});

test('materials are chosen from the same inventory until its account is gone', () => {
  stored.set('STEAMINFO', account('-1', 'all'));
  const { result } = renderHook(() => useItemOwner());
  const fourth = account('44', 'fourth');
  act(() => stored.set('STEAMINFOLIST', [main, second, third, fourth]));
  expect(result.current[0]).toBe(third);
  act(() => result.current[1](second));
  expect(result.current[0]).toBe(second);
  act(() => stored.set('STEAMINFOLIST', [main, third, fourth]));
  expect(result.current[0]).toBe(third);
  act(() => stored.set('STEAMINFOLIST', [main]));
  expect(result.current[0]).toBe(main);
});
