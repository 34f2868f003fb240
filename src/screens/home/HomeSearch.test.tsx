import { getStringAsync } from 'expo-clipboard';
import { AppState } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { queryClient } from '@/core/net/queryClient';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { listen } from '@/core/events';
import HomeSearch from './HomeSearch';

jest.mock('expo-clipboard', () => ({ getStringAsync: jest.fn(async () => '') }));

const service = testService();
const path = 'Goods/KeyWordSearch';
const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('搜索饰品名称或口令'), text);

test('suggestions outlast a failure, but not the word that they were for', async () => {
  stored.set('LanguageAutoKey', false);
  renderScreen(<HomeSearch />);
  type('awp');
  await screen.findAllByText(/^AWP \|/);

  service.before(path, () => reply(null, 7, 'no'));
  type('awp 鲲');
  await waitFor(() =>
    expect(queryClient.getQueryCache().findAll({ predicate: ({ state }) => state.status === 'error' })).toHaveLength(1),
  );
  expect(screen.queryAllByText(/^AWP \|/)).not.toHaveLength(0);

  service.before(path, undefined);
  type('');
  type('zzzz');
  expect(screen.queryAllByText(/^AWP \|/)).toHaveLength(0);
  await screen.findByText('没有找到相关饰品，换个词试试');
});

test('an iPhone’s clipboard is read only when the user pastes; a code is taken from the field', async () => {
  stored.set('LanguageAutoKey', false);
  const listened = jest.spyOn(AppState, 'addEventListener');
  renderScreen(<HomeSearch />);
  await act(async () => listened.mock.calls.forEach(([, changed]) => changed('active')));
  expect(getStringAsync).not.toHaveBeenCalled();

  const submitted = jest.fn();
  const end = listen('handlePastedCode', submitted);
  const code = 'PN:ABCDEFGHIJKLMNOPQRSTUVWXYZ';
  type(code);
  // No item is looked for by it, which would read “not found”.
  expect(JSON.stringify(queryClient.getQueryCache().getAll())).not.toContain(code);
  fireEvent(screen.getByPlaceholderText('搜索饰品名称或口令'), 'submitEditing');
  end();
  expect(submitted).toHaveBeenCalledWith(code);
});
