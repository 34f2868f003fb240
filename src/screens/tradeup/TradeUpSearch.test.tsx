import { fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import TradeUpSearch from './TradeUpSearch';

const back = jest.spyOn(Router, 'goBack').mockImplementation();

test('the text goes back to the list that has opened the search', () => {
  stored.set('LanguageAutoKey', false);
  const onSearch = jest.fn();
  renderScreen(<TradeUpSearch />, { params: { text: '', onSearch } });
  const field = screen.getByPlaceholderText(t('sy_input_key'));
  fireEvent.changeText(field, 'AWP');
  fireEvent(field, 'submitEditing');
  expect([onSearch.mock.calls, back.mock.calls]).toEqual([[['AWP']], [[]]]);
});

test('twenty searches for furnaces are kept, each once, and an empty text is none', () => {
  stored.set(
    'FunaceHistory',
    Array.from({ length: 20 }, (_, at) => `${at}`),
  );
  renderScreen(<TradeUpSearch />, {
    params: { text: '19', onSearch: () => undefined, isForFurnaces: true },
  });
  const field = screen.getByPlaceholderText(t('furnace_search_placeholder'));
  fireEvent(field, 'submitEditing');
  expect(stored.get('FunaceHistory')?.slice(0, 2)).toEqual(['19', '0']);
  fireEvent.changeText(field, '');
  fireEvent(field, 'submitEditing');
  expect(stored.get('FunaceHistory')).toHaveLength(20);
});
