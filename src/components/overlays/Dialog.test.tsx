import { ScrollView, Text } from 'react-native';
import { screen } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { Dialog, Sheet } from './Dialog';

test.each([Dialog, Sheet])('on a small screen, the content can be scrolled, and its button stays in view', (Over) => {
  renderScreen(
    <Over label="Artists" bottom={<Text>Choose</Text>} onClose={() => undefined}>
      <Text>The last one</Text>
    </Over>,
  );
  const scroll = screen.UNSAFE_getByType(ScrollView);
  const holds = (text: string) => scroll.findAllByProps({ children: text }).length > 0;
  expect([holds('The last one'), holds('Choose')]).toEqual([true, false]);
});
