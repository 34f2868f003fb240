import { File, UploadType } from 'expo-file-system';
import type { FileForm } from './types';

/** Uploads a file as the form's field "file", directly from the phone's storage. Returns the text of the response. */
export async function sendFile(
  uri: string,
  address: string,
  { fields, type, signal, onProgress }: FileForm,
): Promise<string> {
  const { body } = await new File(uri).upload(address, {
    uploadType: UploadType.MULTIPART,
    fieldName: 'file',
    mimeType: type,
    parameters: fields,
    headers: { Accept: 'application/json' },
    // In the background, iOS would keep retrying without a network.
    sessionType: 'foreground',
    signal,
    onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent / totalBytes),
  });
  return body;
}

/** Deletes the copy of a picked file that the picker has made for the app. */
export function discardFile(uri: string): void {
  try {
    new File(uri).delete();
  } catch {
    // The system has already deleted the file.
  }
}

/**
 * Converts a data URL to a part of a form. React Native can't create a `Blob` from bytes, but forms also accept an
 * object that returns them.
 */
export function base64ToBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const type = head.slice(head.indexOf(':') + 1).split(';')[0]!;
  const bytes = async () => Uint8Array.from(atob(data), (character) => character.charCodeAt(0));
  return { type, bytes } as unknown as Blob;
}
