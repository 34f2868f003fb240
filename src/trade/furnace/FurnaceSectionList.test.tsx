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
