import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { getHotProducts } from './api';
import { noFilter } from './filter';
import FurnaceFillterView from './FurnaceFillterView';

const service = testService();
beforeEach(() => stored.set('LanguageAutoKey', false));

const open = () => {
  const onSureClick = jest.fn();
  const params = { ...noFilter, HotProducts: ['AK-47'], onSureClick, onRestClick: jest.fn() };
  renderScreen(<FurnaceFillterView />, { name: '/FurnaceFillterView', params });
  return onSureClick;
};

test('chosen products stay in the filter when today’s couldn’t be loaded', async () => {
  service.before(getHotProducts.path, () => reply(null, 500, '系统维护中'));
  const onSureClick = open();
  await screen.findByText(/重试/);
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await waitFor(() => expect(onSureClick).toHaveBeenCalled());
  expect(onSureClick).toHaveBeenCalledWith(expect.objectContaining({ HotProducts: ['AK-47'] }));
});

test('on a day without any, they are dropped, and nothing is said to have failed', async () => {
  service.before(getHotProducts.path, () => reply(null));
  const onSureClick = open();
  await waitFor(() => {
    fireEvent.press(screen.getByRole('button', { name: '确定' }));
    expect(onSureClick).toHaveBeenLastCalledWith(noFilter);
  });
  expect(screen.queryByText(/重试/)).toBeNull();
});
