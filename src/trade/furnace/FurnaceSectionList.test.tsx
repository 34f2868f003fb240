import { fireEvent, screen } from '@testing-library/react-native';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { FurnaceSectionList } from './FurnaceSectionList';

const five = [1, 2, 3, 4, 5].map((number) => ({ ID: String(number), SPName: `AK-47 ${number}` }));

test.each([
  ['furnace', { HLMaterials: five, Materials: [] }],
  ['bounty', { HLMaterials: [], Materials: five }],
])('the materials of a %s show, whichever list holds them', (_, formula) => {
  stored.set('LanguageAutoKey', false);
  renderScreen(
    <FurnaceSectionList formula={formula} type={1}>
      {null}
    </FurnaceSectionList>,
  );
  fireEvent.press(screen.getByText('材料 5/5'));
  expect(screen.getAllByText(/AK-47/)).toHaveLength(5);
});

test('a range of wear from 0 to 0 is none, whichever record holds it', () => {
  stored.set('LanguageAutoKey', false);
  const none = { ReplaceMinWear: 0, ReplaceMaxWear: 0 };
  const Materials = [
    { ID: '1', FurnaceMatWear: none },
    { ID: '2', FurnaceMatWear: none, MatWear: { MinWear: 0.15, MaxWear: 0.38 } },
  ];
  renderScreen(
    <FurnaceSectionList formula={{ Materials }} type={2}>
      {null}
    </FurnaceSectionList>,
  );
  fireEvent.press(screen.getByText('材料 2/2'));
  expect(screen.getAllByText(/磨损值/)).toHaveLength(1);
  screen.getByText(/^0.15≤磨损值<0.38$/);
});
