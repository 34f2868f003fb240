import { fireEvent, screen } from '@testing-library/react-native';
import { listen } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import TradeUpSearch from './TradeUpSearch';

const log: unknown[] = [];
beforeEach(() => {
  log.length = 0;
  jest.spyOn(Router, 'getStackRefreshGoTo').mockImplementation((...opened) => void log.push(opened));
  jest.spyOn(Router, 'pop').mockImplementation(() => void log.push('pop'));
  stored.set('LanguageAutoKey', false);
});
listen('SearchBarTextChangeNoti', (found) => void log.push(found));

test.each([
  [
    { from: 'TradeUpMarket', formulaId: '7' },
    [['/TradeUpSimulateContainer', { from: 'TradeUpMarket', formulaId: '7', searchText: 'TradeUpMarketAWP' }]],
  ],
  [
    { from: 'TradeUpUserResults', userNum: '9' },
    [['/TradeUpUserPage', { from: 'TradeUpUserResults', userNum: '9', searchText: 'TradeUpUserResultsAWP' }]],
  ],
  [{ from: 'FunaceSquare' }, ['pop', { from: 'FunaceSquare', value: 'AWP' }]],
  [{ from: 'MyCombinedsquare', defIndex: 2 }, ['pop', { from: 'MyCombinedsquare', value: 'AWP', index: 2 }]],
])('the text goes back to its list: %j', (params, answers) => {
  renderScreen(<TradeUpSearch />, { params });
  const field = screen.getByPlaceholderText(
    t(params.from === 'FunaceSquare' ? 'furnace_search_placeholder' : 'sy_input_key'),
  );
  fireEvent.changeText(field, 'AWP');
  fireEvent(field, 'submitEditing');
  expect(log).toEqual(answers);
});

test('twenty searches for furnaces are kept, each once, and an empty text is none', () => {
  stored.set(
    'FunaceHistory',
    Array.from({ length: 20 }, (_, at) => `${at}`),
  );
  renderScreen(<TradeUpSearch />, { params: { from: 'FunaceSquare', searchText: '19' } });
  const field = screen.getByPlaceholderText(t('furnace_search_placeholder'));
  fireEvent(field, 'submitEditing');
  expect(stored.get('FunaceHistory')?.slice(0, 2)).toEqual(['19', '0']);
  fireEvent.changeText(field, '');
  fireEvent(field, 'submitEditing');
  expect(stored.get('FunaceHistory')).toHaveLength(20);
});
