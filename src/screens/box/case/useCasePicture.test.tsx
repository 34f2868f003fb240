import { useRef } from 'react';
import { Image, Platform, TurboModuleRegistry, type View } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Button } from '@/components/buttons/Button';
import { Picture } from '@/components/images/Picture';
import { ToastUtil } from '@/core/ToastUtil';
import { Snapshot } from '@/platform/snapshot';
import { renderScreen } from '@/testing/renderScreen';
import { useCasePicture } from './useCasePicture';

const mockCapture = jest.fn();
jest.mock('react-native-view-shot', () => ({ captureRef: async () => mockCapture() }));

function Page() {
  const content = useRef<View>(null);
  const picture = useCasePicture(content);
  return (
    <>
      <Snapshot ref={content} isTaking={picture.isTaking}>
        <Picture address="https://example.com/a.png" width={10} height={10} />
      </Snapshot>
      <Button title="share" onPress={picture.take} />
    </>
  );
}

test('Android takes the picture of a page once its own kind of pictures has loaded', async () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  renderScreen(<Page />);
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue({});
  expect(screen.UNSAFE_queryByType(Image)).toBeNull();
  fireEvent.press(screen.getByText('share'));
  const image = await waitFor(() => screen.UNSAFE_getByType(Image));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 1000)));
  expect(mockCapture).not.toHaveBeenCalled();
  fireEvent(image, 'load');
  await waitFor(() => expect(mockCapture).toHaveBeenCalled());
});

test('whoever leaves the page while its picture is taken reads of no failure', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue({});
  const said = jest.spyOn(ToastUtil, 'showText');
  const page = renderScreen(<Page />);
  fireEvent.press(screen.getByText('share'));
  page.unmount();
  await act(async () => new Promise((resolve) => setTimeout(resolve, 1000)));
  expect(said).not.toHaveBeenCalled();
});
