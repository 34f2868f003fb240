import { Dimensions, StyleSheet, type ViewStyle } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import * as Floating from './Floating';
import { Menu } from './Menu';

const turn = (width: number, height: number) =>
  act(() => {
    const size = { width, height, scale: 1, fontScale: 1 };
    Dimensions.set({ window: size, screen: size });
  });
const menu = () => screen.UNSAFE_getAllByProps({ role: 'menu' })[0]!;
const place = () => {
  const { top, left, transform } = StyleSheet.flatten(menu().props.style as ViewStyle);
  return { top, left: Number(left) + (transform as [{ translateX: number }])[0].translateX };
};

test('a menu follows its button when the phone is turned, and stays in sight at the bottom edge', async () => {
  const measure = jest.spyOn(Floating, 'measure');
  measure.mockResolvedValue({ x: 100, y: 380, width: 60, height: 40 });
  turn(320, 640);
  renderScreen(
    <Menu
      button={{ current: null }}
      choices={['热度', '价格', '时间', '磨损']}
      onChoose={jest.fn()}
      onClose={jest.fn()}
    />,
  );
  await screen.findByText('热度');
  // Browsers tell of a layout only when the size has changed.
  fireEvent(menu(), 'layout', { nativeEvent: { layout: { x: 100, width: 90 } } });
  expect(place()).toEqual({ top: 420, left: 100 });
  measure.mockResolvedValue({ x: 570, y: 270, width: 60, height: 40 });
  turn(640, 320);
  await waitFor(() => expect(place().left).toBe(640 - 8 - 90));
  expect(place().top).toBeLessThan(200);
});
