import { useState } from 'react';
import { StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { onBackKey } from '@/platform/backKey';
import { Coverable } from '@/testing/Coverable';
import { renderScreen } from '@/testing/renderScreen';
import { navigationRef } from './stack';
import { useBackKey } from './useBackKey';
import { useIsInFront } from './useIsInFront';

jest.mock('@/platform/backKey');

function Handler() {
  useBackKey(() => undefined);
  return null;
}
function Page() {
  const [isFirst] = useState(() => !navigationRef.isReady());
  return <Coverable isCovered={!useIsInFront()}>{isFirst && <Handler />}</Coverable>;
}

test('a page that a browser has suspended leaves the back key to the one above it', async () => {
  const end = jest.fn();
  const listen = jest.mocked(onBackKey).mockReturnValue(end);
  renderScreen(<Page />);
  expect(listen).toHaveBeenCalledTimes(1);
  await act(async () => navigationRef.dispatch(StackActions.push('/Test')));
  expect(end).toHaveBeenCalledTimes(1);
  await act(async () => navigationRef.dispatch(StackActions.pop()));
  expect(listen).toHaveBeenCalledTimes(2);
});

test('the back key closes the dialog, not the page that has come to ask before it is left', () => {
  const pressed: (() => boolean)[] = [];
  jest.mocked(onBackKey).mockImplementation((handle) => {
    pressed.push(handle);
    return () => void pressed.splice(pressed.lastIndexOf(handle), 1);
  });
  const [leave, close] = [jest.fn(), jest.fn()];
  const Dialog = () => {
    useBackKey(close);
    return null;
  };
  const Asking = ({ isOn, isOpen }: { isOn: boolean; isOpen: boolean }) => {
    useBackKey(leave, isOn);
    return isOpen && <Dialog />;
  };
  const { rerender } = renderScreen(<Asking isOn={false} isOpen />);
  rerender(<Asking isOn isOpen />);
  pressed.at(-1)!();
  expect([close, leave].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  rerender(<Asking isOn isOpen={false} />);
  pressed.at(-1)!();
  expect([close, leave].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
