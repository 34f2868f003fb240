import { act, fireEvent, screen } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { readPickedCode } from '@/platform/camera';
import { renderScreen } from '@/testing/renderScreen';
import Scanner from './Scanner';

jest.mock('@/platform/camera', () => ({
  askForCamera: async () => true,
  CodeCamera: 'CodeCamera',
  readPickedCode: jest.fn(),
}));

test('the camera reads nothing behind the album, which would close with the scanner', async () => {
  let pick = (_text?: string) => {};
  jest.mocked(readPickedCode).mockReturnValue(new Promise((resolve) => (pick = resolve)));
  renderScreen(<Scanner />, { params: { onEnd: () => undefined } });
  await act(async () => undefined);
  const cameras = () => screen.UNSAFE_queryAllByType('CodeCamera' as never);
  expect(cameras()).toHaveLength(1);
  fireEvent.press(screen.getByLabelText(t('sc_album')));
  expect(cameras()).toHaveLength(0);
  await act(async () => pick());
  expect(cameras()).toHaveLength(1);
});
