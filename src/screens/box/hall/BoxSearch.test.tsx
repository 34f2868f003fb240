import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import BoxSearch from './BoxSearch';

const service = testService();

test('whoever is back from a suggestion finds the typed word, and the other suggestions', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  service.before('Goods/KeyWordSearch', () => reply([{ GoodsName: 'Case A' }, { GoodsName: 'Case B' }]));
  renderScreen(<BoxSearch />);
  fireEvent.changeText(screen.getByPlaceholderText('Search for a case'), 'ca');
  fireEvent.press(await screen.findByRole('button', { name: 'Case A' }));
  expect(push).toHaveBeenCalledWith('/BoxHallSearchList', { searchContent: 'Case A' });
  expect(screen.getByDisplayValue('ca')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Case B' })).toBeOnTheScreen();
});
