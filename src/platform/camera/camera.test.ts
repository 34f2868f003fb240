/** @jest-environment node */
import { scanFromURLAsync } from 'expo-camera';
import { launchImageLibraryAsync } from 'expo-image-picker';
import encodeQR from 'qr';
import sharp from 'sharp';
import { readPickedCode } from '.';

jest.mock('expo-camera', () => ({ scanFromURLAsync: jest.fn() }));
jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: jest.fn(),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));
jest.mock('expo-file-system', () => ({
  File: function (uri: string) {
    return { bytes: async () => new Uint8Array(mockPicture), delete: () => mockDeleted(uri) };
  },
}));
jest.mock('expo-image-manipulator', () => {
  const context = { resize: () => context, renderAsync: async () => ({ saveAsync: async () => ({ uri: '' }) }) };
  return { ImageManipulator: { manipulate: () => context }, SaveFormat: {} };
});
let mockPicture: Buffer;
const mockDeleted = jest.fn();

test.each([
  ['a photo with a code', true, 3, 'tavrolin://sku?id=1'],
  ['a screenshot with a code', true, 4, 'tavrolin://sku?id=1'],
  ['a picture without one', false, 4, ''],
])('Android phones without Google’s services read %s', async (_what, hasCode, channels, text) => {
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({
    canceled: false,
    assets: [{ uri: 'file:///picture.jpg', width: 600, height: 800 }],
  });
  jest.mocked(scanFromURLAsync).mockRejectedValue(new Error('ML Kit is unavailable'));
  const code = await sharp(encodeQR('tavrolin://sku?id=1', 'gif', { scale: 4, border: 4 }))
    .rotate(10, { background: '#fff' })
    .toBuffer();
  const noise = { type: 'gaussian' as const, mean: 128, sigma: 30 };
  const ground = sharp({ create: { width: 600, height: 800, channels: 3, background: '#888', noise } });
  if (hasCode) ground.composite([{ input: code, left: 150, top: 250 }]);
  const picture = sharp(await ground.png().toBuffer());
  mockPicture = await (channels === 4 ? picture.ensureAlpha() : picture).png({ adaptiveFiltering: true }).toBuffer();
  expect(await readPickedCode()).toBe(text);
  expect(mockDeleted).toHaveBeenLastCalledWith('file:///picture.jpg');
});
