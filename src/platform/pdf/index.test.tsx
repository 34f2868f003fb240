import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { discardFile } from '@/platform/files';
import { PdfView } from '.';

jest.unmock('react-native-pdf');
jest.mock('@/platform/files');

const mockConfig = jest.fn((_options: object) => {
  const download = Promise.resolve({ respInfo: { status: 200 } });
  return { fetch: () => Object.assign(download, { progress: () => download }) };
});
jest.mock('react-native-blob-util', () => ({
  __esModule: true,
  default: {
    config: (options: object) => mockConfig(options),
    fs: { dirs: { CacheDir: '/cache' }, unlink: async () => undefined, cp: async () => undefined },
  },
}));

test('a PDF comes from a server with a valid certificate, and doesn’t stay on the phone', async () => {
  const onLoad = jest.fn();
  render(<PdfView address="https://example.com/a.pdf" title="" onLoad={onLoad} onFailure={jest.fn()} />);
  const pages = await waitFor(() =>
    screen.UNSAFE_root.find(({ type, props }) => String(type) === 'RNPDFPdfView' && props.path),
  );
  expect(mockConfig).toHaveBeenCalledWith(expect.objectContaining({ trusty: false }));
  fireEvent(pages, 'change', { nativeEvent: { message: 'loadComplete|1|100|100|[]' } });
  expect(onLoad).toHaveBeenCalled();
  expect(discardFile).not.toHaveBeenCalled();
  screen.unmount();
  expect(discardFile).toHaveBeenCalledWith(expect.stringMatching(/^file:\/\/\/cache\/.*\.pdf$/));
});
