import { ScrollView, Text } from 'react-native';
import { screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { Sheet } from './Dialog';

test('on a small screen, what a sheet holds can be scrolled, and its button stays in view', () => {
  renderScreen(
    <Sheet title="Artists" bottom={<Text>Choose</Text>} onClose={() => undefined}>
      <Text>The last one</Text>
    </Sheet>,
  );
  const scroll = screen.UNSAFE_getByType(ScrollView);
  const holds = (text: string) => scroll.findAllByProps({ children: text }).length > 0;
  expect([holds('The last one'), holds('Choose')]).toEqual([true, false]);
});
