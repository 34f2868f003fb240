import { File, UploadType } from 'expo-file-system';
import type { FileForm } from './types';

/** Sends a file as the form's field "file", straight from the phone's storage. Returns the response's text. */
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
    // iOS would go on trying without a network in the background.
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
    // The system has cleared its folder meanwhile.
  }
}

/** A picture from a data address as a part of a form. React Native can't create a `Blob` from bytes, but forms also take an object that returns them. */
export function base64ToBlob(dataUrl: string): Blob {
  const [head = '', data = ''] = dataUrl.split(',');
  const type = head.slice(head.indexOf(':') + 1).split(';')[0]!;
  const bytes = async () => Uint8Array.from(atob(data), (character) => character.charCodeAt(0));
  return { type, bytes } as unknown as Blob;
}
