import { File } from 'expo-file-system';

/** A file in a form. React Native can't create a `Blob` from bytes, but forms also take an object that returns them. */
const blobOf = (type: string, bytes: () => Uint8Array | Promise<Uint8Array>, name?: string) =>
  ({ name, type, bytes: async () => bytes() }) as unknown as Blob;

/** A file of the phone as a part of a form. */
export const formFile = async (uri: string, name: string, type: string): Promise<Blob> =>
  blobOf(type, () => new File(uri).bytes(), name);

/** A picture from a data address as a part of a form. */
export function base64ToBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const type = head.slice(head.indexOf(':') + 1).split(';')[0]!;
  return blobOf(type, () => Uint8Array.from(atob(data), (character) => character.charCodeAt(0)));
}
