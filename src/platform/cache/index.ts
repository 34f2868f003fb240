import { Image } from 'expo-image';
import { Directory, Paths } from 'expo-file-system';

const cache = () => new Directory(Paths.cache);

/** The size of the app's cache, such as "12.3 MB". */
export function getCacheSize(): string {
  let bytes = 0;
  try {
    bytes = cache().size ?? 0;
  } catch {
    // The folder may not exist yet.
  }
  return bytes < 1024 * 1024 ? `${Math.round(bytes / 1024)} KB` : `${(bytes / 1024 / 1024).toFixed(1)} MB`;
}

export async function clearCache(): Promise<void> {
  await Image.clearMemoryCache();
  await Image.clearDiskCache();
  for (const entry of cache().list()) {
    try {
      entry.delete();
    } catch {
      // The file is in use.
    }
  }
}
