import { Platform } from 'react-native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppText } from './AppText';

const isFitted = (text: string) => screen.getByText(text).props.adjustsFontSizeToFit;

it.each([
  [{ children: '¥12.50', numberOfLines: 1 }, true],
  [{ children: ['-', <AppText key="amount">¥12</AppText>], numberOfLines: 1 }, true],
  [{ children: '-12.50', numberOfLines: 1 }, true],
  [{ children: 'Buy now', fits: true }, true],
  [{ children: 'AK-47 | Redline 12.50', numberOfLines: 1 }, undefined],
  [{ children: '¥12.50' }, undefined],
])('shrinks a line with %j: %s', (props, expected) => {
  render(<AppText {...props} testID="text" />);
  expect(screen.getByTestId('text').props.adjustsFontSizeToFit).toBe(expected);
});

afterEach(() => jest.restoreAllMocks());

it('shrinks only what was cut off on Android, until it is shorter', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const show = (text: string, shown = text) => {
    screen.rerender(<AppText numberOfLines={1}>{text}</AppText>);
    fireEvent(screen.getByText(text), 'textLayout', { nativeEvent: { lines: [{ text: shown }] } });
    return isFitted(text);
  };
  render(<AppText />);
  expect(show('¥14.00')).toBe(false);
  expect(show('¥12345.00', '¥12…\uFEFF\uFEFF\uFEFF\uFEFF\uFEFF')).toBe(true);
  expect(show('¥12345.00')).toBe(true);
  expect(show('¥67890.00')).toBe(true);
  expect(show('¥14.00')).toBe(false);
});
