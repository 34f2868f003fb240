import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { CommonNotice } from './CommonNotice';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('opens the notice whose title is shown, and stays closed', () => {
  const onTap = jest.fn();
  const notices = [
    { Id: '7', Title: 'Sale &amp; rent' },
    { Id: '9', Title: '<b>New</b>' },
  ];
  const { rerender } = render(<CommonNotice noticeList={notices} onTap={onTap} />);
  fireEvent.press(screen.getByRole('button', { name: 'Sale & rent' }));
  act(() => jest.advanceTimersByTime(4000));
  fireEvent.press(screen.getByRole('button', { name: 'New' }));
  expect(onTap.mock.calls).toEqual([['7'], ['9']]);
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  rerender(<CommonNotice noticeList={[...notices]} onTap={onTap} />);
  expect(screen.queryByText('New')).toBeNull();
});
