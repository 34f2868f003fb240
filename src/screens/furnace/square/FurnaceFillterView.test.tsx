import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { getHotProducts } from './api';
import FurnaceFillterView from './FurnaceFillterView';

const service = testService();
beforeEach(() => stored.set('LanguageAutoKey', false));

test('chosen products stay in the filter when today’s couldn’t be loaded', async () => {
  service.before(getHotProducts.path, () => reply(null, 500, '系统维护中'));
  const onSureClick = jest.fn();
  const params = {
    Raritys: [],
    UserLevel: [],
    ReplaceType: 0,
    UserCPR: 0,
    FormulaCPR: 0,
    AddMatCount: 0,
    HotProducts: ['AK-47'],
    onSureClick,
    onRestClick: jest.fn(),
  };
  renderScreen(<FurnaceFillterView />, { name: '/FurnaceFillterView', params });
  await screen.findByText(/重试/);
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await waitFor(() => expect(onSureClick).toHaveBeenCalled());
  expect(onSureClick).toHaveBeenCalledWith(expect.objectContaining({ HotProducts: ['AK-47'] }));
});
