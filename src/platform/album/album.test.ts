import { Asset } from 'expo-media-library';
import { saveToAlbum } from '.';

const mockFiles = new Set<string>();
jest.mock('expo-file-system', () => ({
  Paths: {},
  File: class {
    uri;
    constructor(_folder: string, name: string) {
      this.uri = name;
    }
    write = () => mockFiles.add(this.uri);
    delete = () => mockFiles.delete(this.uri);
    get exists() {
      return mockFiles.has(this.uri);
    }
  },
}));
jest.mock('expo-media-library', () => ({ Asset: { create: jest.fn() } }));

test('a picture for the album leaves no file in the cache, saved or not', async () => {
  const saved: boolean[] = [];
  jest.mocked(Asset.create).mockImplementation(async (uri) => {
    saved.push(mockFiles.has(uri));
    if (saved.length > 1) throw new Error('full');
    return {} as Asset;
  });
  await saveToAlbum('');
  await expect(saveToAlbum('')).rejects.toThrow('full');
  expect(saved).toEqual([true, true]);
  expect(mockFiles.size).toBe(0);
});
