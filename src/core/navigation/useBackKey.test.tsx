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
