import { File } from 'expo-file-system';

/** A file of the phone as a part of a form. Phones send what they can read bytes from. */
export const formFile = async (uri: string, name: string, type: string): Promise<Blob> =>
  ({ name, type, bytes: () => new File(uri).bytes() }) as unknown as Blob;
